import { DataBase } from '#framework/DataBase';
import type { PB_SCWaBaoIntegrityInfo, PB_WaBaoIntegrityNode } from '#proto';

/** What the player has dug up. */
export class FishData extends DataBase {
  private readonly WaBaoIntegrityInfo = new Map<number, PB_WaBaoIntegrityNode>();

  /** The largest finds: all of them after a login, later those that are new. */
  SetWaBaoIntegrityInfo({ isLogin, dataList }: PB_SCWaBaoIntegrityInfo): void {
    if (isLogin === 1) this.WaBaoIntegrityInfo.clear();
    for (const record of dataList) this.WaBaoIntegrityInfo.set(record.itemId, record);
  }

  /** None for what was never dug up. */
  GetWaBaoIntegrityInfoItem(itemId: number): PB_WaBaoIntegrityNode | undefined {
    return this.WaBaoIntegrityInfo.get(itemId);
  }

  override onSwitch(): void {
    this.WaBaoIntegrityInfo.clear();
  }
}
