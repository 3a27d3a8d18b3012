import { Cfg } from '#config/tables/index';
import type { PB_GemInlayData } from '#proto';

// A place on a drawing is one number: row × 100 + column. A gem's place is that of the upper left cell of its box;
// its shape is what has to be added to that for each cell that it covers.

const rowStep = 100;
/** The rows and columns of a drawing. */
export const gridSize = 12;
/** The rows and columns of a gem's box. */
const boxSize = 6;
/** The place in an empty slot. */
export const noPlace = -1;

export const placeOf = (row: number, column: number) => row * rowStep + column;
export const rowOf = (place: number) => Math.floor(place / rowStep);
export const columnOf = (place: number) => place % rowStep;

/** Pixels of a cell where gems are laid, and in the small preview. */
export const InsetCheckSize = 60;
export const CheckSize = 30;

/** What a cell of a drawing is; higher numbers are pieces of the frame. */
export enum CellKind {
  None = 0,
  Gem = 1,
}

export interface DrawingCell {
  place: number;
  kind: number;
}

export type Slot = Pick<PB_GemInlayData, 'itemId' | 'pos'>;

function cellsOf(row: object, x_axle: number, size: number): DrawingCell[] {
  const columns = row as Record<string, number | undefined>;
  return Array.from({ length: size }, (_, column) => ({
    place: placeOf(x_axle, column),
    kind: columns[`y_${column}`] ?? CellKind.None,
  }));
}

/** All cells of a drawing, row by row. */
export function CheckDrawPos(drawingId: number): DrawingCell[] {
  const rows = Cfg.CfgGemCfgData?.drawing.filter((row) => row.gem_drawing_id === drawingId) ?? [];
  return rows.flatMap((row) => cellsOf(row, row.x_axle, gridSize));
}

/** Where gems can lie on a drawing. */
export function gemCells(drawingId: number): Set<number> {
  const cells = CheckDrawPos(drawingId).filter(({ kind }) => kind === CellKind.Gem);
  return new Set(cells.map(({ place }) => place));
}

/** The shape of a gem type. */
export function CheckGridPos(gemType: number): number[] {
  const rows = Cfg.CfgGemCfgData?.gem.filter((row) => row.gem_id === gemType) ?? [];
  const cells = rows.flatMap((row) => cellsOf(row, row.x_axle, boxSize));
  return cells.filter(({ kind }) => kind === CellKind.Gem).map(({ place }) => place);
}

/** The type of a gem item. */
export function gemTypeOf(itemId: number): number {
  return Number(Cfg.CfgGemData?.[itemId]?.param ?? 0);
}

/** The places that a slot's gem covers. */
export function coveredBy({ itemId, pos }: Slot): number[] {
  return itemId > 0 ? CheckGridPos(gemTypeOf(itemId)).map((cell) => pos + cell) : [];
}

/** The gem cells of a drawing that no gem covers. One slot can be left out: a gem that moves is not in its own way. */
export function freeCells(drawingId: number, slots: readonly Slot[], skippedSlot?: number): Set<number> {
  const free = gemCells(drawingId);
  slots.forEach((slot, index) => {
    if (index !== skippedSlot) for (const place of coveredBy(slot)) free.delete(place);
  });
  return free;
}

export function fits(gemType: number, place: number, free: ReadonlySet<number>): boolean {
  return CheckGridPos(gemType).every((cell) => free.has(place + cell));
}

/** The cell at a point of the drawing; a point on a border belongs to the cell before it, one outside to the first. */
function placeAt(x: number, y: number): number {
  const end = gridSize * InsetCheckSize;
  if (x < 0 || y < 0 || x > end || y > end) return placeOf(0, 0);
  const index = (way: number) => Math.max(0, Math.ceil(way / InsetCheckSize) - 1);
  return placeOf(index(y), index(x));
}

/** Where a gem that is dropped at a point comes to lie: there, else one cell to the right, else one cell down. */
export function CheckGridTryEnterDraw(
  gemType: number,
  x: number,
  y: number,
  free: ReadonlySet<number>,
): number | undefined {
  const places = [placeAt(x, y), placeAt(x + InsetCheckSize, y), placeAt(x, y + InsetCheckSize)];
  return places.find((place) => fits(gemType, place, free));
}
