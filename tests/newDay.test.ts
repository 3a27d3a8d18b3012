import { expect, test } from 'vitest';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { InscriptionCtrl } from '#game/inscription/InscriptionCtrl';
import { InscriptionData } from '#game/inscription/InscriptionData';
import { RUNE_REQ_TYPE } from '#game/inscription/RUNE_REQ_TYPE';
import { MonthlyCard_OP_TYPE } from '#game/offer/monthlycard/MonthlyCard_OP_TYPE';
import { MonthlyCardCtrl } from '#game/offer/monthlycard/MonthlyCardCtrl';
import { MonthlyCardData } from '#game/offer/monthlycard/MonthlyCardData';
import { runes } from '#server/features/inscriptions';
import { offers } from '#server/features/recharge';
import { playVeteran } from './fixtures/veteran';

test('who plays on over midnight finds what the new day brings', async () => {
  const { client, player } = await playVeteran(100);
  const card = () => MonthlyCardData.Inst().GetMonthlyCardInfo2(0)!;
  const rune = () => InscriptionData.Inst().RuneInfo();
  offers.get(ACTIVITY_TYPE.MonthlyCard)!(player, 0, 0)!.deliver();
  MonthlyCardData.Inst().ClearFirstRemind();
  MonthlyCardCtrl.Inst().SendReq(MonthlyCard_OP_TYPE.FETCH, 0);
  runes.of(player).floor = 5;
  InscriptionCtrl.Inst().SendCSRuneReq(RUNE_REQ_TYPE.FETCHDAYREWARD);
  await client.wait(1);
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
