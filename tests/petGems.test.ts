import { afterEach, beforeEach, expect, test } from 'vitest';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { Item } from '#game/bag/Item';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { PET_OP_TYPE } from '#game/pet/PET_OP_TYPE';
import { PetCtrl } from '#game/pet/PetCtrl';
import { PetData } from '#game/pet/PetData';
import { RoleData } from '#game/role/RoleData';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSPetFbReq, PB_CSRolePetReq } from '#proto';
import { addItems } from '#server/features/bag';
import { putOn, rollEquip, slots } from '#server/features/equip';
import { powerOf, setLevel } from '#server/features/roleGrowth';
import type { Player } from '#server/Player';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;

const data = PetData.Inst();
const dots = (key: number) => RemindCtrl.Inst().GetRemindNum(key);
const isShown = (view: string, path: string) => client.find(view, path).visible;
const requests = (type: PET_OP_TYPE) =>
  client.sent(PB_CSRolePetReq).filter(({ reqType }) => reqType === type);
const wornBy = (petIndex: number) => data.cloths.find((cloth) => cloth.petIndex === petIndex)?.itemId;

beforeEach(async () => {
  ({ client, player } = await playVeteran(70));
  data.CurShowPetIndex = 1;
});

beforeEach(() => {
  client.texts.length = 0;
  client.errors.length = 0;
});
afterEach(() => expect(client.errors).toEqual([]));

test('the best gem goes into an empty slot at once; another one has to be confirmed', async () => {
  const slot = () => data.GetPetInfo(1)!.gemItemId[0];
  const health = () => data.GetPetInfo(1)!.attrList[1]!;
  const before = health();
  await client.open('PetGemView');
  await client.until('gems wait', () => dots(Mod.Pet.PetGem) === 1);
  await client.tap('PetGemView', 'GemItem0');
  await client.until('the gem is in its slot', () => slot() === 40143);
  expect([health() - before, Item.GetNum(40143)]).toEqual([5000, 4]);
  await client.until('its gain is told', () => client.texts.some((text) => text.includes('5000')));

  await client.tap('PetGemView', 'GemItem0');
  await client.shows('PetGemOpView');
  await client.tap('PetGemOpView', 'BtnChange');
  await client.shows('PetGemStoreView');
  await client.tap('PetGemStoreView', 'List/4');
  await client.shows('PetGemReplaceView');
  expect(slot()).toBe(40143);
  await client.tap('PetGemReplaceView', 'BtnConfirm');
  await client.until('the other gem is in the slot', () => slot() === 40142);
  expect([client.isOpen('PetGemStoreView'), Item.GetNum(40143), Item.GetNum(40142)]).toEqual([false, 5, 4]);

  await client.tap('PetGemView', 'GemItem2');
  expect([client.texts.at(-1), requests(PET_OP_TYPE.INLAY_GEM).length]).toEqual([
    '请前往活动获取宠物宝石',
    2,
  ]);
});

test('a wash adds affixes and leaves the locked ones', async () => {
  await client.open('PetGemView');
  await client.tap('PetGemView', 'GemItem4');
  await client.until('the special gem is worn', () => data.GetPetInfo(1)!.tsGemIndex[0] === 7);
  await client.tap('PetGemView', 'GemItem4');
  await client.shows('PetGemOpView');
  await client.tap('PetGemOpView', 'BtnWash');
  await client.shows('PetGemWashView');
  const affixes = () => data.GetGemInfo(7)!.attrValue;
  const [first] = affixes();
  await client.tap('PetGemWashView', 'ListAttr/0/Tog');
  await client.tap('PetGemWashView', 'BtnWash');
  await client.until('the gem has an affix more', () => affixes().length === 12);
  await client.frames(2);
  expect([affixes()[0], client.find('PetGemWashView', 'ListAttr').children.length]).toEqual([first, 13]);
  expect(requests(PET_OP_TYPE.TS_GEM_REFRESH).map(({ param_2 }) => param_2)).toEqual([1]);
  for (const view of ['PetGemWashView', 'PetGemView']) client.close(view);
});

test('the power on show follows a new level, which makes more of the gems of a pet in battle', async () => {
  PetCtrl.Inst().SendPetReq(PET_OP_TYPE.SET_FIGHT, 1, 0);
  PetCtrl.Inst().SendPetReq(PET_OP_TYPE.INLAY_TS_GEM, 1, 0, 7);
  await client.until('the pet is ready', () => data.petInFight(0)?.tsGemIndex[0] === 7);
  for (const level of [71, 72]) {
    setLevel(player, level);
    await client.frames(3);
    expect(RoleData.Inst().GetCapability()).toBe(powerOf(player));
  }
});

