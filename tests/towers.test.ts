import { beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { utf8Text } from '#framework/helpers/utf8';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { Item } from '#game/bag/Item';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { guMoFund } from '#game/tower/gumo/guMoFund';
import { GetGuMoPagodaRewardGet } from '#game/tower/gumo/guMoLevels';
import { GetTrialBagList } from '#game/tower/trial/spoils';
import { TrialData } from '#game/tower/trial/TrialData';
import { rankRangeText } from '#game/tower/trial/TrialRewardView';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSGuMoPagodaReq, PB_CSShiLianPagodaReq, PB_SCMailListAck } from '#proto';
import { addItems, pay } from '#server/features/bag';
import { commands } from '#server/features/commands';
import { offers } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;
const data = TrialData.Inst();
const tower = () => data.ResultData.TrialInfo;
const coin = 40065;

const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

/** A fight runs to its end without being watched. */
async function finishFight(): Promise<void> {
  await client.shows('FightAccountWinView');
  client.close('FightAccountWinView');
  await client.frames(5);
}

beforeEach(async () => {
  ({ client, player } = await playVeteran(110, true));
});

beforeEach(() => {
  client.texts.length = 0;
});

test('a floor won brings a spoil, which is worn at once', async () => {
  await client.open('TrialView');
  const page = (child: string) => `TrialTrialTowerPanel/${child}`;
  const coins = Item.GetNum(coin);
  expect([
    textOf('TrialView', page('LayerShow')),
    client.find('TrialView', page('BtnSpoil')).visible,
  ]).toEqual(['第1层', false]);
  await client.tap('TrialView', page('BtnFight'));
  client.find('TrialView', page('BtnFight')).fireClick();
  await finishFight();
  expect(client.sent(PB_CSShiLianPagodaReq)).toHaveLength(1);
  expect([tower().passLevel, Item.GetNum(coin) - coins]).toEqual([1, 10]);
  expect([
    textOf('TrialView', page('LayerShow')),
    client.find('TrialView', page('BtnFight')).isShown,
  ]).toEqual(['第2层', false]);

  const chosen = tower().randomId[1]!;
  const before = Item.GetNum(chosen);
  await client.wait(1);
  await client.tap('TrialView', page('BtnSpoil'));
  await client.shows('TrialSpoilsView');
  await client.tap('TrialSpoilsView', 'SpoilList/1');
  expect(textOf('TrialSpoilsView', 'SpoilName')).toContain(Item.GetName(chosen));
  await client.tap('TrialSpoilsView', 'BtnConfirm');
  await client.until('the spoil is worn', () => tower().useItem[0] === chosen);
  await client.frames(3);
  expect([Item.GetNum(chosen) - before, tower().randomId, client.texts.length]).toEqual([1, [], 1]);
  expect(client.find('TrialView', page('BtnFight')).isShown).toBe(true);
});

test('a locked slot is paid for once; a spoil from the bag goes where the player says', async () => {
  await clearScreen(client);
  await client.open('TrialView');
  const price = Cfg.CfgShiLianPagodaData!.open[2]!.open_item_num;
  pay(player, [{ item_id: coin, num: Item.GetNum(coin) }]);
  await client.frames(3);
  await client.tap('TrialView', 'TrialTrialTowerPanel/SpoilList/2');
  await client.tap('TrialView', 'TrialTrialTowerPanel/BtnBag');
  await client.shows('TrialBagView');
  // Without a choice a spoil goes into the first free slot, the next one into the next.
  const [first, second] = GetTrialBagList().map(({ itemId }) => itemId);
  for (const [place, worn] of [first, second].entries()) {
    await client.tap('TrialBagView', 'BtnSpoil');
    await client.until('the spoil is worn', () => tower().useItem[place] === worn);
    await client.frames(3);
  }

  await client.tap('TrialBagView', 'SpoilList/2');
  const lack = `需要${price}个试炼币才能解锁`;
  expect(client.texts).toEqual([lack, lack]);
  addItems(player, [{ item_id: coin, num: price + 1 }]);
  await client.frames(3);
  for (const view of ['CommonRewardView']) client.close(view);
  await client.frames(3);
  const slot = client.find('TrialBagView', 'SpoilList/2');
  slot.fireClick();
  await client.tap('TrialBagView', 'SpoilList/2');
  await client.tap('TrialBagView', 'SpoilList/2');
  await client.until('the slot is open', () => tower().useItem[2] === 0);
  expect(Item.GetNum(coin)).toBe(1);

  const spoil = GetTrialBagList()[1]!.itemId;
  await client.tap('TrialBagView', 'BagList/1');
  await client.tap('TrialBagView', 'BtnSpoil');
  await client.until('the spoil is worn', () => tower().useItem[2] === spoil);
  client.close('TrialBagView');
});

