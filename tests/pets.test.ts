import Long from 'long';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { changePet } from '#game/pet/changePet';
import { PET_OP_TYPE } from '#game/pet/PET_OP_TYPE';
import { PetCtrl } from '#game/pet/PetCtrl';
import { PetData } from '#game/pet/PetData';
import { petRow } from '#game/pet/petConfig';
import { RoleData } from '#game/role/RoleData';
import { openFeature } from '#game/unlocks/openFeature';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSRolePetReq } from '#proto';
import { fightersOf } from '#server/battle/Fighter';
import { addItems } from '#server/features/bag';
import { petOf, sendPet } from '#server/features/pets';
import { setLevel } from '#server/features/roleGrowth';
import type { Player } from '#server/Player';
import { holdAnswers } from './fixtures/holdAnswers';
import { clearScreen } from './fixtures/veteran';
import { TestClient } from './TestClient';

let client: TestClient;
let player: Player;

const data = PetData.Inst();
const pet = (petIndex = 1) => data.GetPetInfo(petIndex)!;
const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

/** The parameters of the requests since the last question. */
let asked = 0;
function requests(type: PET_OP_TYPE): number[][] {
  const all = client.sent(PB_CSRolePetReq);
  const news = all.slice(asked).filter(({ reqType }) => reqType === type);
  asked = all.length;
  return news.map(({ param_1, param_2, param_3, paramList }) => [param_1, param_2, param_3, ...paramList]);
}

async function openTab(index: number): Promise<void> {
  client.find<UIList>('PetView', 'board/TabList').OnSelectedItem(index);
  await client.frames(3);
}

beforeEach(async () => {
  client = await TestClient.playAnew();
  vi.spyOn(GuideCtrl.Inst(), 'CheckNoviceGuide').mockReturnValue();
  await client.logIn();
  player = client.world.games[0]!.playerOf('player');
  openFeature(Mod.Pet.View);
  expect(client.texts.at(-1)).toMatch(/开启|解锁/);
  setLevel(player, 85);
  await client.wait(1);
  await clearScreen(client);
  await client.open('PetView');
});

beforeEach(() => {
  client.texts.length = 0;
  client.errors.length = 0;
  asked = 0;
});
afterEach(() => expect(client.errors).toEqual([]));

test('the window shows the strongest pet, or the one that is tapped', async () => {
  expect(textOf('PetView', 'PetPanel/TxtLevel')).toBe('等级：60');
  await client.tap('PetView', 'PetPanel/ListPet/1');
  expect(textOf('PetView', 'PetPanel/TxtName')).toBe('小火龙');
  expect(client.find('PetView', 'PetPanel/BtnEvol').visible).toBe(false);
  await client.tap('PetView', 'PetPanel/ListPet/0');
  expect(client.find('PetView', 'PetPanel/BtnEvol').visible).toBe(true);
});

test('a pet eats what its next level needs; a second tap waits for the first', async () => {
  await openTab(1);
  const held = Item.GetNum(40019);
  const button = client.find('PetView', 'PetLevelUpPanel/BtnUpOne');
  for (let tap = 0; tap < 2; tap++) button.emit(UIEvent.Click);
  await client.until('the pet has eaten', () => Number(pet().petExp) > 0);
  expect(requests(PET_OP_TYPE.LEVEL_UP)).toEqual([[1, 0, held]]);
  await client.tap('PetView', 'PetLevelUpPanel/BtnUpTen');
  await client.until('the pet has grown', () => pet().petLevel > 60);
  expect(requests(PET_OP_TYPE.LEVEL_UP)).toEqual([[1, 1, 100]]);
  expect(textOf('PetView', 'PetLevelUpPanel/TxtLevel')).toBe(`Lv.${pet().petLevel}`);
  await client.tap('PetView', 'PetLevelUpPanel/ExpList/0');
  expect(client.texts.at(-1)).toContain('不足');
  client.close('ItemInfoView');
});

