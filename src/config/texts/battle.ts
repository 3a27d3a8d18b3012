import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';

export const Adventure = {
  mao_xian: '冒 险',
  level: '关卡',
  tip: '通关章节{0}后可获得',
  CurBox: '每日宝箱：{0}个/天',
  NextBox: '{0}个/天(通关{1})',
};

export const MingXiang = {
  Box: `每日宝箱${ColorStr('{0}', COLORSTR.Green1)}/天`,
  MaxTip: '今日快速领取次数已达上限',
  NoTip: '暂无可领取挂机奖励',
  PrivilegeTip: '激活{0},收益提升{1}%',
};

export const Battle = {
  tip: '加载失败',
  round: '第{0}回合',
  loading: '战斗加载中...',
  SpeedError: '{0}级开启{1}倍速',
};

/** The score after a fight with its change: first a gain, then a loss. */
export const FightAccount = {
  Scoure: [`{0}${ColorStr('（+{1}）', COLORSTR.Green1)}`, `{0}${ColorStr('（{1}）', COLORSTR.Red1)}`],
};
