export enum LeiChong_OP_TYPE {
  INFO = 0,
  /** The reward of a tier. */
  FETCH = 1,
}
