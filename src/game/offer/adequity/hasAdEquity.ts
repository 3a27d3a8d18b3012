import { ForeverCardData } from '../forevercard/ForeverCardData';
import { KnightCardData } from '../knightcard/KnightCardData';
import { MonthlyCardData } from '../monthlycard/MonthlyCardData';

/** Whether the player gets what adverts bring without them: by the ad equity, or by a card that includes it. */
export function hasAdEquity(): boolean {
  return (
    KnightCardData.Inst().GetKnightCardIsBuy() ||
    ForeverCardData.Inst().IsActiveForeverCard() ||
    MonthlyCardData.Inst().IsActiveMonthlyCard()
  );
}
