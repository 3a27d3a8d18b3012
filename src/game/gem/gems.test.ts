/*
 * Checks the gem rules against the loaded config tables: where a dropped gem lands, what drawings
 * give, which gems the lists hold and what a one-key inlay lacks. The tests put state into the
 * GemAtelierData and BagData singletons, as server messages would, and then call the list and
 * place functions that read it. Item ids, prices and amounts in the expectations come from the
 * tables, so a change there can break a test.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { ItemColor } from '#framework/enums/ItemColor';
import { BagData } from '#game/bag/BagData';
import { PB_GemDrawingData, PB_GemInlayData, PB_ItemData } from '#proto';
import { loadTables } from '../../../server/tables';
import { GetDrawsAttrList, GetDrawsCanedAttrList, GetGemDetail, GetGemDrawingList } from './drawings';
import { GemAtelierData } from './GemAtelierData';
import { GetChangeSelectList, GetUpGradeGemsList } from './gemLists';
import { CheckGridTryEnterDraw, freeCells, noPlace, placeOf } from './gemPlaces';
import { CheckGemUpNeedNum, GemKind } from './gemTables';
import { GetDrawUpNeedDetail } from './oneKeyInlay';

/**
 * Sets the count of an item in the bag rather than adding to it.
 */
const hold = (id: number, num: number) =>
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId: id, num: num as never }));
const drawing = (level: number, ...gems: [itemId: number, pos: number][]) =>
  PB_GemDrawingData.create({
    level,
    gemList: Array.from({ length: 6 }, (_, index) => {
      // Slots without a gem get item 0 and noPlace, so a drawing has six slots however few gems
      // are named.
      const [itemId, pos] = gems[index] ?? [0, noPlace];
      return PB_GemInlayData.create({ itemId, pos });
    }),
  }) as PB_GemDrawingData;

// The tables are read once, as the tests don't change them.
beforeAll(loadTables);
beforeEach(() => {
  // Both singletons outlive a test; without the reset, gems and levels of one would show up in the
  // next.
  GemAtelierData.Inst().onSwitch();
  BagData.Inst().onSwitch();
});

// A single cell of width 1 and height 5, type 7, finds its place only where the grid is free.
const everywhere = new Set(
  [...Array(12).keys()].flatMap((row) => [...Array(12).keys()].map((c) => placeOf(row, c))),
);
// Cells are 60 pixels wide, so x 60 gives ceil(1) - 1 = column 0 and 61 gives column 1. The edge
// at 720 still counts as column 11, while 721 is outside.
test.each([
  ['on a border the cell before it', 60, 61, placeOf(1, 0)],
  ['just behind it the next one', 61, 60, placeOf(0, 1)],
  ['at the far edge the last one', 720, 0, placeOf(0, 11)],
  ['outside the first one', 721, 300, placeOf(0, 0)],
  ['before the beginning the first one', 300, -1, placeOf(0, 0)],
])('a gem dropped %s', (_, x, y, place) => {
  // With the whole grid free the first of the three tries fits, so the result shows the cell under
  // the point itself.
  expect(CheckGridTryEnterDraw(7, x, y, everywhere)).toBe(place);
});

test('a gem that does not fit tries the cell to the right, then the one below', () => {
  // Three rows by two columns, the cells that a gem of type 1 needs.
  const shape = (row: number, column: number) =>
    [0, 1, 2].flatMap((r) => [0, 1].map((c) => placeOf(row + r, column + c)));
  const right = new Set(shape(3, 4));
  const below = new Set(shape(4, 3));
  // Point 200, 200 is in row 3, column 3. That cell is in neither set, so the first try fails; the
  // others are column 4 of row 3 and column 3 of row 4.
  const at = (free: Set<number>) => CheckGridTryEnterDraw(1, 200, 200, free);
  expect([at(right), at(below), at(new Set([...right, ...below])), at(new Set())]).toEqual([
    placeOf(3, 4),
    placeOf(4, 3),
    placeOf(3, 4),
    undefined,
  ]);
});

test('a gem that moves is not in its own way', () => {
  // It covers the only free cells of two upper rows.
  const slots = drawing(1, [57000, placeOf(1, 5)]).gemList as PB_GemInlayData[];
  // The point is in row 1, column 5, just where the gem of slot 0 lies. Leaving out that slot
  // frees its cells again.
  const drop = (skipped?: number) => CheckGridTryEnterDraw(1, 301, 61, freeCells(0, slots, skipped));
  expect([drop(), drop(0)]).toEqual([undefined, placeOf(1, 5)]);
});

