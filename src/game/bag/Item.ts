import type Long from 'long';
import type { CfgAttrUp } from '#config/helpers/AttrEntry';
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { AngelEquipItemRow, EquipItemRow, TrialEquipItemRow } from '#config/tables/items';
import { COLORSTR } from '#framework/enums/COLORS';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import type { ItemColor } from '#framework/enums/ItemColor';
import { QualityColorStr } from '#framework/enums/QualityColor';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { ObjectPool, type Pooled } from '#framework/ObjectPool';
import { PB_EquipData } from '#proto';
import { CellClicks, defaultClick } from './CellClicks';
import { ItemLookup } from './ItemLookup';

/** Whatever names an item: a table row, a server's entry, a piece of equipment, an id with a count. */
export interface ItemSource {
  readonly item_id?: number;
  readonly itemId?: number;
  readonly num?: number | Long;
  readonly itemNum?: number;
  /** An icon to show in place of the item's own. */
  readonly extra_data?: { readonly icon_id?: number | string };
}

/** How a cell shows the item. */
export interface ItemShow {
  is_gray?: boolean;
  /** A silhouette. */
  black_icon?: boolean;
  mask_icon?: boolean;
  /** Off: a tap does nothing. */
  is_click?: boolean;
  /** Shows the count. */
  is_num?: boolean;
  /** 0 plays the item's own effect, -1 none; a negative id plays above the cell's content. */
  eff?: number;
  /** Shows a count of 0 too. */
  is_num_zero?: boolean;
}

/**
 * One item as cells and windows show it. Records are pooled, and the cell that shows one gives it back when it ends:
 * no record goes to two cells.
 */
export class Item extends ItemLookup implements Pooled<[ItemSource, ItemShow?]> {
  vo!: ItemSource;
  item_id!: number;
  num!: number | Long;
  is_gray!: boolean;
  black_icon!: boolean;
  mask_icon!: boolean;
  is_click!: boolean;
  is_num!: boolean;
  eff!: number;
  is_num_zero!: boolean;

  constructor(source: ItemSource, show: ItemShow = {}) {
    super();
    this.reInit(source, show);
  }

  /** The record of the class that suits the item's kind. A piece of equipment is one also when no table holds it. */
  static Create(source: ItemSource, show?: ItemShow): Item {
    const kind = Item.GetBigType(idOf(source));
    const isNewPiece = kind === null && source instanceof PB_EquipData;
    return ItemCache.Create(isNewPiece ? ITEM_BIG_TYPE.EQUIP : kind, source, show);
  }

  /** A record for each source; without `show` they show their counts. */
  static DefaultCreateListItem(sources: readonly ItemSource[], show: ItemShow = { is_num: true }): Item[] {
    return sources.map((source) => Item.Create(source, show));
  }

  /** Opens what a tap on the item's cell opens. */
  static OnItemInfo(item: Item): void {
    const open = CellClicks[item.BigType() ?? defaultClick] ?? CellClicks[defaultClick];
    open?.(item);
  }

  reInit(source: ItemSource, show: ItemShow = {}): void {
    this.vo = source;
    this.item_id = idOf(source);
    this.num = source.num ?? source.itemNum ?? 0;
    this.is_gray = show.is_gray ?? false;
    this.black_icon = show.black_icon ?? false;
    this.mask_icon = show.mask_icon ?? false;
    this.is_click = show.is_click ?? true;
    this.is_num = show.is_num ?? false;
    this.eff = show.eff ?? 0;
    this.is_num_zero = show.is_num_zero ?? false;
  }

  onPoolReset(): void {}

  ItemId(): number {
    return this.item_id;
  }
  Num(): number | Long {
    return this.num;
  }
  Vo(): ItemSource {
    return this.vo;
  }
  IsClick(): boolean {
    return this.is_click;
  }
  IsNum(): boolean {
    return this.is_num;
  }
  IsNumZero(): boolean {
    return this.is_num_zero;
  }
  get Grayed(): boolean {
    return this.is_gray;
  }

  BigType(): ITEM_BIG_TYPE | null {
    return Item.GetBigType(this.item_id);
  }
  Name(): string {
    return Item.GetName(this.item_id);
  }
  Desc(): string {
    return Item.GetDesc(this.item_id);
  }
  IconId(): number | string {
    return Item.GetIconId(this.item_id);
  }
  Level(): number {
    return Item.GetLevel(this.item_id);
  }
  Color(): ItemColor {
    return Item.GetColor(this.item_id);
  }
  IconTxt(): string {
    return Item.GetIconTxt(this.item_id);
  }
  Kuang(): string | undefined {
    return Item.GetKuang(this.item_id);
  }

  /** The name in its quality's colour. */
  QuaName(): string {
    return ColorStr(this.Name(), QualityColorStr[this.Color()] ?? COLORSTR.White);
  }

