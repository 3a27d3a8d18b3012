export enum REQ_TYPE {
  INFO = 0,
  LEVEL = 1,
  DAY = 2,
}
