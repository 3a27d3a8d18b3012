import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { GetWayData } from '#game/dialogs/GetWayData';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { Item } from './Item';

/** Whether the player has so many; else they hear where to get more. */
export function mayPay(itemId: number, num: number): boolean {
  if (Item.GetNum(itemId) >= num) return true;
  PublicPopupCtrl.Inst().ItemNotEnoughNotice(itemId);
  return false;
}

/** Tells that an item is missing, in the feature's words or by naming a way to get it, and shows all ways. */
export function tellLack(itemId: number, text = lackText(itemId)): void {
  PublicPopupCtrl.Inst().Center(text);
  Item.OnItemInfo(Item.Create({ item_id: itemId }));
}

/** Names an item and a way to get it; the pattern has a place for each. */
export function lackText(itemId: number, pattern = Language.Mount.LevelUpItemLackError): string {
  const name = Item.GetName(itemId);
  const [way] = GetWayData.Inst().GetWayList(Item.GetConfig(itemId)?.get_way ?? '');
  if (way === undefined) return name + Language.Common.NotHasTip;
  return Format(pattern, name, way.desc);
}
