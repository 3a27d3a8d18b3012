import { ItemColor } from '#framework/enums/ItemColor';

/** What a showcase presents, and thereby what `res_id` names. */
export enum CommGetType {
  Npc = 0,
  Ride = 1,
  Effect = 2,
  FazhenIcon = 3,
  /** A costume or mount skin, worn by the player's role. */
  Fashion = 4,
}

/** Something new that the player has got, for the showcase windows. */
export class CommGetData {
  constructor(
    public name: string,
    public attr: readonly { type: number; add: number }[],
    public color: number = ItemColor.None,
    /** Nothing is shown without one. */
    public res_id: number | string = 0,
    public type = CommGetType.Npc,
    /** The model's scale. */
    public sc = 1,
    /** The item behind a costume. */
    public item_id = 0,
    /** Runs when the player has seen it. */
    public call_back?: () => void,
    /** False: an awakening. */
    public is_nomal = true,
  ) {}
}
