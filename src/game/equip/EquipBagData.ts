import { DataBase } from '#framework/DataBase';
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { CreateSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import type { PB_EquipBagData, PB_EquipData, PB_SCEquipBagListInfo, PB_SCEquipBagOneInfo } from '#proto';

export const EQUIP_BAG_MAX = 256;

/** A piece that waits under the server's index. */
export interface WaitingEquip {
  readonly index: number;
  readonly bagData: PB_EquipData;
}

export class EquipResultData {
  /** Grows whenever a piece arrives, changes or goes. */
  @smartdata is_change = 0;
}

/** Pieces that did not come out of a box; each waits until the player wears or sells it. */
export class EquipBagData extends DataBase {
  readonly ResultData = CreateSMD(EquipResultData);
  private readonly equip_bag_list = new Map<number, WaitingEquip>();
  private isNewLogin = false;

  /** The next whole list replaces the pieces: some may have gone while the player was away. */
  beginLogin(): void {
    this.isNewLogin = true;
  }

  SetEquipBagListInfo({ bagList }: Pick<PB_SCEquipBagListInfo, 'bagList'>): void {
    if (this.isNewLogin) this.clear();
    this.isNewLogin = false;
    for (const entry of bagList) this.store(entry);
  }

  SetEquipBagOneInfo({ bagData }: Pick<PB_SCEquipBagOneInfo, 'bagData'>): void {
    if (bagData) this.store(bagData);
    this.ResultData.is_change++;
  }

  private store({ index, bagData }: PB_EquipBagData): void {
    if (bagData && bagData.itemId > 0) this.equip_bag_list.set(index, { index, bagData });
    else this.equip_bag_list.delete(index);
  }

  /** Whether a piece waits for the player. */
  IsEquipToDetail(): boolean {
    return this.equip_bag_list.size > 0;
  }

  IsEquipBagMax(): boolean {
    return this.equip_bag_list.size >= EQUIP_BAG_MAX;
  }

  /** The last piece for the slot, or for any with `INVALID`. */
  GetEquipData(slot: EQUIP_TYPE): WaitingEquip | undefined {
    return [...this.equip_bag_list.values()].findLast(
      ({ bagData }) => slot === EQUIP_TYPE.INVALID || bagData.equipType === slot,
    );
  }

  /** What waits under an index of the server. */
  GetEquipByIndex(index: number): WaitingEquip | undefined {
    return this.equip_bag_list.get(index);
  }

  override onSwitch(): void {
    this.clear();
  }

  private clear(): void {
    this.equip_bag_list.clear();
    SMDTriggerNotify(this.ResultData);
  }
}
