/** What a partial update of the inscriptions changes. */
export enum RUNE_RET_INFO_TYPE {
  DAILY_REWARD = 0,
  PASS_LEVEL = 1,
  TURNTABLE_NUM = 2,
  TURNTABLE_RET = 3,
  RUNE_CHANGE = 4,
  RUNE_WEAR = 5,
  PASS_REWARD = 6,
}
