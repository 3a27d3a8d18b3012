/*
 * Draws a gem's item cell together with its level, and exports the entry that windows put into
 * their extendsCfg to use this cell.
 */
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import { levelText } from '#game/widgets/levelText';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { PetGemData } from './PetGemData';

/** A gem with its level. */
export class PetGemLvItem extends BaseItem<PetGemData> {
  override viewNode = { Cell: child<ItemCell>(), LevelShow: child<UIText>() };

  override SetData(gem: PetGemData): void {
    const { Cell, LevelShow } = this.viewNode;
    // Compared before the base call replaces the stored gem; afterwards both would be the same. A
    // gem with the same item id but another level keeps its cell and only gets a new level text.
    if (gem.item_id !== this._data?.item_id) Cell.SetData(Item.Create(gem, { is_click: false }));
    super.SetData(gem);
    UH.SetText(LevelShow, levelText(gem.level));
  }
}

/** For every window that shows gems. */
export const gemCell: ExtendCfg = {
  PkgName: 'PetGem',
  ResName: 'PetGemLvItem',
  ExtendsClass: PetGemLvItem,
};
