import { fuliTurntableComponents } from '#game/activity/draws/FuliTurntableView';
import { inviteFriendComponents } from '#game/activity/invite/InviteFriendView';
import { todayShareComponents } from '#game/activity/share/TodayShareView';
import { adEquityComponents } from '#game/role/adequity/AdEquityView';
import { foreverCardComponents } from '#game/role/forevercard/ForeverCardView';
import { monthlyCardComponents } from '#game/role/monthlycard/MonthlyCardView';
import type { ExtendCfg } from '#ui/BaseView';
import { boxFundComponents, levelFundComponents, scoreFundComponents } from '../fund/FundView';
import { leiChongYouLiComponents } from '../leichong/LeiChongYouLiPanel';
import { warOrderComponents } from '../warorder/WarOrderView';

/**
 * The pages of the activity hubs, one row each: the classes of a page's components, the page's own (a `HubPanel`)
 * first. Its component is named like `view_name` of the activity's entry, which says in which hub the page shows.
 * It stands in the hub's package, or in the package that `PkgName` says, which is loaded when the page is first shown.
 */
const pages: readonly (() => readonly ExtendCfg[])[] = [
  // Functions, so that pages may use the hubs.
  () => monthlyCardComponents,
  () => adEquityComponents,
  () => foreverCardComponents,
  () => inviteFriendComponents,
  () => todayShareComponents,
  () => fuliTurntableComponents,
  () => leiChongYouLiComponents,
  () => warOrderComponents,
  () => levelFundComponents,
  () => boxFundComponents,
  () => scoreFundComponents,
];

/** The components of the page with that name; an entry without a page is not shown. */
export function hubPage(viewName: string): readonly ExtendCfg[] | undefined {
  return pages.map((components) => components()).find(([own]) => own?.ResName === viewName);
}
