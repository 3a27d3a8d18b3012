/** The first of the player's pets in battle, as players compare them. */
export interface EmbattledPet {
  petId: number;
  petOrder: number;
  petLevel: number;
  capability: number;
  /** Its values by attribute type. */
  attrs: ReadonlyMap<number, number>;
}

/** What the role depends on in features that stand beside it; each of them fills in its own answer. */
export const roleSources = {
  /** The capability of the pets in battle, which is shown with the role's own; none before the pets are known. */
  petCapability: (): number | undefined => undefined,
  embattledPet: (): EmbattledPet | undefined => undefined,
  /** The highest layer of the trial tower that the player has passed. */
  trialLayer: (): number => 0,
  /** Whether something that the player bought spares the adverts already. */
  hasAdEquity: (): boolean => false,
  /** Whether the knight card's reward for a recharge is taken. */
  isKnightRewardTaken: (): boolean => false,
  /** True while a battle report loads: the callback then runs at its end. */
  waitForBattle: (_callback: () => void): boolean => false,
};
