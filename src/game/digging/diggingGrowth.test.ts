/*
 * Plays the growth of tools, handbook and showcase from end to end: `FishCtrl` sends requests, the
 * joined server features handle them, and the checks read mostly what reached the client's
 * `FishData`. Each test begins with `start`, which joins the two sides and logs in. Its helpers
 * then set the bag and the finds on the server, so no digging has to be played.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { addItems, bagFeature, itemNum, pay } from '#server/features/bag';
import { diggingFeature } from '#server/features/digging';
import { diggingGrowthFeature } from '#server/features/diggingGrowth';
import { digging, findListeners } from '#server/features/diggingState';
import { loadTables } from '#server/tables';
import { joined } from '#tests/fixtures/joined';
import { FishCtrl } from './FishCtrl';
import { FishData } from './FishData';
import { levelGains } from './handbook/collectRewardItems';
import { showcaseSlots } from './showcase/showcaseSlots';

const data = FishData.Inst();
const ctrl = FishCtrl.Inst();

beforeAll(loadTables);
// A showcase upgrade takes time, so the clock starts at a fixed moment and moves only when a test
// moves it.
beforeEach(() => vi.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => vi.useRealTimers());

function start() {
  const world = joined([FishCtrl], [diggingFeature, diggingGrowthFeature, bagFeature]);
  /** Beside what every sample account owns. */
  const give = (item_id: number, num: number) => {
    // Paying away all that is held first makes `num` the exact amount owned afterwards.
    pay(world.player, [{ item_id, num: itemNum(world.player, item_id) }]);
    addItems(world.player, [{ item_id, num }]);
  };
  // Writes the count and the records straight into the server's state; `count` replaces the old
  // one and is not added. The listeners must run afterwards, as they would otherwise not hear of
  // the finds.
  const find = (kind: number, count: number, ...items: number[]) => {
    const state = digging.of(world.player);
    state.finds[kind] = count;
    for (const item of items) state.records.set(item, 10);
    for (const listener of findListeners) listener(world.player);
  };
  world.logIn();
  return { ...world, give, find };
}

test('a tool rises to the cap of its grade; finds of its kind raise the grade', () => {
  const { player, give, find } = start();
  const tool = () => {
    const { toolLevel, toolGrade, conditionNum } = data.ResultData.WaBaoToolInfo;
    return [toolLevel[0], toolGrade[0], conditionNum[0]];
  };
  // Four items do not pay for the first rise, so the tool stays at level 1.
  give(CommonId.WaBaoUpItemId, 4);
  ctrl.SendWaBaoReqToolUpLevel(0);
  expect(tool()).toEqual([1, 0, 0]);

  give(CommonId.WaBaoUpItemId, 1000);
  // Nine of the twelve taps lift the tool from 1 to 10 for 225 items in all; the other three meet
  // the cap and cost nothing.
  for (let tap = 0; tap < 12; tap++) ctrl.SendWaBaoReqToolUpLevel(0);
  expect(tool()).toEqual([10, 0, 0]);
  expect(itemNum(player, CommonId.WaBaoUpItemId)).toBe(1000 - 225);

  // Nine finds leave the grade at 0. With ten it rises to 1, which lets the level pass 10.
  find(0, 9);
  ctrl.SendWaBaoReqToolUpGrade(0);
  expect(tool()).toEqual([10, 0, 9]);
  find(0, 10);
  ctrl.SendWaBaoReqToolUpGrade(0);
  ctrl.SendWaBaoReqToolUpLevel(0);
  expect(tool()).toEqual([11, 1, 10]);
  // The level's 4000 and the grade's 500 add up to 4500, which is 45 percent.
  expect(data.GetEquipAttrListShow()[0]).toMatchObject({ attrType: 101, attrValue: 4000 + 500 });
});

test('a picture is activated once all its items were dug up; collectibles rise by items', () => {
  const { give, find } = start();
  // One item alone does not complete the picture, so the request changes nothing.
  find(0, 1, 20101);
  ctrl.SendWaBaoReqActivateBook(1, 1);
  expect(data.GetWaBaoCollectNums(1)).toBe(0);
  find(0, 2, 20102, 20902);
  ctrl.SendWaBaoReqActivateBook(1, 1);
  expect(data.GetWaBaoCollectNums(1)).toBe(1);

  give(CommonId.WaBaoUpItemId, 20);
  ctrl.SendWaBaoReqCollectionBookLevelUp(1);
  ctrl.SendWaBaoReqCollectionBookLevelUp(1);
  // Type 1 ends at level 1 after two requests, so the second one did not raise it; type 2 has
  // level 1 without any request.
  expect([1, 2, 3].map((type) => data.GetWaBaoCollectionBookInfoItem(type))).toEqual([1, 1, 0]);
  const picture = data.CfgPictureInfo(0)[0]!;
  expect(levelGains(picture, 0)).toEqual(picture.jihuo_att);
  // From level 2 to 3 only the difference counts, here 300.
  expect(levelGains(picture, 2)).toEqual([{ type: 1, add: 300 }]);
});

test('purchases fill a showcase level; the next one takes its time and opens a slot', () => {
  const { give } = start();
  const open = () => showcaseSlots(0).filter(({ is_open }) => is_open).length;
  expect(showcaseSlots(2)[1]).toEqual({ type: 2, index: 1, is_open: false, level: 7 });
  // Asked before any purchase, the upgrade must not start; `collectionLevelUpTime` is still 0
  // below.
  ctrl.SendWaBaoReqCollectionUp();
  give(CommonId.WaBaoBoxUpItem, 300 * 7);
  // The money is enough for seven purchases, but the level takes six.
  for (let tap = 0; tap < 7; tap++) ctrl.SendWaBaoReqCollectionBuy();
  expect(data.ResultData.WaBaoInfo).toMatchObject({ collectionBuyTimes: 6, collectionLevelUpTime: 0 });
  ctrl.SendWaBaoReqFetchCollectionLevelReward(2);
  const rewards = data.GetFishBoxUpReward(data.CfgGatherInfo(1)!);
  // Reward 2 is the second entry, so the request counts from 1, and only that one can no longer be
  // fetched.
  expect(rewards.map(({ can_fetch }) => can_fetch)).toEqual([true, false, true, true, true, true]);

  ctrl.SendWaBaoReqCollectionUp();
  expect(open()).toBe(1);
  give(data.CfgOtherUpTimeItem(), 47);
  ctrl.SendWaBaoReqCollectionQuicken(47);
  // The upgrade is still running after 29 minutes, so the slot must stay closed; the following day
  // ends it.
  vi.advanceTimersByTime(29 * 60_000);
  expect(open()).toBe(1);
  vi.advanceTimersByTime(24 * 3600_000);
  expect([data.GetWaBaoInfoCollectionLevel(), open()]).toEqual([2, 2]);
});
