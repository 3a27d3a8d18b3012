import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import type { AdType } from '#framework/enums/AdType';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { RoleData } from '#game/role/RoleData';
import { askOnce } from '#ui/popups/askOnce';
import { BoxDrawData } from './BoxDrawData';
import { BoxDrawType } from './BoxDrawType';
import type { OpenedBox } from './OpenedBox';

/** What a box may bring, with its chance in hundredths of a percent. */
export interface BoxPrize {
  win: readonly ItemAmount[];
  rate: number;
}

/** What the feature whose boxes are for sale says of them. */
export interface BoxOffers {
  ad_type: AdType;
  /** The costs of the last boxes: with two lists the first box is only opened by adverts. */
  price: readonly (readonly ItemAmount[])[];
  draw_func: (box: BoxDrawType) => void;
}

export interface BoxDrawParam extends BoxOffers {
  rate_func: (box: BoxDrawType) => readonly BoxPrize[];
}

export interface BoxDrawOffer {
  index: BoxDrawType;
  AdType: AdType;
  price: ItemAmount | undefined;
  buy_fun: () => void;
  /** Where the answer arrives. */
  opened: OpenedBox;
}

const boxes = [BoxDrawType.Normal, BoxDrawType.Middle, BoxDrawType.High];

export function boxDrawOffers(
  { ad_type, price, draw_func }: BoxOffers,
  opened: OpenedBox = BoxDrawData.Inst(),
): BoxDrawOffer[] {
  const unpriced = boxes.length - price.length;
  return boxes.map((index) => ({
    index,
    AdType: ad_type,
    price: price[index - unpriced]?.[0],
    buy_fun: () => draw_func(index),
    opened,
  }));
}

/** The first box: `left` adverts today (nothing without a limit), the next one at `next`. */
export interface FreeBox {
  left: number | undefined;
  next: number;
  isUsedUp: boolean;
  isReady: boolean;
}

export function freeBox(type: AdType): FreeBox {
  const role = RoleData.Inst();
  const { ad_param = 0, level = 0 } = role.CfgAdTypeSeq(type) ?? {};
  const { todayCount = 0, nextFetchTime = 0 } = role.GetAdvertisementInfoBySeq(type) ?? {};
  const left = ad_param === 0 ? undefined : Math.max(0, ad_param - todayCount);
  const isUsedUp = left === 0;
  const isReady = role.GetRoleLevel() >= level && !isUsedUp && gameClock.server >= nextFetchTime;
  return { left, next: nextFetchTime, isUsedUp, isReady };
}

/** Whether the box costs its price now: the first one does once the day's adverts are used up. */
export const isPriced = ({ index, AdType, price }: BoxDrawOffer): boolean =>
  price !== undefined && (index !== BoxDrawType.Normal || freeBox(AdType).isUsedUp);

export function openBox(offer: BoxDrawOffer): void {
  const { index, AdType, price, buy_fun } = offer;
  const popups = PublicPopupCtrl.Inst();
  const { AdFreeTime, AdColdTime } = Language.Common;
  if (price !== undefined && isPriced(offer)) {
    if (Item.GetNum(price.item_id) < price.num) popups.ItemNotEnoughNotice(price.item_id);
    else untilOpen(offer, buy_fun);
    return;
  }
  if (index !== BoxDrawType.Normal) return;
  const { isUsedUp, next } = freeBox(AdType);
  if (isUsedUp) popups.Center(AdFreeTime);
  else if (next > gameClock.server) popups.Center(AdColdTime);
  else {
    untilOpen(offer, () => ChannelAgent.Inst().advert(GameToChannel.wx_advert, AdType, Language.adv.draw));
  }
}

function untilOpen({ index, opened }: BoxDrawOffer, send: () => void): void {
  const { result } = opened;
  const before = result.cards;
  askOnce(
    'box draw',
    result,
    () => result.cards !== before,
    () => {
      opened.BoxQuality = index;
      send();
    },
  );
}
