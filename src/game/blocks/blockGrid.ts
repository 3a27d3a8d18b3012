import type { PB_SCBlockNode } from '#proto';
import { BlockConfig, blockSide, modelSide } from './BlockConfig';

/** A cell of a model; without a block it is empty. */
export interface ModelCell {
  /** 0 when empty. */
  color: number;
  block?: PB_SCBlockNode;
}

/** The nine cells of a block, row by row. Numbers lose their leading zeros, the first empty cells. */
export function patternOf(color: number): number[] {
  return Array.from(String(color).padStart(BlockConfig.BLOCK_POS_NUM, '0'), Number);
}

/** The coloured cells of a block whose corner lies on a place of the grid; columns and rows count from 1. */
export function coloredCells(color: number, posX: number, posY: number) {
  return patternOf(color).flatMap((digit, index) => {
    if (digit === 0) return [];
    const column = posX + (index % blockSide);
    const row = posY + Math.floor(index / blockSide);
    return [{ color: digit, column, row, cell: column - 1 + (row - 1) * modelSide }];
  });
}

export const isOnGrid = (...places: number[]): boolean =>
  places.every((place) => place >= 1 && place <= modelSide);

/** The grid with these blocks on it. */
export function gridOf(blocks: readonly PB_SCBlockNode[]): ModelCell[] {
  const grid = Array.from({ length: BlockConfig.MODEL_POS_MAX }, (): ModelCell => ({ color: 0 }));
  for (const block of blocks) {
    for (const { cell, color } of coloredCells(block.color, block.posX, block.posY)) {
      if (cell in grid) grid[cell] = { color, block };
    }
  }
  return grid;
}

/** Whether all coloured cells of a block fall on free ones; empty ones may lie anywhere. */
export function fits(grid: readonly ModelCell[], color: number, posX: number, posY: number): boolean {
  return coloredCells(color, posX, posY).every(
    ({ column, row, cell }) => isOnGrid(column, row) && grid[cell]?.color === 0,
  );
}

/** How many cells of each colour the blocks have, by colour; the first entry is the sum of all. */
export function countColors(blocks: readonly PB_SCBlockNode[]): number[] {
  const counts = new Array<number>(BlockConfig.Block_COLOR_NUM + 1).fill(0);
  for (const digit of blocks.flatMap(({ color }) => patternOf(color))) {
    if (digit === 0) continue;
    counts[digit]!++;
    counts[0]!++;
  }
  return counts;
}

export const isFull = (blocks: readonly PB_SCBlockNode[]): boolean =>
  countColors(blocks)[0] === BlockConfig.MODEL_POS_MAX;
