import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';

/** The grade word of a piece of equipment; grades start at 1. */
export const EquipQuality: readonly string[] = [
  '',
  '【普通】',
  '【优秀】',
  '【精良】',
  '【稀有】',
  '【史诗】',
  '【传奇】',
  '【天赐】',
  '【神铸】',
];

const forged = (piece: string) => [
  '',
  ...['破损', '普通', '铁', '钢锻', '士官'].map((prefix) => prefix + piece),
];

/** The names of equipment by slot, then grade. */
export const EquipName: Readonly<Record<number, readonly string[] | undefined>> = {
  [EQUIP_TYPE.ER_HUAN]: [
    '',
    '石珠耳环',
    '贝壳耳环',
    '铜耳环',
    '银耳环',
    '金耳环',
    '听风',
    '月坠',
    '天籁余音',
  ],
  [EQUIP_TYPE.XIANG_LIAN]: [
    '',
    '麻绳项链',
    '兽牙项链',
    '铜项链',
    '银项链',
    '金项链',
    '碧落',
    '星河引',
    '永恒誓约',
  ],
  [EQUIP_TYPE.TOU_KUI]: [...forged('头盔'), '荣峥', '修罗千面', '血吼苍穹'],
  [EQUIP_TYPE.HU_WAN]: [...forged('护腕'), '擒云', '缚龙手', '撼岳千钧'],
  [EQUIP_TYPE.JIAN_BANG]: [
    '',
    '残破书页',
    '学徒笔记',
    '魔法入门',
    '元素纲要',
    '贤者手稿',
    '秘语',
    '星界残章',
    '万象真言',
  ],
  [EQUIP_TYPE.KAI_JIA]: [...forged('铠甲'), '镇山', '玄武重铠', '不灭战魂'],
  [EQUIP_TYPE.YAO_DAI]: [...forged('腰带'), '束岚', '盘蛟', '乾坤一束'],
  [EQUIP_TYPE.JIE_ZHI]: ['', '草编戒指', '木戒指', '铜戒指', '银戒指', '金戒指', '凝霜', '赤瞳', '诸界之环'],
  [EQUIP_TYPE.WU_QI]: [
    '',
    '蒙尘之剑',
    '初心之剑',
    '精致铁剑',
    '百锻钢剑',
    '百战之剑',
    '吹血',
    '破军',
    '传世之光',
  ],
  [EQUIP_TYPE.KU_ZI]: [
    '',
    '破损手镯',
    '普通手镯',
    '木手镯',
    '银手镯',
    '金手镯',
    '琉璃手环',
    '流明',
    '衔尾蛇',
  ],
  [EQUIP_TYPE.XIE_ZI]: [...forged('战靴'), '逐电', '踏雪无痕', '凌霄千里'],
  [EQUIP_TYPE.DUN_PAI]: [...forged('盾牌'), '磐石', '镇狱明王', '天堑永固'],
};
