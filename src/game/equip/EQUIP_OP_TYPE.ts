/** What the equipment request asks for, with its parameters. */
export enum EQUIP_OP_TYPE {
  /** Index in the equipment bag. */
  WEAR = 1,
  /** Index in the equipment bag. */
  SELL = 2,
  /** Equipment slot. */
  Enchant = 3,
  /** Equipment slot. */
  CancelEnchant = 4,
  /** The amounts of the three materials to convert into. */
  CHange = 5,
}
