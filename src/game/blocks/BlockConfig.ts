export enum BlockReqType {
  /** [model, block, column, row] */
  inlay = 0,
  /** [model, block] */
  remove = 1,
  /** [0, block, block, block] */
  compose = 2,
  /** [achievement level] */
  activate = 3,
  /** [model] */
  map_wear = 4,
}

/** What a notice about the blocks tells. */
export enum BlockNotice {
  /** Everything, after a login. */
  init = 0,
  add = 1,
  delet = 2,
  inlay = 3,
  remove = 4,
  activate = 5,
  map_wear = 6,
  compose = 7,
  compose_fail = 8,
}

/** The cells of a model in a row, and its rows. */
export const modelSide = 6;
/** The same of a block. */
export const blockSide = 3;

const cells = Array.from({ length: modelSide * modelSide }, (_, cell) => cell);
const diagonalOf = (cell: number) => (cell % modelSide) + Math.floor(cell / modelSide);
const diagonals = Array.from({ length: 2 * modelSide - 1 }, (_, diagonal) =>
  cells.filter((cell) => diagonalOf(cell) === diagonal),
);
/** Clockwise from the corner into the middle. */
const spiral = [
  [0, 1, 2, 3, 4, 5, 11, 17, 23, 29, 35, 34, 33, 32, 31, 30, 24, 18, 12, 6],
  [7, 8, 9, 10, 16, 22, 28, 27, 26, 25, 19, 13, 14, 15, 21, 20],
].flat();

export const BlockConfig = {
  ReqType: BlockReqType,
  Ret: BlockNotice,
  /** The blocks that make one of the next quality. */
  COMPOSE_NUM: 3,
  BLOCK_POS_NUM: blockSide * blockSide,
  MODEL_POS_MAX: modelSide * modelSide,
  /** Red, yellow, blue and green; 0 is an empty cell. */
  Block_COLOR_NUM: 4,
  /** The orders in which the cells of a full model light up, one by one. */
  EffectPaths1: [cells, cells.toReversed(), spiral, spiral.toReversed()],
  /** The same, several at a time. */
  EffectPaths2: [diagonals, diagonals.toReversed()],
} as const;
