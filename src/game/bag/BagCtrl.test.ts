import { beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonEvent } from '#framework/CommonEvent';
import { DataManager } from '#framework/DataManager';
import { EventCtrl } from '#framework/EventCtrl';
import { CommonId } from '#framework/enums/CommonId';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleData } from '#game/role/RoleData';
import { type PB_CSKnapsackReq, PB_ItemData, PB_SCGetItemNotice } from '#proto';
import { addItems, bagFeature, itemNum, pay } from '#server/features/bag';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { ViewManager } from '#ui/ViewManager';
import { loadTables } from '../../../server/tables';
import { BagCtrl } from './BagCtrl';
import { BagData } from './BagData';
import { GET_TYPE } from './GET_TYPE';
import { itemArrivals } from './itemArrivals';

const fragments = 55000;
const gift = 60001;

let server: ReturnType<typeof joined>;
const opened = vi.spyOn(ViewManager.prototype, 'OpenView').mockReturnValue(undefined);

beforeEach(() => {
  loadTables();
  vi.clearAllMocks();
  DataManager.Inst().onSwitch();
  server = joined([BagCtrl], [bagFeature]);
  EventCtrl.Inst().emit(CommonEvent.LOGIN_SUCC);
  server.logIn();
});

const num = (id: number | string) => BagData.Inst().getItemNum(id);

test('the bag follows the server, and watchers of a kind hear of that kind', () => {
  const [materials, gems] = [vi.fn(), vi.fn()];
  SMDHandle.Create(BagData.Inst().BagItemData, materials, 'OtherChange').register();
  SMDHandle.Create(BagData.Inst().BagItemData, gems, 'GemItemChange').register();
  expect([num(CommonId.Gold), num('57000'), num(99_999)]).toEqual([200_000, 5, 0]);
  frames(2);
  vi.clearAllMocks();
  // Two changes in one frame are told once.
  addItems(server.player, [
    { item_id: CommonId.Gold, num: 1 },
    { item_id: CommonId.Diamond, num: 1 },
  ]);
  frames(2);
  expect([num(CommonId.Gold), materials.mock.calls.length, gems.mock.calls.length]).toEqual([200_001, 1, 0]);
  expect(BagData.Inst().getItemMap(ITEM_BIG_TYPE.GEM).get(57000)).toBe(5);
  expect(opened).toHaveBeenCalledOnce();
});

test('the first list after a login replaces the counts, its other parts join them', () => {
  const list = (itemId: number) => ({ itemList: [PB_ItemData.create({ itemId, num: 7 as never })] });
  EventCtrl.Inst().emit(CommonEvent.LOGIN_SUCC);
  BagData.Inst().setAllItemInfo(list(57000));
  BagData.Inst().setAllItemInfo(list(57001));
  expect([num(CommonId.Gold), num(57000), num(57001)]).toEqual([0, 7, 7]);
});

test('gifts and fragments are used up for what they hold', () => {
  BagCtrl.Inst().SendUseItem(gift, 2);
  expect([num(gift), num(CommonId.Box)]).toEqual([0, 600]);
  BagCtrl.Inst().SendUseItem(gift, 1);
  expect(num(CommonId.Box)).toBe(600);
  const { param_0, param_1 } = Cfg.CfgDebrisData![fragments]!;
  BagCtrl.Inst().SendUseItem(fragments, param_0);
  expect([num(fragments), num(param_1)]).toEqual([120 - param_0, 1]);
});

test('costs are taken all or not at all', () => {
  const costs = [
    { item_id: CommonId.Gold, num: 10 },
    { item_id: CommonId.Diamond, num: 1e9 },
  ];
  expect(pay(server.player, costs)).toBe(false);
  expect(pay(server.player, costs.slice(0, 1))).toBe(true);
  expect([num(CommonId.Gold), itemNum(server.player, CommonId.Gold)]).toEqual([199_990, 199_990]);
});

test('a gift that opens by itself does so when it arrives, and an item of a feature is told to it', () => {
  const row = Cfg.CfgGiftData![gift]!;
  row.is_tip_use = 1;
  addItems(server.player, [{ item_id: gift, num: 1 }]);
  row.is_tip_use = 0;
  expect(num(gift)).toBe(0);
  expect(server.requests.map((request) => (request as PB_CSKnapsackReq).param)).toEqual([[gift, 3, 1]]);
  const arrival = vi.fn();
  itemArrivals.set(ITEM_BIG_TYPE.BlockModel, arrival);
  server.logIn();
  expect(arrival).not.toHaveBeenCalled();
  addItems(server.player, [{ item_id: 69000, num: 1 }]);
  expect(arrival).toHaveBeenCalledOnce();
});

test('a first title is worn at once, another one gets a red dot; its attributes are told', () => {
  const told = vi.spyOn(PublicPopupCtrl.Inst(), 'CenterAttr').mockImplementation(() => {});
  const [first, second] = [59000, 59001];
  addItems(server.player, [{ item_id: first, num: 1 }]);
  expect(told).toHaveBeenCalledTimes(Cfg.CfgTitleItemData![first]!.title_att.length);
  expect(server.requests).toEqual([expect.objectContaining({ reqType: 0, param: [first, 1, 0] })]);
  RoleData.Inst().ResultData.roleinfo.titleId = first;
  addItems(server.player, [{ item_id: second, num: 1 }]);
  expect([server.requests.length, RoleData.Inst().TitleRedInfo.get(second)]).toEqual([1, 1]);
});

test.each([
  [GET_TYPE.PUT_REASON_GM, [CommonId.Gold], 0],
  [GET_TYPE.PUT_REASON_MAIN_FB, [CommonId.Gold], 1],
  [GET_TYPE.PUT_REASON_KNIGHTS, [59000], 0],
  [GET_TYPE.PUT_REASON_KNIGHTS, [CommonId.Gold], 1],
  [GET_TYPE.PUT_REASON_KNIGHTS, [], 1],
])('items for reason %d with %j open %d windows', (getType, ids, windows) => {
  const itemList = ids.map((itemId) => PB_ItemData.create({ itemId }));
  server.player.send(PB_SCGetItemNotice.create({ getType, itemList }));
  expect(opened).toHaveBeenCalledTimes(windows);
});
