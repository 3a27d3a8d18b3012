/** The side on which a character stands; also the sign of its horizontal offsets. */
export enum SpineObjDirX {
  /** Drawn as it is, facing the other side. */
  LEFT = 1,
  /** Drawn mirrored. */
  RIGHT = -1,
}