test('gems are composed into better ones; an open folder closes the others', async () => {
  const consumption = () => client.find<UIText>('PetGemComposeView', 'ConsumeNum').text;
  await client.open('PetGemComposeView');
  expect(consumption()).toMatch(/^1级符文宝石 {2}.*5.*\/3$/);
  await client.tap('PetGemComposeView', 'BtnAdd');
  await client.tap('PetGemComposeView', 'BtnCompose');
  expect(client.texts).toEqual(['合成材料数量不足']);
  await client.tap('PetGemComposeView', 'BtnReduce');
  await client.tap('PetGemComposeView', 'BtnCompose');
  await client.until('the gem is made', () => Item.GetNum(40141) === 6);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');

  await client.tap('PetGemComposeView', 'TreeGem/0');
  expect([client.find('PetGemComposeView', 'TreeGem').children.length, consumption()[0]]).toEqual([5, '1']);
  await client.tap('PetGemComposeView', 'TreeGem/4');
  expect(consumption()).toMatch(/^1级混沌宝石 {2}.*3.*\/2$/);
  const gems = data.tsGems.length;
  await client.tap('PetGemComposeView', 'BtnCompose');
  await client.shows('CommonRewardView');
  expect(data.tsGems.length).toBe(gems - 1);
  for (const view of ['CommonRewardView', 'PetGemComposeView']) client.close(view);
});

test('a skin rises after its celebration, once, and not when the window has closed', async () => {
  addItems(player, [{ item_id: 40226, num: 10 }]);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.open('PetHuanHuaMain');
  await client.tap('PetHuanHuaMain', 'BtnUnlocked');
  client.close('PetHuanHuaMain');
  await client.wait(5);
  expect(requests(PET_OP_TYPE.CLOTH_UP)).toEqual([]);

  await client.open('PetHuanHuaMain');
  const unlock = client.find('PetHuanHuaMain', 'BtnUnlocked');
  unlock.fireClick();
  unlock.fireClick();
  await client.until('the skin is told to be there', () => client.texts.includes('已激活'));
  await client.wait(1);
  expect(data.cloths.map(({ itemId, level }) => [itemId, level])).toEqual([[40226, 1]]);
  expect([isShown('PetHuanHuaMain', 'GpUpLevel'), isShown('PetHuanHuaMain', 'GpUnlocked')]).toEqual([
    true,
    false,
  ]);
});

test('a skin goes to another pet only when the player agrees', async () => {
  addItems(player, [{ item_id: 40226, num: 10 }]);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.open('PetHuanHuaMain');
  await client.tap('PetHuanHuaMain', 'BtnUnlocked');
  await client.until('the skin is there', () => client.texts.includes('已激活'));
  await client.wait(1);
  await client.tap('PetHuanHuaMain', 'BtnReplace');
  await client.until('the pet wears the skin', () => wornBy(1) === 40226);
  await client.until('it is told', () => client.texts.includes('替换成功'));
  data.CurShowPetIndex = 2;
  client.close('PetHuanHuaMain');
  await client.open('PetHuanHuaMain');
  await client.tap('PetHuanHuaMain', 'BtnReplace');
  await client.shows('PetHuanHuaTips');
  expect([wornBy(1), wornBy(2)]).toEqual([40226, undefined]);
  await client.tap('PetHuanHuaTips', 'BtnAffirm');
  await client.until('the other pet wears it', () => wornBy(2) === 40226);
  expect(wornBy(1)).toBeUndefined();
  client.close('PetHuanHuaMain');
});

test('a trial won brings a reward to claim once, and the next level', async () => {
  for (let slot = 0; slot < slots; slot++) putOn(player, rollEquip(player, 5, slot));
  client.program.ViewManager.Inst().OpenViewByKey(Mod.PetGuard.Main);
  await client.shows('PetGuardView');
  await client.tap('PetGuardView', 'List/1/BtnChallenge');
  expect(client.texts.at(-1)).toBe('请先完成上一层的挑战');
  await client.tap('PetGuardView', 'List/0/BtnChallenge');
  await client.shows('PetGuardDetailView');
  await client.tap('PetGuardDetailView', 'BtnStart');
  await client.until('the fight shows', () => client.isOpen('BattleView'));
  BattleCtrl.Inst().skipFight();
  await client.until('the result shows', () => client.isOpen('FightAccountWinView'));
  client.close('FightAccountWinView');
  await client.until('the reward waits', () => isShown('PetGuardDetailView', 'Reward1/RewardArea'));
  await client.until('its red dot shows', () => dots(Mod.PetGuard.Main) === 1);
  const claim = client.find('PetGuardDetailView', 'Reward1/RewardArea');
  claim.fireClick();
  claim.fireClick();
  await client.until('the reward is claimed', () => isShown('PetGuardDetailView', 'Reward1/complete_g'));
  expect(client.sent(PB_CSPetFbReq).map(({ type, p1 }) => [type, p1])).toEqual([
    [1, 1],
    [2, 1],
  ]);
  await client.until('nothing waits', () => dots(Mod.PetGuard.Main) === 0);
});
