/*
 * Gives the shared logic of `LevelledFundData` the box fund's tables, progress and texts. While
 * the table is absent there are no prices, hence no phases, and the fund counts as over.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { GetBoxLevel } from '#game/box/boxLevel';
import { LevelledFundData } from './FundData';
import { fundRows } from './fundRows';

/** The fund whose rows open with the level of the treasure box. */
export class BoxFundData extends LevelledFundData {
  readonly activity = ACTIVITY_TYPE.BoxFund;
  protected readonly advert = AdType.box_fun;
  protected readonly advertTip = Language.adv.box_fun;

  rows = () => fundRows(Cfg.CfgBoxFundData?.gift_configure);
  prices = () => Cfg.CfgBoxFundData?.phase_configure ?? [];
  previews = () => Cfg.CfgBoxFundData?.item_reward ?? [];
  /**
   * One level serves both scales: a row's `need` and a phase's `show_level`.
   */
  progress = GetBoxLevel;
  unlockLevel = GetBoxLevel;
  lockedTip = () => Language.OpenServer.BoxNotEnoughLevel;
  /**
   * A missing table or row compares undefined with 1, which means no doubling.
   */
  protected isDoubling = () => Cfg.CfgBoxFundData?.other[0]?.is_open === 1;
}
