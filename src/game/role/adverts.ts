import { Language } from '#config/Language';
import type { AdType } from '#framework/enums/AdType';
import { gameClock } from '#framework/time/gameClock';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { askOnce } from '#ui/popups/askOnce';
import { RoleData } from './RoleData';

/** How a feature's advert stands for the player. */
export interface AdvertState {
  /** How many may still be watched today. */
  left: number;
  /** When the next one may be watched. */
  next: number;
  /** The role's level allows them. */
  isUnlocked: boolean;
  /** One may be watched now; never before the server has told of them. */
  isReady: boolean;
}

/** How many the table allows a day. What its 0 means, none or no end, is for the feature to say. */
export const advertLimit = (type: AdType): number =>
  Number(RoleData.Inst().CfgAdTypeSeq(type)?.ad_param ?? 0);

export function advertState(type: AdType, limit = advertLimit(type)): AdvertState {
  const role = RoleData.Inst();
  const { todayCount = 0, nextFetchTime: next = 0 } = role.GetAdvertisementInfoBySeq(type) ?? {};
  const left = Math.max(0, limit - todayCount);
  const isUnlocked = role.GetRoleLevel() >= (role.CfgAdTypeSeq(type)?.level ?? 0);
  const isReady = role.AdFlush.isTold && isUnlocked && left > 0 && gameClock.server >= next;
  return { left, next, isUnlocked, isReady };
}

/** Whether the day and the pause allow an advert now; else the player is told why not. */
export function mayWatchAdvert(type: AdType, limit?: number): boolean {
  const { left, next } = advertState(type, limit);
  const { AdFreeTime, AdColdTime } = Language.Common;
  if (left > 0 && gameClock.server >= next) return true;
  PublicPopupCtrl.Inst().Center(left > 0 ? AdColdTime : AdFreeTime);
  return false;
}

/** Shows an advert, whose reward comes once; `param` is the feature's own value. */
export function watchAdvert(type: AdType, tip = '', param = 0): void {
  const role = RoleData.Inst();
  const watched = () => role.GetAdvertisementInfoBySeq(type)?.todayCount;
  const before = watched();
  askOnce(
    `advert ${type}`,
    role.AdFlush,
    () => watched() !== before,
    () => ChannelAgent.Inst().advert(GameToChannel.wx_advert, type, tip, 0, param),
  );
}
