/*
 * Checks the rules of `FishData` against the real tables: what automatic digging sells, when
 * tools, orders and the showcase show a red dot. State comes in through the same setters that the
 * server's messages use, while item numbers and unlocked functions are mocked. All tests share one
 * `FishData`, so it is reset before each.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Item } from '#game/bag/Item';
import { FunOpen } from '#game/unlocks/FunOpen';
import { useEnvironment } from '#platform/env/Environment';
import {
  PB_SCWaBaoInfo,
  PB_SCWaBaoSetingInfo,
  PB_SCWaBaoTaskInfo,
  PB_SCWaBaoToolInfo,
  PB_WaBaoSet,
} from '#proto';
import { loadTables } from '#server/tables';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { FishData, ToolRed } from './FishData';

const data = FishData.Inst();
/**
 * The mock ignores the item id: whatever number a test sets holds for all items.
 */
const owned = vi.spyOn(Item, 'GetNum');

beforeAll(() => {
  useEnvironment(new NodeEnvironment());
  loadTables();
});
beforeEach(() => {
  // Stops any swinging, turns automatic digging off and resets `ResultData`, so no settings or
  // levels reach the next test.
  data.onSwitch();
  owned.mockReturnValue(0);
  // The showcase's dot is 0 while the function is locked, whatever else holds.
  vi.spyOn(FunOpen.prototype, 'GetFunIsOpen').mockReturnValue({ is_open: true, content: '' });
});

const [blue, violet, collectible] = [20103, 20104, 20909];
/**
 * The numbers of `yes`, `yes_new_get` and `yes_new_record` in `WaBaoResultType`.
 */
const [plain, first, record] = [0, 1, 2];

// A mark of 0 switches its rule off, so the first row sells even a first find. The quality to keep
// is inclusive: with 4 set, a find of quality 4 stays. The collectible stays without any mark, as
// it is ruled out before the marks are looked at.
test.each<[what: string, itemId: number, result: number, settings: Partial<PB_WaBaoSet>, sold: boolean]>([
  ['everything without marks', violet, first, {}, true],
  ['what is below the quality to keep', blue, plain, { eqalityMark: 1, eqality: 4 }, true],
  ['not what has the quality', violet, plain, { eqalityMark: 1, eqality: 4 }, false],
  ['not a first find that is to be kept', blue, first, { newBook: 1 }, false],
  ['not a record that is to be kept', blue, record, { newRecord: 1 }, false],
  ['never the rarest collectibles', collectible, plain, {}, false],
])('automatic digging sells %s', (_, itemId, result, settings, sold) => {
  data.SetWaBaoSetingInfo(PB_SCWaBaoSetingInfo.create({ boxSet: PB_WaBaoSet.create(settings) }));
  // With the same settings nothing is sold until automatic digging is on.
  expect(data.IsAutoSell(itemId, result)).toBe(false);
  data.autoWaBao = true;
  expect(data.IsAutoSell(itemId, result)).toBe(sold);
});

// At level 5 the next level costs 25 items, so 24 are too few. At level 20 the first grade's cap
// is reached: items no longer matter, 999 do not help at 49 of 50, and none are needed at 50. The
// last grade has no row after it, so even full progress shows nothing.
test.each<[what: string, level: number, grade: number, progress: number, items: number, red: ToolRed]>([
  ['rises with enough items', 5, 0, 0, 25, ToolRed.Level],
  ['waits for items', 5, 0, 0, 24, ToolRed.None],
  ['waits for its condition at the cap', 20, 1, 49, 999, ToolRed.None],
  ['breaks through', 20, 1, 50, 0, ToolRed.Grade],
  ['rests in its last grade', 50, 5, 300, 9999, ToolRed.None],
])('a tool %s', (_, level, grade, progress, items, red) => {
  owned.mockReturnValue(items);
  data.SetWaBaoToolInfo(
    PB_SCWaBaoToolInfo.create({ toolLevel: [level], toolGrade: [grade], conditionNum: [progress] }),
  );
  expect(data.GetWabaoToolUpRedPointByItemSeq(0)).toBe(red);
});

test('orders keep their place in the list of the server, unknown ones left out', () => {
  // The three lists go by the same place. Bit 2 of the flag marks the third order, which must
  // still be found at index 2 after 999 has dropped out.
  const message = { taskList: [1, 999, 6], taskTypeNum: [3, 0, 1], taskFlag: 0b100 };
  data.SetWaBaoTaskInfo(PB_SCWaBaoTaskInfo.create(message));
  const shown = data.GetWaBaoTaskListShow().map(({ index, flag, progress }) => [index, flag, progress]);
  expect(shown).toEqual([
    [0, false, 3],
    [2, true, 1],
  ]);
  // The dot comes from the order at index 0, since a flagged one no longer counts.
  expect(data.GetWabaoTaskRedPoint()).toBe(1);
});

test('the showcase has nothing to offer at its highest level', () => {
  // More than enough of each item, so the 0 at level 9 comes from the table having no further
  // level and not from a lack of items.
  owned.mockReturnValue(10_000_000);
  const redAt = (collectionLevel: number) => {
    data.SetWaBaoInfo(PB_SCWaBaoInfo.create({ collectionLevel }));
    return data.GetWabaoBoxUpRedPoint();
  };
  expect([redAt(8), redAt(9)]).toEqual([1, 0]);
});
