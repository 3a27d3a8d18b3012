/** The quality grade of an item. Names of grade `Color` are white with a gradient. */
export enum ItemColor {
  None = 0,
  Grey = 1,
  Green = 2,
  Blue = 3,
  Purple = 4,
  Yellow = 5,
  Orange = 6,
  Red = 7,
  Pink = 8,
  Color = 9,
}
