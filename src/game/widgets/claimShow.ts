import type { UIEffectShow } from '#ui/effects/UIEffectShow';

const glow = 4164011;
const noEffect = -1;

/** The effect of an item's cell, by whether the item can be claimed. */
export const claimEffect = (isClaimable: boolean): number => (isClaimable ? glow : noEffect);

/** Lets a reward glow while it can be claimed. */
export function showClaim(effect: UIEffectShow, isClaimable: boolean): void {
  if (isClaimable) effect.PlayEff(glow);
  else effect.StopEff(glow);
}
