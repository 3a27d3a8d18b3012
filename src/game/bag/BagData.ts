import { DataBase } from '#framework/DataBase';
import { type EQUIP_TYPE, ITEM_BIG_TYPE_SORT } from '#framework/enums/EQUIP_TYPE';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { getOrMake } from '#framework/getOrMake';
import { SMDMap } from '#framework/smartdata/SMDMap';
import { CreateSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import type { PB_EquipData, PB_ItemData, PB_SCKnapsackAllInfo } from '#proto';
import { ItemData } from './ItemData';

/** Counts without a meaning of their own: each grows whenever the number of an item of its kind arrives. */
export class BagItemData {
  /** Grows with every count. */
  @smartdata All = 0;
  @smartdata OtherChange = 0;
  @smartdata EquipShiLianChange = 0;
  @smartdata GemItemChange = 0;
  @smartdata TitleItemChange = 0;
  @smartdata FragItemChange = 0;
  @smartdata WaBaoItemChange = 0;
  @smartdata BlockItemChange = 0;
  @smartdata BlockModelItemChange = 0;
  @smartdata LingShiItemChange = 0;
}

const flags: Partial<Record<ITEM_BIG_TYPE, keyof BagItemData>> = {
  [ITEM_BIG_TYPE.OTHER]: 'OtherChange',
  [ITEM_BIG_TYPE.EQUIP_SHILIAN]: 'EquipShiLianChange',
  [ITEM_BIG_TYPE.GEM]: 'GemItemChange',
  [ITEM_BIG_TYPE.TITLE_ITEM]: 'TitleItemChange',
  [ITEM_BIG_TYPE.DEBRIS]: 'FragItemChange',
  [ITEM_BIG_TYPE.WA_BAO]: 'WaBaoItemChange',
  [ITEM_BIG_TYPE.Block]: 'BlockItemChange',
  [ITEM_BIG_TYPE.BlockModel]: 'BlockModelItemChange',
  [ITEM_BIG_TYPE.LingShi]: 'LingShiItemChange',
};

/** What the player owns, as the server last told it: counts by item and the worn equipment by slot. */
export class BagData extends DataBase {
  readonly BagItemData = CreateSMD(BagItemData);
  readonly ItemData = new SMDMap<number, number>();
  readonly ItemTypeData = new Map<ITEM_BIG_TYPE | null, Map<number, number>>();
  readonly EquipmentData = new SMDMap<EQUIP_TYPE, PB_EquipData>();
  private isNewLogin = false;

  getItemNum(id: number | string): number {
    return this.ItemData.get(Number(id)) ?? 0;
  }

  /** The items of a kind that the player has, with their counts. */
  getItemMap(kind: ITEM_BIG_TYPE | null): ReadonlyMap<number, number> {
    return new Map([...(this.ItemTypeData.get(kind) ?? [])].filter(([, num]) => num > 0));
  }

  /** The next whole list replaces the counts: an item may have been used up while the player was away. */
  beginLogin(): void {
    this.isNewLogin = true;
  }

  setAllItemInfo({ itemList }: Pick<PB_SCKnapsackAllInfo, 'itemList'>): void {
    if (this.isNewLogin) this.clearItems();
    this.isNewLogin = false;
    for (const entry of itemList) this.setItemNum(entry);
  }

  setItemNum({ itemId, num }: PB_ItemData): void {
    const count = Number(num);
    const kind = ItemData.Inst().GetBigType(itemId);
    this.ItemData.set(itemId, count);
    getOrMake(this.ItemTypeData, kind, () => new Map()).set(itemId, count);
    const flag = kind === null ? undefined : flags[kind];
    if (flag !== undefined) this.BagItemData[flag]++;
    this.BagItemData.All++;
  }

  SetEquipListInfo(slot: EQUIP_TYPE, piece: PB_EquipData): void {
    this.EquipmentData.set(slot, piece);
  }

  GetEquipItemInfo(slot: EQUIP_TYPE): PB_EquipData | undefined {
    return this.EquipmentData.get(slot);
  }

  /** The worn pieces in display order; a place without a piece is empty. */
  GetEquipmentItemList(): (PB_EquipData | undefined)[] {
    return ITEM_BIG_TYPE_SORT.map((slot) => this.EquipmentData.get(slot));
  }

  /** Whether this piece is worn, as opposed to one that is only looked at. */
  GetEquipIsSelf(slot: EQUIP_TYPE, itemId: number): boolean {
    return this.EquipmentData.get(slot)?.itemId === itemId;
  }

  override onSwitch(): void {
    this.clearItems();
    this.EquipmentData.clear();
  }

  private clearItems(): void {
    this.ItemData.clear();
    this.ItemTypeData.clear();
    SMDTriggerNotify(this.BagItemData);
  }
}
