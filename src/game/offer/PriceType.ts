import { CommonId } from '#framework/enums/CommonId';

/** How a price is paid, as the tables' `price_type` names it. Prices in money are thousandths of its unit. */
export enum PriceType {
  Diamond = 1,
  Gold = 2,
  Money = 3,
}

/** The item that pays; none for money. */
export function currencyOf(type: PriceType): number {
  if (type === PriceType.Money) return 0;
  return type === PriceType.Diamond ? CommonId.Diamond : CommonId.Gold;
}
