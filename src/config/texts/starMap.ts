/**
 * Words the star map and its talent tree, from titles to the reasons why a point cannot be raised.
 * `PointOper` holds activating at 0 and upgrading at 1.
 */
export const StarMap = {
  MainTitle: '星 图',
  SuperStarTitle: '天赋树',
  Grade: '阶',
  TypeName: ['主 角', '宠 物'],
  GradeLock: '激活上一阶所有天赋孔后开启',
  LevelMax: '该天赋孔已满级',
  PointOper: ['激活', '升级'],
  LinkError: '相邻的天赋孔未激活',
  LinkLevelError: '前置天赋孔达到{0}级即可升级',
  ItemLack: '升级所需物品不足',
  Cost: '消耗',
  ResetTitle: '重置',
  ResetItemLack: '重置所需物品不足',
  StarPointMax: '该天赋孔已达最大等级',
  PointUpLevelError: '所有天赋孔达到{0}级即可提升下一级',
  MaxLevel: '当前星系已满级',
  JiHuo: '激活',
};

/** `tabTitles` is indexed by the route, which starts at 1. */
export const StarMapSuperNew = {
  tabTitles: [null, '攻击', '防御', '生命', '速度'],
  activeTIp: '请先激活前置天赋',
};
