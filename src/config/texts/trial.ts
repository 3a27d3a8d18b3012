/*
 * Words the two towers of the trial feature, each in a group of its own beside the tab names and
 * ranking texts they share a screen family with.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';

/**
 * The two `ItemShiLianDescShow` patterns number their arguments differently: the second begins
 * with the level, so what was 0 and 1 becomes 1 and 2.
 */
export const Trial = {
  TabTrialTower: '试炼之塔',
  TabGuMoTower: '锢魔之塔',
  TrialTower: {
    LayerShow: '第{0}层',
    RecordLayerShow: '本期最高层数：{0}层',
    RecordRankShow: '本期试炼排名：{0}',
    RecordRankShowNone: '本期试炼排名：暂无排名',
    RewardRankLater: '{0}及以后',
    RankLayerShow: '{0}层',
    ItemShiLianDescShow: '每级提高{0}{1}',
    ItemShiLianDescShow2: '{0}级共提高{1}{2}',
    UseLockTips: '当前格子未解锁',
    BagEmptyTips: '无法装备空物品',
    LockTips: '需要{0}个{1}才能解锁',
    TimeShow: '距试炼结束：{0}',
    SpoilNewTips: '获得新的战利品：{0}',
    SpoilUpTips: '战利品：{0}，已提升到{1}级',
    LevelNameShow: '第{0}关',
    EnemyAttrs: '敌人属性',
  },
  GuMoTower: {
    LayerShow: '第{0}层',
    ConditionFont: '条件{0}：{1}',
    StarReward: '{0}星',
    DayReward0: '今日暂无可领取的奖励',
    DayRewardGet: '领取',
    DayRewardGeted: '已领取',
    RewardDescShow: '{0}关\n可领取',
    RewardConditionShow: `当天挑战后次日${ColorStr('0点', COLORSTR.Red5)}才可领取`,
  },
  RankReward: '排名奖励预览',
  RankRewardTip: '试炼之塔根据每周排名结算奖励，以邮件形式发放',
};

export const TrailChengJiu = {
  JingJieCost: '¥{0}',
};
