import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { TowerFund } from '#game/offer/fund/TowerFund';
import { TrialCtrl } from '../trial/TrialCtrl';
import { TrialData } from '../trial/TrialData';

/** The fund of the tower of GuMo: its rows open with the stars of all layers. */
export const guMoFund = new TowerFund({
  activity: ACTIVITY_TYPE.GuMoChengJiu,
  rows: () =>
    (Cfg.CfgGuMoChengJiuData?.gift_configure ?? []).map(({ reward_seq, star_num, ...row }) => ({
      ...row,
      seq: reward_seq,
      need: star_num,
    })),
  prices: () => Cfg.CfgGuMoChengJiuData?.phase_configure ?? [],
  previews: () => Cfg.CfgGuMoChengJiuData?.item_reward ?? [],
  get record() {
    return TrialData.Inst().ResultData;
  },
  flags: () => TrialData.Inst().ResultData.TrialChengJiuInfo,
  progress: () => TrialData.Inst().GetTrailAllStarNum(),
  send: (type, seq) => TrialCtrl.Inst().SendChengJiuReq(type, seq),
});
