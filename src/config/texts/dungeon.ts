/**
 * Holds the texts for the dungeon entries, their sweeps and the attribute bosses. EnterNames and
 * ChiefNames are told apart by position alone, so reordering them changes what an index means.
 */
export const Dungeon = {
  MainName: '副 本',
  EnterNames: ['首领', '试炼之塔', '远航', '锢魔之塔', '铭文之塔', '领地', '宠物守护', '属性BOSS'],
  ChiefNames: ['坐骑首领', '灵使首领', '金币首领'],
  LastTime: '剩余次数：{0}',
  TodayLastTime: '今日剩余{0}次',
  MopSureTitle: '{0}扫荡',
  OneKey: '一键扫荡',
  LevelLack: '等级不足',
  PassLack: '需要通关上一关卡',
  OneKeyLack: '暂无可用扫荡',
  LevelNeed: '{0}级解锁',
  DiamondLack: '钻石不足',
};

export const ShuXingBoss = {
  ListTitle: '属性BOSS',
  RemainTimes: '剩余挑战次数：{0}/{1}',
  NoTimes: '次数不足',
};
