/**
 * Names what a wheel request asks for; sent as opType.
 */
export enum DUO_BAO_REQ_TYPE {
  RECORD_INFO = 0,
  REFRESH = 1,
  DRAW = 2,
  FETCH = 3,
}
