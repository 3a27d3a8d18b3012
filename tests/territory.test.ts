import { beforeEach, expect, test, vi } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { LoginCtrl } from '#game/login/LoginCtrl';
import { RoleData } from '#game/role/RoleData';
import { TERRITORY_REQ } from '#game/territory/TERRITORY_REQ';
import { TerritoryCtrl } from '#game/territory/TerritoryCtrl';
import { TerritoryData } from '#game/territory/TerritoryData';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSTerritoryReq } from '#proto';
import { dayOf, secondsOfDay, startOf } from '#server/calendar';
import { addItems, pay } from '#server/features/bag';
import { gathers, renewSlots, setBots, settle, territory } from '#server/features/territorySlots';
import type { Player } from '#server/Player';
import { isResident } from '#server/residents';
import { holdAnswers } from './fixtures/holdAnswers';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;
const data = TerritoryData.Inst();
const meat = 40021;
const lootRow = 1;
const meatRow = 16;

const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

/** Every slot of the territory holds the item of the row, in the middle of its track. */
function lay(owner: Player, seq: number): void {
  renewSlots(owner);
  for (const slot of territory.of(owner).slots) slot.seq = seq;
}

beforeEach(async () => {
  ({ client, player } = await playVeteran(40));
});

test('bots carry an item home, and the reward is fetched by itself', async () => {
  lay(player, meatRow);
  await client.open('TerritoryView');
  await client.until('the slots show', () => data.my_territory?.itemList[0]?.seq === meatRow);
  await client.frames(3);
  const before = Item.GetNum(meat);
  await client.tap('TerritoryView', 'Item2/BtnBox');
  await client.shows('TerritoryItemInfo');
  await client.tap('TerritoryItemInfo', 'BtnAdd');
  // 50000 / ((83 + 66) * 200%)
  expect([textOf('TerritoryItemInfo', 'Num'), textOf('TerritoryItemInfo', 'NeedTime')]).toEqual([
    '2/2',
    '00:02:47',
  ]);
  await client.tap('TerritoryItemInfo', 'BtnAdd');
  expect(client.texts.at(-1)).toBe('超出上限');
  await client.tap('TerritoryItemInfo', 'BtnStart');
  await client.until('both bots work', () => data.freeBots === 0);
  await client.frames(3);
  const marker = client.find('TerritoryView', 'Item2/BtnBox');
  const start = marker.y;
  await client.wait(60);
  expect(marker.y).toBeGreaterThan(start + 100);
  await client.wait(115);
  expect([Item.GetNum(meat) - before, data.freeBots, data.my_territory?.rewardCount]).toEqual([2, 2, 1]);
  client.close('CommonRewardView');
});

test('bots go to one slot at a time; a number that is there already asks for nothing', async () => {
  lay(player, meatRow);
  await client.open('TerritoryView');
  await client.until('the slots show', () => data.my_territory?.itemList[0]?.seq === meatRow);
  await client.frames(3);
  const sent = () => client.sent(PB_CSTerritoryReq).filter(({ type }) => type === TERRITORY_REQ.FETCH_ITEM);
  const start = async (slot: number) => {
    client.close('TerritoryItemInfo');
    await client.open('TerritoryItemInfo', data.my_territory!.itemList[slot]);
    client.find('TerritoryItemInfo', 'BtnStart').fireClick();
    await client.frames(3);
    return [sent().length, client.isOpen('TerritoryItemInfo')];
  };
  const answer = holdAnswers(player);
  expect([await start(0), await start(1)]).toEqual([
    [1, false],
    [1, true],
  ]);
  answer();
  await client.frames(3);
  expect([await start(0), await start(1)]).toEqual([
    [1, false],
    [2, false],
  ]);
  await client.until('both bots work', () => data.freeBots === 0);
});

