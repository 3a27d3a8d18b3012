/** What `PB_SCMountOpRet` tells, and its parameters. */
export enum MOUNR_RET_TYPE {
  /** Mount, its new level. */
  LEVEL_UP = 0,
  /** Mount, its new grade. */
  GRADE_UP = 1,
  /** Mount, when its finds were collected. */
  EXPLORE = 2,
  /** The appearance, -1 for none. */
  SET_APP = 3,
  /** Skin, its new level. */
  PIFU_UP = 4,
  /** The skin on show. */
  USE_PIFU = 5,
}
