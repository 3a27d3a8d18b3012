/** The wheel's pools of prizes. */
export enum PrizePool {
  Junior = 0,
  Senior = 1,
}
