import type { ItemAmount } from '#config/tables/cells';
import type { AdType } from '#framework/enums/AdType';
import type { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { currencyOf, type PriceType } from '../PriceType';

/** What an offer says of a pack: a mapping of its table's columns, with the count that the server has told. */
export interface PackRow {
  /** What the server knows it by: the place of its count, and the parameter of requests and orders. */
  id: number;
  name: string;
  rewards: readonly ItemAmount[];
  /** In thousandths for money; 0 for a free pack. */
  price: number;
  /** The item that pays; 0 for money. */
  currency: number;
  /** The purchases that count for the limit. */
  bought: number;
  /** 0 for no limit. */
  limit: number;
  /** The words for the limit, with places for what is left and for the limit itself. */
  limitText?: string;
  /** The page that lists it, where an offer has several. */
  page?: number;
  /** What the rewards are worth, in the offer's words. */
  value?: string;
  /** How much cheaper the pack is, in the offer's words. */
  discount?: string;
  /** The colour of the gift box, from 1 to 4. */
  look?: number;
  /** When the pack is gone, in seconds of the server, where it has an end of its own. */
  end?: number;
  /** The advert that brings the pack in place of a price. */
  advert?: AdType;
}

/** A pack for sale: whatever binds it can also buy it. */
export interface Pack extends PackRow {
  offer: PackOffer;
}

/** Who sells packs. */
export interface PackOffer {
  readonly type: ACTIVITY_TYPE;
  /** Changes with every message about the packs. */
  readonly ResultData: object;
  /** What plays on a pack's box and on its button while it is for sale. */
  readonly effects?: { box?: number; button?: number };
  /** What the button of a sold-out pack says, in place of its being claimed or bought. */
  readonly soldOutTitle?: string;
  /** The packs in the order in which they are shown. */
  GetPackList(): Pack[];
  Buy(pack: Pack): void;
}

/** The columns that most tables of packs have in common. */
export function packColumns(row: {
  price: number;
  price_type: PriceType;
  limit_convert_count: number;
  reward_item: readonly ItemAmount[];
}) {
  const { price, price_type, limit_convert_count: limit, reward_item: rewards } = row;
  return { price, currency: currencyOf(price_type), limit, rewards };
}

/** The purchases left. */
export function packsLeft({ bought, limit }: PackRow): number {
  return limit === 0 ? Number.POSITIVE_INFINITY : Math.max(0, limit - bought);
}

export function isSoldOut(pack: PackRow): boolean {
  return packsLeft(pack) === 0;
}
