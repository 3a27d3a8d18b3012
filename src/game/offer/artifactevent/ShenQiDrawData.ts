/*
 * Turns the server's record of the artifact event into tasks and packs ready to show. Both lists
 * begin with the entries of the message, and rowOf finds the table row for an entry by the
 * player's level and its sequence number; an entry without a row is left out. Until a record
 * arrives, GetTaskList works on an empty list, so the red dot stays off. Buy looks the row up
 * again before it passes the pack to the base class.
 */
import { Language } from '#config/Language';
import type { ItemAmount, LevelBand } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { RechargeData } from '#game/orders/RechargeData';
import type { PB_SCRaShenqiDuobao } from '#proto';
import { PriceType } from '../PriceType';
import { type Pack, type PackRow, packColumns } from '../pack/Pack';
import { PackData } from '../pack/PackData';
import { SHENQIDRAW_REQ_TYPE } from './SHENQIDRAW_REQ_TYPE';

/** A task of the event. */
export interface ArtifactTask {
  seq: number;
  title_show: string;
  rewards: readonly ItemAmount[];
  is_complete: boolean;
  is_got: boolean;
}

/**
 * The sort and the red dot share this test, so the dot is on exactly when the first task of the
 * list can be claimed.
 */
const isClaimable = ({ is_complete, is_got }: ArtifactTask) => is_complete && !is_got;
/** What can be claimed stands first, what was claimed last. */
const order = (task: ArtifactTask) => (isClaimable(task) ? 0 : task.is_got ? 2 : 1);

/**
 * A sequence number is looked for only among the rows that GetLevelCfg returns for the level, so
 * the level has to come from the same record.
 */
const rowOf = <Row extends LevelBand & { seq: number }>(rows: readonly Row[], level: number, seq: number) =>
  ActivityFuncsData.GetLevelCfg(rows, level).find((row) => row.seq === seq);

/** Tasks and packs around the artifacts. */
export class ShenQiDrawData extends PackData<PB_SCRaShenqiDuobao> {
  readonly type = ACTIVITY_TYPE.ShenQiDuoBao;
  protected override readonly operation = SHENQIDRAW_REQ_TYPE.BUY_GIFT;
  protected override readonly isConfirmed = true;
  protected override readonly soldOutTip = Language.ShenQiDuoBao.LimitBuy;

  protected packs({ roleLevel, gifts }: PB_SCRaShenqiDuobao): PackRow[] {
    const { LimitType, ValueShow } = Language.ShenQiDuoBao;
    return gifts.flatMap(({ giftSeq, buyTimes }) => {
      const row = rowOf(Cfg.CfgShenQiDuoBao?.gift_configuration ?? [], roleLevel, giftSeq);
      if (row === undefined) return [];
      const { limit_convert_count, limit_type, value } = row;
      // More purchases than the limit read as none left: a limit of 2 with 3 bought shows (0/2),
      // not (-1/2).
      const left = Math.max(0, limit_convert_count - buyTimes);
      return {
        ...packColumns(row),
        id: giftSeq,
        name: limit_convert_count > 0 ? `${LimitType[limit_type]}(${left}/${limit_convert_count})` : '',
        bought: buyTimes,
        value: ValueShow + RechargeData.GoldToMoney(value),
      };
    });
  }

  /** Nothing is sold at a price that the client does not know. */
  override Buy(pack: Pack): void {
    const { roleLevel = 0 } = this.ResultData.info ?? {};
    const row = rowOf(Cfg.CfgShenQiDuoBao?.gift_configuration ?? [], roleLevel, pack.id);
    // PriceType maps numbers back to names, so a number outside the enum gives undefined and the
    // purchase ends here without a message.
    if (row !== undefined && PriceType[row.price_type] !== undefined) super.Buy(pack);
  }

  GetTaskList(): ArtifactTask[] {
    const { roleLevel = 0, tasks = [] } = this.ResultData.info ?? {};
    // flatMap builds a new array, so sorting in place leaves the record alone. Tasks of equal rank
    // keep the server's order.
    return tasks
      .flatMap(({ taskSeq, progress, hasFetched }) => {
        const row = rowOf(Cfg.CfgShenQiDuoBao?.reward ?? [], roleLevel, taskSeq);
        if (row === undefined) return [];
        const is_complete = progress >= row.parameter;
        // Progress is capped at the goal: 9 of 5 shows as 5/5. The colour goes around the count
        // alone, not the goal.
        const count = ColorStr(
          Math.min(progress, row.parameter),
          is_complete ? COLORSTR.Green3 : COLORSTR.Red1,
        );
        return {
          seq: taskSeq,
          title_show: `${row.describe}( ${count}/${row.parameter} )`,
          rewards: row.reward_item,
          is_complete,
          is_got: hasFetched,
        };
      })
      .sort((a, b) => order(a) - order(b));
  }

  /** Only tasks light the event. */
  GetRedNum(): number {
    // Gives 1 or 0, not the number of claimable tasks.
    return Number(this.GetTaskList().some(isClaimable));
  }
}
