/*
 * Holds the texts for the paid and free draws: cave exploring, the first free box and two kinds of
 * turntable. Colours are applied at load around the placeholders, so a number filled in later
 * takes the colour of its place.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';
import type { TextMap } from './TextMap';

/**
 * Zhe takes tenths of the price to pay, not the part taken off: 8 reads as 80% of the price.
 * RechargeDesc names no currency, so its value brings the unit, while RechargeNum adds yuan
 * itself.
 */
export const CaveLoot = {
  Zhe: '{0}折',
  BaoDiDesc: `再探${ColorStr('{0}', COLORSTR.Yellow3)}次必得珍稀道具`,
  UseNum: '{0}/{1}',
  GaiLu: '{0}%',
  Free: '免费',
  XianGou: ['日限购：', '活动限购：'],
  RechargeDesc: '累计充值{0}',
  RechargeNum: '已充值{0}元',
  RechargeNum1: '再充值{0}元可领取',
  RechargeNum2: '充值奖励已全部领取',
};

/** By the kind of advert that opens the first box for free. */
export const BoxDraw = {
  TitleNames: { 9: '宠物宝箱', 14: '铭文宝箱' } as TextMap,
};

export const IntegralTurntable = {
  UseNum: '{0}/{1}',
  must: `抽${ColorStr('{0}', COLORSTR.Yellow3)}次必得`,
  current: `当前积分：${ColorStr('{0}', COLORSTR.Yellow3)}`,
  probability: '转盘概率',
  cherish: '珍稀道具',
  rests: '其他道具',
  source: '积分来源',
  consume: '消耗以下道具获得积分',
  score: '{0}积分/个',
  DrawingTips: '抽奖中',
  onScore: '积分不足',
  GaiLu: '{0}%',
};

/**
 * Both LimitTip and PrivilegeTip report that the day's draws are used up, but PrivilegeTip also
 * asks whether to go and activate a privilege for more.
 */
export const FuliTurntable = {
  LimitTip: '今日抽取次数已达上限，请明日再来',
  PrivilegeTip: '今日抽取次数已达上限，是否前往激活特权增加次数',
  LogDesc: `获得:${ColorStr('{0}x{1}', COLORSTR.White)}`,
  TodayTimes: `今日夺宝:${ColorStr('{0}/{1}', COLORSTR.Green4)}`,
  Name: ['骑士转盘', '公爵转盘', '帝王转盘'],
  LogTitle: '寻宝记录',
  LogTip: '仅保留最近30条记录',
  PrivilegeTip2: '激活骑士特权可用',
};
