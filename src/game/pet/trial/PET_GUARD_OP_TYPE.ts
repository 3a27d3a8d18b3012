export enum PET_GUARD_OP_TYPE {
  FIGHT = 1,
  /** Claims a passed level's reward. */
  REWARD = 2,
}