  /** The name, or another text, in the quality's colours with an outline. */
  QuaNameOL(width?: number, _unused?: unknown, text?: string): string {
    return Item.outlined(text ?? this.Name(), this.Color(), width);
  }
}

/** An item with attributes of its own. */
abstract class AttrItemRecord extends Item {
  abstract GetAttrList(): readonly (CfgAttrUp | AttrAmount)[];

  /** The item's power; as a text it is shortened. */
  Cap(asText: true): string;
  Cap(asText?: false): number;
  Cap(asText = false): number | string {
    const list = this.GetAttrList();
    return asText ? AttrHelper.GetPower(list, true) : AttrHelper.GetPower(list, false);
  }
}

/** A piece of equipment, holy attire included. */
export class Equip extends AttrItemRecord {
  /** A special piece is shown with its highest stats; every other source stays as it is. */
  static CreateEquipData(source: ItemSource): ItemSource {
    if (source instanceof PB_EquipData) return source;
    const id = idOf(source);
    const row = Item.GetConfig<EquipItemRow>(id);
    if (!row?.is_special) return source;
    const first = highestAttr(row.frist_att);
    const second = highestAttr(row.second_att);
    return PB_EquipData.create({
      itemId: id,
      equipType: row.part,
      hp: row.hp_max,
      attack: row.att_max,
      defend: row.def_max,
      speed: row.speed_max,
      attrType1: first?.att_type ?? 0,
      attrValue1: first?.att_num_max ?? 0,
      attrType2: second?.att_type ?? 0,
      attrValue2: second?.att_num_max ?? 0,
    });
  }

  override GetAttrList(): readonly (CfgAttrUp | AttrAmount)[] {
    return this.BigType() === ITEM_BIG_TYPE.EQUIP_ANGEL
      ? (Item.GetConfig<AngelEquipItemRow>(this.item_id)?.stage_att ?? [])
      : AttrHelper.EquipAttrToAttrUp(this.piece);
  }

  GetAttrBaseAddList(): ReturnType<typeof AttrHelper.GetAttrBaseAddList<CfgAttrUp | AttrAmount>> {
    return AttrHelper.GetAttrBaseAddList(this.GetAttrList());
  }

  /** Equal for equal pieces: tells whether a slot holds another piece than before. */
  ItemCompare(): string {
    const { itemId, hp, attack, defend, speed, attrType1, attrType2, attrValue1, attrValue2 } = this.piece;
    return [itemId, hp, attack, defend, speed, attrType1, attrType2, attrValue1, attrValue2].join('');
  }

  /** The piece behind the record; one known only by its id has no stats. */
  private get piece(): PB_EquipData {
    return this.vo instanceof PB_EquipData ? this.vo : PB_EquipData.create({ itemId: this.item_id });
  }
}

/** Equipment of the trial tower: its level is the count held. */
export class EquipShiLian extends AttrItemRecord {
  override GetAttrList(): readonly AttrAmount[] {
    return Item.GetConfig<TrialEquipItemRow>(this.item_id)?.stage_att ?? [];
  }

  override Level(): number {
    return Number(this.num);
  }

  /** What each level adds. */
  GetDescShow(): string {
    const { type, add } = this.firstAttr;
    const text = Language.Trial.TrialTower.ItemShiLianDescShow;
    return Format(text, AttrHelper.Percent(type, add), AttrListName[type]);
  }

  /** What the pieces held add together. */
  GetDescShow2(): string {
    const { type, add } = this.firstAttr;
    const count = Item.GetNum(this.item_id);
    const text = Language.Trial.TrialTower.ItemShiLianDescShow2;
    return Format(text, count, AttrHelper.Percent(type, add * count), AttrListName[type]);
  }

  private get firstAttr(): AttrAmount {
    return this.GetAttrList()[0] ?? { type: 0, add: 0 };
  }
}

/** Hands out item records and takes them back. */
export const ItemCache = {
  Create(kind: ITEM_BIG_TYPE | null, source: ItemSource, show?: ItemShow): Item {
    switch (kind) {
      case ITEM_BIG_TYPE.EQUIP:
        return ObjectPool.Get(Equip, Equip.CreateEquipData(source), show);
      case ITEM_BIG_TYPE.EQUIP_ANGEL:
        return ObjectPool.Get(Equip, source, show);
      case ITEM_BIG_TYPE.EQUIP_SHILIAN:
        return ObjectPool.Get(EquipShiLian, source, show);
      default:
        return ObjectPool.Get(Item, source, show);
    }
  },

  /** A record that was given back already stays as it is. */
  Destory(item: Item): void {
    ObjectPool.Push(item);
  },
};

function idOf(source: ItemSource): number {
  return source.item_id ?? source.itemId ?? 0;
}

/** The last entry of an attribute group of the box table. */
function highestAttr(group: number) {
  return Cfg.CfgBoxData?.color_att.findLast(({ att_group }) => att_group === group);
}
