/*
 * Turns an icon's kind and id into its bundle path; the `Record` type makes a kind without an
 * entry a compile error.
 */
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';

/**
 * `folder('item')` answers a function that makes `loader/icon/item/7` of 7; 0 is an ordinary id.
 */
const folder = (name: string) => (id: string | number) => `loader/icon/${name}/${id}`;

/** The bundle path of an icon, by its kind. */
export const IconGeterFuncs: Record<ICON_TYPE, (id: string | number) => string> = {
  [ICON_TYPE.ITEM]: folder('item'),
  [ICON_TYPE.SKILL]: folder('skill'),
  [ICON_TYPE.SUIT]: folder('suit'),
  [ICON_TYPE.TITLE]: folder('title'),
  [ICON_TYPE.ACT]: folder('act'),
  [ICON_TYPE.Role]: folder('role'),
  [ICON_TYPE.Enter]: folder('ent'),
  [ICON_TYPE.KaoGu]: folder('kaogu'),
  [ICON_TYPE.FaZhen]: folder('fazhen'),
  [ICON_TYPE.ShenQi]: folder('shenqi'),
  [ICON_TYPE.LingShiPicture]: folder('lingshi_picture'),
  [ICON_TYPE.LingShiEquip]: folder('lingshi_equip'),
  [ICON_TYPE.FunOpen]: folder('funopen'),
};
