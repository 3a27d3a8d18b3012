/*
 * Numbers a level's rewards from 1 in their given order and derives each one's state.
 */
import type { ItemAmount } from '#config/tables/cells';
import { bit, type FlagWord } from '#framework/helpers/bit';

/** What a step towards the next level brings. */
export interface StepReward {
  /** From 1. */
  seq: number;
  reward: ItemAmount;
  is_fetch: boolean;
  can_fetch: boolean;
}

export function stepRewards(
  rewards: readonly ItemAmount[],
  stepsBought: number,
  fetched: FlagWord,
): StepReward[] {
  return rewards.map((reward, index) => {
    const seq = index + 1;
    const is_fetch = bit.hasflag(fetched, seq);
    // With 2 steps bought and flag 1 set, step 2 can be fetched, 1 and 3 cannot.
    return { seq, reward, is_fetch, can_fetch: stepsBought >= seq && !is_fetch };
  });
}
