import { beforeEach, expect, test } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { ShuXingBossData } from '#game/dungeon/boss/ShuXingBossData';
import { DungeonData } from '#game/dungeon/chief/DungeonData';
import { LoopMineData } from '#game/dungeon/wheel/LoopMineData';
import { PrizePool } from '#game/dungeon/wheel/PrizePool';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSDuoBaoReq, PB_CSLingZhuReq } from '#proto';
import { secondsOfDay } from '#server/calendar';
import { chiefsFeature, passed } from '#server/features/chiefs';
import { setLevel } from '#server/features/roleGrowth';
import type { Player } from '#server/Player';
import { holdAnswers } from './fixtures/holdAnswers';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;
const chiefs = DungeonData.Inst();
const wheel = LoopMineData.Inst();

/** A fight runs to its end without being watched. */
async function finishFight(): Promise<void> {
  await client.shows('FightAccountWinView');
  client.close('FightAccountWinView');
  await client.frames(5);
}

beforeEach(async () => {
  ({ client, player } = await playVeteran(20, true));
});

test('the hub leads to what is unlocked', async () => {
  await client.open('DungeonEnterView');
  const greyed = () => client.find<UIList>('DungeonEnterView', 'EnterList').children.map((row) => row.greyed);
  expect(greyed()).toEqual([true, false, true, true, true, true, false]);
  setLevel(player, 25);
  await client.frames(3);
  expect(greyed()[2]).toBe(false);
  client.close('LevelupView');
  await client.tap('DungeonEnterView', 'EnterList/0');
  await client.frames(3);
  expect([client.isOpen('TrialView'), client.isOpen('DungeonEnterView')]).toEqual([false, false]);
  await client.open('DungeonEnterView');
  await client.tap('DungeonEnterView', 'EnterList/1');
  await client.shows('ChiefDungeonView');
});

test('a chief is fought once, then swept: first for nothing, then for diamonds', async () => {
  await client.open('ChiefDungeonView');
  await client.tap('ChiefDungeonView', 'BossList/0/BtnChallenge');
  await finishFight();
  const isNextLocked = () => client.find('ChiefDungeonView', 'BossList/1/BtnChallenge').greyed;
  expect(isNextLocked()).toBe(true);
  // Boxes go on opening under the list, and bring the level that the next one asks for.
  setLevel(player, 25);
  await client.frames(3);
  client.close('LevelupView');
  expect(isNextLocked()).toBe(false);
  expect(chiefs.GetSCLingZhuInfo(1)).toEqual({ stage: 1, pass_level: 1, sweep_count: 0 });
  expect(chiefs.GetRedNum()).toBe(1);

  const [gain] = chiefs.GetItem(1, 1)!.saodang;
  const before = [gain!.item_id, CommonId.Diamond].map((id) => Item.GetNum(id));
  const gained = () => [gain!.item_id, CommonId.Diamond].map((id, index) => Item.GetNum(id) - before[index]!);
  await client.tap('ChiefDungeonView', 'BossList/0/BtnFreeMop');
  await client.shows('ChiefDungeonMopView');
  await client.tap('ChiefDungeonMopView', 'BtnSure');
  await client.shows('CommonRewardView');
  expect(gained()).toEqual([gain!.num, 0]);
  client.close('CommonRewardView');
  await client.frames(3);

  await client.tap('ChiefDungeonView', 'BtnOneKey');
  await client.shows('ChiefDungeonMopView');
  await client.tap('ChiefDungeonMopView', 'BtnSure');
  await client.shows('CommonRewardView');
  expect([gained(), chiefs.GetSCLingZhuInfo(1)!.sweep_count]).toEqual([[5 * gain!.num, -6000], 5]);
  expect(client.sent(PB_CSLingZhuReq).map(({ type, p1, p2 }) => [type, p1, p2])).toEqual([
    [0, 1, 0],
    [1, 1, 1],
    [1, 1, 4],
  ]);
  client.close('CommonRewardView');
  client.close('ChiefDungeonView');
});

test('on a slow line a sweep is asked for once, and no question outlives its price', async () => {
  passed.of(player).set(2, 3);
  chiefsFeature.onLogin!(player);
  await client.open('ChiefDungeonView', { modkey: Mod.Chief.gold });
  await client.frames(3);
  const sweeps = () => client.sent(PB_CSLingZhuReq).length;
  const diamonds = Item.GetNum(CommonId.Diamond);
  const answer = holdAnswers(player);
  for (const entry of ['BossList/2/BtnFreeMop', 'BtnOneKey']) {
    client.find('ChiefDungeonView', entry).fireClick();
    await client.frames(3);
    if (client.isOpen('ChiefDungeonMopView')) client.find('ChiefDungeonMopView', 'BtnSure').fireClick();
    await client.wait(2);
  }
  answer();
  await client.frames(3);
  expect([sweeps(), Item.GetNum(CommonId.Diamond)]).toEqual([1, diamonds]);

  client.close('CommonRewardView');
  client.find('ChiefDungeonView', 'BossList/2/BtnMop').fireClick();
  await client.shows('ChiefDungeonMopView');
  await client.wait(secondsOfDay / 2 + 1, 600);
  expect(client.isOpen('ChiefDungeonMopView')).toBe(false);
});

