import type { ItemAmount } from './cells';

/** A possible extra attribute of a piece; percentages are hundredths of a percent. */
export interface ColorAttrRow {
  att_group: number;
  att_type: number;
  att_num_min: number;
  att_num_max: number;
}

export interface BoxGetwayRow {
  /** The role level from which the way is listed. */
  level: number;
  name: string;
  icon: string;
  open_panel: number;
}

export interface BoxAutoUnpackRow {
  /** 1 the qualities to keep, 2 and 3 the wished extra attributes. */
  seq: number;
  param_1: number;
  dec: string;
}

export interface BoxRandomColorRow {
  box_num: number;
  /** Odds of the qualities 1 to 8 in hundredths of a percent, joined by "|". */
  equipment_color_1: string;
  /** What one buy towards the next level costs. */
  price: number;
  /** Buys needed before the upgrade can start. */
  up_buy_num: number;
  up_time_minute: number;
  /** One per buy. */
  reward: ItemAmount[];
}

export interface BoxOtherRow {
  unpack_item_id: number;
  currency_type: number;
  accelerate_id: number;
  /** The most arena tickets that boxes give a day. */
  get_num: number;
}

export interface BoxTable {
  getway: BoxGetwayRow[];
  auto_unpack: BoxAutoUnpackRow[];
  random_color: BoxRandomColorRow[];
  other: BoxOtherRow[];
  color_att: ColorAttrRow[];
}

export interface BoxTables {
  CfgBoxData: BoxTable;
}
