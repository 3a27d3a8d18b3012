import type { BaseView } from '../BaseView';

/** What a window asks the player to agree to. */
export interface ChangingOffer {
  /** Changes with the offer. */
  data: object;
  /** Whether agreeing still does what is shown, at that price. */
  isSame: () => boolean;
}

/** An offer that is known by all that `mark` reads: the price, the stock, what would come of it. */
export function offerOf(data: object, mark: () => unknown): ChangingOffer {
  const content = () => JSON.stringify(mark());
  const before = content();
  return { data, isSame: () => content() === before };
}

/**
 * Closes the window as soon as its offer no longer holds. Answers whether it still does, for the tap that comes before
 * the change is told.
 */
export function holdOffer(view: BaseView, { data, isSame }: ChangingOffer): () => boolean {
  const check = () => {
    const holds = isSame();
    if (!holds) view.closeView();
    return holds;
  };
  view.AddSmartDataCare(data, check);
  return check;
}
