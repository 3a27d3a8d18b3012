/**
 * Numbers the reasons for an item change, from 0 to 4.
 */
export enum ITEM_CHANGE_NOTICE_REASON {
  DATE_CHANGE = 0,
  PUT = 1,
  CONSUME = 2,
  MOVE = 3,
  SEND = 4,
}
