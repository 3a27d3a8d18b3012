/*
 * Shows on the draw button either the free draws left or the energy price, as the store tells them
 * when Flush is called.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ShenQiData } from './ShenQiData';

/** Draws: for free while the day's free draws last, then for energy. */
export class ShenQiDrawButton extends BaseItemGB {
  override viewNode = {
    GpFree: child<UIObject>(),
    GpCost: child<UIObject>(),
    FreeNum: child<UIText>(),
    CostIcon: child<UILoader>(),
    CostNum: child<UIText>(),
  };

  Flush(): void {
    const { GpFree, GpCost, FreeNum, CostIcon, CostNum } = this.viewNode;
    const data = ShenQiData.Inst();
    // A count of 2 shows the free group and hides the price; at 0 it is the other way round.
    GpFree.visible = data.freeTimes > 0;
    GpCost.visible = data.freeTimes === 0;
    // Both groups are filled whichever is visible, so the hidden one holds current values too.
    // Without tables the price reads 0.
    UH.SetText(FreeNum, Format(Language.ShenQi.ShenQiMain.BtnDrawFree, data.freeTimes));
    UH.SetIcon(CostIcon, Item.GetIconId(data.CfgOtherShenQiEnergyId()), ICON_TYPE.ITEM);
    UH.SetText(CostNum, data.CfgOtherShenQiLotteryCost());
  }
}
