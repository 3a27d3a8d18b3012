import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { showSprite } from './LingShiCell';
import { LingShiConfig } from './LingShiConfig';
import { LingShiData } from './LingShiData';
import { LingShiSelView } from './LingShiSelView';
import type { LingShiStars } from './LingShiStars';

/** A place for a worn spirit; a tap chooses who stands there. The first one's spirit rules the field. */
export class LingShiWearItem extends BaseItemGB<{ slot: number; id: number }> {
  override viewNode = {
    GpInfo: child<UIObject>(),
    FieldMark: child<UIObject>(),
    Picture: child<UILoader>(),
    ItemQuaSp: child<UILoader>(),
    CellAttr: child<UILoader>(),
    Stars: child<LingShiStars>(),
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.onClick(() => {
      LingShiSelView.SelIndex = this.GetData().slot;
      ViewManager.Inst().OpenView(LingShiSelView);
    });
  }

  override SetData(place: { slot: number; id: number }): void {
    super.SetData(place);
    const { GpInfo, FieldMark, Picture, ItemQuaSp, CellAttr, Stars, TxtName, TxtLevel } = this.viewNode;
    const data = LingShiData.Inst();
    const spirit = data.GetLingShiInfoById(place.id);
    hooks.guideAnchor(`LingShiWear${place.slot}`, this);
    FieldMark.visible = place.slot === 0;
    GpInfo.visible = spirit !== undefined;
    if (spirit === undefined) return;
    const info = data.GetLingShiInfo(place.id);
    UH.SetText(TxtName, spirit.name);
    UH.SetText(TxtLevel, Format(Language.LingShi.LevelShow, info?.level ?? 0));
    UH.SetIcon(Picture, spirit.icon, ICON_TYPE.LingShiEquip);
    showSprite(ItemQuaSp, LingShiConfig.ItemQuaSp[spirit.color]);
    showSprite(CellAttr, LingShiConfig.CellAttr[spirit.att_field]);
    Stars.Show(spirit.color, info?.star ?? 0);
  }

  override onDestroy(): void {
    super.onDestroy();
    if (this._data !== undefined) hooks.guideAnchor(`LingShiWear${this._data.slot}`, null);
  }
}
