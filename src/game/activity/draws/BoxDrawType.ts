/** The three boxes side by side: the first one is free for an advert. */
export enum BoxDrawType {
  Normal = 0,
  Middle = 1,
  High = 2,
}
