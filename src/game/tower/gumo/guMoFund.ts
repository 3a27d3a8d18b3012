/*
 * Describes the GuMo fund to the shared Fund class: rows and prices come from the config, progress
 * and flags from TrialData, and claims go out through TrialCtrl.
 */
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { Fund } from '#game/offer/fund/Fund';
import { Trail_CJ_TYPE } from '../Trail_CJ_TYPE';
import { TrialCtrl } from '../trial/TrialCtrl';
import { TrialData } from '../trial/TrialData';

/** The fund of the tower of GuMo: its rows open with the stars of all layers. */
export const guMoFund = new Fund({
  activity: ACTIVITY_TYPE.GuMoChengJiu,
  // Columns are renamed to what Fund works with; a missing table gives no rows.
  rows: () =>
    (Cfg.CfgGuMoChengJiuData?.gift_configure ?? []).map(({ reward_seq, star_num, ...row }) => ({
      ...row,
      seq: reward_seq,
      need: star_num,
    })),
  prices: () => Cfg.CfgGuMoChengJiuData?.phase_configure ?? [],
  previews: () => Cfg.CfgGuMoChengJiuData?.item_reward ?? [],
  // As a getter it fetches the record on use, not when this module loads.
  get record() {
    return TrialData.Inst().ResultData;
  },
  flags: () => TrialData.Inst().ResultData.TrialChengJiuInfo,
  progress: () => TrialData.Inst().GetTrailAllStarNum(),
  claim: ({ seq }) => TrialCtrl.Inst().SendChengJiuReq(Trail_CJ_TYPE.FETCH, seq),
  claimAll: () => TrialCtrl.Inst().SendChengJiuReq(Trail_CJ_TYPE.YIJIAN),
});
