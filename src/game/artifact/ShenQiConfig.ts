import { COLORS } from '#framework/enums/COLORS';
import { ItemColor } from '#framework/enums/ItemColor';

/** What requests about artifacts ask for. */
export enum ReqType {
  record_info = 0,
  level_up = 1,
  wearing = 2,
  draw = 3,
}

/** What a cell of the draw wheel holds. */
export enum WheelCell {
  Artifact = 1,
  Double = 2,
  Shards = 3,
}

/** The qualities that artifacts have, the best first. */
export const artifactQualities = [ItemColor.Orange, ItemColor.Blue, ItemColor.Green] as const;

/** The outline of the numbers on the bars of the qualities. */
export const OutlineColor: Readonly<Record<number, number>> = {
  [ItemColor.Green]: COLORS.Green2,
  [ItemColor.Blue]: COLORS.Blue3,
  [ItemColor.Orange]: COLORS.Yellow2,
};
