import { adEquityComponents } from '#game/offer/adequity/AdEquityView';
import { affordPresentComponents } from '#game/offer/affordpresent/AffordPresentView';
import { shenQiDrawComponents } from '#game/offer/artifactevent/ShenQiDrawView';
import { boxManorComponents } from '#game/offer/boxmanor/BoxManorView';
import { chaoZhiHaoLiComponents, meiRiMiaoShaComponents } from '#game/offer/bundle/bundlePages';
import { tianXuanComponents } from '#game/offer/chosengift/TianXuanZhiLiView';
import { commodityGuildComponents } from '#game/offer/commodityguild/CommodityGuildView';
import { continuePresentComponents } from '#game/offer/continuepresent/ContinuePresentView';
import { shouChongDingZhiComponents } from '#game/offer/customizedgift/ShouChongDingZhiView';
import { dailyGiftComponents } from '#game/offer/dailygift/DailyGiftView';
import { exchangeGoldComponents } from '#game/offer/exchangegold/ExchangeGoldView';
import { foreverCardComponents } from '#game/offer/forevercard/ForeverCardView';
import { boxFundComponents, levelFundComponents, scoreFundComponents } from '#game/offer/fund/FundView';
import { leiChongQiTianComponents, leiChongYiTianComponents } from '#game/offer/leichong/LeiChongPeriodView';
import { leiChongYouLiComponents } from '#game/offer/leichong/LeiChongYouLiPanel';
import { monthlyCardComponents } from '#game/offer/monthlycard/MonthlyCardView';
import { warOrderComponents } from '#game/offer/warorder/WarOrderView';
import { weekendRechargeComponents } from '#game/offer/weekend/WeekendRechargeView';
import { weekHaoLiComponents } from '#game/offer/weekend/WeekHaoLiView';
import { weekLianChongComponents } from '#game/offer/weekend/WeekLianChongView';
import type { ExtendCfg } from '#ui/BaseView';
import { caveLootComponents } from '../caveloot/CaveLootMainView';
import { fuliTurntableComponents } from '../draws/FuliTurntableView';
import { hongBaoDayComponents, hongBaoLevelComponents } from '../hongbao/HongBaoView';
import { integralTurntableComponents } from '../integral/IntegralTurntableView';
import { inviteFriendComponents } from '../invite/InviteFriendView';
import { todayShareComponents } from '../share/TodayShareView';

/**
 * The pages of the activity hubs, one row each: the classes of a page's components, the page's own (a `HubPanel`)
 * first. Its component is named like `view_name` of the activity's entry, which says in which hub the page shows.
 * It stands in the hub's package, or in the package that `PkgName` says, which is loaded when the page is first shown.
 */
const pages: readonly (() => readonly ExtendCfg[])[] = [
  // Functions, so that pages may use the hubs.
  () => monthlyCardComponents,
  () => dailyGiftComponents,
  () => adEquityComponents,
  () => foreverCardComponents,
  () => inviteFriendComponents,
  () => todayShareComponents,
  () => fuliTurntableComponents,
  () => hongBaoLevelComponents,
  () => hongBaoDayComponents,
  () => exchangeGoldComponents,
  () => leiChongYouLiComponents,
  () => continuePresentComponents,
  () => tianXuanComponents,
  () => shouChongDingZhiComponents,
  () => boxManorComponents,
  () => affordPresentComponents,
  () => commodityGuildComponents,
  () => shenQiDrawComponents,
  () => leiChongYiTianComponents,
  () => leiChongQiTianComponents,
  () => caveLootComponents,
  () => integralTurntableComponents,
  () => warOrderComponents,
  () => weekHaoLiComponents,
  () => weekendRechargeComponents,
  () => weekLianChongComponents,
  () => meiRiMiaoShaComponents,
  ...[0, 1, 2].map((page) => () => chaoZhiHaoLiComponents[page]!),
  () => levelFundComponents,
  () => boxFundComponents,
  () => scoreFundComponents,
];

/** The components of the page with that name; an entry without a page is not shown. */
export function hubPage(viewName: string): readonly ExtendCfg[] | undefined {
  return pages.map((components) => components()).find(([own]) => own?.ResName === viewName);
}
