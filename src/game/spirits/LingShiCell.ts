import type { LingShiRow } from '#config/tables/growth';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { LingShiConfig } from './LingShiConfig';

/** A spirit as a card. */
export class LingShiCell extends BaseItem<LingShiRow> {
  override viewNode = {
    CellBgSp: child<UILoader>(),
    CellQuaSp: child<UILoader>(),
    ItemQuaSp: child<UILoader>(),
    CellAttr: child<UILoader>(),
    icon: child<UILoader>(),
  };

  override SetData(spirit: LingShiRow): void {
    super.SetData(spirit);
    const { CellBgSp, CellQuaSp, ItemQuaSp, CellAttr } = this.viewNode;
    const { color, att_field, icon } = spirit;
    showSprite(CellBgSp, LingShiConfig.CellBgSp[color]);
    showSprite(CellQuaSp, LingShiConfig.CellQuaSp[color]);
    showSprite(ItemQuaSp, LingShiConfig.ItemQuaSp[color]);
    showSprite(CellAttr, LingShiConfig.CellAttr[att_field]);
    this.ShowHead(icon);
  }

  /** Another head than the spirit's own: that of the item into which it has turned. */
  ShowHead(icon: number | string): void {
    UH.SetIcon(this.viewNode.icon, icon, ICON_TYPE.ITEM);
  }
}

/** Qualities and fields beyond the known ones have no picture. */
export function showSprite(loader: UILoader, name = ''): void {
  if (name === '') loader.icon = '';
  else UH.SpriteName(loader, 'CommonAtlas', name);
}
