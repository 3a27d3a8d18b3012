/** The kinds of icons; each has a folder of its own. */
export enum ICON_TYPE {
  ITEM = 0,
  SKILL = 1,
  SUIT = 2,
  TITLE = 3,
  ACT = 4,
  Role = 5,
  Enter = 6,
  KaoGu = 7,
  FaZhen = 8,
  ShenQi = 9,
  LingShiPicture = 10,
  LingShiEquip = 11,
  FunOpen = 12,
}
