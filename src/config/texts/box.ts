/*
 * Holds the texts for opening and upgrading treasure boxes, for enchanting and for the entries of
 * the main screen. Coloured parts are wrapped once, when the module loads.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';

/**
 * Keys that differ only in case are different texts: tip10 reports fewer than five boxes, while
 * Tip10 tells of the daily chance of an outfit. ChangeState holds selling at 0 and dismantling at
 * 1.
 */
export const Box = {
  cur_lv: '当前等级：',
  next_lv: '下一等级：',
  box_up: '宝箱升级',
  box_uping: '宝箱升级中',
  time: '升级时间：',
  tip: `保留${ColorStr('天赐', COLORSTR.Red1)}及以上品质的装备`,
  tip1: '自动开箱结束了',
  tip2: '宝箱数量为0，可通过冥想获取',
  tip3: '宝箱已可进阶，请先进阶',
  tip4: '升级进度未满，无法进阶',
  tip5: '挑战券已达上限',
  tip6: '今日已获{0}张挑战券\n从宝箱中获得挑战券的概率将大幅降低',
  tip7: '请先处理当前宝箱中的装备',
  tip8: '{0}级开启自动开箱',
  tip9: '宝箱已达最高等级',
  tip10: '宝箱数量不足5个',
  BtnReduceTime: '减少时间',
  Sale: '出售',
  Enchant: '分解',
  Tip10: '每日开启宝箱有概率获得时装',
  Tip11: '宝箱等级越高，获得高品质装备的概率越大',
  SellTips: '出售装备的生命、攻击、防御、速度都\n高于当前装备，是否确定出售。',
  ChangeState: ['当前已切换为出售', '当前已切换为分解'],
  goto: '前往',
  getBox: '获取宝箱',
  tip11: '可通过以下途径获取宝箱',
  NoCanSpeed: '购买骑士特权或终身卡后激活',
};

/**
 * NeedNUm takes the colour first, as hex digits without "#": DD4848, 3 and 5 give a red 3 followed
 * by /5. IsActive takes two numbers at index 0 and none at 1.
 */
export const Enchant = {
  Title: '附 魔',
  IsActive: ['已激活{0}/{1}', '未激活'],
  State: ['激活中...', '未激活'],
  CancelEnchant: '取消后已经消耗的材料不返还，确认放弃现有时间吗？',
  StillEnchant: '附魔激活数量已达上限，本次激活无法获得属性加成，是否继续',
  EnchantLevel: '附魔等级{0}/{1}',
  ShowBuffDesc: '{0}：{1}%',
  ShowBuffDesc2: '{0}%',
  NeedNUm: '<color=#{0}>{1}</color>/{2} ',
  NoNum: '未选择附魔材料。',
};

export const MainOther = {
  shop: '商城',
  manual: '骑士手册',
  mystery_shop: '神秘商店',
  friend_rank: '好友排行',
  knight_card: '骑士之证',
  guild: '骑士团',
  item_recycling: '物品回收',
  cloth_achievement: '幻化成就',
  bag: '背包',
  TabEquip: '装 备',
  TabLingShi: '灵 使',
};
