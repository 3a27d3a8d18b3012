import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { RoleData } from '#game/role/RoleData';

/** How the advert that brings new items stands today. */
export function refreshAdvert() {
  const role = RoleData.Inst();
  const row = role.CfgAdTypeSeq(AdType.territory_refresh);
  const { todayCount = 0, nextFetchTime = 0 } =
    role.GetAdvertisementInfoBySeq(AdType.territory_refresh) ?? {};
  const left = Number(row?.ad_param ?? 0) - todayCount;
  return {
    isUsedUp: left <= 0,
    isUnlocked: row !== undefined && role.GetRoleLevel() >= row.level,
    /** Seconds until it may be watched again. */
    wait: Math.max(0, nextFetchTime - gameClock.server),
    leftText: Format(Language.Inscription.Turntable.FreeTimes, Math.max(0, left)),
  };
}
