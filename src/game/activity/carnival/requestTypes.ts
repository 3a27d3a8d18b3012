/**
 * Numbers the operations of each request separately: 1 means RECEIVE, BUY_GIFT, REFRESH or
 * EXCHANGE, depending on the enum.
 */
export enum SEVEN_DAY_REQ_TYPE {
  INFO = 0,
  RECEIVE = 1,
}

export enum BOX_OPEN_REQ_TYPE {
  INFO = 0,
  RECEIVE = 1,
}

export enum NEO_SERVER_REQ_TYPE {
  INFO = 0,
  BUY_GIFT = 1,
}

export enum NEO_SHOP_REQ_TYPE {
  INFO = 0,
  REFRESH = 1,
  BUY_GIFT = 2,
}

export enum CELEBRATE_REQ_TYPE {
  FETCH_TASK_REWARD = 0,
  EXCHANGE = 1,
  ACC_REWARD = 2,
}
