/*
 * Turns the weekend pack table and the server's message into the rows of a pack page. The
 * message's level selects the table rows, and its purchase counts are matched to them by seq.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import type { PB_SCRaWeekendHaoLiInfo } from '#proto';
import { type PackRow, packColumns } from '../pack/Pack';
import { PackData } from '../pack/PackData';

/** The packs of the weekend. */
export class WeekHaoLiData extends PackData<PB_SCRaWeekendHaoLiInfo> {
  readonly type = ACTIVITY_TYPE.WeekHaoLi;
  readonly effects = { box: 4164104, button: 4164100 };
  protected override readonly isReversed = true;
  protected override readonly soldOutTip = Language.Common.buy_limit;

  /**
   * Without the table there are no packs, and a pack that has no count in the message is taken as
   * bought 0 times.
   */
  protected packs({ level, buyTimes }: PB_SCRaWeekendHaoLiInfo): PackRow[] {
    return ActivityFuncsData.GetLevelCfg(Cfg.CfgWeekHaoLiData?.gift_configure ?? [], level).map((row) => ({
      ...packColumns(row),
      id: row.seq,
      name: row.gift_name,
      bought: buyTimes[row.seq] ?? 0,
      limitText: Language.WeekHaoLi.XianGou[row.limit_type],
      look: row.bg_color + 1,
    }));
  }
}
