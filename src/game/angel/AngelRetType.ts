/** What a result tells, and its parameters. */
export enum AngelRetType {
  /** The new level. */
  LEVEL = 0,
  /** The new grade. */
  GRADE = 1,
  /** The piece that is in the slot now, the slot. */
  EQUIP_LEVEL = 2,
  /** The appearance, its new level. */
  APPEAEANCE_LEVEL = 3,
  /** The appearance in use. */
  USED_APPEARANCE = 4,
}
