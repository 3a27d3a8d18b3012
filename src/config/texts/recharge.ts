/*
 * Holds the texts for recharging and the events that reward it. Some amounts carry their currency
 * in the text and others expect it in the value, so check the wording before filling one in.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';

/**
 * GoldType picks a currency sign by index, while Price is fixed to yuan.
 */
export const Recharge = {
  noOpen: '充值未开放',
  Diamond: '钻石',
  GoldType: ['¥', '$', 'NT$', '₩', '₫'],
  ItemBuyDesc: '是否消耗{0}个万能卡',
  ItemNum: '万能卡：{0}个',
  Price: '{0}元',
};

/**
 * BtnTitle and BtnTitle2 differ only by a space after the sign. TimeStr takes minutes, then
 * seconds.
 */
export const LeiChong = {
  WeiDaCheng: '您还未达到领取目标哦！',
  Desc: '累计充值{0}元',
  NextTip: '{0}元',
  ValueTip: '价值 ¥{0}',
  ValueTip2: '价值 {0}',
  BtnTitle: '¥{0}',
  BtnTitle2: '¥ {0}',
  BtnTitle3: '待领取',
  TimeStr: `${ColorStr('{0}', COLORSTR.Green4)}分${ColorStr('{1}', COLORSTR.Green4)}秒`,
};

export const LeiChongYiTian = {
  TimeStr: '活动剩余时间：{0}',
};

export const WeekendRecharge = {
  Tier: '累充额度 {0}',
  Next: '{0}',
};

/**
 * BigCountShow takes the days done and the days still missing, not the total: 5 of 7 days needs 5
 * and 2. TaskAND puts "or" between tasks.
 */
export const ContinuePresent = {
  RatePreView: '奖励预览',
  TaskAND: ' 或 ',
  TaksShow: ['充值{0}', '邀请好友{0}'],
  DayShow: '第{0}天',
  BigCountShow: '{0}天任务已完成，再完成{1}天即可领取大奖',
  BigCountPro: '进度：{0}/{1}',
  UnCompleteTips: '任务未完成，不可领取',
};

/**
 * Keeps one wording for the three tiers of WeekLianChong, which differ in colour alone; {0} is
 * still open in the result.
 */
const rechargeOfOneDay = (colour: string) => `单日充值\n满${ColorStr('{0}', colour)}元`;

export const WeekLianChong = {
  OneDayNeedRecharge1: rechargeOfOneDay(COLORSTR.Green1),
  OneDayNeedRecharge2: rechargeOfOneDay(COLORSTR.Blue1),
  OneDayNeedRecharge3: rechargeOfOneDay(COLORSTR.Yellow9),
  DayDesc: '第{0}天',
  NeedRecharge: '充值{0}元可补领',
  TodatRecharge: `今日已累充：${ColorStr('{0}', COLORSTR.Yellow8)}元`,
  TimeStr5: `${ColorStr('{0}', COLORSTR.Green4)}天${ColorStr('{1}', COLORSTR.Green4)}时`,
};

export const ScoreFund = {
  title: '评分达到（{0}/{1}）',
  ScoreFund: '评分基金',
};

export const AffordPresent = {
  NumShow: '数量：',
  Days: '第{0}天',
  BuyWait: '领取时间未到',
};
