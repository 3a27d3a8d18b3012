import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { type Place, type StarLine, starLines, starPlaces } from './starDrawing';

/** A constellation's key in these tables, from values that begin with 0. */
export const constellationKey = (type: number, grade: number): string => `${type + 1}_${grade + 1}`;

/** The pairs of points that lines join, in drawing order. A point rises after a neighbour. */
export const StarMapLineCfg: Readonly<Record<string, readonly StarLine[]>> = {
  '1_1': starLines('0-1 1-2 2-3 3-6 3-4 4-5 5-9 6-7 7-8'),
  '1_2': starLines('0-1 1-2 1-4 2-3 3-5 5-6 6-7 7-9 7-8'),
  '1_3': starLines('0-1 1-3 3-6 6-7 0-2 2-4 4-5 5-8 8-9'),
  '1_4': starLines('0-1 1-2 2-3 2-4 4-5 3-6 6-7 7-8 7-9'),
  '1_5': starLines('0-1 1-2 1-3 3-4 3-5 3-6 6-7 1-8 8-9'),
  '1_6': starLines('0-1 1-2 2-3 3-4 4-5 5-6 6-7 7-8 8-9'),
  '2_1': starLines('0-1 1-2 2-3 3-4 4-5 5-6 5-7 7-8 8-9'),
  '2_2': starLines('0-1 1-2 2-3 3-4 4-5 5-9 8-9 1-6 6-7 7-8'),
  '2_3': starLines('0-1 1-2 2-3 2-4 4-5 2-6 6-7 2-8 8-9'),
  '2_4': starLines('0-1 1-4 2-3 3-4 4-5 5-6 6-7 5-8 8-9'),
  '2_5': starLines('0-1 1-4 2-3 3-4 4-5 5-6 6-7 5-8 8-9'),
  '2_6': starLines('0-1 1-2 2-3 3-4 4-5 2-6 6-7 7-8 8-9'),
};

/** Where the points stand on the map, by their upper left corners. */
export const StarMapPointPos: Readonly<Record<string, readonly Place[]>> = {
  '1_1': starPlaces('235,32 304,104 356,201 431,259 528,327 484,425 313,317 153,458 185,555 607,384'),
  '1_2': starPlaces('557,69 486,165 367,231 343,335 570,294 291,453 199,510 42,440 209,266 63,275'),
  '1_3': starPlaces('526,87 386,146 563,275 329,239 497,359 424,458 253,356 76,458 302,527 156,543'),
  '1_4': starPlaces('301,20 245,121 154,226 196,327 287,258 386,195 185,433 328,503 485,390 591,473'),
  '1_5': starPlaces('168,112 333,144 402,50 129,285 93,386 54,188 219,372 351,443 434,307 525,402'),
  '1_6': starPlaces('597,16 557,101 487,143 402,266 387,365 326,426 244,549 175,441 110,267 105,155'),
  '2_1': starPlaces('416,118 315,64 228,129 310,261 418,291 482,413 617,466 248,527 135,458 46,526'),
  '2_2': starPlaces('516,35 526,139 473,272 506,461 401,549 286,509 332,344 188,355 97,329 170,457'),
  '2_3': starPlaces('105,219 225,179 369,281 362,74 462,212 598,212 439,393 547,450 266,393 122,450'),
  '2_4': starPlaces('148,14 219,110 61,184 184,285 285,296 378,337 368,428 444,487 513,404 600,470'),
  '2_5': starPlaces('468,61 420,174 606,114 572,213 460,290 341,448 230,388 60,350 196,523 83,524'),
  '2_6': starPlaces('542,89 424,56 318,145 459,212 532,305 467,423 230,214 138,284 209,430 153,545'),
};

/** The pictures behind the constellations. */
export const StarMapBgName: Readonly<Record<string, string>> = {
  '1_1': 'SheShouBeiJing',
  '1_2': 'TianXieBeiJing',
  '1_3': 'TianChengBeiJing',
  '1_4': 'ShuiPingBeiJing',
  '1_5': 'ShuangZiBeiJing',
  '1_6': 'ShuangYuBeiJing',
  '2_1': 'ShiZiBeiJing',
  '2_2': 'MoJieBeiJing',
  '2_3': 'JuXieBeiJing',
  '2_4': 'JinNiuBeiJing',
  '2_5': 'ChuNvBeiJing',
  '2_6': 'BaiYangBeiJing',
};

/** What stands for an attribute on the points, in the package "StarMap". */
export const StarMapAttrIcon: Readonly<Partial<Record<BATTLE_ATTR, string>>> = {
  [BATTLE_ATTR.HP]: '6ShengMing',
  [BATTLE_ATTR.ATTACK]: '1GongJi',
  [BATTLE_ATTR.ARMOR]: '2FangYu',
  [BATTLE_ATTR.SPEED]: '3MinJie',
  [BATTLE_ATTR.TRUE_DAMAGE]: '30ZhenShiShangHai',
  [BATTLE_ATTR.VAMPIRIC]: '4HuiFu',
  [BATTLE_ATTR.COUNTER]: '22FanJiLv',
  [BATTLE_ATTR.COMBO]: '25BiShaShangHai',
  [BATTLE_ATTR.EVASION]: '21ShanBiLv',
  [BATTLE_ATTR.CRITICAL]: '19BiShaLv',
  [BATTLE_ATTR.STUN]: '24MoFang',
  [BATTLE_ATTR.VAMPIRIC_IMMUNITY]: 'ShiHuaDiKang',
  [BATTLE_ATTR.COUNTER_IMMUNITY]: 'BingFengDiKang',
  [BATTLE_ATTR.COMBO_IMMUNITY]: '28KongZhiDiKang',
  [BATTLE_ATTR.EVASION_IMMUNITY]: '20MingZhongLv',
  [BATTLE_ATTR.CRITICAL_IMMUNITY]: 'ZhongDuDiKang',
  [BATTLE_ATTR.STUN_IMMUNITY]: 'ZhongShangDiKang',
  [BATTLE_ATTR.TYRANNY]: '18FaShangZengShang',
  [BATTLE_ATTR.BENEVOLENCE]: '16FaMianJianMian',
  [BATTLE_ATTR.MUDDY]: 'HunLuanDiKang',
  [BATTLE_ATTR.INTERDICTION]: 'ChenMoDiKang',
  [BATTLE_ATTR.REJUVENATION]: '5JingShen',
  [BATTLE_ATTR.BULLYING]: '17WuShangZengShang',
  [BATTLE_ATTR.PILLAGE]: '26JianRen',
  [BATTLE_ATTR.GLADIATUS]: '15WuMianJianMian',
};
