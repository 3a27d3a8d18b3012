/*
 * Checks the blocks from the notices of the server to the grid, the attributes, the achievements,
 * the bag list and the quest. Some tests feed notices straight into BlockData, others send
 * requests through BlockCtrl to a server joined to the client in the same process. Both ways end
 * in the one BlockData instance, so its state is reset and a new login made before each test. The
 * block tables themselves are checked too, for shapes that can't reach an edge or can't fill a
 * model.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { CommonId } from '#framework/enums/CommonId';
import { ItemColor } from '#framework/enums/ItemColor';
import { SmartDatRouter } from '#framework/smartdata/SmartDatRouter';
import { BagCtrl } from '#game/bag/BagCtrl';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { TaskCtrl } from '#game/task/TaskCtrl';
import { TaskData } from '#game/task/TaskData';
import { PB_SCBlockNode, PB_SCBuildBlockInfo } from '#proto';
import { addItems, bagFeature } from '#server/features/bag';
import { blocksFeature } from '#server/features/blocks';
import { beginTask } from '#server/features/task';
import { loadTables } from '#server/tables';
import { joined } from '#tests/fixtures/joined';
import { ViewManager } from '#ui/ViewManager';
import { BlockNotice } from './BlockConfig';
import { BlockCtrl } from './BlockCtrl';
import { BlockData } from './BlockData';
import { modelAttrs, modelPanel } from './blockAttrs';
import { coloredCells, fits, gridOf, isFull } from './blockGrid';
import { anyColor, anyQuality, GetBlockBagList } from './blockLists';

/**
 * No view is really opened; the tests read the recorded calls instead.
 */
const opened = vi.spyOn(ViewManager.prototype, 'OpenView').mockReturnValue(undefined);
let server: ReturnType<typeof joined>;
const data = BlockData.Inst();

/** Four blocks of nine cells fill a model. */
const square = 111111111;
/**
 * The grid is six cells wide and a block three, so corners at 1 and 4 cover columns and rows 1 to
 * 3 and 4 to 6: four times nine cells are 36, without overlap.
 */
const corners = [
  [1, 1],
  [4, 1],
  [1, 4],
  [4, 4],
] as const;

/**
 * The fields in place come last and so can also replace the blockId, as the test of the bag list
 * does.
 */
function block(blockIndex: number, color: number, place: Partial<PB_SCBlockNode> = {}): PB_SCBlockNode {
  return PB_SCBlockNode.create({ blockIndex, blockId: 68001, color, ...place });
}

const notice = (sendType: BlockNotice, more: Partial<PB_SCBuildBlockInfo> = {}) =>
  data.SetBuildBlockInfo(PB_SCBuildBlockInfo.create({ sendType, ...more }));

/**
 * The numbers start at ten times the model, 690000 to 690003 for 69000, so several full models can
 * share one list without clashes.
 */
const full = (mapId: number) =>
  corners.map(([posX, posY], index) => block(mapId * 10 + index, square, { mapId, posX, posY }));

beforeEach(() => {
  loadTables();
  data.onSwitch();
  server = joined([BagCtrl, BlockCtrl, TaskCtrl], [bagFeature, blocksFeature]);
  server.logIn();
  // Comes last, so that views opened by the login don't count; the replacement of OpenView stays
  // in force.
  vi.clearAllMocks();
});

describe('notices', () => {
  test('the first model is worn at once, another one is not', () => {
    // An empty start, so that 69002 is the first model to arrive.
    notice(BlockNotice.init);
    for (const item_id of [69002, 69003]) addItems(server.player, [{ item_id, num: 1 }]);
    expect(data.InfoMapId).toBe(69002);
  });

  test('new blocks are shown together with what came with them', () => {
    const items = [CommonId.Gold, 68001, 68002].map((item_id) => ({ item_id, num: 1 }));
    addItems(server.player, items);
    SmartDatRouter.Update();
    // One grant means one window: the gold and both blocks are expected in a single call, items
    // under itemId and blocks under blockId.
    expect(opened).toHaveBeenCalledOnce();
    const { reward_data, get_type } = opened.mock.calls[0]![1] as { reward_data: object[]; get_type: number };
    expect(get_type).toBe(GET_TYPE.PUT_REASON_CUSTOM_BLOCK);
    expect(reward_data).toEqual([
      expect.objectContaining({ itemId: CommonId.Gold }),
      expect.objectContaining({ blockId: 68001 }),
      expect.objectContaining({ blockId: 68002 }),
    ]);
  });

  test('nothing is added before everything is known', () => {
    // Forgets what the login brought, so the add notice arrives before any init.
    data.onSwitch();
    notice(BlockNotice.add, { blockList: [block(1, square)] });
    SmartDatRouter.Update();
    expect([data.InfoBlockList, opened.mock.calls]).toEqual([[], []]);
  });

  test('blocks are placed, taken off and lost by their numbers', () => {
    notice(BlockNotice.init, { blockList: [1, 2, 3].map((index) => block(index, square)) });
    notice(BlockNotice.inlay, { blockList: [block(2, square, { mapId: 69000, posX: 1, posY: 1 })] });
    expect(data.GetBlocksByModelId(69000).map(({ blockIndex }) => blockIndex)).toEqual([2]);
    notice(BlockNotice.remove, { blockList: [block(2, square), block(9, square)] });
    notice(BlockNotice.delet, { blockList: [block(1, square), block(3, square)] });
    // Block 2 was taken off its model but is still owned, with its place back at the defaults; the
    // unknown number 9 is passed over.
    expect(data.InfoBlockList).toEqual([block(2, square)]);
  });
});

