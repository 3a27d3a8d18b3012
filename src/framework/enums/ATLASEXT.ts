/** The files of a skeletal animation by extension. */
export enum ATLASEXT {
  '.atlas' = 0,
  '.png' = 1,
  '.skel' = 2,
}
