/*
 * Starts an arena fight or a revenge if the player holds a ticket, and otherwise names the missing
 * ticket and opens its item info without sending anything.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { PB_RoleInfo } from '#proto';
import type { CROSS_AREN_OP_TYPE } from './CROSS_AREN_OP_TYPE';
import { PeakArenaCtrl } from './PeakArenaCtrl';
import { PeakArenaData } from './PeakArenaData';

/** Asks for a fight; without a ticket the player is told about tickets instead. */
export function fightForTicket(
  type: CROSS_AREN_OP_TYPE.FIGHT | CROSS_AREN_OP_TYPE.REVENGE,
  role: PB_RoleInfo,
  score: number,
  index: number,
): void {
  const data = PeakArenaData.Inst();
  if (data.GetTicketNum() <= 0) {
    const ticket = data.GetTicketId();
    PublicPopupCtrl.Inst().Center(Format(Language.PeakArena.FlushLack, Item.GetName(ticket)));
    Item.OnItemInfo(Item.Create({ item_id: ticket, num: 1 }));
    return;
  }
  // The opponent is stored as the selected one only if the request reports success, so a request
  // that was not sent leaves the earlier selection as it was.
  if (PeakArenaCtrl.Inst().SendCSCrossArenaReq(type, index)) {
    data.SetSelData(data.FixArenaEqualData(role, score, 0, index));
  }
}
