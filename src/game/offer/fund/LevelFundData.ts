/*
 * Describes the level fund to the shared fund logic: its activity, its advert, its table and the
 * role's level as the measure for both rows and phases. The table is read at each call, and while
 * it is absent the lists are simply empty.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { RoleData } from '#game/role/RoleData';
import { LevelledFundData } from './FundData';
import { fundRows } from './fundRows';

/** The fund whose rows open with the role's level. */
export class LevelFundData extends LevelledFundData {
  readonly activity = ACTIVITY_TYPE.LevelFund;
  protected readonly advert = AdType.level_fun;
  protected readonly advertTip = Language.adv.level_fun;

  rows = () => fundRows(Cfg.CfgLevelFundData?.gift_configure);
  prices = () => Cfg.CfgLevelFundData?.phase_configure ?? [];
  previews = () => Cfg.CfgLevelFundData?.item_reward ?? [];
  progress = () => RoleData.Inst().GetRoleLevel();
  unlockLevel = () => RoleData.Inst().GetRoleLevel();
  lockedTip = () => Language.OpenServer.NoteEnoughLevel;
  /**
   * Only the value 1 in the first row turns this on; a missing table or row counts as off.
   */
  protected isDoubling = () => Cfg.CfgLevelFundData?.other[0]?.is_open === 1;
}
