/*
 * Holds the texts for pets: levels, awakening, skills, gems, the guard challenge, appearances and
 * relics. Warnings about what an action consumes are kept here in full, so they have to stay in
 * step with the rules of the game.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';

/**
 * AdvenceTip warns that gems come off and that skill books and experience are not returned;
 * AdvenceTip2 asks without that warning. WashTip ties the number of affixes to the gem's level: a
 * level 3 gem holds up to three, and washing at that limit replaces an affix unless it is ticked.
 * ts_gem_name repeats the last entry of GemList, so a new name goes in both. pet_skill_tab names
 * the books and PetSkillMap.tab the skills, in the same order of rank.
 */
export const Pet = {
  pet: '宠 物',
  PetInfo: '宠物信息',
  PetLevelUp: '宠物升级',
  PetAdvence: '宠物觉醒',
  PetSkill: '宠物技能',
  last_pet_tip: '禁止放生最后一只宠物',
  level: '等级：{0}',
  exp: '经验*{0}',
  advence_order: '觉醒·{0}阶',
  select_pet_tip: '请选择一只宠物',
  no_pet_tip: '还没有获得宠物',
  pet_embattle_succ: '宠物上阵成功',
  pet_outbattle_succ: '宠物下阵成功',
  pet_changebattle_succ: '宠物替换成功',
  pet_changepos_succ: '宠物换位成功',
  pet_outbattle_desc: '下阵',
  grade_level: '{0}级',
  lock: '未解锁',
  select_skill_tip: '请选择一个技能书',
  cost_tip: '锁定{0}个技能，每次学技能时额外消耗{1}',
  pet_skill_tab: ['初级技能书', '高级技能书', '顶级技能书'],
  no_select_skill: '没有选中的技能书',
  return_tip: '宠物已成功放生',
  AttrShow: '{0}:',
  ts_gem_name: '混沌宝石',
  CostPetGrade: '{0}阶本体宠',
  AdvenceTip:
    `是否确定消耗${ColorStr('【+{0}】', COLORSTR.Green3)}进行觉醒，觉醒之后` +
    `${ColorStr('【+{1}】', COLORSTR.Green3)}所佩戴的宝石将会拆下，技能书和经验将不会返还`,
  AdvenceTip2: '是否确定消耗材料进行觉醒',
  WashTip:
    `洗练会获得新的${ColorStr('词缀', COLORSTR.Yellow3)}，达到上限时洗练会` +
    `${ColorStr('更换词缀', COLORSTR.Yellow3)}，勾选后\n的词缀不会消失，当前词缀上限为当前宝石等级`,
  PetSkillMap: {
    tab: ['初级技能', '高级技能', '顶级技能'],
  },
  PetSkillCover: '选中技能等级高于学习技能，确认覆盖吗',
  GemNotUp: '该宝石无法升级',
  GemSet: '宝石镶嵌',
  Tip: '请先选择宝石',
  GemStore: '宝石仓库',
  GemWash: '宝石洗练',
  GemUp: '宝石合成',
  GemMaxTip: '宝石已达最高等级',
  GemUpTip: '{0}  {1}/{2}',
  OneKeyTip: '暂无可合成的宝石',
  CanUp: '可升级',
  NoItems: '请前往活动获取宠物宝石',
  UpTip: `${ColorStr('{0}', COLORSTR.Blue4)} ${ColorStr('{1}级', COLORSTR.Yellow9)}`,
  UpTip2: '{0}级解锁',
  EvolTitle: '宠物进化',
  NoItemsForEvol: '材料不足，无法进化',
  downTip: '替换',
  upTip3: '上阵',
  EmIndexTip: '位置 {0}',
  RateTitle: '奖池概率',
  RateTag: ['基础', '高级', '豪华'],
  SkillUnlockTip: '请先解锁技能格',
  SkillLearntTip: '该技能格已学会此技能',
  SkillUnlockForamt: '是否花费{0}{1} 解锁宠物技能格?',
  GemList: ['符文宝石', '戒律宝石', '怜悯宝石', '忠诚宝石', '混沌宝石'],
  GemComposeSuccRate: '成功率：',
  CoomposeTip: '合成材料数量不足',
};

/**
 * ChallengeError states that layers are done in order: layer 3 stays closed until layer 2 is
 * finished.
 */
export const PetGuard = {
  MainTitle: '宠物守护挑战',
  LayTitle: '第{0}层',
  ChallengeError: '请先完成上一层的挑战',
  AllChallengeComplete: '本层挑战已全部完成',
  BtnChallengeDone: '挑战完成',
  BtnChallengeStart: '开始挑战',
};

/** `numTip0` counts what does not suffice, `numTip1` what does. */
export const PetHuanHua = {
  Tip1: '缺少{0}',
  Tip2: '已激活',
  upTips: '升级成功',
  repTips: '替换成功',
  BtnTitle1: '升级',
  BtnTitle2: '已满级',
  numTip0: `${ColorStr('{0}', COLORSTR.Red5)}/{1}`,
  numTip1: `${ColorStr('{0}', COLORSTR.Yellow2)}/{1}`,
};

/**
 * GradeDShow puts a label before the number and GradeShow a unit behind it, so they are not
 * interchangeable.
 */
export const PetRelics = {
  MainTitle: '圣遗物',
  MainTag: ['总览', '升级', '进阶'],
  LevelShow: '等级：{0}',
  GradeDShow: '阶数：{0}',
  GradeShow: '{0}阶',
  EmptyName: '暂无圣遗物',
  SelectViewTitle: '选择圣遗物',
};
