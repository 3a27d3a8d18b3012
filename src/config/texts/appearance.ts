/**
 * Holds the fixed texts for the magic circle, the outfits and the outfit achievements. They are
 * plain constants, and the numbered placeholders stay in them until a text is shown.
 */
export const Angel = {
  MainTitle: '法 阵',
  level_add: '等级加成',
  grade_add: '进阶加成',
  tip: '完成主线任务激活法阵圣装',
  jie: '阶',
  tip2: '激活后才能幻化',
  tip3: '幻化成功',
  Angel: '法阵',
  HuanHua: '幻化',
  HuanHuaTip: '已取消法阵幻化',
  Title: '法阵',
};

/**
 * Title2 runs activate, raise star, limit reached. CostDesc has just the first two steps, so index
 * 2 yields undefined there.
 */
export const Fashion = {
  Title: '时装',
  MainTitle: '时 装',
  TabName: ['护盾', '铠甲', '武器', '头盔'],
  Title2: ['激活', '升星', '已达上限'],
  CostDesc: ['激活消耗', '升级消耗'],
  FashionMax: '该时装已达最大等级',
  LevelTip: 'Lv.{0}',
  HuanHuaSuccess: '穿戴成功',
  HuanHuaCancel: '穿戴已取消',
  ActiveTips: '时装未激活',
};

/** `ProgressShow1` counts a reached goal, `ProgressShow2` one that is not. */
export const ClothAchievement = {
  TitleShow: '成就等级：{0}',
  ProgressShow1: '<color=#2A8D13>{0}</color>/{1}',
  ProgressShow2: '<color=#DD4848>{0}</color>/{1}',
};
