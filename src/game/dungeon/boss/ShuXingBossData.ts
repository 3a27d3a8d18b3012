import type { ItemAmount } from '#config/tables/cells';
import type { ShuXingBossRow } from '#config/tables/contests';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCShuXingBossInfo } from '#proto';

export class ShuXingBossActInfo {
  /** Fights of today, over all bosses. */
  @smartdata times = 0;
  /** The highest cleared level by boss type. */
  @smartdata level: readonly number[] = [];
}

/** Bosses that are strong in one attribute; each type has levels that are cleared in order. */
export class ShuXingBossData extends DataBase {
  readonly ActInfo = CreateSMD(ShuXingBossActInfo);

  SetShuXingBossInfo({ bossLevel, finishTimes }: PB_SCShuXingBossInfo): void {
    this.ActInfo.level = bossLevel;
    this.ActInfo.times = finishTimes;
  }

  /** The level to fight next of each type. */
  GetBossList(): ShuXingBossRow[] {
    const types = new Set(Cfg.CfgShuXingBoss?.game.map(({ boss_type }) => boss_type));
    return [...types].flatMap((type) => this.GetBossCfgByBossType(type) ?? []);
  }

  /** The level to fight next; the last one again once all are cleared. */
  GetBossCfgByBossType(type: number): ShuXingBossRow | undefined {
    const rows = Cfg.CfgShuXingBoss?.game.filter(({ boss_type }) => boss_type === type) ?? [];
    return rows.find(({ level }) => level === this.GetBossLevel(type) + 1) ?? rows.at(-1);
  }

  GetBossLevel(type: number): number {
    return this.ActInfo.level[type] ?? 0;
  }

  GetRewardList(group: number): ItemAmount[] {
    const rows = Cfg.CfgShuXingBoss?.reward.filter(({ reward_group }) => reward_group === group);
    return rows?.map(({ reward }) => reward) ?? [];
  }

  GetMaxTimes(): number {
    return Cfg.CfgShuXingBoss?.other[0]?.times ?? 0;
  }

  /** Fights that are left today. */
  GetLeftTimes(): number {
    return Math.max(0, this.GetMaxTimes() - this.ActInfo.times);
  }

  override onSwitch(): void {
    this.ActInfo.level = [];
    this.ActInfo.times = 0;
  }
}
