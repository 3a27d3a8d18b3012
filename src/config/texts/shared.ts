/*
 * Supplies wording for messages, buttons and labels as constant objects. The number in `{0}` or
 * `{1}` names the argument that fills it, not its place in the sentence. In lists the position
 * carries meaning, so inserting an entry changes what later indexes yield.
 */
import type { TextMap } from './TextMap';

/** Texts of the framework and those that many features share. */

export const Tip = {
  tip: '提示',
  loginError: '登录出错，请检查网络状态后重试',
  loginFail: '登录失败，请稍后重试',
  selectServerError: '已在当前服务器',
  copy: '复制成功',
  update: '检测到有数据更新，请点击确定重新进入游戏',
  connectFail: '连接失败',
  connectError: '网络已断开，请检查网络状态后重试',
  connectServerFail: '连接服务器失败，请检查网络状态后重试',
};

export const Common = {
  Confirm: '确认',
  Wan: '万',
  QianWan: '千万',
  Yi: '亿',
  Reincarnation: '{0}转{1}星',
  shengji: '升级',
  jiasu: '加速',
  add: '增加',
  LevelShow: 'Lv.{0}',
  NotHasTip: '不足',
  buy_limit: '购买次数已达上限',
  refresh_limit: '剩余刷新次数不足',
  use: '使用',
  buy: '购买',
  other: '其 他',
  level: '等级',
  OpenLevel: '{0}级开启',
  up_grade: '进阶',
  up_level: '升级',
  active: '激活',
  unActive: '未激活',
  rank: '排行',
  basic_attr: '基础属性',
  add_attr: '附加属性',
  NoTitle: '暂无称号',
  Explain: '说明',
  NotOpenTips: '功能未开放',
  NotOpenTips1: '请前往对应功能界面使用',
  CloseTip: '{0}秒后自动关闭',
  GetWayTip: ',请前往{0}获取',
  NameServer: '{0}(S.{1})',
  AdColdTime: '冷却中，请稍后再试',
  AdFreeTime: '免费次数已用完',
  bannedWordTip: '不能含有敏感词',
  ActShow: '活动',
  ColorName: {
    1: '白',
    2: '绿',
    3: '蓝',
    4: '紫',
    5: '黄',
    6: '橙',
    7: '红',
    8: '粉',
    9: '彩',
  } as TextMap,
  OperWaitTips: '操作过于频繁',
  NextTips: '敬请期待！',
  RoleEmpty: '虚位以待',
  NotEnoughNum: '道具数量不足',
  ItemUseAlert: '是否使用{0}个{1}?',
  ItemSelect: '请选择获取道具',
  OrderExe: '订单处理中，{0}秒后可操作',
};

/**
 * In `XianGou` the position picks the period: daily stands at 2, weekly at 3 and monthly at 4.
 */
export const ActCommon = {
  YiLingQu: '已领取',
  LingQu: '领取',
  ChongZhi: '充值',
  JiangLiYiLingQu: '奖励已领取',
  WeiDaCheng: '未达成',
  WeiJieSuo: '未解锁',
  XianGou: ['', '', '日限购：{0}', '周限购：{0}', '月限购:{0}'],
  YiGouMai: '已购买',
  Free: '免费',
  Buy: '购买',
  Exchange: '兑换',
  Yuan: '{0}元',
};

export const DateTexts = {
  day: '天',
  hour: '时',
  minute: '分',
  second: '秒',
};

export const TextHelper = {
  Negative: '负',
};

/**
 * `TimeStr1` pads numbers itself through `D2`, so 1, 0, 1 gives 01:00:01; `TimeStr2` leaves the
 * padding to `timeText`. `TimeAgo` must run from days down to seconds, because `Ago` uses one
 * index for it and for its values.
 */
export const UiTimeMeter = {
  TimeStr1: '{0:D2}:{1:D2}:{2:D2}',
  TimeStr2: '{0}:{1}:{2}',
  TimeStr9: '{0}:{1}',
  TimeStr3: '{0}时{1}分{2}秒',
  TimeStr4: '{0}天{1}时{2}分',
  TimeStr5: '{0}天{1}时',
  TimeStr6: '{0}:{1:D2}:{2:D2}:{3:D2}',
  TimeStr7: '{0}时{1}分',
  TimeStr8: '{0}分{1}秒',
  TimeAgo: ['天', '小时', '分钟', '秒'],
};

/**
 * Digits 0 to 9 stand at their own index, followed by ten, hundred, thousand and ten thousand at
 * 10 to 13. Both lists keep this order.
 */
export const DataHelper = {
  DaXie: ['零', '一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '百', '千', '万'],
  FanTi: ['零', '壹', '贰', '叁', '肆', '伍', '陆', '柒', '捌', '玖', '拾', '佰', '仟', '萬'],
};

export const GetWay = {
  LevelShow: '使用等级:',
};

const ATTR_FILLER = ' '.repeat(6);

/**
 * `Split` has 18 entries, with the six-space filler at 0 to 4 and 6 to 10.
 */
export const CommonGet = {
  AttrShow: `{0}：${' '.repeat(15)}+{1}`,
  Split: [
    ...Array.from({ length: 5 }, () => ATTR_FILLER),
    '',
    ...Array.from({ length: 5 }, () => ATTR_FILLER),
    ...Array.from({ length: 7 }, () => ''),
  ],
};

export const FastUse = {
  tip1: '数量已达上限',
  tip2: '数量不能再减少了',
  tip3: '使用数量不能为0',
  tip4: '{0}不足',
  tip5: '挑战券数量已达上限',
};

export const FastBuy = {
  FastBuy: '快捷购买',
  tip: '数量不能为0',
  desc: '是否快捷购买{0}个{1}',
};
