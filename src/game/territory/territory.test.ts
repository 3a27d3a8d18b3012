/*
 * Checks the territory helpers against the loaded config tables and the shared TerritoryData
 * singleton. Messages go in through its setters, as own, visit and the log helper do, and the
 * helpers of dispatch then read the answer from that state. The singleton outlives a test, so it
 * is switched before each one, and the order of calls within a test matters: own has to come
 * before visit where free bots are counted.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { BagData } from '#game/bag/BagData';
import { RoleData } from '#game/role/RoleData';
import { useEnvironment } from '#platform/env/Environment';
import {
  PB_ItemData,
  PB_RoleInfo,
  PB_SCTerritoryInfo,
  PB_SCTerritoryItemNode,
  PB_SCTerritoryReportNode,
} from '#proto';
import { loadTables } from '#server/tables';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { firstCount, gatherSeconds, isBoxLimited, usableBots } from './dispatch';
import { sinceText } from './sinceText';
import { TerritoryData } from './TerritoryData';
import { markerGoal, markerPlace } from './TerritoryItem';

const data = TerritoryData.Inst();
const me = PB_RoleInfo.create({ roleId: 7 });
const other = PB_RoleInfo.create({ roleId: 8 });
const meat = 40021;
const box = 40004;

/**
 * Four bots with three at work leave one free; counts come last, so a test can override any of
 * these fields.
 */
const own = (counts: Partial<PB_SCTerritoryInfo> = {}) =>
  data.SetTerritoryInfo(PB_SCTerritoryInfo.create({ roleInfo: me, botNum: 4, botRunNum: 3, ...counts }));
const visit = () => data.SetTerritoryInfo(PB_SCTerritoryInfo.create({ roleInfo: other }));
const hold = (itemId: number, num: number) =>
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: num as never }));

beforeAll(() => {
  useEnvironment(new NodeEnvironment());
  loadTables();
});
beforeEach(() => {
  // ownBots compares an attacker's roleId with this id, so role 7 is the player throughout.
  vi.spyOn(RoleData.Inst(), 'GetRoleId').mockReturnValue(me.roleId);
  data.onSwitch();
});

// The pairs sit on both sides of a step: 19 gathers still give 200, the 20th gives 100, and from
// 60 on it stays at 1.
test.each([
  [0, 200],
  [19, 200],
  [20, 100],
  [59, 50],
  [60, 1],
  [500, 1],
])('after %i gathers bots work at %i%%', (count, efficiency) => {
  expect(data.GetEfficiency(count)?.efficiency).toBe(efficiency);
});

test('the player and the visited territory are kept apart; the larger side pulls', () => {
  own();
  visit();
  expect([data.show_mine, data.freeBots]).toEqual([false, 1]);
  const goal = (defenderNum: number, attackerNum: number) =>
    markerGoal(PB_SCTerritoryItemNode.create({ defenderNum, attackerNum }));
  // Three attackers against two defenders pull to -233, the place of position 100,000; a tie of
  // three goes to 573, the place of position 0.
  expect([goal(2, 3), goal(3, 3), markerPlace(0), markerPlace(100_000)]).toEqual([-233, 573, 573, -233]);
});

test('a slot counts the bots that are there already, and how long they need', () => {
  const slot = PB_SCTerritoryItemNode.create({ seq: 1, pos: 50_000, defenderNum: 3 });
  own();
  // Three defenders are there and one bot is free, so four are usable.
  expect([firstCount(slot), usableBots(slot), Math.floor(gatherSeconds(slot, 2))]).toEqual([3, 4, 41]);
  visit();
  const foreign = PB_SCTerritoryItemNode.create({ seq: 1, attackerNum: 2, attackerInfo: me });
  const strange = PB_SCTerritoryItemNode.create({ seq: 1, attackerNum: 2, attackerInfo: other });
  expect([firstCount(foreign), usableBots(foreign)]).toEqual([2, 3]);
  // Another role's attackers count as none: the first count falls back to 1, and only the free bot
  // is usable.
  expect([firstCount(strange), usableBots(strange)]).toEqual([1, 1]);
  hold(box, 2000);
  expect([isBoxLimited(6), isBoxLimited(1)]).toEqual([true, false]);
});

test('red dots: a bot that can be paid, and entries of the log that were not seen', () => {
  hold(meat, 299);
  own({ botBuyCount: 19 });
  const dots = [data.GetBotRedPoint()];
  hold(meat, 300);
  dots.push(data.GetBotRedPoint());
  own({ botBuyCount: 20 });
  dots.push(data.GetBotRedPoint());
  expect(dots).toEqual([0, 1, 0]);

  const log = (length: number, reportTime = 100) =>
    data.SetTerritoryReportInfo({
      reportList: Array.from({ length }, () => PB_SCTerritoryReportNode.create({ reportTime })),
    });
  // The log is marked as seen with one entry of time 100. Two entries then light the dot by their
  // number, one entry of time 200 by its time.
  log(0);
  const seen = [data.GetAddLogRedPoint()];
  log(1);
  seen.push(data.GetAddLogRedPoint());
  data.MarkLogSeen();
  seen.push(data.GetAddLogRedPoint());
  log(2);
  seen.push(data.GetAddLogRedPoint());
  // A full log only gets newer.
  log(1, 200);
  seen.push(data.GetAddLogRedPoint());
  expect(seen).toEqual([0, 1, 0, 1, 1]);
});

// Calendar fields are compared, not spans: 11:59 is only eleven minutes before 12:10, yet the hour
// differs by one.
test.each([
  ['2026-03-10T12:05', '5分钟前'],
  ['2026-03-10T11:59', '1小时前'],
  ['2026-03-09T12:10', '1天前'],
  ['2026-02-28T12:10', '2月28日'],
  ['2025-03-10T12:10', '3月10日'],
])('what happened at %s was %s', (time, text) => {
  const at = (date: string) => new Date(date).getTime() / 1000;
  expect(sinceText(at(time), at('2026-03-10T12:10'))).toBe(text);
});
