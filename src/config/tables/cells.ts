/** A row whose columns are not declared yet. */
export type Row = Record<string, unknown>;

export interface ItemAmount {
  item_id: number;
  num: number;
  is_bind?: number;
}

/** An attribute (`BATTLE_ATTR`) and what it adds. */
export interface AttrAmount {
  type: number;
  add: number;
}

/** Several ids joined by "|"; a single id may stand as a plain number, the empty text means none. */
export type IdList = string | number;

/** The levels for which a row holds, both inclusive; an `end_level` of 0 has no upper bound. */
export interface LevelBand {
  start_level: number;
  end_level: number;
}
