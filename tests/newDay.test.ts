import { expect, test } from 'vitest';
import { TaskCondition } from '#config/tables/TaskCondition';
import { AdType } from '#framework/enums/AdType';
import { utf8Text } from '#framework/helpers/utf8';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { InscriptionData } from '#game/inscription/InscriptionData';
import { DailyGiftData } from '#game/offer/dailygift/DailyGiftData';
import { MonthlyCardData } from '#game/offer/monthlycard/MonthlyCardData';
import { RoleData } from '#game/role/RoleData';
import { PB_CSRandActivityOperaReq, PB_CSShopBuyReq } from '#proto';
import { features } from '#server/features';
import { activityOperations } from '#server/features/activity';
import { advertRewards } from '#server/features/adverts';
import { change, items } from '#server/features/bag';
import { carnivalEnd } from '#server/features/carnival';
import { inscriptionsFeature, runes } from '#server/features/inscriptions';
import { complete, offers } from '#server/features/recharge';
import { shopFeature } from '#server/features/shop';
import type { Player } from '#server/Player';
import { tellProgress } from '#server/progress';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

/** The device sleeps until two seconds before midnight. */
async function sleepUntilMidnight(client: TestClient): Promise<void> {
  const { clock } = client.program;
  const { tomorrowStarTime, ServerTime } = TimeCtrl.Inst();
  clock.setWall(clock.now + (tomorrowStarTime - ServerTime - 2) * 1000);
  await client.frames(1);
}

test('who plays on over midnight finds what the new day brings', async () => {
  const { client, player } = await playVeteran(100);
  const card = () => MonthlyCardData.Inst().GetMonthlyCardInfo2(0)!;
  const rune = () => InscriptionData.Inst().RuneInfo();
  offers.get(ACTIVITY_TYPE.MonthlyCard)!(player, 0, 0)!.deliver();
  MonthlyCardData.Inst().ClearFirstRemind();
  await client.open('ServerActivityView', { modkey: Mod.ServerActivity.MonthlyCard });
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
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
  await sleepUntilMidnight(client);
  expect(state()).toEqual([1, 30, 0, 1]);
  await client.wait(15);
  expect(state()).toEqual([0, 29, 1, 0]);
  expect(client.errors).toEqual([]);
});

test('who hears nothing at midnight asks what the new day brings', async () => {
  const { client, player } = await playVeteran(100);
  const hasFree = () => DailyGiftData.Inst().HasFree();
  const free = DailyGiftData.Inst()
    .GetPackList()
    .find(({ price }) => price === 0)!;
  advertRewards.get(AdType.daily_free_gift)!(player, free.id);
  await client.wait(1);
  expect(hasFree()).toBe(false);
  const onDay = features.map((feature) => feature.onDay);
  for (const feature of features) feature.onDay = undefined;
  await sleepUntilMidnight(client);
  await client.wait(15);
  for (const [index, feature] of features.entries()) feature.onDay = onDay[index];
  expect(hasFree()).toBe(true);
});

/** Buys and claims whatever there is. What there isn't is refused, or fails. */
function useOffers(player: Player): void {
  const attempt = (run: () => void) => {
    try {
      run();
    } catch {}
  };
  for (const [id] of items(player)) change(player, id, 1_000_000);
  const [[, buy]] = shopFeature.handlers as [(typeof shopFeature.handlers)[number]];
  for (let id = 0; id < 60; id++) {
    attempt(() => buy(player, PB_CSShopBuyReq.create({ index: id, num: 1 }) as never));
    for (const offer of offers.values())
      attempt(() => {
        const order = offer(player, id, 0);
        if (order !== undefined) complete(player, order);
      });
    for (const operate of activityOperations.values())
      for (let operaType = 0; operaType < 6; operaType++)
        attempt(() => operate(player, PB_CSRandActivityOperaReq.create({ operaType, param1: id })));
  }
}

test('midnight tells those who are there all that a new login would tell', async () => {
  const { client, player } = await playVeteran(200, true);
  client.program.clock.setWall(new Date(2026, 2, 8, 23, 59, 50).getTime());
  await client.wait(2);
  useOffers(player);
  await client.wait(2);
  const { send } = player;
  let told = new Set<string>();
  player.send = (message) => {
    told.add(`${message.constructor.name} ${JSON.stringify(message)}`);
    send(message);
  };
  const logIn = () => {
    for (const { onLogin } of features) onLogin?.(player);
  };
  logIn();
  await client.wait(20);
  const known = told;
  told = new Set();
  logIn();
  // Of the bag each change is told by itself, and so is each new mail; the chosen packs wait for a login.
  const isNew = (message: string) =>
    !known.has(message) && !/^PB_SC(KnapsackAllInfo|MailListAck|RaTianXuanGift)/.test(message);
  expect([...told].filter(isNew)).toEqual([]);
});

test('a carnival that ends in an open window offers nothing more; what was left comes by mail', async () => {
  const { client, player } = await playVeteran(100);
  tellProgress(player, TaskCondition.OpenBoxes, 500);
  tellProgress(player, TaskCondition.FightArena, 100);
  client.program.clock.setWall(carnivalEnd(player) * 1000 - 8000);
  const view = 'OpenServerView';
  await client.open(view);
  const isOffered = async () => {
    const offers: boolean[] = [];
    for (const [tab, button] of [
      [0, 'ex_SevenDays/BtnGet'],
      [1, 'ex_BoxOpen/box_list/0/btn_get'],
      [3, 'ex_Celebrate/RewardList/0/btn'],
    ] as const) {
      await client.tap(view, `Btn${tab}`);
      await client.wait(1);
      offers.push(!client.find(view, `PanelCache/${button}`).greyed);
    }
    return offers;
  };
  const mails = () => RoleData.Inst().MailActList.filter(({ subject }) => utf8Text(subject) === '未领取奖励');
  expect(await isOffered()).toEqual([true, true, true]);
  const before = mails().length;
  await client.wait(10);
  const [mail, ...others] = mails().slice(before);
  expect([await isOffered(), others]).toEqual([[false, false, false], []]);
  // 120 badges would have bought 500 boxes, as many as the exchange has, and a card to call a spirit.
  const sent = new Map(mail!.itemData.map(({ itemId, num }) => [itemId, Number(num)]));
  expect([40063, 40004, 40022].map((id) => sent.get(id))).toEqual([undefined, 100 + 100 + 500, 1]);
});
