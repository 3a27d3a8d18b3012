import type { RetrieveLevelRow, RetrieveRow } from '#config/tables/bag';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCItemRecycleInfo, PB_SCItemRecycleListInfo, PB_SCItemRecycleOneInfo } from '#proto';

export interface RecyclingEntry {
  itemId: number;
  num: number;
}

export class SItemRecyFlush {
  /** Grows with the statue's level and experience. */
  @smartdata flush_info = 0;
  /** Grows with what can be offered. */
  @smartdata flush_bag = 0;
  /** Grows when the red dot may have changed otherwise. */
  @smartdata flush_red = 0;
}

/** The statue that takes surplus items, and what it would take now. */
export class ItemRecyclingData extends DataBase {
  readonly FlushData = CreateSMD(SItemRecyFlush);
  level = 0;
  exp = 0;
  bag_list: RecyclingEntry[] = [];

  SetInfo({ level, exp }: PB_SCItemRecycleInfo): void {
    this.level = level;
    this.exp = exp;
    this.FlushData.flush_info++;
  }

  SetAllInfo({ itemList }: PB_SCItemRecycleListInfo): void {
    this.setBag(itemList.map(({ itemId, num }) => ({ itemId, num: Number(num) })));
  }

  /** An entry without units leaves the list. */
  SetOneInfo({ itemData }: PB_SCItemRecycleOneInfo): void {
    const entry = { itemId: itemData?.itemId ?? 0, num: Number(itemData?.num ?? 0) };
    const list = [...this.bag_list];
    const place = list.findIndex(({ itemId }) => itemId === entry.itemId);
    const entries = entry.num > 0 ? [entry] : [];
    if (place < 0) list.push(...entries);
    else list.splice(place, 1, ...entries);
    this.setBag(list);
  }

  GetLevelCfg(level: number): RetrieveLevelRow | undefined {
    return Cfg.CfgItemRetrieve?.level[level];
  }

  GetItemCfg(itemId: number): RetrieveRow | undefined {
    return Cfg.CfgItemRetrieve?.retrieve.find(({ seq }) => seq === itemId);
  }

  /** The experience that offering these entries gives. */
  GetExpOf(entries: readonly RecyclingEntry[]): number {
    const expOf = ({ itemId, num }: RecyclingEntry) =>
      num * (this.GetItemCfg(itemId)?.experience_retrieve ?? 0);
    return entries.reduce((sum, entry) => sum + expOf(entry), 0);
  }

  /** What the next level takes; 0 at the top. */
  GetNeed(): number {
    return this.GetLevelCfg(this.level)?.up_exp ?? 0;
  }

  GetRedPoint(): number {
    if (!hooks.isFunctionOpen(Mod.ItemRecycling.Main).isOpen) return 0;
    return Number(this.GetNeed() > 0 && this.bag_list.length > 0);
  }

  override onSwitch(): void {
    this.level = 0;
    this.exp = 0;
    this.FlushData.flush_info++;
    this.setBag([]);
  }

  private setBag(list: RecyclingEntry[]): void {
    this.bag_list = list;
    this.FlushData.flush_bag++;
  }
}