test('a cleared boss makes way for its next level and takes one of the fights of the day', async () => {
  await client.open('ShuXingBossListView');
  await client.tap('ShuXingBossListView', 'BossList/1/BtnChallenge');
  await client.shows('ShuXingBossInfoView');
  await client.tap('ShuXingBossInfoView', 'BtnChallenge');
  await finishFight();
  const data = ShuXingBossData.Inst();
  expect([data.GetBossLevel(1), data.GetLeftTimes(), data.GetBossCfgByBossType(1)!.level]).toEqual([1, 5, 2]);
  client.close('ShuXingBossInfoView');
  client.close('ShuXingBossListView');
});

test('the wheel shows what a draw has brought, with and without its run', async () => {
  const ticket = wheel.GetTicketId(PrizePool.Junior);
  const tickets = Item.GetNum(ticket);
  await client.open('LoopMineView');
  const block = client.find('LoopMineView', 'Block');
  for (let taps = 0; taps < 2; taps++) client.find('LoopMineView', 'BtnOne').fireClick();
  await client.until('the wheel runs', () => block.visible);
  await client.frames(150);
  expect([block.visible, client.isOpen('LoopMineResult')]).toEqual([true, false]);
  await client.shows('LoopMineResult');
  expect(block.visible).toBe(false);

  await client.tap('LoopMineResult', 'ClickJump');
  await client.tap('LoopMineResult', 'BtnTen');
  const shown = () =>
    client.isOpen('LoopMineResult') && client.find<UIList>('LoopMineResult', 'RewardList').numItems;
  await client.until('the next result shows', () => shown() === 10);
  expect(client.sent(PB_CSDuoBaoReq).map(({ opType, param2 }) => [opType, param2])).toEqual([
    [2, 1],
    [2, 10],
  ]);
  client.close('LoopMineResult');
  await client.frames(3);
  await client.tap('LoopMineView', 'BtnRecord');
  await client.shows('LoopMineRecordView');
  expect(client.find<UIList>('LoopMineRecordView', 'record_list').numItems).toBe(11);
  client.close('LoopMineRecordView');

  // Whoever looks at the other pool meanwhile is led back to the prizes.
  await client.tap('LoopMineView', 'JumpToggle');
  client.find('LoopMineView', 'BtnOne').fireClick();
  client.find<UIList>('LoopMineView', 'TagList').OnSelectedItem(PrizePool.Senior);
  client.find('LoopMineView', 'BtnOne').fireClick();
  await client.until('the wheel runs', () => block.visible);
  expect(client.find('LoopMineView').getController('Type')!.selectedIndex).toBe(PrizePool.Junior);
  await client.shows('LoopMineResult');
  client.close('LoopMineResult');
  await client.frames(3);

  const [reward] = wheel.GetLuckProgress(PrizePool.Junior);
  expect(reward).toMatchObject({ is_reached: true, got_flag: false });
  await client.tap('LoopMineView', 'ProgressList/0');
  await client.until('the reward is claimed', () => wheel.GetLuckProgress(PrizePool.Junior)[0]!.got_flag);
  client.close('CommonRewardView');
  expect(tickets - Item.GetNum(ticket)).toBeGreaterThanOrEqual(10);
  expect(client.errors).toEqual([]);
});

test('prizes that come late are shown all the same', async () => {
  await client.open('LoopMineView');
  const draw = () => client.find('LoopMineView', 'BtnOne').fireClick();
  let answer = holdAnswers(player);
  draw();
  await client.frames(3);
  client.close('LoopMineView');
  answer();
  await client.frames(3);
  await client.open('LoopMineView');
  // The wheel that turns shows its prizes.
  expect(client.find('LoopMineView', 'Block').visible).toBe(true);
  expect(client.find<UIText>('LoopMineView', 'BaseLoopPart/Node_3/TimerShow').text).toMatch(/剩余/);
  await client.shows('LoopMineResult');
  client.close('LoopMineResult');
  await client.frames(3);

  answer = holdAnswers(player);
  draw();
  // The server goes on without an answer, for all that the client knows.
  await client.until('nobody waits any more', () => !wheel.IsLoopMark());
  answer();
  await client.shows('CommonRewardView');
});

test('a free refresh that has come back can be used', async () => {
  await client.open('LoopMineView');
  const button = client.find('LoopMineView', 'BtnFlush');
  for (let times = 0; times < 2; times++) {
    await client.frames(3);
    button.fireClick();
  }
  await client.until('both are used up', () => button.greyed);
  await client.wait(3 * 3600 + 5, 60);
  expect([button.greyed, wheel.GetInfo(PrizePool.Junior)!.freeRefreshNum]).toEqual([false, 1]);
  await client.wait(3 * 3600, 60);
  expect(wheel.GetInfo(PrizePool.Junior)!.freeRefreshNum).toBe(2);
});
