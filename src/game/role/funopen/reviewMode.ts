import { Mod } from '#framework/mod/Mod';

/** What the review mode depends on; the start-up fills it when it has the launch's data. */
export const reviewSource = {
  /** The switches of the query data; none before they are there, and in a debug package. */
  switches: (): Readonly<Record<string, unknown>> | undefined => undefined,
  /** The name of the platform that a mini-game runs on. */
  miniGamePlatform: (): string | undefined => undefined,
};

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
  const platforms = reviewSource.switches()?.bindParam;
  const platform = reviewSource.miniGamePlatform();
  return platform !== undefined && Array.isArray(platforms) && platforms.includes(platform);
}

/** False for what the review mode hides: a function, or a page of it. */
export function checkAudit(key: number, page = 0): boolean {
  const switches = reviewSource.switches();
  if (switches === undefined) return true;
  const isUnderReview = switches.wx_audit_version === true || checkAuditOther();
  return !isUnderReview || audit_check[key] !== page;
}
