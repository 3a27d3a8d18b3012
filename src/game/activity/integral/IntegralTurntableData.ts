/*
 * Holds the last state the server sent for the points wheel and answers the page's questions from
 * it and the config table. Each message replaces the whole state, and the watchers of ResultData
 * follow from there. Getters fall back to zero or an empty list while the state or the table is
 * absent.
 */
import type { ItemAmount } from '#config/tables/cells';
import type { IntegralRateRow, IntegralSlotRow, IntegralTurntableTable } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { RoleData } from '#game/role/RoleData';
import type { PB_SCRaJifenZhuanpan } from '#proto';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityFuncsData } from '../ActivityFuncsData';
import { isNewPeriod, markPeriodSeen } from '../firstLook';

export const slots = 14;
/**
 * Positions on the wheel, counted from 0, not item ids.
 */
const bigPrizes: ReadonlySet<number> = new Set([0, 3, 7, 10]);
const firstGroup = 1;

export class IntegralTurntableResultData {
  @smartdata Info: PB_SCRaJifenZhuanpan | undefined;
}

/** A wheel on which points are spent. The server keeps what was won until the player has seen it. */
export class IntegralTurntableData extends DataBase {
  readonly ResultData = CreateSMD(IntegralTurntableResultData);
  /** From the tap until the prizes are shown. */
  IsDrawing = false;

  OnTurntableInfo(message: PB_SCRaJifenZhuanpan): void {
    this.ResultData.Info = message;
  }

  get Info(): PB_SCRaJifenZhuanpan | undefined {
    return this.ResultData.Info;
  }

  /** The slots that were won and are not collected yet. */
  get Pending(): readonly number[] {
    return this.Info?.rewardSeqs ?? [];
  }

  private get table(): IntegralTurntableTable | null {
    return Cfg.CfgIntegralTurntableData;
  }

  // ---- the wheel

  getLuckydrawConfig(): IntegralSlotRow[] {
    // Until the first message arrives the wheel shows group 1, so the page has prizes to draw from
    // the start.
    const group = this.Info?.rewardGroup ?? firstGroup;
    return (this.table?.luck_draw_reward ?? []).filter(({ reward_group }) => reward_group === group);
  }

  getIsBigPrize(slot: number): boolean {
    return bigPrizes.has(slot % slots);
  }

  /**
   * A won number may exceed the wheel: 17 becomes 17 % 14 = 3 and takes the fourth row of the
   * current group. The row's place in the filtered list counts, so the table's order must match
   * the wheel's. A slot without a row adds nothing.
   */
  GetSeqReward(seqs: readonly number[]): ItemAmount[] {
    const rows = this.getLuckydrawConfig();
    return seqs.flatMap((seq) => rows[seq % slots]?.reward ?? []);
  }

  /** The prize that comes for certain after so many draws. */
  GetMinimumGuarantee(): IntegralSlotRow | undefined {
    return this.getLuckydrawConfig().find(({ bao_di_id }) => bao_di_id === 1);
  }

  GetMustNum(): number {
    return this.Info?.timesToBigPrize ?? 0;
  }

  // ---- points

  GetScoreNum(): number {
    return this.Info?.jifen ?? 0;
  }

  /**
   * Any count other than 1 gets the price of ten.
   */
  GetCost(count: number): number {
    const { first_consume_score = 0, ten_consume_score = 0 } = this.table?.luck_draw_configuration[0] ?? {};
    return count === 1 ? first_consume_score : ten_consume_score;
  }

  /**
   * Returns 1 or 0 for the red dot. The check for Info matters: without state and table, 0 points
   * would cover a cost of 0.
   */
  GetScoreRed(count: number): number {
    return Number(this.Info !== undefined && this.GetScoreNum() >= this.GetCost(count));
  }

  GetIntegralSourceShowData(): IntegralTurntableTable['item_configuration'] {
    return this.table?.item_configuration ?? [];
  }

  /** The chances of the rare (1) or of the common prizes (2). */
  GetRewardPreviewShowData(nameId: number): IntegralRateRow[] {
    // The level in the server's state goes before the role's present one, so a level gained
    // meanwhile does not change the chances shown.
    const level = this.Info?.roleLevel ?? RoleData.Inst().GetRoleLevel();
    const rows = ActivityFuncsData.GetLevelCfg(this.table?.rate_show ?? [], level);
    return rows.filter(({ name_id }) => name_id === nameId);
  }

  // ---- the red dot

  GetAllRed(): number {
    const isNew = isNewPeriod(ACTIVITY_TYPE.JiFenChouJiang);
    return Number(isNew || this.Pending.length > 0 || this.GetScoreRed(1) > 0);
  }

  ClearFirstRemind(): void {
    markPeriodSeen(ACTIVITY_TYPE.JiFenChouJiang, this.ResultData);
  }

  /**
   * The flag is not part of ResultData, so it needs its own reset.
   */
  override onSwitch(): void {
    this.IsDrawing = false;
    ResetSMD(this.ResultData);
  }
}