test('a server that is behind is asked now and then, not in every frame', async () => {
  const asked = () => client.sent(PB_CSTerritoryReq).length;
  await client.open('TerritoryView');
  const [slot] = territory.of(player).slots;
  Object.assign(slot!, { seq: 0, refreshTime: player.now() + 2 });
  const now = vi.spyOn(player, 'now').mockReturnValue(player.now());
  TerritoryCtrl.Inst().SendMyTerritory();
  await client.wait(2);
  const before = asked();
  await client.wait(10);
  now.mockRestore();
  // Each time for the rewards, the territory, the bots and the log.
  expect(asked() - before).toBeLessThanOrEqual(4 * 4);
  await client.wait(4);
  expect(data.my_territory!.itemList[0]!.seq).toBeGreaterThan(0);
});

test('the pack of meat is not sold past its end', async () => {
  await client.open('TerritoryView');
  await client.open('TerritoryGift');
  await client.until('the pack shows', () => data.GetGiftShow() !== undefined);
  await client.frames(3);
  const entry = client.find('TerritoryView', 'BtnGift');
  expect([client.isOpen('TerritoryGift'), entry.visible]).toEqual([true, true]);
  await client.wait(data.end_time - gameClock.server + 1, 10);
  expect([client.isOpen('TerritoryGift'), entry.visible]).toEqual([false, false]);
});

test('the pack of meat stays on sale after a new login', async () => {
  const end = data.end_time;
  expect(end).toBeGreaterThan(gameClock.server);
  LoginCtrl.Inst().OnLougout();
  await client.logIn();
  await client.open('TerritoryView');
  await client.frames(3);
  expect([client.find('TerritoryView', 'BtnGift').visible, data.end_time]).toEqual([true, end]);
});

test('a bot is bought once, and its arrival is told when it is there', async () => {
  await client.open('TerritoryInfoView');
  client.texts.length = 0;
  addItems(player, [{ item_id: meat, num: 1000 }]);
  await client.frames(5);
  client.close('CommonRewardView');
  await client.frames(3);
  const bots = data.my_territory!.botNum;
  client.find('TerritoryInfoView', 'BtnGet').emit(UIEvent.Click);
  client.find('TerritoryInfoView', 'BtnGet').emit(UIEvent.Click);
  await client.shows('TerritoryBotGet');
  expect([data.my_territory!.botNum - bots, client.texts]).toEqual([1, ['购买成功']]);
  await client.wait(4);
  expect(client.isOpen('TerritoryBotGet')).toBe(false);
  client.close('TerritoryInfoView');
});

test('a neighbour is visited and robbed; closing tells the host of what goes on', async () => {
  const hints = vi.spyOn(ChannelAgent.Inst(), 'OnMessage');
  for (const neighbour of territory.of(player).neighbours) lay(neighbour, lootRow);
  await client.open('TerritoryView');
  await client.tap('TerritoryView', 'BtnSnatch');
  await client.shows('TerritorySnatch');
  await client.until('neighbours show', () => (data.neighbour_list?.length ?? 0) > 0);
  await client.frames(3);
  await client.tap('TerritorySnatch', 'List3/0/List/0/BtnGo');
  await client.until('the neighbour shows', () => !data.show_mine);
  await client.frames(3);
  await client.tap('TerritoryView', 'Item1/BtnBox');
  await client.shows('TerritoryItemInfo');
  await client.tap('TerritoryItemInfo', 'BtnStart');
  await client.until('the bot attacks', () => data.other_territory?.itemList[0]?.attackerNum === 1);
  expect(data.other_territory?.itemList[0]?.attackerInfo?.roleId).toBe(RoleData.Inst().GetRoleId());
  await client.frames(3);
  client.close('TerritoryView');
  expect(hints.mock.calls.filter(([, id]) => id === ' 9')).toHaveLength(1);
});

