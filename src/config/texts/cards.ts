/*
 * Holds the texts for privileges, the monthly and lifetime cards, the knight card, the advert-free
 * benefits and the emperor upgrade.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';

export const Privilege = {
  Entry: '特权',
  DailyReward: '每日奖励',
  ActiveReward: '激活奖励',
  FetchedTip: '今日已领取，明天再来哦',
};

export const MonthlyCard = {
  UnLockGet: '激活立即获得',
  DailyGet: '每日可领取',
  Tip: '今日已领取',
  MonthlyCard: '月卡',
  FishSpeed2: '挖宝速度提升50%',
  LevelToFish: '角色提升至{0}级解锁考古月卡',
};

/**
 * UnLockGet, DailyGet and Tip repeat the keys and words of MonthlyCard, so a change of wording
 * belongs in both.
 */
export const ForeverCard = {
  UnLockGet: '激活立即获得',
  DailyGet: '每日可领取',
  Tip: '今日已领取',
  ForeverCard: '终身卡',
};

/**
 * GetedTips answers a second claim on the same day, GetNotTips a claim whose condition is not met
 * yet.
 */
export const KnightCard = {
  BtnBuyedShow: '已购买',
  BtnGetShow: '领取',
  BtnGetedShow: '已领取',
  GetedTips: '今日已领取',
  GetNotTips: '领取条件未达成',
  TimeShow: `剩余时间：${ColorStr('{0}', COLORSTR.Green1)}`,
  ZaiXian: '在线{0}分钟获取',
  ChongZhi: '真实充值任意金额',
};

/**
 * Each benefit is an object, not a bare string, so its text is read as DescShow[i].desc_show.
 */
export const AdEquity = {
  DescShow: [
    { desc_show: '免广告减少宝箱升级时间' },
    { desc_show: '免广告减少展柜升级时间' },
    { desc_show: '免广告领取骑士之证奖励' },
    { desc_show: '免广告领取每日福利钻石' },
    { desc_show: '免广告领取福利活动奖励' },
  ],
  productName: '广告权益',
};

export const EmperorImprove = {
  title: '帝王提升',
  MaxTip: '已达到最高等级',
};
