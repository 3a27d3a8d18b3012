import { Language } from '#config/Language';
import type { AdType } from '#framework/enums/AdType';
import { gameClock } from '#framework/time/gameClock';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleData } from '#game/role/RoleData';
import { watchAdvert } from '#game/role/watchAdvert';

/** Shows the advert that brings a free pack, or tells why it can't be watched now. Without a cap there is no limit a day. */
export function watchForPack(type: AdType, id: number): void {
  const { todayCount = 0, nextFetchTime = 0 } = RoleData.Inst().GetAdvertisementInfoBySeq(type) ?? {};
  const cap = RoleData.Inst().CfgAdTypeSeq(type)?.ad_param ?? 0;
  const { AdFreeTime, AdColdTime } = Language.Common;
  if (cap > 0 && todayCount >= cap) PublicPopupCtrl.Inst().Center(AdFreeTime);
  else if (nextFetchTime > gameClock.server) PublicPopupCtrl.Inst().Center(AdColdTime);
  else watchAdvert(type, '', id);
}
