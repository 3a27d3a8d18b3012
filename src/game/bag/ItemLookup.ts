import { EquipName, EquipQuality } from '#config/names/EquipNames';
import type { AttrAmount } from '#config/tables/cells';
import type {
  EquipItemRow,
  GiftEntry,
  GiftItemRow,
  ItemRow,
  TitleItemRow,
  WaBaoItemRow,
} from '#config/tables/items';
import { COLORS, COLORSTR } from '#framework/enums/COLORS';
import { pileIcon } from '#framework/enums/ExtraItemIcon';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { ItemColor } from '#framework/enums/ItemColor';
import {
  QualityColor,
  QualityColorOL,
  QualityColorOLStr,
  QualityColorStr,
} from '#framework/enums/QualityColor';
import { ColorStr, RichTextOutLine } from '#framework/helpers/richText';
import { BagData } from './BagData';
import { ItemData } from './ItemData';

/** Ids whose cells have a frame of their own. */
const framedIds = { first: 40201, last: 40213, frame: 'TeShuBaoShiBianKuang' };

/** What is known of an item by its id alone; an id in no table has no name, no icon and the lowest quality. */
export abstract class ItemLookup {
  static GetConfig<Row extends ItemRow = ItemRow>(id: number | string): Row | null {
    return ItemData.Inst().GetConfig(id) as Row | null;
  }

  static GetBigType(id: number | string): ITEM_BIG_TYPE | null {
    return ItemData.Inst().GetBigType(id);
  }

  /** Equipment is named by its quality and slot. */
  static GetName(id: number | string): string {
    if (ItemLookup.GetBigType(id) !== ITEM_BIG_TYPE.EQUIP) return ItemLookup.GetConfig(id)?.name ?? '';
    const { part, quality } = ItemLookup.GetConfig<EquipItemRow>(id)!;
    return `${EquipQuality[quality] ?? ''}${EquipName[part]?.[quality] ?? ''}`;
  }

  /** How many the player holds. */
  static GetNum(id: number | string): number {
    return BagData.Inst().getItemNum(id);
  }

  static GetDesc(id: number | string): string {
    return ItemLookup.GetConfig(id)?.description ?? '';
  }

  static GetColor(id: number | string): ItemColor {
    const row = ItemLookup.GetConfig(id);
    return row?.quality || row?.color || ItemColor.None;
  }

  static GetQuality(id: number | string): ItemColor {
    return ItemLookup.GetColor(id);
  }

  static GetIconId(id: number | string): number | string {
    const row = ItemLookup.GetConfig(id);
    return row?.icon_id || row?.color || 0;
  }

  static GetLevel(id: number | string): number {
    const row = ItemLookup.GetConfig<ItemRow & { level?: number }>(id);
    return row?.level || row?.item_level || 0;
  }

  static GetSfbPrice(id: number | string): number {
    return ItemLookup.GetConfig<WaBaoItemRow>(id)?.sfb_price ?? 0;
  }

  static GetWaBaoType(id: number | string): number {
    return ItemLookup.GetConfig<WaBaoItemRow>(id)?.wabao_type ?? 0;
  }

  static GetTitleAttr(id: number | string): readonly AttrAmount[] {
    return ItemLookup.GetConfig<TitleItemRow>(id)?.title_att ?? [];
  }

  static GetGiftlist(id: number | string): readonly GiftEntry[] {
    return ItemLookup.GetConfig<GiftItemRow>(id)?.gift ?? [];
  }

  /** A short text over the icon. */
  static GetIconTxt(id: number | string): string {
    return ItemLookup.GetConfig<TitleItemRow>(id)?.show_icon_txt ?? '';
  }

  /** The effect that plays on the item's cells, 0 for none. */
  static GetSpecialEffects(id: number | string): number {
    return Number(ItemLookup.GetConfig(id)?.special_effects || 0);
  }

  /** The sprite of the item's own frame, if it has one. */
  static GetKuang(id: number | string): string | undefined {
    const number = Number(id);
    return number >= framedIds.first && number <= framedIds.last ? framedIds.frame : undefined;
  }

  /** The name in its quality's colours. */
  static QuaNameOL(id: number | string, width?: number): string {
    return ItemLookup.outlined(ItemLookup.GetName(id), ItemLookup.GetColor(id), width);
  }

  static QuaColor(id: number | string): number {
    return QualityColor[ItemLookup.GetColor(id)] ?? COLORS.White;
  }

  static QuaColorById(id: number | string): number {
    return ItemLookup.QuaColor(id);
  }

  static QuaColorOL(id: number | string): number {
    return QualityColorOL[ItemLookup.GetColor(id)] ?? COLORS.White;
  }

  static QuaColorOLById(id: number | string): number {
    return ItemLookup.QuaColorOL(id);
  }

  /** Gold and diamonds have icons that grow with the amount; other items answer nothing. */
  static CheckIconByIdNum(id: number, amount: number): string | null {
    return pileIcon(id, amount) ?? null;
  }

  protected static outlined(name: string, color: ItemColor, width?: number): string {
    const text = ColorStr(name, QualityColorStr[color] ?? COLORSTR.White);
    return RichTextOutLine(text, QualityColorOLStr[color] ?? COLORSTR.White, width);
  }
}
