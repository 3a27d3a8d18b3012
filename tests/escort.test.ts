import { beforeEach, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { gameClock } from '#framework/time/gameClock';
import { ESCORT_OPER_TYPE } from '#game/escort/ESCORT_OPER_TYPE';
import { EscortData } from '#game/escort/EscortData';
import { damageText } from '#game/escort/EscortGhostReward';
import { type EscortMapBoatItem, placeOnMap } from '#game/escort/EscortMapBoatItem';
import { ghostWindow } from '#game/escort/ghostWindow';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSEscortReq, PB_SCEscortRoleInfo, PB_SCEscortShipData, PB_SCEscortShipListInfo } from '#proto';
import { addItems, itemNum } from '#server/features/bag';
import { escortFeature } from '#server/features/escort';
import type { Player } from '#server/Player';
import { ViewManager } from '#ui/ViewManager';
import { holdAnswers } from './fixtures/holdAnswers';
import { slowLine } from './fixtures/stallLine';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const diamond = 40001;
const cargo = 40066;
const data = EscortData.Inst();
let client: TestClient;
let player: Player;

const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

beforeEach(async () => {
  ({ client, player } = await playVeteran(60, true));
});

test('a ship rises by a grade, sails, and brings its cargo home', async () => {
  addItems(player, [{ item_id: diamond, num: 3000 }]);
  const diamonds = itemNum(player, diamond);
  ViewManager.Inst().OpenView('EscortView');
  await client.shows('EscortView');
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  expect(data.GetRedPoint()).toBe(1);
  await client.tap('EscortView', 'BtnEscort');
  await client.shows('EscortBoat');
  expect(textOf('EscortBoat', 'Num')).toBe('1000');
  const answer = holdAnswers(player);
  await client.tap('EscortBoat', 'BtnUplevel');
  await client.tap('EscortBoat', 'BtnUplevel');
  answer();
  await client.shows('EscortQualityUp');
  expect(textOf('EscortQualityUp', 'BoatName')).toBe('二级商船');
  client.close('EscortQualityUp');
  await client.frames(3);

  expect(itemNum(player, diamond)).toBe(diamonds - 1000);
  client.texts.length = 0;
  await client.tap('EscortBoat', 'BtnEscort');
  await client.frames(8);
  expect(client.texts).toEqual(['开始护航二级商船']);
  expect(data.MyShip.map(({ ship }) => ship)).toEqual([1]);
  expect([data.RoleData?.ship, data.GetEscortRedPoint()]).toEqual([0, 0]);
  expect(textOf('EscortView', 'EscortBoatInfo/Count2')).toBe('7/8');

  // What others do to the ship shows in the open records.
  await client.tap('EscortView', 'BtnRecording');
  await client.shows('EscortRecording');
  const rival = client.world.games[0]!.playerOf('rival');
  const [[, serve]] = escortFeature.handlers as unknown as [[number, (...request: object[]) => void]];
  const endLag = slowLine(client, 0.1);
  serve(rival, { type: ESCORT_OPER_TYPE.INTERCEPT, p1: data.MyShip[0]!.shipKey });
  const dots: number[] = [];
  for (let frame = 0; frame < 30; frame++) {
    await client.frames();
    dots.push(client.find<RedPoint>('EscortView', 'RedPoint2').num);
  }
  expect([data.ReportData?.length, Math.max(...dots)]).toEqual([1, 0]);
  endLag();
  client.close('EscortRecording');

  const before = itemNum(player, cargo);
  const ships = data.MyShip;
  await client.wait(10 * 60 + 5, 1);
  expect([data.MyShip.length, itemNum(player, cargo) - before]).toEqual([0, 8]);
  // A ship that stays in the list is collected once.
  const collected = () =>
    client.sent(PB_CSEscortReq).filter(({ type }) => type === ESCORT_OPER_TYPE.RETCH_REWARD).length;
  expect(collected()).toBe(2);
  data.setShips(PB_SCEscortShipListInfo.create({ myShip: ships }));
  await client.wait(3);
  expect([collected(), textOf('EscortView', 'EscortBoatInfo/List/0/Time')]).toEqual([2, '-:-']);
  client.close('CommonRewardView');
  await client.frames(3);
  await client.tap('EscortView', 'BtnRecording');
  await client.shows('EscortRecording');
  await client.frames(3);
  expect(data.ReportData?.[0]?.result_str).toMatch(/x8,.*x400$/);
  client.close('EscortRecording');
  await client.frames(3);
  await client.tap('EscortView', 'BtnIntercept');
  await client.shows('InterceptRecording');
});

