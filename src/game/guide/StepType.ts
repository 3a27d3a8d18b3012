/** What a step of a guide does. */
export enum StepType {
  /** Goes on by itself. */
  AutoOpenView = 1,
  /** Points at a button until it is tapped. */
  ClickButton = 2,
  /** The guide character says something. */
  LeaderDialog = 3,
}