test('a pet eats no more than leads to the highest level, and grows with its role', async () => {
  const feedAll = async () => {
    await client.tap('PetView', 'PetLevelUpPanel/BtnUpTen');
    await client.frames(3);
    return requests(PET_OP_TYPE.LEVEL_UP);
  };
  const raise = async (level: number) => {
    setLevel(player, level);
    await client.wait(1);
    await clearScreen(client);
    await client.open('PetView');
    await openTab(1);
  };
  addItems(player, [{ item_id: 40019, num: 20_000 }], 0);
  sendPet(player, Object.assign(petOf(player, 1)!, { petLevel: 98 }));
  await raise(99);
  const [[, slot, num] = []] = await feedAll();
  expect([slot, num]).toEqual([0, Math.ceil((107_910 + 110_000) / 100)]);
  expect([pet().petLevel, Number(pet().petExp)]).toEqual([99, 110_000 + 90]);
  expect(await feedAll()).toEqual([]);
  expect(client.texts.at(-1)).toBe('宠物等级不能超过人物等级');
  await raise(100);
  expect([pet().petLevel, Number(pet().petExp)]).toEqual([100, 90]);
});

test('the window is not blocked for a request that has to wait for another one', async () => {
  await openTab(2);
  const send = vi.spyOn(PetCtrl.Inst(), 'SendPetReq').mockReturnValue();
  changePet(pet(), PET_OP_TYPE.GRADE_UP);
  await client.tap('PetView', 'PetAdvencePanel/BtnAdvence');
  expect([send.mock.calls.length, client.find('PetView').touchable]).toEqual([1, true]);
  send.mockRestore();
  await client.wait(6);
});

test('a pet awakens, at its third order with another one of its kind', async () => {
  await openTab(2);
  for (const order of [2, 3]) {
    await client.tap('PetView', 'PetAdvencePanel/BtnAdvence');
    await client.until('the pet is awake', () => pet().petOrder === order);
    await client.frames(5);
  }
  await client.tap('PetView', 'PetAdvencePanel/BtnAdvence');
  expect(client.texts.at(-1)).toBe('材料不足');

  // Only an equal can go into it.
  await client.tap('PetView', 'PetAdvencePanel/BtnAdd');
  await client.shows('PetAdvenceSelView');
  await client.tap('PetAdvenceSelView', 'List/1');
  await client.tap('PetAdvenceSelView', 'BtnSelect');
  expect(client.texts.at(-1)).toBe('请选择一只宠物');
  const equal = petOf(player, 2)!;
  equal.petOrder = 3;
  sendPet(player, equal);
  await client.frames(3);
  await client.tap('PetAdvenceSelView', 'List/1');
  await client.tap('PetAdvenceSelView', 'BtnSelect');
  const chosen = client.find('PetView', 'PetAdvencePanel/CostPetHead');
  expect(chosen.visible).toBe(true);

  // A choice that no longer fits is forgotten.
  const changeEqual = async (values: Partial<typeof equal>) => {
    sendPet(player, Object.assign(equal, values));
    await client.frames(3);
  };
  await changeEqual({ petOrder: 2 });
  expect(chosen.visible).toBe(false);
  await changeEqual({ petOrder: 3 });
  expect(chosen.visible).toBe(false);
  await client.tap('PetView', 'PetAdvencePanel/BtnAdd');
  await client.shows('PetAdvenceSelView');
  await client.tap('PetAdvenceSelView', 'List/1');
  await client.tap('PetAdvenceSelView', 'BtnSelect');
  await client.tap('PetView', 'PetAdvencePanel/BtnAdvence');
  await client.shows('CommonTipView');
  await client.tap('CommonTipView', 'BtnConfirm');
  await client.until('the pet is awake', () => pet().petOrder === 4);
  expect(requests(PET_OP_TYPE.GRADE_UP)).toEqual([
    [1, 0, 0],
    [1, 0, 0],
    [1, 0, 0, 2],
  ]);
  expect(data.GetPetInfo(2)).toBeUndefined();
  await client.frames(5);
  expect(client.find('PetView').touchable).toBe(true);
});

