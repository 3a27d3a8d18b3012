import type { PB_SCCrossArenaFightRet } from '#proto';

type DuelScores = Pick<
  PB_SCCrossArenaFightRet,
  'attackerScore' | 'attackerChange' | 'defenderScore' | 'defenderChange'
>;

/** What result windows show of the features that were fought for; each of them fills in its own answer. */
export const resultSources = {
  /** The stars of the tower level that was fought last, 0 to 3. */
  towerStars: (): number => 0,
  arenaScore: (): number => 0,
  /** Both scores after the last fight in the peak arena. */
  peakArena: (): DuelScores | undefined => undefined,
};