test('the ranking shows who has climbed how far; a new climb begins at the foot', async () => {
  await client.open('TrialView');
  await client.tap('TrialView', 'TrialTrialTowerPanel/BtnFight');
  await finishFight();
  await client.open('TrialRankView', 1);
  await client.until('the ranking is there', () => client.find('TrialRankView', 'ShowList').numChildren > 3);
  expect([
    textOf('TrialRankView', 'ShowList/0/ValueShow'),
    textOf('TrialRankView', 'MyRank/ValueShow'),
  ]).toEqual(['58层', '1层']);
  client.close('TrialRankView');
  await client.open('TrialResetView');
  await client.tap('TrialResetView', 'BtnConfirm');
  await client.until('the climb begins anew', () => tower().passLevel === 0);
  expect([tower().bestLeve, tower().useItem.slice(0, 4), GetTrialBagList()[0]!.itemId]).toEqual([
    1,
    [0, 0, -1, -1],
    0,
  ]);

  // The floor brings another spoil, but its reward only once.
  const isTicked = () => client.find('TrialView', 'TrialTrialTowerPanel/RewardList/0/Gou').visible;
  const coins = Item.GetNum(coin);
  expect(isTicked()).toBe(true);
  await client.tap('TrialView', 'TrialTrialTowerPanel/BtnFight');
  await finishFight();
  expect([Item.GetNum(coin) - coins, tower().randomId.length, isTicked()]).toEqual([0, 3, false]);

  // On Monday the places are paid, and everybody is at the foot again.
  const mails: string[] = [];
  const { send } = player;
  player.send = (message) => {
    if (message instanceof PB_SCMailListAck)
      for (const { subject } of message.mailBriefData) mails.push(utf8Text(subject));
    send(message);
  };
  client.program.clock.setWall(new Date(2026, 2, 8, 23, 59, 58).getTime());
  await client.wait(3);
  expect(mails.filter((subject) => subject.includes('试炼之塔'))).toEqual([
    '巅峰对决·试炼之塔奖励',
    '试炼之塔每周排名奖励',
  ]);
  expect([tower().passLevel, tower().bestLeve]).toEqual([0, 0]);
});

test('a level of GuMo shows its stars after the fight, and its boxes are claimed once', async () => {
  const page = (child: string) => `TrialGuMoTowerPanel/${child}`;
  const dots = () => RemindCtrl.Inst().GetRemindNum(Mod.Dungeon.GuMo);
  commands.get('gmgumopagoda')!(player, -1, 1, 4);
  await client.open('GuMoView');
  expect(data.GuMoViewInfo).toEqual({ layerSel: 1, levelSel: 5 });
  const isTicked = () => client.find('GuMoView', page('RewardList/0/Gou')).visible;
  const ticks = [isTicked()];
  await client.tap('GuMoView', page('LevelList/0'));
  ticks.push(isTicked());
  expect(ticks).toEqual([false, true]);
  await client.tap('GuMoView', page('LevelList/4'));
  await client.tap('GuMoView', page('BtnFight'));
  await finishFight();
  expect([data.GetTrailAllStarNum(), data.FinishStarFunc?.()]).toEqual([15, 3]);
  expect(data.GuMoViewInfo).toEqual({ layerSel: 2, levelSel: 1 });

  await client.tap('GuMoView', `${page('LayerList')}/0`);
  for (const box of ['StarReward1', 'StarReward2']) client.find('GuMoView', page(box)).fireClick();
  await client.until('the boxes are claimed', () =>
    [5, 10].every((stars) => GetGuMoPagodaRewardGet(stars, 1).is_get),
  );
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.frames(3);
  expect(data.GuMoViewInfo).toEqual({ layerSel: 1, levelSel: 1 });
  expect(client.sent(PB_CSGuMoPagodaReq).map(({ type, p1, p2 }) => [type, p1, p2])).toEqual([
    [2, 5, 0],
    [3, 1, 0],
    [3, 1, 1],
  ]);

  await client.open('TrialGuMoRewardView');
  await client.tap('TrialGuMoRewardView', 'BtnGet');
  await client.until('the reward of the day is claimed', () => data.ResultData.GuMoListInfo.dayReward !== 0);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  client.close('TrialGuMoRewardView');
  await client.until('boxes and fund still wait', () => dots() === 2);
});

test('the fund gives its free rewards to everybody and the others to those who have bought it', async () => {
  const order = vi.spyOn(OrderCtrl, 'generateOrder').mockReturnValue();
  commands.get('gmgumopagoda')!(player, -1, 1, 5);
  await client.open('TrailChengJiuView');
  expect(textOf('TrailChengJiuView', 'StarNum')).toBe('15');
  const states = () => [guMoFund.IsCommonGet(0), guMoFund.IsHigherGet(0)];
  await client.tap('TrailChengJiuView', 'RewardList/0/Common/BtnGet');
  await client.until('the free reward is claimed', () => guMoFund.IsCommonGet(0));
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  expect(states()).toEqual([true, false]);
  await client.frames(3);
  await client.tap('TrailChengJiuView', 'BtnBuy');
  expect(order).toHaveBeenCalledOnce();
  offers.get(ACTIVITY_TYPE.GuMoChengJiu)!(player, 1, 0)!.deliver();
  await client.until('the fund is bought', () => guMoFund.IsBought());
  await client.tap('TrailChengJiuView', 'BtnYiJian');
  await client.until('all is claimed', () => guMoFund.IsHigherGet(0));
  expect(client.errors).toEqual([]);
});

test('the places of a ranking in words', () => {
  const range = (paihang_1: number, paihang_2: number) => rankRangeText({ paihang_1, paihang_2 });
  expect([range(1, 1), range(4, 10), range(51, 100), range(101, 200)]).toEqual([
    '1',
    '4-10',
    '51-100',
    '101及以后',
  ]);
});
