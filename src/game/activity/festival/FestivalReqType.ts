/**
 * Names the operation with which a festival's task reward is claimed.
 */
export enum FestivalReqType {
  FETCH = 1,
}
