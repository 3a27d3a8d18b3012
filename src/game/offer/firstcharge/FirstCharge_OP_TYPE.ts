export enum FirstCharge_OP_TYPE {
  INFO = 0,
  /** The reward of the current gear. */
  FETCH = 1,
}
