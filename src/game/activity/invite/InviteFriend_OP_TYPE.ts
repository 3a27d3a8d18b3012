/**
 * Two operation codes, 0 for INFO and 1 for FETCH.
 */
export enum InviteFriend_OP_TYPE {
  INFO = 0,
  FETCH = 1,
}
