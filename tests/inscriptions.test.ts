import { beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { Item } from '#game/bag/Item';
import { InscriptionData } from '#game/inscription/InscriptionData';
import { GetCenterRed, GetSlotRed, GetTowerRedPoint } from '#game/inscription/redDots';
import { GetSelectList } from '#game/inscription/slotRules';
import { wornIn } from '#game/inscription/slots';
import { RoleCtrl } from '#game/role/RoleCtrl';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSRuneReq } from '#proto';
import { Battle } from '#server/battle/Battle';
import { fightersOf } from '#server/battle/Fighter';
import { chance } from '#server/chance';
import { addItems } from '#server/features/bag';
import { commands } from '#server/features/commands';
import { runes, sendRunes } from '#server/features/inscriptions';
import type { Player } from '#server/Player';
import { stallLine } from './fixtures/stallLine';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;
const data = InscriptionData.Inst();
const dust = 40100;
const fragments = 40101;
const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

beforeEach(async () => {
  ({ client, player } = await playVeteran(110, true));
});

beforeEach(() => {
  client.texts.length = 0;
});

test('a floor won opens the way to the rewards of the day and of the chapter', async () => {
  await client.open('InscriptionTowerView');
  expect(textOf('InscriptionTowerView', 'LayerShow')).toBe('第1层');
  await client.tap('InscriptionTowerView', 'BtnFight');
  await client.shows('FightAccountWinView');
  client.close('FightAccountWinView');
  await client.frames(5);
  expect([data.RuneInfo().tower_level, textOf('InscriptionTowerView', 'LayerShow')]).toEqual([1, '第2层']);

  await client.open('InscriptionRewardView');
  const before = Item.GetNum(dust);
  await client.tap('InscriptionRewardView', 'BtnGet');
  await client.until('the reward is there', () => data.RuneInfo().daily_reward === 1);
  expect(Item.GetNum(dust) - before).toBe(Cfg.CfgInscriptionTowerData!.day_reward[0]!.reward[0]!.num);
  for (const view of ['InscriptionRewardView', 'CommonRewardView']) client.close(view);

  commands.get('gmrune')!(player, 2, 60);
  await client.frames(3);
  await client.tap('InscriptionTowerView', 'BtnChapter');
  await client.until('the chapter is claimed', () => data.RuneInfo().pass_reward_index === 1);
  expect(GetTowerRedPoint()).toBe(1);
  for (const view of ['CommonRewardView', 'InscriptionTowerView']) client.close(view);
});

test('an inscription is worn, raised and taken off; of a family only one is worn', async () => {
  commands.get('gmrune')!(player, 2, 60);
  await client.frames(3);
  await client.open('InscriptionView');
  expect([GetCenterRed(), GetSlotRed(0)]).toEqual([1, 1]);
  await client.open('InscriptionSelectView');
  const [best] = GetSelectList(0);
  await client.tap('InscriptionSelectView', 'list/0/BtnExchange');
  await client.until('it is worn', () => wornIn(0).id === best!.id);
  await client.frames(3);
  expect(client.texts).toHaveLength(1);
  client.close('InscriptionSelectView');
  const family = GetSelectList(1).filter(({ with_same }) => with_same);
  expect(family.map(({ id }) => id)).toEqual([70001, 70000]);

  const level = () => wornIn(0).level;
  const button = client.find('InscriptionView', 'InscriptionMainPanel/BtnLevelUp');
  button.fireClick();
  button.fireClick();
  await client.until('it has risen', () => level() === 2);
  await client.frames(3);
  expect([level(), client.texts.length]).toEqual([2, 2]);

  await client.open('InscriptionSelectView');
  await client.tap('InscriptionSelectView', 'list/0/BtnRemove');
  await client.until('the slot is empty', () => wornIn(0).id === 0);
  for (const view of ['InscriptionSelectView', 'InscriptionView']) client.close(view);
});

test('the skill of a core inscription works in the fights of its wearer', () => {
  const { worn, owned } = runes.of(player);
  const revival = 70080;
  const former = worn.splice(0, 1, owned.find(({ id }) => id === revival)!.index);
  // Whoever falls first gets up again.
  const { text } = new Battle(fightersOf(player), fightersOf(player));
  worn.splice(0, 1, ...former);
  expect(text).toMatch(/^4 [03] 25 1 /m);
});

