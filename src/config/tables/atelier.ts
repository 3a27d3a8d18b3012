/*
 * Types the tables for placing blocks and gems on grids, together with the attributes they give. A
 * grid is spread over several rows: an id column names the shape, `x_axle` the line within it, and
 * numbered `y_` columns the cells of that line. Code must therefore gather the rows of one id
 * before it can test or draw a shape.
 */
import type { AttrAmount } from './cells';

/**
 * The bonus grows with the cells of the matching colour: an `add` of 5 with three such cells gives
 * 15.
 */
export interface BlockModelRow {
  model_id: number;
  model_name: string;
  /** The cells' colour, 1 to 4. */
  block_type: number;
  /** Given per cell of that colour. */
  block: AttrAmount[];
}

export interface BlockModelLevelRow {
  seq: number;
  model_num: number;
  achieve: AttrAmount[];
}

export interface BlockShapeRow {
  shape_id: number;
  x_axle: number;
  y_0: number;
  y_1: number;
  y_2: number;
}

/**
 * A `rate` of 7500 is a chance of 75 percent.
 */
export interface BlockUpRow {
  block_type: number;
  block_type_after: number;
  block_num: number;
  /** In hundredths of a percent. */
  rate: number;
  return_num: number;
}

export interface BlockOtherRow {
  jimuquan_id: number;
}

export interface BlockTable {
  block_model: BlockModelRow[];
  model_level: BlockModelLevelRow[];
  block_shape: BlockShapeRow[];
  block_up: BlockUpRow[];
  other: BlockOtherRow[];
}

export interface GemDrawingUpRow {
  gem_drawing_id: number;
  gem_drawing_level: number;
  is_ts_drawing: number;
  gem_level: number;
  color: number;
  gem_drawing: AttrAmount[];
}

/**
 * Twelve cells per line, `y_0` to `y_11`. Compare with 1 to find a gem cell; a test for non-zero
 * would also accept the frame pieces.
 */
export interface GemDrawingRow {
  gem_drawing_id: number;
  x_axle: number;
  /** 0 nothing, 1 a gem cell, 2 to 18 a piece of the frame. */
  y_0: number;
  y_1: number;
  y_2: number;
  y_3: number;
  y_4: number;
  y_5: number;
  y_6: number;
  y_7: number;
  y_8: number;
  y_9: number;
  y_10: number;
  y_11: number;
}

/**
 * Six cells per line, against twelve in `GemDrawingRow`, so a loop over the columns must stop at
 * `y_5`.
 */
export interface GemShapeRow {
  gem_id: number;
  x_axle: number;
  /** 1 where the shape covers the cell. */
  y_0: number;
  y_1: number;
  y_2: number;
  y_3: number;
  y_4: number;
  y_5: number;
}

export interface GemCompoundRow {
  gem_type: number;
  level: number;
  num: number;
  price_count: number;
}

/**
 * Position and item belong together by number: `position_3` places `item_id_3`. A position of
 * "2|5" means row 2, column 5, and its parts are text until converted.
 */
export interface GemDrawingSetRow {
  id: number;
  gem_drawing_level: number;
  /** Row and column of the gem's anchor, joined by "|". */
  position_1: string;
  position_2: string;
  position_3: string;
  position_4: string;
  position_5: string;
  position_6: string;
  item_id_1: number;
  item_id_2: number;
  item_id_3: number;
  item_id_4: number;
  item_id_5: number;
  item_id_6: number;
}

export interface GemCfgTable {
  drawing_up: GemDrawingUpRow[];
  drawing: GemDrawingRow[];
  gem: GemShapeRow[];
  compound: GemCompoundRow[];
  drawing_set: GemDrawingSetRow[];
}

export interface AtelierTables {
  CfgBlockData: BlockTable;
  CfgGemCfgData: GemCfgTable;
}
