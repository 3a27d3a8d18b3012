/** The boxes that hold core chips: the first is free, the others cost diamonds. */
export enum CoreCrisisBoxType {
  Normal = 0,
  Middle = 1,
  High = 2,
}
