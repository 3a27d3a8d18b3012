/*
 * Describes the inscription tower's fund to the shared Fund class: tables give the rows, prices
 * and previews, the player's data gives the flags and the progress. Apart from the activity, the
 * entries are functions or a getter, so they are read when used and not when the module loads.
 */
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { Fund } from '#game/offer/fund/Fund';
import { Trail_CJ_TYPE } from '#game/tower/Trail_CJ_TYPE';
import { InscriptionCtrl } from '../InscriptionCtrl';
import { InscriptionData } from '../InscriptionData';

/** The fund of the inscription tower: its rows open with the floors. */
export const inscriptionFund = new Fund({
  activity: ACTIVITY_TYPE.InscripeChengJiu,
  // The table's num is renamed to need, and a missing table gives no rows.
  rows: () =>
    (Cfg.CfgInscriptionChengJiuData?.gift_configure ?? []).map(({ num, ...row }) => ({ ...row, need: num })),
  prices: () => Cfg.CfgInscriptionChengJiuData?.phase_configure ?? [],
  previews: () => Cfg.CfgInscriptionChengJiuData?.item_reward ?? [],
  get record() {
    return InscriptionData.Inst().flush_info;
  },
  flags: () => InscriptionData.Inst().flush_info.chengjiu_info,
  progress: () => InscriptionData.Inst().RuneInfo().tower_level,
  claim: ({ seq }) => InscriptionCtrl.Inst().SendChengJiuReq(Trail_CJ_TYPE.FETCH, seq),
  claimAll: () => InscriptionCtrl.Inst().SendChengJiuReq(Trail_CJ_TYPE.YIJIAN),
});
