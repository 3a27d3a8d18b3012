export const TrialConfig = {
  /** The highest level of a spoil. */
  TRIAL_SPOIL_LEVEL_MAX: 5,
  TRIAL_SPOIL_NUM_MAX: 8,
  GUMO_LAYER_STAR_MAX: 15,
  GUMO_LEVEL_STAR_MAX: 3,
  /** Levels of a layer. */
  GUMO_LEVEL_MAX: 5,
} as const;

/** What a slot for spoils holds when it holds no item. */
export enum TrialSlotState {
  Locked = -1,
  Empty = 0,
}
