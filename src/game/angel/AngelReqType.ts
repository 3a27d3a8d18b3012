export enum AngelReqType {
  LEVEL_UP = 0,
  GRADE_UP = 1,
  /** Slot. */
  EQUIP_LEVEL_UP = 2,
  /** Appearance, which is activated when it is not owned. */
  APPEARANCE_LEVEL_UP = 3,
  /** Appearance. */
  USE_APPEARANCE = 4,
}