test('a level that has no row of its own shows with the nearest one', () => {
  // Level 0 is below the first row, so the first row stands in; a level above the last row takes
  // the last.
  const drawingList = Array.from({ length: 25 }, (_, id) => drawing(id === 24 ? 7 : 0));
  GemAtelierData.Inst().SetSCGemInfo({ drawingId: -1, drawingList });
  const ids = (kind: GemKind) => GetGemDrawingList(kind).map(({ drawing_id }) => drawing_id);
  // Level and count are equal for all of these, and the sort is stable, so they stay in the order
  // of their ids.
  expect(ids(GemKind.Normal)).toEqual([...Array(12).keys()]);
  expect(GetGemDrawingList(GemKind.Special).every(({ item_id }) => item_id > 58024)).toBe(true);
});

test('a drawing gives what its completed levels grant', () => {
  const data = GemAtelierData.Inst();
  data.SetSCGemInfo({ drawingId: 0, drawingList: [drawing(3)] });
  // At level 3, levels 1 and 2 are complete and their amounts are added up. At level 1 nothing is
  // complete yet.
  expect(GetDrawsCanedAttrList(0)[0]).toEqual({ type: 1, add: 400 + 680 });
  data.SetSCGemInfo({ drawingId: 0, drawingList: [drawing(1)] });
  expect(GetDrawsCanedAttrList(0)).toEqual([]);
});

test('while a one-key inlay runs nobody is told; its end tells all at once', () => {
  const data = GemAtelierData.Inst();
  const { flush_info } = data;
  const before = flush_info.needflush;
  data.ChangeLock(true);
  for (const level of [1, 1, 2]) data.SetSCGemInfo({ drawingId: 3, drawingList: [drawing(level)] });
  // The lock holds back the notice, not the data: the level is already 2 while needflush has not
  // moved.
  expect([flush_info.needflush, data.GetDrawLevel(3)]).toEqual([before, 2]);
  data.ChangeLock(false);
  // Three updates under the lock lead to a single notice.
  expect(flush_info.needflush).toBe(before + 1);
});

test('lists hold single gems, or what a gem can become', () => {
  hold(57000, 3);
  hold(57008, 1);
  // Three held gems make three entries. 57008 comes last because its level is higher, although the
  // sort puts larger counts first within a level.
  expect(GetUpGradeGemsList(GemKind.Normal).map(({ item_id }) => item_id)).toEqual([
    57000, 57000, 57000, 57008,
  ]);
  const targets = GetChangeSelectList(57002);
  // Targets are listed even if none is held. 57008 is the one held here, and fewest come first, so
  // it ends the list.
  expect([targets.length, targets.at(-1)?.item_id]).toEqual([11, 57008]);
});

// Three gems make one of the next level, so 57002 needs 9 of the first. One 57001 in hand leaves
// two to make, which is 6, and one 57000 brings that to 5.
test.each([
  ['a gem of level 3 of nothing', [57002], {}, 9],
  ['of four of level 1', [57002], { 57000: 4 }, 5],
  ['of one of level 2 and one of level 1', [57002], { 57001: 1, 57000: 1 }, 5],
  ['a gem of level 1', [57000], {}, 1],
  ['a gem whose parts are there', [57001], { 57000: 3 }, 0],
])('%s lacks so many of the first level', (_, ids, held: Record<number, number>, count) => {
  // The counts come from the case itself, so the bag plays no part.
  expect(CheckGemUpNeedNum(ids, (id) => held[id] ?? 0)).toHaveLength(count);
});

test('a gem that lies on the drawing is not offered for sale', () => {
  GemAtelierData.Inst().SetSCGemInfo({ drawingId: 0, drawingList: [drawing(1, [57000, placeOf(1, 5)])] });
  const { send_list, need_num } = GetDrawUpNeedDetail(0, 1);
  // The gem already laid is left out; the other five cost 500 each.
  expect([send_list.includes(57000), send_list.length, need_num]).toEqual([false, 5, 2500]);
});

test('a gem that a layout needs twice lacks for its second place', () => {
  // One gem can fill one place: the first entry uses it up and the second has to be bought.
  hold(57000, 1);
  const { list, send_list, need_num } = GetDrawUpNeedDetail(2, 1);
  const twice = list.filter(({ item_id }) => item_id === 57000);
  expect(twice.map(({ isHeld, need_num: count }) => [isHeld, count])).toEqual([
    [true, 0],
    [false, 1],
  ]);
  // Everything but the held gem is lacking, at 500 apiece.
  expect([send_list.length, need_num]).toEqual([list.length - 1, (list.length - 1) * 500]);
});

// Drawing 13 has no row for level 7, so its colour must come from the highest row below that.
test.each([
  ['with a row for its highest level', 0],
  ['without one', 13],
])('a finished drawing %s shows what it has given, in its last colour', (_, id) => {
  GemAtelierData.Inst().SetSCGemInfo({ drawingId: id, drawingList: [drawing(7)] });
  expect(GetDrawsAttrList(id).length).toBeGreaterThan(0);
  // A finished drawing has no present level to complete, so both functions must give the same sum.
  expect(GetDrawsAttrList(id)).toEqual(GetDrawsCanedAttrList(id));
  expect(GetGemDetail(id).color).toBe(ItemColor.Red);
});
