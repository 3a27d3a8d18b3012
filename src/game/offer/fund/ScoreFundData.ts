/*
 * Describes the score fund to the shared fund logic and sends its claims. Progress through the
 * rows is measured by the role's power, while the phases are unlocked by its level, so the two can
 * move apart. The table is read at each call and gives empty lists while it is absent.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { Format } from '#framework/helpers/Format';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { RoleData } from '#game/role/RoleData';
import { FUND_OP_TYPE } from './FUND_OP_TYPE';
import type { FundRow } from './Fund';
import { FundData, type FundPhase } from './FundData';
import { fundRows } from './fundRows';

/** The fund whose rows open with the role's power, and whose phases open with its level. */
export class ScoreFundData extends FundData {
  readonly activity = ACTIVITY_TYPE.ScoreFund;
  readonly product = Language.ScoreFund.ScoreFund;
  readonly isSoldByRewards = true;

  rows = () => fundRows(Cfg.CfgScoreFund?.gift_configure);
  prices = () => Cfg.CfgScoreFund?.phase_configure ?? [];
  previews = () => Cfg.CfgScoreFund?.item_reward ?? [];
  progress = () => RoleData.Inst().GetCapability();
  unlockLevel = () => RoleData.Inst().GetRoleLevel();
  lockedTip = ({ show_level }: FundPhase) => Format(Language.FunOpen.LevelTip, show_level);

  GetRed(): number {
    // Gives 1 or 0, not a count: two unlocked phases with something to claim still give 1. A
    // locked phase is left out even if its rows would count.
    return Number(this.prices().some((row) => this.IsUnlocked(row) && this.GetPauseRed(row.phase) > 0));
  }

  /** Claims all that the row holds for the player. */
  claim({ seq }: FundRow): void {
    // Names the row by its seq; nothing is marked as claimed here.
    ActivityCtrl.Inst().SendAngelReq(this.activity, FUND_OP_TYPE.FETCH, seq);
  }
}
