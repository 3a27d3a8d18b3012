/** Items that can be used up to shorten something, for `FastUseView`. */
export class FastData {
  constructor(
    /** More than these do nothing. */
    public maxNum: number,
    public item_cost_id: number,
    /** Sends the feature's request. */
    public use_fun: (count: number) => void,
    /** Items that one use takes. */
    public item_cost_num = 1,
  ) {}
}

/** How `FastUseView` words what the items give. */
export enum FastUseDataType {
  Common = 0,
  /** Minutes. */
  Time = 1,
}
