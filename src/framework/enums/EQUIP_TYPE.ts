/** The slot of a piece of equipment. */
export enum EQUIP_TYPE {
  INVALID = -1,
  ER_HUAN = 0,
  XIANG_LIAN = 1,
  TOU_KUI = 2,
  HU_WAN = 3,
  JIAN_BANG = 4,
  KAI_JIA = 5,
  YAO_DAI = 6,
  JIE_ZHI = 7,
  WU_QI = 8,
  /** Shown as a bracelet. */
  KU_ZI = 9,
  XIE_ZI = 10,
  DUN_PAI = 11,
  Max = 12,
}

/** The worn pieces in the order in which they are shown. */
export const ITEM_BIG_TYPE_SORT: readonly EQUIP_TYPE[] = [
  EQUIP_TYPE.JIAN_BANG,
  EQUIP_TYPE.TOU_KUI,
  EQUIP_TYPE.XIANG_LIAN,
  EQUIP_TYPE.ER_HUAN,
  EQUIP_TYPE.WU_QI,
  EQUIP_TYPE.KAI_JIA,
  EQUIP_TYPE.DUN_PAI,
  EQUIP_TYPE.JIE_ZHI,
  EQUIP_TYPE.XIE_ZI,
  EQUIP_TYPE.YAO_DAI,
  EQUIP_TYPE.HU_WAN,
  EQUIP_TYPE.KU_ZI,
];