test('a cell is opened for diamonds, and a skill learnt into it', async () => {
  await openTab(3);
  const panel = 'PetSkillPanel';
  await client.tap('PetView', `${panel}/BtnStudy`);
  expect(client.texts.at(-1)).toBe('请选择一个技能书');
  await client.tap('PetView', `${panel}/List/3/UnlockBtn`);
  await client.shows('DialogTipsView');
  await client.tap('DialogTipsView', 'BtnConfirm');
  await client.until('the cell is open', () => pet().skillList[3] === 0);
  await client.frames(5);

  await client.tap('PetView', `${panel}/BtnAdd`);
  await client.shows('PetSkillSelView');
  await client.tap('PetSkillSelView', 'List/1');
  await client.tap('PetSkillSelView', 'BtnSelect');
  await client.tap('PetView', `${panel}/List/3`);
  await client.tap('PetView', `${panel}/BtnStudy`);
  await client.until('the skill is there', () => pet().skillList[3] === 2);
  expect(requests(PET_OP_TYPE.SKILL_LEARN)).toEqual([[1, 3, 40111]]);
  await client.frames(5);
  expect(client.find('PetView', `${panel}/SkillCell`).visible).toBe(false);
});

test('books go into one empty cell after the other; one that is not better asks or is refused', async () => {
  await openTab(3);
  const panel = 'PetSkillPanel';
  const study = async (book: number) => {
    await client.tap('PetView', `${panel}/BtnAdd`);
    await client.shows('PetSkillSelView');
    await client.tap('PetSkillSelView', `List/${book}`);
    await client.tap('PetSkillSelView', 'BtnSelect');
    await client.tap('PetView', `${panel}/BtnStudy`);
    await client.frames(3);
  };
  // The first empty cell is marked from the beginning.
  await study(1);
  client.find<UIList>('PetView', `${panel}/List`).selectedIndex = 3;
  await study(2);
  expect([pet().skillList, client.texts.at(-1)]).toEqual([[1, 2, 0], '请先解锁技能格']);
  await client.tap('PetView', `${panel}/List/2`);
  await client.tap('PetView', `${panel}/BtnStudy`);
  await client.frames(3);
  expect(pet().skillList).toEqual([1, 2, 3]);
  // No cell is empty any more: the next book would take the place of the last skill.
  const next = petOf(player, 1)!;
  sendPet(player, Object.assign(next, { skillList: [17, 2, 3, 0] }));
  await client.frames(3);
  requests(PET_OP_TYPE.SKILL_LEARN);
  await client.tap('PetView', `${panel}/List/1`);
  await study(1);
  expect(client.texts.at(-1)).toBe('该技能格已学会此技能');

  await client.tap('PetView', `${panel}/List/0`);
  await client.tap('PetView', `${panel}/BtnStudy`);
  await client.shows('DialogTipsView');
  const release = holdAnswers(player);
  await client.tap('DialogTipsView', 'BtnConfirm');
  await client.tap('PetView', `${panel}/BtnStudy`);
  expect(client.isOpen('DialogTipsView')).toBe(false);
  release();
  await client.until('the skill is replaced', () => pet().skillList[0] === 2);
  expect(requests(PET_OP_TYPE.SKILL_LEARN)).toEqual([[1, 0, 40111]]);
});

test('a book that is chosen for the next pet takes the place of none of its skills while a cell is empty', async () => {
  sendPet(player, Object.assign(petOf(player, 1)!, { skillList: [0, 0, 0] }));
  sendPet(player, Object.assign(petOf(player, 2)!, { skillList: [1, 0] }));
  await client.frames(3);
  await openTab(3);
  await client.tap('PetView', 'PetSkillPanel/BtnRight');
  await client.tap('PetView', 'PetSkillPanel/BtnAdd');
  await client.shows('PetSkillSelView');
  await client.tap('PetSkillSelView', 'List/1');
  await client.tap('PetSkillSelView', 'BtnSelect');
  await client.tap('PetView', 'PetSkillPanel/BtnStudy');
  await client.frames(3);
  expect(pet(2).skillList).toEqual([1, 2]);
});

