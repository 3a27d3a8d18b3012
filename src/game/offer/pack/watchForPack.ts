import { Language } from '#config/Language';
import type { AdType } from '#framework/enums/AdType';
import { gameClock } from '#framework/time/gameClock';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { RoleData } from '#game/role/RoleData';

/** Shows the advert that brings a free pack, or tells why it can't be watched now. Without a cap there is no limit a day. */
export function watchForPack(type: AdType, id: number): void {
  const { todayCount = 0, nextFetchTime = 0 } = RoleData.Inst().GetAdvertisementInfoBySeq(type) ?? {};
  const cap = RoleData.Inst().CfgAdTypeSeq(type)?.ad_param ?? 0;
  const { AdFreeTime, AdColdTime } = Language.Common;
  if (cap > 0 && todayCount >= cap) PublicPopupCtrl.Inst().Center(AdFreeTime);
  else if (nextFetchTime > gameClock.server) PublicPopupCtrl.Inst().Center(AdColdTime);
  else ChannelAgent.Inst().advert(GameToChannel.wx_advert, type, '', 0, id);
}
