export enum TrialReqType {
  fight = 0,
  /** Keeps one of the offered spoils, or none of them. */
  choice = 1,
  /** Unlocks a slot. */
  open = 2,
  /** Wears a spoil. */
  use = 3,
  reset = 4,
}
