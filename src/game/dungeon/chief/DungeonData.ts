import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { LingZhuClearanceRow } from '#config/tables/stages';
import { DataBase } from '#framework/DataBase';
import { COLORSTR } from '#framework/enums/COLORS';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCLingZhuInfo } from '#proto';

export class ChiefDungeonInfo {
  /** Counts the server's messages. */
  @smartdata needflush = 0;
  /** The red dot. */
  @smartdata showred = 1;
}

/** How far the player is in a stage. */
export interface ChiefStage {
  stage: number;
  /** The highest level that is passed, 0 for none. */
  pass_level: number;
  /** Sweeps done today. */
  sweep_count: number;
}

/** A level as the list shows it. */
export interface ChiefLevel {
  name: string;
  stage: number;
  unlock_level: number;
  score: number;
  reward_show: readonly ItemAmount[];
  sweep_list: readonly ItemAmount[];
  is_complete: boolean;
  is_canchallenge: boolean;
  /** The level offers sweeps: it is the highest one passed, and some are left today. */
  show_saodang: boolean;
  last_num: number;
  last_color: string;
  is_free: boolean;
  /** Diamonds for the next sweep. */
  cost_num: number;
}

/** Sweeps that the player is asked to confirm. */
export interface SweepOffer {
  name: string;
  item_list: readonly ItemAmount[];
  is_free: boolean;
  cost_num: number;
  /** Sweeps left today. */
  last_time: number;
  param_seq: number;
  count: number;
}

export interface ChiefTab {
  name: string;
  stage: number;
}

const prices = [
  'saodang_price_0',
  'saodang_price_1',
  'saodang_price_2',
  'saodang_price_3',
  'saodang_price_4',
] as const;

const rowsOf = (stage: number): readonly LingZhuClearanceRow[] =>
  Cfg.CfgLingZhuData?.clearance.filter((row) => row.stage === stage) ?? [];

/** The same items in one list, each with its sum. */
function merge(lists: readonly (readonly ItemAmount[])[]): ItemAmount[] {
  const sums = new Map<number, number>();
  for (const { item_id, num } of lists.flat()) sums.set(item_id, (sums.get(item_id) ?? 0) + num);
  return [...sums].map(([item_id, num]) => ({ item_id, num }));
}

/** The chiefs: stages of levels that are fought in order. The highest one passed can be swept some times a day. */
export class DungeonData extends DataBase {
  readonly chief_flush_info = CreateSMD(ChiefDungeonInfo);
  private readonly chief_info = new Map<number, ChiefStage>();
  /** The player has seen the red dot: it stays off. */
  private reded = false;

  /** A list of one entry changes a stage that is known already. */
  SetSCLingZhuInfo({ lingzhuList }: PB_SCLingZhuInfo): void {
    for (const { stage, passLevel, sweepCount } of lingzhuList) {
      if (lingzhuList.length === 1 && !this.chief_info.has(stage)) continue;
      this.chief_info.set(stage, { stage, pass_level: passLevel, sweep_count: sweepCount });
    }
    if (!this.reded) this.chief_flush_info.showred = Number(this.flushRed());
    this.chief_flush_info.needflush++;
  }

  GetSCLingZhuInfo(stage: number): ChiefStage | undefined {
    return this.chief_info.get(stage);
  }

  get MaxSweepTimes(): number {
    return Cfg.CfgLingZhuData?.other[0]?.saodang_max ?? 0;
  }

  /** Diamonds for a sweep, by how many of the day went before it. */
  GetSweepCost(row: LingZhuClearanceRow, index: number): number {
    return row[prices[Math.min(index, prices.length - 1)]!];
  }

  GetItem(stage: number, level: number): LingZhuClearanceRow | undefined {
    return rowsOf(stage).find((row) => row.level === level);
  }

  GetChiefDungeonList(stage: number): ChiefLevel[] {
    const info = this.GetSCLingZhuInfo(stage);
    const done = info?.sweep_count ?? 0;
    const left = this.MaxSweepTimes - done;
    const passed = info?.pass_level;
    return rowsOf(stage).map((row): ChiefLevel => {
      const { name, unlock_level, score, win, saodang, level } = row;
      const cost_num = this.GetSweepCost(row, done);
      return {
        name,
        stage,
        unlock_level,
        score,
        reward_show: win,
        sweep_list: saodang,
        is_complete: passed !== undefined && passed >= level,
        is_canchallenge: passed === level - 1 && hooks.roleLevel() >= unlock_level,
        show_saodang: passed === level && left > 0,
        last_num: left,
        last_color: left > 0 ? COLORSTR.Yellow2 : COLORSTR.Red1,
        is_free: info !== undefined && cost_num === 0,
        cost_num,
      };
    });
  }

  /** The place of the level that the player will want to see. */
  GetChiefSelectDungeon(stage: number): number {
    const levels = this.GetChiefDungeonList(stage);
    const place = levels.findIndex(({ show_saodang, is_complete }) => show_saodang || !is_complete);
    return place < 0 ? levels.length - 1 : place;
  }

  /** The free sweeps that are next or, once sweeps cost something, all that are left. */
  GetChiefQuickMop(stage: number): SweepOffer {
    const { pass_level = 0, sweep_count = 0 } = this.GetSCLingZhuInfo(stage) ?? {};
    const row = this.GetItem(stage, pass_level);
    const left = row === undefined ? 0 : Math.max(0, this.MaxSweepTimes - sweep_count);
    const costs = Array.from({ length: left }, (_, index) => this.GetSweepCost(row!, sweep_count + index));
    const firstPaid = costs.findIndex((cost) => cost > 0);
    const count = firstPaid > 0 ? firstPaid : left;
    const cost_num = costs.slice(0, count).reduce((sum, cost) => sum + cost, 0);
    return {
      name: Language.Dungeon.OneKey,
      item_list: merge(Array.from({ length: count }, () => row!.saodang)),
      is_free: cost_num === 0,
      cost_num,
      last_time: left,
      param_seq: stage,
      count,
    };
  }

  /** 1 while the stage has a free sweep. */
  GetSweepRemindNum(stage: number): number {
    const { is_free, count } = this.GetChiefQuickMop(stage);
    return Number(is_free && count > 0);
  }

  /** Only the stages whose first level the player is old enough for. */
  GetTabList(): ChiefTab[] {
    const [mounts = '', spirits = ''] = Language.Dungeon.ChiefNames;
    const tabs = [
      { name: mounts, stage: 1 },
      { name: spirits, stage: 2 },
    ];
    return tabs.filter(({ stage }) => {
      const first = this.GetItem(stage, 1);
      return first !== undefined && hooks.roleLevel() >= first.unlock_level;
    });
  }

  // ---- the red dot

  /** The window opens: who has seen the dot needs no other one. */
  OpenView(): void {
    if (this.chief_flush_info.showred === 0) return;
    this.chief_flush_info.showred = 0;
    this.reded = true;
  }

  /** Whether a stage has sweeps left, free or not. */
  flushRed(): boolean {
    return [...this.chief_info.keys()].some((stage) => this.GetChiefQuickMop(stage).last_time > 0);
  }

  GetRedNum(): number {
    return hooks.isFunctionOpen(Mod.Chief.View).isOpen ? this.chief_flush_info.showred : 0;
  }

  override onSwitch(): void {
    this.chief_info.clear();
    this.reded = false;
    this.chief_flush_info.showred = 0;
    this.chief_flush_info.needflush++;
  }
}