test('bots that come home are free again, wherever the player looks', async () => {
  lay(player, lootRow);
  const [first, second] = territory.of(player).slots;
  const [neighbour] = player.everybody().filter(isResident);
  lay(neighbour!, meatRow);
  await client.open('TerritoryView');
  await client.frames(3);
  setBots(player, first!, player, 1);
  setBots(neighbour!, territory.of(neighbour!).slots[0]!, player, 1);
  TerritoryCtrl.Inst().SendMyTerritory();
  await client.until('both work', () => data.freeBots === 0);

  TerritoryCtrl.Inst().SendTerritoryInfo(neighbour!.roleId);
  await client.until('the neighbour shows', () => !data.show_mine);
  await client.frames(3);
  expect(client.find('TerritoryView', 'BtnRefresh').visible).toBe(false);
  await client.until('the one at home is free', () => data.freeBots === 1, 200);
  await client.tap('TerritoryView', 'BtnHome');
  Object.assign(territory.of(neighbour!).slots[0]!, { endTime: player.now() });
  settle(neighbour!);
  await client.until('the other one is, too', () => data.freeBots === 2);

  await clearScreen(client);
  data.MarkLogSeen();
  setBots(player, second!, neighbour!, 2);
  await client.until('the robbery is told', () => data.GetAddLogRedPoint() === 1, 200);
});

test('tired bots work on with new strength when the day begins', async () => {
  lay(player, meatRow);
  gathers.of(player).count = 60;
  const [slot] = territory.of(player).slots;
  setBots(player, slot!, player, 1);
  await client.open('TerritoryView');
  await client.open('TerritoryInfoView');
  await client.frames(5);
  const left = () => slot!.endTime - player.now();
  expect([left() > secondsOfDay / 2, data.my_territory!.rewardCount]).toEqual([true, 60]);
  const midnight = startOf(dayOf(player) + 1);
  await client.wait(midnight - player.now() - 600, 600);
  await client.wait(midnight - player.now() + 1, 1);
  await client.frames(5);
  expect([data.bot_list![0]!.endTime, data.my_territory!.rewardCount]).toEqual([slot!.endTime, 0]);
  expect(left()).toBeLessThan(300);
});

test('on a slow line new items are paid once, and a question from before them closes', async () => {
  await client.open('TerritoryView');
  await client.frames(3);
  const diamonds = Item.GetNum(CommonId.Diamond);
  const answer = holdAnswers(player);
  for (let times = 0; times < 3; times++) {
    client.find('TerritoryView', 'BtnRefresh').fireClick();
    await client.shows('TerritoryRefreshView');
    if (times < 2) client.find('TerritoryRefreshView', 'BtnFree').fireClick();
    await client.wait(1);
  }
  answer();
  await client.frames(5);
  expect([diamonds - Item.GetNum(CommonId.Diamond), client.isOpen('TerritoryRefreshView')]).toEqual([
    2000,
    false,
  ]);
});

test('diamonds bring new items; who lacks them is told and asks for nothing', async () => {
  const refreshes = () =>
    client.sent(PB_CSTerritoryReq).filter(({ type }) => type === TERRITORY_REQ.REFRESH_CONTAINER).length;
  pay(player, [{ item_id: CommonId.Diamond, num: Item.GetNum(CommonId.Diamond) }]);
  await client.frames(5);
  await client.open('TerritoryRefreshView');
  await client.tap('TerritoryRefreshView', 'BtnFree');
  expect([refreshes(), client.texts.at(-1)]).toEqual([0, expect.stringContaining('钻石')]);

  addItems(player, [{ item_id: CommonId.Diamond, num: 2000 }]);
  await client.frames(5);
  // Who lacks diamonds is led to the shop.
  await clearScreen(client);
  await client.open('TerritoryRefreshView');
  client.find('TerritoryRefreshView', 'BtnFree').emit(UIEvent.Click);
  await client.frames(10);
  expect([refreshes(), Item.GetNum(CommonId.Diamond)]).toEqual([1, 0]);
  expect(client.isOpen('TerritoryRefreshView')).toBe(false);
});