test('two pets fight beside the role, change places and leave', async () => {
  const power = () => RoleData.Inst().GetCapability();
  const places = () => data.PetAllInfo!.fightPetIndex;
  const alone = power();
  await client.open('PetEmBattleView');
  const confirm = async (text: string) => {
    await client.tap('PetEmBattleView', 'BtnConfirm');
    await client.until(text, () => client.texts.includes(text));
    await client.frames(3);
    return requests(PET_OP_TYPE.SET_FIGHT);
  };
  expect(await confirm('宠物上阵成功')).toEqual([[1, 0, 0]]);
  expect(power()).toBe(alone + Number(pet().capability));
  await client.tap('PetEmBattleView', 'ListShow/1');
  await client.tap('PetEmBattleView', 'ListPet/1');
  expect(await confirm('宠物上阵成功')).toEqual([[2, 1, 0]]);
  expect(fightersOf(player)).toHaveLength(3);

  await client.tap('PetEmBattleView', 'ListPet/0');
  expect(await confirm('宠物换位成功')).toEqual([
    [-1, 0, 0],
    [1, 1, 0],
    [2, 0, 0],
  ]);
  expect(places()).toEqual([2, 1]);
  expect(textOf('PetEmBattleView', 'BtnConfirm/title')).toBe('下 阵');
  expect(await confirm('宠物下阵成功')).toEqual([[-1, 1, 0]]);
  client.close('PetEmBattleView');
});

test('a pet evolves when it has what it needs', async () => {
  addItems(player, [{ item_id: 40024, num: 10 }]);
  await openTab(0);
  client.close('CommonRewardView');
  await client.open('PetEvolView', { index: 1 });
  await client.until('the server has told the values', () => data.evol_attr?.petIndex === 1);
  const { petLevel: level } = pet();
  petOf(player, 1)!.petExp = Long.fromNumber(500);
  await client.tap('PetEvolView', 'BtnEvol');
  await client.shows('PetEvolResultView');
  await client.until('the pet has changed', () => pet().petId === 3);
  expect([pet().petLevel, Number(pet().petExp)]).toEqual([level + 5, 500]);
  await client.wait(3);
  client.close('PetEvolResultView');
});

test('a pet in battle is not released, another one is', async () => {
  const release = async (petIndex: number) => {
    await client.open('PetReturnView', petIndex);
    const { petId, petLevel } = pet(petIndex);
    for (const word of [petRow(petId)!.pet_name, `${petLevel}级`])
      expect(textOf('PetReturnView', 'TxtPet')).toContain(word);
    await client.tap('PetReturnView', 'BtnConfirm');
    await client.until('there is an answer', () => client.texts.length > 0);
    await client.frames(3);
    return client.texts.splice(0);
  };
  await client.open('PetEmBattleView');
  await client.tap('PetEmBattleView', 'ListPet/1');
  await client.tap('PetEmBattleView', 'BtnConfirm');
  await client.until('it fights', () => data.PetAllInfo!.fightPetIndex.includes(2));
  client.close('PetEmBattleView');
  await client.frames(3);
  client.texts.length = 0;
  expect(await release(2)).toEqual(['出战中的宠物不可放生']);
  expect(client.find('PetReturnView').touchable).toBe(true);
  client.close('PetReturnView');
  for (const free of [1, 3]) expect(await release(free)).toContain('宠物已成功放生');
  expect(client.isOpen('PetReturnView')).toBe(false);
  client.close('CommonRewardView');
  await client.tap('PetView', 'PetPanel/BtnFree');
  expect(client.texts.at(-1)).toBe('禁止放生最后一只宠物');
});
