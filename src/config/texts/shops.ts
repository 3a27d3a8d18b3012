/*
 * Holds the texts of several shops, from limits and prices to quality names. Some tables are lists
 * read by position and others are maps read by key, so the same word can have different numbers.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';
import type { TextMap } from './TextMap';

export const Shop = {
  limit_desc: ['', '每日限购', '每周限购', '永久限购'],
  Box: '魔法宝箱',
};

export const MysteryShop = {
  refresh_limit: '剩余刷新券数量：',
  limit_buy: '限购：',
  discount: '{0}折',
};

/**
 * `QuaDesc` is keyed by quality from 3, so 史诗 is 3 here but 1 in the list of `MerlinMagic`.
 */
export const ClothShop = {
  ClothShopTitle: ['时装', '坐骑', '法阵', '宠物'],
  Price: '¥{0}',
  QuaDesc: { 3: '史诗', 4: '传说', 5: '天赐', 6: '神铸', 7: '超凡' } as TextMap,
  LimitShow: '限购{0}/1',
};

export const CommodityGuildItem = {
  Yuanjia: '原价：{0}',
  LimitBuy: ['总限购：', '日限购：'],
  JinDu: '{0}/{1}',
  Zhe: '{0}折',
  Cost: '现价：{0}',
  StarZhe: '{0}至{1}折',
};

/**
 * `ExpValue2` inserts a green gain as argument 1, which moves the number after the slash from
 * argument 1 to argument 2.
 */
export const ItemRecycling = {
  Title: '回收神像',
  Title2: '供奉材料',
  ExpValue: `${ColorStr('{0}', COLORSTR.Yellow9)}/{1}`,
  ExpValue2: `${ColorStr('{0}', COLORSTR.Yellow9)}${ColorStr('+{1}', COLORSTR.Green4)}/{2}`,
  MaxLevel: '已满级',
  NoSelect: '暂未选择任何物品',
};

export const MerlinMagic = {
  Title: ['魔法商店', '魔法抽取', '魔法兑换'],
  Title2: ['普通魔法', '高级魔法'],
  QuaDesc: ['稀有', '史诗', '传说', '天赐', '神铸'],
};
