/** The guides that the program starts by name; others are started by the main quest's table. */
export enum GuideTypeToId {
  /** Points an idle player to the main quest. */
  Task = 30,
  Letter = 49,
  Box_1 = 50,
  Box_2 = 51,
  Box_3 = 52,
  /** The wheel of welfare coins. */
  FulibiView = 53,
  /** Stands behind the last guide of a new role. */
  NoviceEnd = 54,
  AtuoBox = 55,
}
