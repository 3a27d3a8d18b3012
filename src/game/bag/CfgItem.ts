/** An item and a count, the common form of costs and rewards. */
export class CfgItem {
  readonly itemId: number;

  constructor(
    readonly item_id: number,
    readonly num = 0,
  ) {
    this.itemId = item_id;
  }
}