test('a ship that is raised and sent at once sails with its new grade; who was cut off collects it after all', async () => {
  ViewManager.Inst().OpenView('EscortView');
  await client.shows('EscortView');
  await client.tap('EscortView', 'BtnEscort');
  await client.shows('EscortBoat');
  client.texts.length = 0;
  const answer = holdAnswers(player);
  await client.tap('EscortBoat', 'BtnUplevel');
  await client.tap('EscortBoat', 'BtnEscort');
  answer();
  await client.frames(8);
  expect(client.texts).toEqual(['开始护航二级商船']);
  const before = itemNum(player, cargo);
  expect(data.MyShip).toHaveLength(1);
  // It arrives while the device is asleep, before the connection is back.
  await client.wait(9.5 * 60, 1);
  client.cut();
  await client.frames(1, 60);
  await client.until('the cargo is there', () => itemNum(player, cargo) === before + 8, 60);
  await client.frames(5);
  expect(data.MyShip).toEqual([]);
});

test('the ship that is tapped is helped or robbed, and no other', async () => {
  await client.open('EscortView');
  await client.wait(3);
  const boats = client.find('EscortView', 'BoatMap/BoatFrame').children as EscortMapBoatItem[];
  const tap = (key: number) => boats.find((boat) => boat.GetData().shipKey === key)!.fireClick();
  const last = (isPlundered: boolean) =>
    data.ShipList.filter((ship) => data.isPlundered(ship) === isPlundered).at(-1)!.shipKey;
  const state = () =>
    data.ShipList.map(({ shipKey, beIntercept, isHelp }) => ({ shipKey, beIntercept, isHelp }));
  const [robbed, free, before] = [last(true), last(false), state()];
  tap(robbed);
  await client.frames(5);
  tap(free);
  await client.shows('EscortIntercept');
  await client.tap('EscortIntercept', 'BtnIntercept');
  await client.wait(3);
  const changed = before.map((ship) => {
    if (ship.shipKey === robbed) return { ...ship, isHelp: 1 };
    return ship.shipKey === free ? { ...ship, beIntercept: 1 } : ship;
  });
  expect(state()).toEqual(changed);
});

test('the ghost boat sails in the evening; the damage done to it brings rewards', async () => {
  const { open } = ghostWindow(gameClock.server);
  const secondsOfDay = 86_400;
  await client.wait(((open - gameClock.server + secondsOfDay) % secondsOfDay) + 120, 60);
  expect([data.FlushData.is_ghost_open, data.GetGhostFirstRed()]).toEqual([true, 1]);
  await clearScreen(client);
  await client.open('EscortView');
  await client.tap('EscortView', 'GhostBoatItem/BtnChallenge');
  await client.shows('FightAccountDamage');
  client.close('FightAccountDamage');
  await client.frames(5);
  expect(data.GetGhostFirstRed()).toBe(0);
  expect(data.GetGhostRewardList()[0]).toMatchObject({ is_lock: false, is_fetch: false });
  for (const row of [0, 2]) {
    await client.tap('EscortView', `GhostRewardItem/ListReward/${row}/Block`);
    await client.shows('CommonRewardView');
    client.close('CommonRewardView');
    await client.frames(3);
  }
  expect([data.RoleData?.rewardIndex, data.GetGhostRewardScrIdx()]).toEqual([5, 1]);
});

test('whoever does exactly the damage that a reward asks for gets it', () => {
  const { show_hart } = Cfg.CfgEscortData!.harm_rank[1]!;
  data.setRoleInfo(PB_SCEscortRoleInfo.create({ maxDamage: show_hart }));
  const locks = data.GetGhostRewardList().map(({ is_lock }) => is_lock);
  expect(locks.slice(0, 3)).toEqual([false, false, true]);
});

test('where ships are drawn, and how damage is written', () => {
  const ship = (shipKey: number, left: number) =>
    placeOnMap(PB_SCEscortShipData.create({ shipKey, overTime: gameClock.server + left }));
  expect([ship(1, 0).x, ship(12, 0).x, ship(13, 0).x]).toEqual([440, 760, 440]);
  expect(Math.abs(ship(1, 150).y - 650)).toBeLessThan(4);
  expect([1000, 225_000, 30_000_000].map(damageText)).toEqual(['1000', '22万', '3千万']);
});
