import { Language } from '#config/Language';
import { buyOffer } from '#game/orders/buyOffer';
import type { Pack } from '../pack/Pack';
import { PackData } from '../pack/PackData';

/** All packs of a page together, at a lower price. */
export interface Bundle {
  page: number;
  price: number;
  /** What orders call it. */
  name: string;
  /** What it saves, in the offer's words. */
  hint: string;
}

/** What an order buys, by its first parameter; the second one names the pack or the page. */
export enum BundlePart {
  Pack = 0,
  Bundle = 1,
}

/** Packs that are sold one by one, or all of a page together. They keep their places. */
export abstract class BundleData<Info extends object> extends PackData<Info> {
  readonly soldOutTitle = Language.ChaoZhiHaoLi.YetBuy;

  /** What a page's packs cost together; nothing when they are not sold so (any more). */
  protected abstract bundle(page: number, packs: readonly Pack[]): Bundle | undefined;

  GetPage(page: number): Pack[] {
    const packs = this.GetPackList().filter((pack) => pack.page === page);
    return packs.sort((a, b) => a.id - b.id);
  }

  GetBundle(page: number): Bundle | undefined {
    const packs = this.GetPage(page);
    return packs.length > 0 ? this.bundle(page, packs) : undefined;
  }

  BuyBundle({ page, price, name }: Bundle): void {
    if (this.GetBundle(page)?.price === price && this.IsOnSale())
      buyOffer(this.type, price, name, BundlePart.Bundle, page);
  }

  protected override order({ price, name, id }: Pack): void {
    buyOffer(this.type, price, name, BundlePart.Pack, id);
  }
}
