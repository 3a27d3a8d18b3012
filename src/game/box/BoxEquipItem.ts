/*
 * Fills the cells that show a piece of equipment. `BoxEquipItem` takes a card with the piece and
 * perhaps the worn one, and has `compareEquip` turn them into rows for two lists. `EquipAttCell`
 * shows a row with a base stat and its comparison, `EquipAddAttCell` one with an extra attribute
 * and its description. Data runs one way, from the card to the nodes, and nothing is written back.
 */
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { LingShiConfig } from '#game/spirits/LingShiConfig';
import type { ItemCell } from '#game/widgets/ItemCell';
import { levelText } from '#game/widgets/levelText';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { UIText } from '#platform/ui/UIText';
import type { PB_EquipData } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { EquipAddAttRow, EquipAttRow } from './compareEquip';
import { GetEquipAddAttListData, GetEquipAttListData } from './compareEquip';

/**
 * What a card is drawn from; a missing `cur_equip_data` is handed on as undefined to
 * `GetEquipAttListData`.
 */
export interface EquipCard {
  equip_data: PB_EquipData;
  /** The worn piece to compare with. */
  cur_equip_data?: PB_EquipData;
  is_new?: boolean;
}

/** One piece of equipment with all that it gives. */
export class BoxEquipItem extends BaseItem<EquipCard> {
  override viewNode = {
    EquipItem: child<ItemCell>(),
    TxtName: child<UIRichText>(),
    TxtEquipLv: child<UIText>(),
    ListAtt: child<UIList>(),
    ListAddAtt: child<UIList>(),
    ImgNew: child<UIObject>(),
    GpLingShi: child<UIObject>(),
    LingShiAttrSp1: child<UILoader>(),
    LingShiAttrSp2: child<UILoader>(),
    LingShiAttr: child<UIText>(),
  };

  /**
   * Every node is set on each call, so a card that is given another piece keeps nothing of the one
   * before.
   */
  override SetData(card: EquipCard): void {
    super.SetData(card);
    const piece = card.equip_data;
    const { EquipItem, TxtName, TxtEquipLv, ListAtt, ListAddAtt, ImgNew } = this.viewNode;
    EquipItem.SetData(Item.Create(piece, { is_click: false }));
    UH.SetText(TxtName, Item.QuaNameOL(piece.itemId));
    UH.SetText(TxtEquipLv, levelText(Item.GetLevel(piece.itemId)));
    // The worn piece goes into the base stats alone; the extra attributes are listed without a
    // comparison.
    ListAtt.SetData(GetEquipAttListData(piece, card.cur_equip_data));
    ListAddAtt.SetData(GetEquipAddAttListData(piece));
    // A card that does not say whether it is new counts as not new.
    ImgNew.visible = card.is_new ?? false;
    this.showField(piece.scrollEqBuff);
  }

  /** The spirit's field that makes the piece stronger. */
  private showField(field: number): void {
    const { GpLingShi, LingShiAttrSp1, LingShiAttrSp2, LingShiAttr } = this.viewNode;
    // Two conditions must hold: the piece has a field above 0, and the spirit function is open for
    // the player. A field of 0 therefore hides the whole group.
    GpLingShi.visible = field > 0 && hooks.isFunctionOpen(Mod.LingShi.View).isOpen;
    // A hidden group may keep old pictures and text, because all three are set again before it is
    // next seen.
    if (!GpLingShi.visible) return;
    // A field without an entry in the config gives an empty picture name instead of undefined.
    UH.SpriteName(LingShiAttrSp1, 'CommonAtlas', LingShiConfig.CellAttr[field] ?? '');
    UH.SpriteName(LingShiAttrSp2, 'Box', LingShiConfig.CellAttrBg[field] ?? '');
    UH.SetText(LingShiAttr, LingShiConfig.AttrNames[field], LingShiConfig.AttrColors[field]);
  }
}

/** A base stat, with an arrow that says whether it beats the worn piece's. */
export class EquipAttCell extends BaseItem<EquipAttRow> {
  override viewNode = {
    TxtAttName: child<UIText>(),
    RTxtNum: child<UIText>(),
    LoderCompare: child<UILoader>(),
  };

  override SetData(row: EquipAttRow): void {
    super.SetData(row);
    const { TxtAttName, RTxtNum, LoderCompare } = this.viewNode;
    UH.SetText(TxtAttName, row.att_name);
    UH.SetText(RTxtNum, row.num);
    // Equal values show no arrow. The line below would pick `JianTouHong` for them, so this one
    // has to stay in step with it.
    LoderCompare.visible = row.num !== row.compare_num;
    // A stat of 120 against 100 gets `JianTouLv`, one of 100 against 120 gets `JianTouHong`.
    UH.SpriteName(LoderCompare, 'Box', row.num > row.compare_num ? 'JianTouLv' : 'JianTouHong');
  }
}

/**
 * Has no arrow, since rows of extra attributes carry a description where base stats carry a value
 * to compare with.
 */
export class EquipAddAttCell extends BaseItem<EquipAddAttRow> {
  override viewNode = { TxtAttName: child<UIText>(), RTxtNum: child<UIText>(), TxtDesc: child<UIText>() };

  override SetData(row: EquipAddAttRow): void {
    super.SetData(row);
    UH.SetText(this.viewNode.TxtAttName, row.att_name);
    UH.SetText(this.viewNode.RTxtNum, row.num);
    UH.SetText(this.viewNode.TxtDesc, row.desc);
  }
}
