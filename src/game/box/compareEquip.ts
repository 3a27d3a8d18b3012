import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListDesc, AttrListName } from '#config/names/AttrNames';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { BagData } from '#game/bag/BagData';
import { DialogTipsView } from '#game/dialogs/DialogTipsView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { PB_EquipData } from '#proto';
import { DialogTipsTypes } from '#ui/popups/DialogTipsTypes';
import { PublicPopupData } from '#ui/popups/PublicPopupData';
import { ViewManager } from '#ui/ViewManager';

/** A base stat of a piece beside that of the worn one. */
export interface EquipAttRow {
  att_name: string;
  num: number;
  compare_num: number;
}

/** An extra attribute of a piece. */
export interface EquipAddAttRow {
  att_name: string;
  num: number | string;
  desc: string;
}

const baseStats = [
  [BATTLE_ATTR.SPEED, 'speed'],
  [BATTLE_ATTR.HP, 'hp'],
  [BATTLE_ATTR.ATTACK, 'attack'],
  [BATTLE_ATTR.ARMOR, 'defend'],
] as const;

/** Without a worn piece the stats compare with themselves. */
export function GetEquipAttListData(piece: PB_EquipData, worn?: PB_EquipData): EquipAttRow[] {
  return baseStats.map(([type, stat]) => ({
    att_name: AttrListName[type] ?? '',
    num: piece[stat],
    compare_num: (worn ?? piece)[stat],
  }));
}

export function GetEquipAddAttListData(piece: PB_EquipData): EquipAddAttRow[] {
  const attrs: [type: number, value: number][] = [
    [piece.attrType1, piece.attrValue1],
    [piece.attrType2, piece.attrValue2],
  ];
  return attrs
    .filter(([type]) => type !== BATTLE_ATTR.BATTLE_ATTR_MIN)
    .map(([type, value]) => ({
      att_name: AttrListName[type] ?? '',
      num: AttrHelper.Percent(type, value),
      desc: AttrListDesc[type] ?? '',
    }));
}

/** The stats and attributes that make a piece: equal for equal ones. */
export function sameEquip(a: PB_EquipData, b: PB_EquipData): boolean {
  return compared.every((key) => a[key] === b[key]);
}

const compared = [
  'itemId',
  'hp',
  'attack',
  'defend',
  'speed',
  'attrType1',
  'attrType2',
  'attrValue1',
  'attrValue2',
  'scrollEqBuff',
] as const;

/** Before a piece that beats the worn one in all base stats is sold, the player is asked, unless it was once too often. */
export function CheckSale(piece: PB_EquipData, sell: () => void): void {
  const worn = BagData.Inst().GetEquipItemInfo(piece.equipType);
  const isBetter = worn !== undefined && baseStats.every(([, stat]) => worn[stat] < piece[stat]);
  const type = DialogTipsTypes.box_sell;
  if (!isBetter || PublicPopupData.Inst().GetDialogTipsNotTips(type)) sell();
  else if (!ViewManager.Inst().IsOpen(DialogTipsView)) {
    PublicPopupCtrl.Inst().DialogTips(Language.Box.SellTips, type, sell, true);
  }
}
