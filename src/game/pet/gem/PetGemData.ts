/** A gem as lists and cells show it. All special gems go by one item id; `bag_index` tells them apart. */
export class PetGemData {
  constructor(
    readonly item_id: number,
    readonly level: number,
    /** The pet that wears it, 0 for none. */
    readonly pet_index = 0,
    readonly bag_index = 0,
  ) {}
}

/** One of a pet's six places for gems; an empty one holds a gem without an item. */
export interface GemSlot {
  gem_data: PetGemData;
  pos: number;
}

/** The slots 0 to 3 take the normal gems of their own type, the two behind them any special gem. */
export const firstTsSlot = 4;
