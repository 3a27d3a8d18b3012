import { expect, test } from 'vitest';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { InscriptionData } from '#game/inscription/InscriptionData';
import { MonthlyCardData } from '#game/offer/monthlycard/MonthlyCardData';
import { inscriptionsFeature, runes } from '#server/features/inscriptions';
import { offers } from '#server/features/recharge';
import { clearScreen, playVeteran } from './fixtures/veteran';

test('who plays on over midnight finds what the new day brings', async () => {
  const { client, player } = await playVeteran(100);
  const card = () => MonthlyCardData.Inst().GetMonthlyCardInfo2(0)!;
  const rune = () => InscriptionData.Inst().RuneInfo();
  offers.get(ACTIVITY_TYPE.MonthlyCard)!(player, 0, 0)!.deliver();
  MonthlyCardData.Inst().ClearFirstRemind();
  await client.open('ServerActivityView', { modkey: Mod.ServerActivity.MonthlyCard });
  await client.wait(1);
  await client.tap('ServerActivityView', 'dot/0/Value/BtnBuy');
  await client.wait(1);
  await clearScreen(client);
  runes.of(player).floor = 5;
  inscriptionsFeature.onLogin?.(player);
  await client.wait(1);
  await client.open('InscriptionRewardView');
  await client.tap('InscriptionRewardView', 'BtnGet');
  await client.wait(1);
  await clearScreen(client);
  const state = () => [
    card().fetchMark,
    card().haveDays,
    RemindCtrl.Inst().GetRemindNum(Mod.ServerActivity.MonthlyCard),
    rune().daily_reward,
  ];
  expect(state()).toEqual([1, 30, 0, 1]);
  client.errors.length = 0;
  // The device sleeps until two seconds before midnight.
  const { clock } = client.program;
  const { tomorrowStarTime, ServerTime } = TimeCtrl.Inst();
  clock.setWall(clock.now + (tomorrowStarTime - ServerTime - 2) * 1000);
  await client.frames(1);
  expect(state()).toEqual([1, 30, 0, 1]);
  await client.wait(15);
  expect(state()).toEqual([0, 29, 1, 0]);
  expect(client.errors).toEqual([]);
});
