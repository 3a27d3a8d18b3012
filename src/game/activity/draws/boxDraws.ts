import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import type { AdType } from '#framework/enums/AdType';
import { mayPay } from '#game/bag/lacks';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { type AdvertState, advertLimit, advertState, mayWatchAdvert } from '#game/role/adverts';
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

/** The adverts that open the first box; without a number in the table the day has no limit. */
export const freeBox = (type: AdType): AdvertState =>
  advertState(type, advertLimit(type) || Number.POSITIVE_INFINITY);

/** Whether the box costs its price now: the first one does once the day's adverts are used up. */
export const isPriced = ({ index, AdType, price }: BoxDrawOffer): boolean =>
  price !== undefined && (index !== BoxDrawType.Normal || freeBox(AdType).left === 0);

export function openBox(offer: BoxDrawOffer): void {
  const { index, AdType, price, buy_fun } = offer;
  if (price !== undefined && isPriced(offer)) {
    if (mayPay(price.item_id, price.num)) untilOpen(offer, buy_fun);
    return;
  }
  if (index !== BoxDrawType.Normal) return;
  if (mayWatchAdvert(AdType, advertLimit(AdType) || Number.POSITIVE_INFINITY))
    untilOpen(offer, () => ChannelAgent.Inst().advert(GameToChannel.wx_advert, AdType, Language.adv.draw));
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
