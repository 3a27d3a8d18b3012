/*
 * Holds the texts for the events of a new server: sign-in days, box goals, the shop, the
 * celebration and the races. The race texts are built at load from one list of labels, so that
 * their wording cannot drift apart.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';
import type { TextMap } from './TextMap';

/**
 * CelebrateType and NeoServerLimitType have an empty text at 0, which keeps the real kinds
 * counting from 1.
 */
export const OpenServer = {
  BoxOpenType: ['{0}', '开启宝箱{0}个', '宝箱等级达到{0}'],
  CelebrateType: [
    '',
    '累计登录{0}天',
    '角色等级达到{0}级',
    '宝箱等级达到{0}级',
    '开启宝箱{0}个',
    '冒险通关{0}关',
    '竞技场挑战{0}次',
    '完成远航{0}次',
    '考古挖宝{0}次',
    '消耗钻石{0}',
    '累计充值{0}元',
  ],
  LimitError: '领取条件未达成',
  TimeLimit: '活动剩余时间',
  NeoServerNeedError: '购买所需道具不足',
  NeoServerTimeError: '购买次数已用完',
  NeoServerLimitType: ['', '限购：', '今日限购：'],
  SevensDayShow: '第{0}天',
  SevensDaysDaysError: '请明日再来领取奖励！',
  SevensDaysDaysEndError: '所有奖励已领取',
  SevensDaysDone: '已领取',
  SevensDaysWait: '领取',
  NeoShopOffShow: '折',
  NeoShopFLushTime: '{0}后免费刷新',
  NeoShopFlushError: '刷新所需的货币不足',
  NeoShopTimesError: '该商品购买次数已用完',
  NeoShopbuyError: '购买该商品所需的货币不足',
  NeoShopbuyDiaError: '钻石不足，请前往充值',
  Title: ['七日登陆', '开箱大吉', '新服特惠', '开服庆典'],
  NeoShopFlushFree: '免费刷新',
  NeoShopFlush: '刷新',
  NeoShopSellDone: '已售罄',
  NeoShopPriceLack: '不足',
  NoteEnoughLevel: '等级不足，升级之后再来体验',
  BoxNotEnoughLevel: '宝箱等级不足，升级之后再来体验',
  ItemNotEnough: '夺宝令数量不足',
  ShopDayFlush: '今日刷新次数：',
  ShopDayFlushEnd: '今日刷新次数已用完',
  CeleLeftExchange: '剩余兑换次数{0}/{1}',
};

/** What each race of the new servers ranks, by the race's type. */
const raceValues = [
  '排名：',
  '总等级：',
  '等级：',
  '星级：',
  '关卡：',
  '宠物宝石总等级：',
  '总等级：',
  '总等级：',
  '坐骑总等级：',
  '总等级：',
  '总等级：',
  '层数：',
];

/**
 * Calls text once for each label and spreads the resulting array into an object, whose keys are
 * then the indices 0 to 11. Any other race yields undefined.
 */
const byRace = (text: (value: string) => string): TextMap => ({ ...raceValues.map(text) });

/**
 * RankNames and raceValues share their index, so a new race needs an entry in both. Race 2 gets
 * its label and {0} in two colours from RankVal, and one red text asking for that level from
 * RankEmptyVal. RewardVal ignores the label, as its text is a rank for every race.
 */
export const NewServerCompetition = {
  RankNames: {
    0: '竞技场',
    1: '法阵魂石',
    2: '角色等级',
    3: '锢魔之塔',
    4: '冒险',
    5: '宠物',
    6: '法阵',
    7: '星图',
    8: '坐骑',
    9: '时装',
    10: '神器',
    11: '试炼之塔',
  } as TextMap,
  RankVal: byRace((value) => ColorStr(value, COLORSTR.Yellow1) + ColorStr('{0}', COLORSTR.Yellow3)),
  RankEmptyVal: byRace((value) => ColorStr(`需达${value}{0}`, COLORSTR.Red7)),
  RewardVal: byRace(() => '排名：{0} '),
  NoRank: '未上榜',
  TimeShow: '比拼剩余时间：{0}',
  ActEnd: '已结算',
  OpenDay: '{0}日后开启',
};
