/**
 * Tells the five requests of the GuMo tower apart by number.
 */
export enum GuMoReqType {
  list = 0,
  info = 1,
  fight = 2,
  fetch_box = 3,
  day_reward = 4,
}
