import { Mod } from '#framework/mod/Mod';
import { LoginData } from '#game/login/LoginData';
import { GAME_PLANT } from '#launch/GAME_PLANT';
import { PackageData } from '#launch/PackageData';
import { PreloadToolFuncs } from '#launch/PreloadToolFuncs';

/** What a platform's reviewers don't get to see: 0 hides the function, another number one of its pages. */
const audit_check: Readonly<Record<number, number | undefined>> = {
  [Mod.MoreServer.view]: 0,
  [Mod.OpenServer.View]: 0,
  [Mod.ServerActivity.view]: 0,
  [Mod.FirstCharge.View]: 0,
  [Mod.LeiChong.View]: 0,
  [Mod.LuckyGift.View]: 0,
  [Mod.Shop.View]: 3,
  [Mod.ServerActivity.TodayShare]: 0,
  // The activities of sharing, the angel festival, the tower achievements and the star map festival.
  2062: 0,
  2063: 0,
  2064: 0,
  2065: 0,
  2066: 0,
};

/** The channels, with their platforms, on which the shop keeps its page under review. */
export const skip_audit_spid: Readonly<Record<string, readonly string[] | undefined>> = {
  gw5: ['android', 'Android'],
  jb6: ['android', 'Android'],
};

/** Whether this device's platform is one of those under review. */
export function checkAuditOther(): boolean {
  const platforms = LoginData.GetUrlParm()?.param_list.switch_list?.bindParam;
  if (!GAME_PLANT.KUAISHOU || !Array.isArray(platforms)) return false;
  const platform = PreloadToolFuncs.wx?.getSystemInfoSync().platform;
  return platform !== undefined && platforms.includes(platform);
}

/** False for what the review mode hides: a function, or a page of it. */
export function checkAudit(key: number, page = 0): boolean {
  const query = LoginData.GetUrlParm();
  if (query === undefined || PackageData.Inst().getIsDebug()) return true;
  const isUnderReview = Boolean(query.param_list.switch_list?.wx_audit_version) || checkAuditOther();
  return !isUnderReview || audit_check[key] !== page;
}
