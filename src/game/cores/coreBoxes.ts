/*
 * Lists the three core boxes with their prices, works out whether the advert box can be opened
 * now, and opens a box. Paid boxes are checked against the player's diamonds and sent as a DRAW
 * request; the Normal box is checked against the day's count and the waiting time and starts an
 * advert. Both ways end in untilOpen, which gives askOnce the sending step and a test for the
 * result.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { CommonId } from '#framework/enums/CommonId';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { RoleData } from '#game/role/RoleData';
import { askOnce } from '#ui/popups/askOnce';
import { CoreCrisisBoxData } from './CoreCrisisBoxData';
import { CoreCrisisBoxType } from './CoreCrisisBoxType';
import { CoreCrisisCtrl } from './CoreCrisisCtrl';
import { LIMIT_CORE_OP_TYPE } from './LIMIT_CORE_OP_TYPE';

/** A box and what it costs in diamonds; the first is paid for by an advert. */
export interface CoreBoxOffer {
  index: CoreCrisisBoxType;
  price: number;
}

export function coreBoxOffers(): CoreBoxOffer[] {
  // Without the table or its first row both prices fall back to 0.
  const { price1 = 0, price2 = 0 } = Cfg.CfgLimitCore?.other[0] ?? {};
  return [
    { index: CoreCrisisBoxType.Normal, price: 0 },
    { index: CoreCrisisBoxType.Middle, price: price1 },
    { index: CoreCrisisBoxType.High, price: price2 },
  ];
}

/** When the free box may be opened: how many are left today doesn't matter without a limit. */
export function freeCoreBox(): { isUsedUp: boolean; next: number; isReady: boolean } {
  const role = RoleData.Inst();
  const { ad_param = 0, level = 0 } = role.CfgAdTypeSeq(AdType.box_choujiang) ?? {};
  const { todayCount = 0, nextFetchTime = 0 } = role.GetAdvertisementInfoBySeq(AdType.box_choujiang) ?? {};
  // An ad_param of 0 stands for no daily limit. With 3, a todayCount of 2 still leaves one, and a
  // count of 3 uses it up.
  const isUsedUp = ad_param !== 0 && todayCount >= ad_param;
  const isReady = role.GetRoleLevel() >= level && !isUsedUp && gameClock.server >= nextFetchTime;
  return { isUsedUp, next: nextFetchTime, isReady };
}

export function openCoreBox({ index, price }: CoreBoxOffer): void {
  const popups = PublicPopupCtrl.Inst();
  if (index !== CoreCrisisBoxType.Normal) {
    if (Item.GetNum(CommonId.Diamond) < price) popups.ItemNotEnoughNotice(CommonId.Diamond);
    else untilOpen(index, () => CoreCrisisCtrl.Inst().SendCSLimitCoreReq(LIMIT_CORE_OP_TYPE.DRAW, index));
    return;
  }
  const { isUsedUp, next } = freeCoreBox();
  // The used-up count is tested before the waiting time, so a player with none left today is not
  // told merely to wait.
  if (isUsedUp) popups.Center(Language.Common.AdFreeTime);
  else if (next > gameClock.server) popups.Center(Language.Common.AdColdTime);
  else {
    untilOpen(index, () =>
      ChannelAgent.Inst().advert(GameToChannel.wx_advert, AdType.box_choujiang, Language.adv.draw),
    );
  }
}

function untilOpen(box: CoreCrisisBoxType, send: () => void): void {
  const data = CoreCrisisBoxData.Inst();
  // Read before anything is sent: the box counts as open once OpenBoxRet differs from this value.
  const before = data.OpenBoxRet;
  const isOpen = () => data.OpenBoxRet !== before;
  askOnce('core box', data.result, isOpen, () => {
    // Set inside the callback and ahead of the send, so the quality is in place when the result
    // arrives and stays unchanged if askOnce does not run the callback.
    data.BoxQuality = box;
    send();
  });
}