test('what was chosen for decomposing stays chosen while the list changes', async () => {
  await client.open('InscriptionView');
  client.program.ViewManager.Inst().getView('InscriptionView')!.SelectTabbar(31003);
  await client.frames(5);
  const chosen = () => textOf('InscriptionView', 'InscriptionResolvePanel/back_list/0/ItemCell/RbTxt');
  const before = chosen();
  commands.get('additem')!(player, 70004, 1);
  commands.get('additem')!(player, fragments, 5);
  await client.frames(5);
  expect(chosen()).toBe(before);
  const held = Item.GetNum(dust);
  await client.tap('InscriptionView', 'InscriptionResolvePanel/BtnCatch');
  await client.until('the material is there', () => Item.GetNum(dust) > held);
  expect(String(Item.GetNum(dust) - held)).toBe(before);
  for (const view of ['CommonRewardView', 'InscriptionView']) client.close(view);
});

test('the wheel draws one by one until the grand prize, and shows all prizes together', async () => {
  await client.open('InscriptionTurntableView');
  const random = vi.spyOn(chance, 'next').mockReturnValue(0.99);
  const draws = () => client.sent(PB_CSRuneReq).filter(({ operType }) => operType === 2).length;
  await client.tap('InscriptionTurntableView', 'BtnDraw10');
  await client.until('two draws are done', () => draws() === 3);
  await client.tap('InscriptionTurntableView', 'BtnDraw1');
  expect(client.texts).toEqual(['抽奖中']);
  random.mockReturnValue(0);
  await client.shows('CommonRewardView');
  random.mockRestore();
  expect([draws() < 10, data.RuneInfo().turntable_flag, data.RuneInfo().turntable_round]).toEqual([
    true,
    0,
    1,
  ]);
  expect(textOf('InscriptionTurntableView', 'RoundShow')).toBe('当前轮数：第2轮');
  // A prize that comes late is shown too.
  addItems(player, [{ item_id: dust, num: 1 }], GET_TYPE.PUT_REASON_INSCRIPTION_TURNTABLE);
  await client.frames(3);
  client.close('CommonRewardView');
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.frames(3);

  const sent = draws();
  RoleCtrl.Inst().ReqAdverReward(AdType.inscription_tower_draw, 0, 1);
  await client.shows('CommonRewardView');
  expect([draws() - sent, data.RuneInfo().turntable_flag > 0]).toEqual([0, true]);
  client.close('CommonRewardView');
  await client.frames(3);
  expect(data.turntable_drawing).toBe(false);
  // The day's adverts are used up: their button makes room.
  const [advert, one] = ['BtnAd', 'BtnDraw1'].map((name) => client.find('InscriptionTurntableView', name));
  expect([advert!.isShown, one!.x]).toEqual([false, advert!.x]);

  // The grand prize also ends the round of whoever has closed the wheel before it stopped, but only once.
  const rounds = () => [data.RuneInfo().turntable_round, textOf('InscriptionTurntableView', 'RoundShow')];
  const grand = vi.spyOn(chance, 'next').mockReturnValue(0);
  await client.tap('InscriptionTurntableView', 'BtnDraw1');
  await client.until('it is drawn', () => data.RuneInfo().turntable_flag === 0);
  client.close('InscriptionTurntableView');
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.open('InscriptionTurntableView');
  expect(rounds()).toEqual([2, '当前轮数：第3轮']);
  await client.tap('InscriptionTurntableView', 'BtnDraw1');
  await client.until('it is drawn', () => data.RuneInfo().turntable_flag === 0 && data.turntable_drawing);
  sendRunes(player);
  await client.shows('CommonRewardView');
  grand.mockRestore();
  expect(rounds()).toEqual([3, '当前轮数：第4轮']);
  client.close('CommonRewardView');
});

test('while the line stands still the wheel turns for the advert alone, then for each bought draw once', async () => {
  const view = 'InscriptionTurntableView';
  const draws = () => client.sent(PB_CSRuneReq).filter(({ operType }) => operType === 2).length;
  await client.open(view);
  let release = stallLine(client);
  await client.tap(view, 'BtnAd');
  await client.tap(view, 'BtnDraw1');
  await client.wait(4.5);
  release();
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  expect([client.texts, draws()]).toEqual([['抽奖中'], 0]);

  // Opened anew, the wheel still waits for the draw that it was closed over.
  release = stallLine(client);
  await client.tap(view, 'BtnDraw1');
  client.close(view);
  await client.open(view);
  await client.tap(view, 'BtnDraw10');
  await client.wait(6);
  release();
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.wait(2);
  expect([draws(), data.turntable_drawing]).toEqual([1, false]);
});
