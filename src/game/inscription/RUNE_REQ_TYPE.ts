/** What can be asked of the inscriptions and their tower. */
export enum RUNE_REQ_TYPE {
  FIGHT = 0,
  FETCHDAYREWARD = 1,
  TURNTABLE = 2,
  WEARRUNE = 3,
  OFFRUNE = 4,
  UPRUNE = 5,
  DECOMPOSE = 6,
  PASS_REWARD = 7,
  RUNE_BOX = 8,
}
