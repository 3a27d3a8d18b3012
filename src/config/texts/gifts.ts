/*
 * Holds the texts for the gift packs and limited sales, mainly prices, purchase limits and
 * remaining time. Where a limit has several kinds, a list keeps one wording for each, chosen by
 * index.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';

export const BoxManor = {
  xiangou: ['限购{0}次', '日限购{0}次'],
  yuanjia: '原价：{0}',
};

export const ExclusiveGift = {
  Purchase: `仅限购{0}次，价值${ColorStr('{1}', COLORSTR.Yellow9)}元！`,
  Price: '¥{0}',
};

export const LuckyGift = {
  LuckyGift: '幸运礼遇',
  value: '价值{0}{1}',
};

/**
 * XianGou holds a bare value at 0, a total limit at 1 and a daily limit at 2. TimeStr5 takes days,
 * then hours.
 */
export const WeekHaoLi = {
  XianGou: ['{0}', '总限购：{0}', '每日限购：{0}'],
  Cost: '¥ {0}',
  TimeLimit: '活动剩余时间：',
  TimeStr5: `${ColorStr('{0}', COLORSTR.Yellow3)}天${ColorStr('{1}', COLORSTR.Yellow3)}时`,
};

export const MeiRiMiaoSha = {
  OrderName: '一键秒杀礼包',
  BtnStatus: ['免费', '已售罄'],
  LimitTimes: '限购：{0}/{1}',
  BasePrice: '原价：{0}',
  AllPrice: '现价：{0}',
};

export const ChaoZhiHaoLi = {
  BasePrice: '原价：{0}',
  AllBuy: '{0}秒杀',
  Discount: '{0}折',
  YetBuy: '已售罄',
  OrderName: ['畅享特惠', '尊享特惠', '至尊特惠'],
};

/**
 * LimitType has an empty text at 0, so that index shows no label. ValueShow ends in a currency
 * sign and ValueIconShow does not, which leaves room for another mark of the currency.
 */
export const ShenQiDuoBao = {
  TabTitle: ['神器奖励', '神器提升'],
  Tip1: '活动期间完成任务可获得神器奖励',
  TimeShow: ['天', '时', '分'],
  BtnGot: '已领取',
  BtnDoing: '未完成',
  BtnWait: '领取',
  LimitType: ['', '已购买', '每日限购次数', '限购次数'],
  Free: '免费',
  ValueShow: '价值:￥',
  ValueIconShow: '价值:',
  UnComplete: '任务未完成',
  RewardGot: '奖励已获得',
  LimitBuy: '限购次数已用完',
};
