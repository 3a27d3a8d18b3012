/** What can be asked of a tower fund. */
export enum Trail_CJ_TYPE {
  INFO = 0,
  FETCH = 1,
  /** Claims everything that can be claimed. */
  YIJIAN = 2,
}
