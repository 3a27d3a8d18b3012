/** What a peak arena request asks for; `p1` says which opponent or record. */
export enum CROSS_AREN_OP_TYPE {
  FIGHT = 0,
  REFRESH = 1,
  REVENGE = 2,
  REPORT = 3,
  MAIN_INFO = 4,
}
