import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { BoxFundData } from '#game/offer/fund/BoxFundData';
import type { FundData } from '#game/offer/fund/FundData';
import { LevelFundData } from '#game/offer/fund/LevelFundData';
import { ScoreFundData } from '#game/offer/fund/ScoreFundData';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import type { UIList } from '#platform/ui/UIList';
import { offers } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const hub = 'ServerActivityView';
let client: TestClient;
let player: Player;

beforeAll(async () => {
  ({ client, player } = await playVeteran(40, true));
});
afterAll(() => client.world.close());
afterEach(() => {
  client.close(hub);
  expect(client.errors.splice(0)).toEqual([]);
});

async function openFund(modKey: number): Promise<void> {
  client.program.ViewManager.Inst().OpenViewByKey(modKey);
  await client.shows(hub);
  await client.frames(3);
}

async function buyPhase(data: FundData, phase: number): Promise<void> {
  offers.get(data.activity)!(player, phase, 0)!.deliver();
  await client.until('the phase is bought', () => data.GetFund(phase).IsBought());
  await client.frames(3);
}

const claimed = (data: FundData, seq: number) => {
  const fund = data.GetFund(1);
  return [fund.IsCommonGet(seq), fund.IsHigherGet(seq)];
};

test.each([
  ['level', Mod.ServerActivity.LevelFund, () => LevelFundData.Inst()],
  ['box', Mod.ServerActivity.BoxFund, () => BoxFundData.Inst()],
])('the %s fund gives its free rewards to all, the others to buyers of the phase', async (_, key, inst) => {
  const data = inst();
  const order = vi.spyOn(OrderCtrl, 'generateOrder').mockReturnValue();
  await openFund(key);
  expect(RemindCtrl.Inst().GetRemindNum(key)).toBe(1);
  await client.tap(hub, 'dot/0/Reward_list/0/Common/BtnGet');
  await client.until('the free reward is claimed', () => data.GetFund(1).IsCommonGet(0));
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  expect(claimed(data, 0)).toEqual([true, false]);

  await client.tap(hub, 'dot/0/BtnPay');
  expect(order.mock.lastCall![0]).toMatchObject({ param1: 1, type: data.activity, moneyAmount: 68 });
  order.mockRestore();
  await buyPhase(data, 1);
  expect(client.find(hub, 'dot/0/BtnPay').visible).toBe(false);
  await client.tap(hub, 'dot/0/Reward_list/0/Higher1/BtnGet');
  await client.until('the paid reward is claimed', () => data.GetFund(1).IsHigherGet(0));
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');

  await client.tap(hub, 'dot/0/btnlist/2');
  expect(client.find<UIList>(hub, 'dot/0/btnlist').selectedIndex).toBe(0);
  await client.tap(hub, 'dot/0/BtnReward');
  await client.shows('BoxFundRewardView');
  expect(client.find<UIList>('BoxFundRewardView', 'common_list').numItems).toBeGreaterThan(0);
  client.close('BoxFundRewardView');
});

test('where adverts double the free reward, closing the offer claims nothing', async () => {
  const data = LevelFundData.Inst();
  const other = Cfg.CfgLevelFundData!.other[0]!;
  other.is_open = 1;
  await openFund(Mod.ServerActivity.LevelFund);
  const get = 'dot/0/Reward_list/1/Common/BtnGet';
  await client.tap(hub, get);
  await client.shows('AdvDoubleView');
  client.close('AdvDoubleView');
  await client.wait(1);
  expect(claimed(data, 1)).toEqual([false, false]);
  await client.tap(hub, get);
  await client.shows('AdvDoubleView');
  await client.tap('AdvDoubleView', 'BtnGet');
  await client.until('the free reward is claimed', () => data.GetFund(1).IsCommonGet(1));
  expect(claimed(data, 1)).toEqual([true, false]);
  other.is_open = 0;
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
});

test('the score fund claims all of a row at once', async () => {
  const data = ScoreFundData.Inst();
  await buyPhase(data, 1);
  expect(data.GetRed()).toBe(1);
  data.claim(data.GetFund(1).rows[1]!);
  await client.until('the row is claimed', () => data.GetFund(1).IsHigherGet(1));
  expect([0, 1].map((seq) => claimed(data, seq))).toEqual([
    [false, false],
    [true, true],
  ]);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
});
