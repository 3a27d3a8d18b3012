import { beforeEach, expect, test, vi } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { BagCtrl } from '#game/main/bag/BagCtrl';
import { GET_TYPE } from '#game/main/bag/GET_TYPE';
import { addItems, bagFeature } from '#server/features/bag';
import { blocksFeature } from '#server/features/blocks';
import { loadTables } from '#server/tables';
import { joined } from '#tests/fixtures/joined';
import { ViewManager } from '#ui/ViewManager';
import { BlockCtrl } from './BlockCtrl';
import { BlockData } from './BlockData';

const opened = vi.spyOn(ViewManager.prototype, 'OpenView').mockReturnValue(undefined);
let server: ReturnType<typeof joined>;

beforeEach(() => {
  loadTables();
  server = joined([BagCtrl, BlockCtrl], [bagFeature, blocksFeature]);
  server.logIn();
  vi.clearAllMocks();
});

test('the first model is placed at once, another one is not', () => {
  expect(BlockData.Inst().InfoMapId).toBe(0);
  for (const item_id of [69002, 69003]) addItems(server.player, [{ item_id, num: 1 }]);
  expect(BlockData.Inst().InfoMapId).toBe(69002);
});

test('new blocks are shown together with what came with them', () => {
  const items = [CommonId.Gold, 68001].map((item_id) => ({ item_id, num: 1 }));
  addItems(server.player, items);
  expect(opened).toHaveBeenCalledOnce();
  const { reward_data, get_type } = opened.mock.calls[0]![1] as { reward_data: object[]; get_type: number };
  expect(get_type).toBe(GET_TYPE.PUT_REASON_CUSTOM_BLOCK);
  expect(reward_data).toEqual([
    expect.objectContaining({ itemId: CommonId.Gold }),
    expect.objectContaining({ blockId: 68001 }),
  ]);
});
