import { RANK_TYPE } from '#framework/enums/RANK_TYPE';

/** The ranking of each race, by the race's type. */
export const raceRankings: readonly RANK_TYPE[] = [
  RANK_TYPE.BiPinJingJiChang,
  RANK_TYPE.BiPinFaZhenZhuangBei,
  RANK_TYPE.BiPinDengJi,
  RANK_TYPE.BiPinGuMo,
  RANK_TYPE.BiPinMaoXian,
  RANK_TYPE.BiPinChongWu,
  RANK_TYPE.BiPinFaZhen,
  RANK_TYPE.BiPinXingTu,
  RANK_TYPE.BiPinZuoJi,
  RANK_TYPE.BiPinShiZhuang,
  RANK_TYPE.BiPinShenQiDengJi,
  RANK_TYPE.BiPinShiLianZhiTa,
];

/** This race compares places in the arena, not values. */
export const arenaRace = 0;

export enum RaceReqType {
  END_TIMES = 1,
  RANK_LIST = 2,
}
