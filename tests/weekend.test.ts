import { afterAll, afterEach, beforeEach, expect, test } from 'vitest';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { WeekendRechargedData } from '#game/offer/weekend/WeekendRechargedData';
import { WeekLianChongData, ZMLC_RewardState } from '#game/offer/weekend/WeekLianChongData';
import { firstDayOf, weekOf } from '#server/calendar';
import { complete, recharge } from '#server/features/recharge';
import { reachedDays } from '#server/features/weekLianChong';
import type { Player } from '#server/Player';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const hub = 'MoreServerActivityView';
let client: TestClient;
let player: Player;

beforeEach(async () => {
  ({ client, player } = await playVeteran(40));
});
afterAll(() => client.world.close());
afterEach(() => {
  client.close(hub);
  expect(client.errors.splice(0)).toEqual([]);
});

async function openPage(modkey: number): Promise<void> {
  await client.open(hub, { modkey });
  await client.wait(1);
}

async function pay(price: number): Promise<void> {
  complete(player, { price, deliver() {} });
  await client.wait(1);
}

async function claim(path: string): Promise<void> {
  await client.tap(hub, `dot/0/${path}`);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.wait(1);
}

test('recharges and adverts bring the credit of the weekend; each tier is claimed once', async () => {
  const key = Mod.MoreServer.WeekendRecharge;
  const data = WeekendRechargedData.Inst();
  const order = () => data.GetItemList().map(({ seq }) => seq);
  await openPage(key);
  await client.tap(hub, 'dot/0/BtnAdv');
  await client.until('the advert counts', () => data.RechargeNum === 6000);
  expect([client.find(hub, 'dot/0/BtnAdv').visible, RemindCtrl.Inst().GetRemindNum(key)]).toEqual([false, 0]);

  await pay(194_000);
  expect([data.RechargeNum, data.Shown(data.GetNextValue() - data.RechargeNum)]).toEqual([200_000, 9800]);
  expect(RemindCtrl.Inst().GetRemindNum(key)).toBe(1);
  await claim('List/0/BtnFetch');
  await claim('List/0/BtnFetch');
  expect([order(), RemindCtrl.Inst().GetRemindNum(key)]).toEqual([[2, 3, 4, 5, 6, 7, 8, 1, 0], 0]);
  await client.wait(600);
  expect(client.find(hub, 'dot/0/BtnAdv').visible).toBe(true);
});

test('a tier that is reached on all three days brings its own reward', async () => {
  const data = WeekLianChongData.Inst();
  const { CanGet, HasGet, UnGet } = ZMLC_RewardState;
  const first = firstDayOf(weekOf(player));
  const { days } = recharge.of(player);
  days.clear();
  for (const day of [0, 2]) days.set(first + day, 30_000);
  const states = () => [0, 1, 2].map((day) => data.GetRewardState(day, 0));
  await pay(0);
  expect([states(), data.GetSpecialState(0)]).toEqual([[CanGet, UnGet, CanGet], UnGet]);

  days.set(first + 1, 30_000);
  await pay(0);
  await openPage(Mod.MoreServer.WeekLianChong);
  for (const day of [0, 1, 2]) await claim(`RewardList/${day}/Cell0/BtnGet`);
  await claim('ContinueItem0/BtnGet');
  expect([states(), data.GetSpecialState(0)]).toEqual([[HasGet, HasGet, HasGet], HasGet]);
  expect(RemindCtrl.Inst().GetRemindNum(Mod.MoreServer.WeekLianChong)).toBe(0);
});

test('what is recharged once more makes up for a day that was missed', () => {
  const cases: [amounts: number[], reached: string][] = [
    [[30, 0, 0], '100'],
    [[90, 0, 0], '100'],
    [[0, 30, 0], '010'],
    [[0, 60, 29], '110'],
    [[0, 0, 90], '111'],
    [[0, 0, 0, 30], '100'],
  ];
  for (const [amounts, expected] of cases)
    expect(reachedDays(amounts, 30).map(Number).join('')).toBe(expected);
});