describe('the grid', () => {
  test('empty cells lie anywhere, coloured ones only on free cells of the model', () => {
    const colored = gridOf([block(1, 11010000, { posX: 4, posY: 1 })]).flatMap(({ color }, cell) =>
      color > 0 ? [cell] : [],
    );
    // The number is padded to 011010000, with rows 011, 010 and 000. From column 4 the first row
    // colours columns 5 and 6, cells 4 and 5, and the second row column 5, which is cell 4 + 6 =
    // 10.
    expect(colored).toEqual([4, 5, 10]);
    const grid = gridOf([block(1, square, { posX: 1, posY: 1 })]);
    // The square takes columns and rows 1 to 3. The first and third blocks fit because just an
    // empty column lies outside or on the square; the others fail through column 7, the taken cell
    // at 3, 3 and row 7.
    const cases = [
      [110110110, 5, 1, true],
      [111000000, 5, 1, false],
      [11011011, 3, 1, true],
      [square, 3, 3, false],
      [square, 4, 5, false],
    ] as const;
    for (const [color, column, row, isLegal] of cases) {
      expect([color, column, row, fits(grid, color, column, row)]).toEqual([color, column, row, isLegal]);
    }
  });

  test('a lifted block leaves its cells', () => {
    notice(BlockNotice.init, { blockList: full(69000) });
    data.FillRemoveIndex = 690000;
    // Lifting one of four blocks leaves 36 - 9 = 27 cells here, while GetBlockModelShow still has
    // the block in place.
    expect(data.GetBlockModelInfoShow(69000).filter(({ color }) => color > 0)).toHaveLength(27);
    expect(data.GetBlockModelShow(69000).filter(({ color }) => color > 0)).toHaveLength(36);
  });
});

test('a model gives attributes per cell, per block, and when it is full', () => {
  const [first, second] = full(69000);
  // Nine cells don't fill the model, and this one gives nothing per block, so the line says there
  // is nothing.
  expect(modelPanel(69000, [first!]).bonus).toBe('无');
  expect(modelAttrs(69000, full(69000))).toEqual([
    { type: 1, add: 36 * 1100 },
    { type: 27, add: 1000 },
  ]);
  expect(modelPanel(69000, full(69000)).bonus).toBe('生命百分比  +10%');
  // Two blocks make 18 of 36 cells, so this bonus can't come from a full model: it is the one per
  // block, taken twice.
  expect(modelPanel(69012, [first!, second!]).bonus).toBe('生命百分比  +7%');
});

/** The cells of each kind of block, with its row. */
function kinds() {
  const { block_shape } = Cfg.CfgBlockData!;
  return Object.values(Cfg.CfgBlockItemData!).map((row) => {
    const rows = block_shape.filter(({ shape_id }) => shape_id === row.shape);
    const cells = rows.map(({ y_0, y_1, y_2 }) => [y_0, y_1, y_2]);
    // Number drops leading zeros, just as in the colours of real blocks; patternOf restores them.
    return { row, cells, color: Number(cells.flat().join('')) };
  });
}

test('all blocks reach every edge, and are as large as their quality says', () => {
  for (const { row, cells } of kinds()) {
    const [least, most] = String(row.block_range).split('|').map(Number);
    const size = cells.flat().reduce((sum, cell) => sum + cell);
    // A coloured cell in the top row and in the left column lets a block touch those edges from
    // place 1. The right and bottom edges need no such check, since empty cells may hang over
    // them.
    expect([row.id, cells[0]!.includes(1), cells.some(([first]) => first === 1)]).toEqual([
      row.id,
      true,
      true,
    ]);
    expect([row.id, size >= least! && size <= most!]).toEqual([row.id, true]);
  }
});

