/*
 * Collects the texts of the welfare coins, red packets, invitations, sharing and gold exchange.
 * Highlighted values are coloured around their placeholder at load time, so the patterns can be
 * filled afterwards without further markup.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';

/**
 * Each tab of `TaskTitle` carries its `task_id`, since the id is not the position: all tasks have
 * -1 at position 0, and id 0 follows at position 1.
 */
export const FuLiBi = {
  Title: '福利币',
  TaskTitle: [
    { task_id: -1, title: '全部任务' },
    { task_id: 0, title: '转盘每日' },
    { task_id: 1, title: '积分每日' },
    { task_id: 2, title: '积分月度' },
  ],
  TaskType: ['积分（日）', '积分（日）', '积分（月）'],
  BtnStatus: ['前往', '领取'],
  HaveNum: `拥有${ColorStr('{0}', COLORSTR.Yellow3)}个`,
  TurnNum: '{0}个',
  TurnFlushTime: `抽奖次数将于${ColorStr('{0}', COLORSTR.Green4)}后重置`,
  TurnRateTitle: '奖池概率',
  OrderName: '红包',
  HongBaoYetGet: '今日已购买红包，请明日再来',
  NotEnough: '{0}不足',
};

/**
 * In `CurrLevel` and `CurrDay` the unit stands inside the coloured part, so it turns white
 * together with the number.
 */
export const HongBao = {
  NeedLevel: '人物等级：{0}级',
  NeedDay: '累计登录：{0}天',
  FetchNum: `已领：${ColorStr('{0}', COLORSTR.White)}`,
  RemainNum: `剩余可领：${ColorStr('{0}', COLORSTR.White)}`,
  CurrLevel: `当前等级：${ColorStr('{0}级', COLORSTR.White)}`,
  CurrDay: `登录天数：${ColorStr('{0}天', COLORSTR.White)}`,
};

export const InviteFriends = {
  InviteDesc: `邀请好友${ColorStr('{0}', COLORSTR.Green3)}人`,
  XieZhuDesc: `协助战斗${ColorStr('{0}', COLORSTR.Green3)}次`,
};

export const TodayShare = {
  Status: '今日分享奖励：{0}/1',
  BtnStatus: ['分享', '直接领取', '已领取', '领取'],
  FetchDone: '您今天已领取分享奖励',
};

/** By the type of the channel's gift. */
export const ShouQAct = {
  BtnTest: ['分享', '添加桌面', '添加彩签', '订阅礼包', '一键加群', '复制客服号', '加入'],
  Desc2_5: '客服号：',
};

export const ExchangeGold = {
  LimitDesc: '可兑换{0}次',
};
