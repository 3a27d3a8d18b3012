/*
 * Draws one bar per artifact quality and groups three of them in a button. Flush hands each bar
 * its quality, and the bar looks up the level total itself, so the caller passes no numbers.
 * Nothing here listens for changes; the bars stay as they are until Flush is called again.
 */
import { ItemColor } from '#framework/enums/ItemColor';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB, BaseItemGP } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { GetShenQiQuaLevel } from './artifacts';
import { OutlineColor } from './ShenQiConfig';
import { ShenQiData } from './ShenQiData';

/** The levels of all artifacts of one quality. */
export class ShenQiProgressQua extends BaseItemGP<number> {
  override viewNode = { bg: child<UILoader>(), bar: child<UILoader>(), ValShow: child<UIText>() };

  override SetData(quality: number): void {
    super.SetData(quality);
    const { bg, bar, ValShow } = this.viewNode;
    const total = GetShenQiQuaLevel(quality);
    UH.SpriteName(bg, 'ShenQi', `JinDuDi${quality}`);
    UH.SpriteName(bar, 'ShenQi', `PinZhiDi${quality}`);
    // OutlineColor has entries for green, blue and orange only, so another quality needs one there
    // before it gets a bar.
    ValShow.outline = { color: OutlineColor[quality]!, width: 3 };
    // The text shows the plain total, not a share: with a full bar at 50, a total of 60 still
    // reads 60.
    UH.SetText(ValShow, total);
    this.max = ShenQiData.Inst().CfgOtherShenQiLevelNum();
    this.value = total;
  }
}

/** The three qualities; a tap explains what their levels add. */
export class ShenQiAttrButton extends BaseItemGB {
  override viewNode = {
    ProgressQua2: child<ShenQiProgressQua>(),
    ProgressQua3: child<ShenQiProgressQua>(),
    ProgressQua6: child<ShenQiProgressQua>(),
  };

  Flush(): void {
    const { ProgressQua2, ProgressQua3, ProgressQua6 } = this.viewNode;
    ProgressQua2.SetData(ItemColor.Green);
    ProgressQua3.SetData(ItemColor.Blue);
    ProgressQua6.SetData(ItemColor.Orange);
  }
}