test('good blocks alone can fill a model', () => {
  const shapes = kinds().filter(({ row }) => row.color! >= ItemColor.Yellow);
  // Corners go up to 6, because a block with a single coloured column or row still fits there.
  const places = [1, 2, 3, 4, 5, 6];
  // Searches by trial: it takes the first free cell, tries each block and place that covers it,
  // and goes on with the grid so made. That cell has to be covered sooner or later, so skipping
  // other places loses no solution, and each step fills at least one cell, so the search ends.
  // Blocks may be used repeatedly.
  const fill = (blocks: PB_SCBlockNode[]): boolean => {
    if (isFull(blocks)) return true;
    const grid = gridOf(blocks);
    const free = grid.findIndex(({ color }) => color === 0);
    return shapes.some(({ color }) =>
      places.some((posY) =>
        places.some((posX) => {
          // A column past the edge is counted into the next row: column 7 of row 1 gives cell 6,
          // which is column 1 of row 2. So covering the cell is not enough, and fits must rule out
          // such places.
          const covers = coloredCells(color, posX, posY).some(({ cell }) => cell === free);
          return (
            covers && fits(grid, color, posX, posY) && fill([...blocks, block(0, color, { posX, posY })])
          );
        }),
      ),
    );
  };
  expect(fill([])).toBe(true);
});

test('only full models that are owned count for achievements', () => {
  // 69000 is the one that counts: 69001 lacks a block and has 27 cells, and 69020 is full but not
  // owned.
  notice(BlockNotice.init, { blockList: [...full(69000), ...full(69001).slice(1), ...full(69020)] });
  expect([data.FillNum, data.GetBlockAchieveRedPoint()]).toEqual([1, 1]);
  notice(BlockNotice.activate, { activateSeq: 1 });
  expect(data.GetBlockAchieveRedPoint()).toBe(0);
  expect(data.GetAchieveActive(1, 1)).toEqual({ is_active: true, can_active: true });
  expect(data.GetAchieveActive(2, 3)).toEqual({ is_active: false, can_active: false });
});

test('the bag lists the best blocks first, and of one colour those with most of it', () => {
  const kinds: [blockId: number, color: number][] = [
    [68001, 2],
    [68002, 22],
    [68030, 1],
    [68031, 2],
  ];
  const blockList = kinds.map(([blockId, color], index) => block(index, color, { blockId }));
  notice(BlockNotice.init, { blockList });
  const listed = (quality: number, color: number) =>
    GetBlockBagList(quality, color).map(({ blockIndex }) => blockIndex);
  expect(listed(anyQuality, anyColor)).toEqual([2, 3, 0, 1]);
  // Block 3 wins by quality despite its single cell; block 1 comes before block 0 with two cells
  // against one, and block 2 has none of colour 2.
  expect(listed(anyQuality, 2)).toEqual([3, 1, 0]);
  expect(listed(2, anyColor)).toEqual([0, 1]);
});

test('the server takes what was composed, and no block that is worn', () => {
  const green = GetBlockBagList(2, anyColor).slice(0, 3);
  const indices = green.map(({ blockIndex }) => blockIndex);
  const before = data.InfoBlockList.length;
  BlockCtrl.Inst().SendShenQiReqCompose(indices);
  // Three blocks go and one comes, so the list shrinks by two.
  expect(data.InfoBlockList).toHaveLength(before - 2);
  expect(data.InfoBlockList.some(({ blockIndex }) => indices.includes(blockIndex))).toBe(false);
  expect(GetBlockBagList(3, anyColor)).toContain(data.InfoBlockListLast);
});

test('the quest counts the blocks on models, also when one is taken off', () => {
  const placing = Cfg.CfgTaskData!.task_list.find(
    ({ condition }) => condition === TaskCondition.PlaceBlocks,
  )!;
  beginTask(server.player, placing.task_id);
  const [{ blockIndex }] = data.InfoBlockList as [PB_SCBlockNode];
  // Reads the blocks on the model and the progress of the quest together, since both must move in
  // step.
  const placed = () => [data.GetBlocksByModelId(69000).length, TaskData.Inst().GetCurTaskInfo()?.pro];
  // Currency is owned, too, but is no model.
  for (const model of [CommonId.Diamond, 69000]) BlockCtrl.Inst().SendBlockReqInlay(model, blockIndex, 2, 2);
  BlockCtrl.Inst().SendShenQiReqMapWear(CommonId.Diamond);
  // The two requests with currency left no trace: one block is placed and counted, and 69000 is
  // still worn.
  expect([placed(), data.InfoMapId]).toEqual([[1, 1], 69000]);
  BlockCtrl.Inst().SendShenQiReqRemove(69000, blockIndex);
  expect(placed()).toEqual([0, 0]);
});
