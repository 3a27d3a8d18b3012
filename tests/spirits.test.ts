import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { Item } from '#game/bag/Item';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { RoleData } from '#game/role/RoleData';
import { LingShiData } from '#game/spirits/LingShiData';
import { GetLingShiShowList } from '#game/spirits/LingShiSorts';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSLingShiReq } from '#proto';
import { addItems, change, itemNum } from '#server/features/bag';
import { putOn, rollEquip } from '#server/features/equip';
import { setLevel } from '#server/features/roleGrowth';
import { fieldBonus } from '#server/features/spirits';
import type { Player } from '#server/Player';
import { holdAnswers } from './fixtures/holdAnswers';
import { clearScreen } from './fixtures/veteran';
import { TestClient } from './TestClient';

let client: TestClient;
let player: Player;
const data = LingShiData.Inst();
const [first, second, fifth] = [80001, 80002, 80005] as const;

const requests = () => client.sent(PB_CSLingShiReq).map(({ opType, param }) => [opType, ...param]);
const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

beforeEach(async () => {
  client = await TestClient.playAnew();
  // The welcome letter would come between the windows.
  vi.spyOn(GuideCtrl.Inst(), 'CheckNoviceGuide').mockReturnValue();
  await client.logIn();
  player = client.world.games[0]!.playerOf('player');
  client.close('LetterView');
});
afterAll(() => client.world.close());
beforeEach(() => {
  client.texts.length = 0;
  client.world.requests.length = 0;
});

async function reachLevel(level: number): Promise<void> {
  setLevel(player, level);
  await client.frames(3);
  await clearScreen(client);
  // An offer that the level brings opens once the main screen is free.
  await client.wait(1);
  await clearScreen(client);
}

/** Chooses a spirit for a slot of the main screen, and tells what the player was told. */
async function choose(id: number, slot: number, worn: readonly number[]): Promise<string[]> {
  client.texts.length = 0;
  await client.tap('MainView', `CenterInfo/LingShiList/${slot}`);
  await client.shows('LingShiSelView');
  const index = GetLingShiShowList().findIndex((spirit) => spirit.id === id);
  await client.tap('LingShiSelView', `List/${index}`);
  await client.shows('LingShiFormatView');
  await client.tap('LingShiFormatView', 'BtnFight');
  await client.until(`${worn} are worn`, () => data.InfoWearId.join() === worn.join());
  await client.frames(3);
  client.close('LingShiSelView');
  await client.frames(2);
  return [...client.texts];
}

test('the main screen leads to the spirits once they are unlocked', async () => {
  const entry = 'CenterInfo/Equips2/2';
  await reachLevel(34);
  await client.tap('MainView', entry);
  expect([client.texts.length, client.isOpen('LingShiListView')]).toEqual([1, false]);
  await reachLevel(40);
  await client.tap('MainView', entry);
  await client.shows('LingShiListView');
  await client.tap('LingShiListView', 'List/0');
  await client.shows('LingShiInfoView');
  expect(textOf('LingShiInfoView', 'Portrait/TxtName')).toBe('焰心');
  await client.tap('LingShiInfoView', 'BtnLeft');
  expect(textOf('LingShiInfoView', 'Portrait/TxtName')).toBe('白昼');
  await client.tap('LingShiInfoView', 'BtnStrength');
  expect(client.texts.at(-1)).toBe('灵使未激活');
  await client.tap('LingShiInfoView', 'BtnReturn');
  await client.tap('LingShiListView', 'BtnReturn');
  expect(client.isOpen('LingShiListView')).toBe(false);
});

test('spirits are worn, change places and are taken off; the first place rules the field', async () => {
  await reachLevel(40);
  await client.tap('MainView', 'CenterInfo/TabLingShi');
  expect(await choose(first, 1, [0, first, 0])).toEqual([
    '生命  +20000',
    '攻击  +5000',
    '防御  +2000',
    '速度  +320',
  ]);
  const texts = await choose(second, 0, [second, first, 0]);
  expect([texts.length, texts.at(-1)]).toEqual([5, '奈落已激活']);
  client.world.requests.length = 0;
  expect(await choose(first, 0, [first, second, 0])).toEqual(['奈落已冻结', '乱气已激活']);
  expect(requests()).toEqual([
    [5, 1],
    [4, first, 0],
    [4, second, 1],
  ]);
  expect((await choose(second, 1, [first, 0, 0]))[0]).toMatch(/^生命 {2}-/);
});

test('the spirit that rules the field strengthens worn pieces of it, more with its skill', async () => {
  await reachLevel(40);
  await client.tap('MainView', 'CenterInfo/TabLingShi');
  for (const [slot, scrollEqBuff] of [1, 2].entries())
    putOn(player, Object.assign(rollEquip(player, 1, slot), { hp: 10_158, scrollEqBuff }));
  const life = () => RoleData.Inst().GetAttributeData(BATTLE_ATTR.HP)!;
  await choose(first, 1, [0, first, 0]);
  const before = life();
  await choose(first, 0, [first, 0, 0]);
  expect(life() - before).toBe(203);
  await client.open('LingShiSkillUpView', { id: first });
  await client.tap('LingShiSkillUpView', 'BtnUp');
  await client.shows('LingShiLevelUpView');
  expect(life() - before).toBe(406);
  // Both sides judge pieces by it when boxes open by themselves.
  expect(data.GetFieldBonus()).toEqual(fieldBonus(player));
});

test('a star comes with its level; another contract stands in when the player agrees', async () => {
  await client.open('LingShiUpView', { id: first });
  expect([textOf('LingShiUpView', 'TxtTitle'), textOf('LingShiUpView', 'AttrList/0/TxtNext')]).toEqual([
    '灵使升星',
    '+6800',
  ]);
  await client.tap('LingShiUpView', 'BtnUp');
  await client.until('the star is there', () => data.GetLingShiInfo(first)?.star === 1);
  await client.frames(3);
  expect([data.GetLingShiInfo(first)?.level, textOf('LingShiUpView', 'TxtTitle')]).toEqual([21, '灵使升级']);
  client.close('LingShiUpView');

  addItems(player, [{ item_id: fifth, num: 1 }]);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.open('LingShiUpView', { id: fifth });
  const before = Item.GetNum(82000);
  await client.tap('LingShiUpView', 'BtnUp');
  await client.shows('DialogTipsView');
  expect(textOf('DialogTipsView', 'DescShow')).toContain('潮音之契不足');
  expect(requests()).toEqual([[1, first]]);
  // What the next level takes is not known before the answer.
  const release = holdAnswers(player);
  await client.tap('DialogTipsView', 'BtnConfirm');
  await client.tap('LingShiUpView', 'BtnUp');
  expect(client.isOpen('DialogTipsView')).toBe(false);
  release();
  await client.shows('LingShiLevelUpView');
  expect([textOf('LingShiLevelUpView', 'TxtBefore'), textOf('LingShiLevelUpView', 'TxtAfter')]).toEqual([
    'Lv.1',
    'Lv.2',
  ]);
  expect(Item.GetNum(82000)).toBe(before - 2);
  client.close('LingShiLevelUpView');
  client.close('LingShiUpView');
});

test('a star takes of other materials what the question says', async () => {
  const [soul, contract] = [81001, 82001];
  const counts = () => [81000, 82000].map(Item.GetNum);
  await client.open('LingShiUpView', { id: first });
  change(player, soul, -itemNum(player, soul));
  change(player, contract, 1 - itemNum(player, contract));
  await client.frames(3);
  const before = counts();
  await client.tap('LingShiUpView', 'BtnUp');
  await client.shows('DialogTipsView');
  const question = textOf('DialogTipsView', 'DescShow').replace(/<[^>]*>/g, '');
  expect(question).toBe('焰心之魄、焰心之契不足，是否用 2 个万能灵魄和 5 个万能契约代替升星');
  await client.tap('DialogTipsView', 'BtnConfirm');
  await client.until('the star is there', () => data.GetLingShiInfo(first)?.star === 1);
  expect(counts()).toEqual([before[0]! - 2, before[1]! - 5]);
});

test('the dialog of a skill closes with the highest level', async () => {
  const { skillLevel } = data.GetLingShiInfo(first)!;
  addItems(player, [{ item_id: 81001, num: 999 }], 0);
  await client.open('LingShiSkillUpView', { id: first });
  for (let level = skillLevel + 1; level <= 10; level++) {
    await client.until('it can be tapped', () => client.isOpen('LingShiSkillUpView'));
    client.find('LingShiSkillUpView', 'BtnUp').fireClick();
    await client.shows('LingShiLevelUpView');
    client.close('LingShiLevelUpView');
    await client.frames(2);
    expect(data.GetLingShiInfo(first)?.skillLevel).toBe(level);
  }
  expect(client.isOpen('LingShiSkillUpView')).toBe(false);
});

test('ten draws are revealed one by one, or at once when the player skips', async () => {
  await client.open('LingShiDrawView');
  const tickets = Item.GetNum(40022);
  await client.tap('LingShiDrawView', 'BtnTen');
  await client.shows('DialogTipsView');
  expect(requests()).toEqual([]);
  await client.tap('DialogTipsView', 'BtnConfirm');
  await client.shows('LingShiDrawResultView');
  const { LingShiDrawRewards } = data.FlushData;
  expect([LingShiDrawRewards?.length, Item.GetNum(40022)]).toEqual([10, tickets - 10]);
  await client.wait(5.5);
  const name = Item.GetName(LingShiDrawRewards![0]!.itemId);
  expect([
    textOf('LingShiDrawResultView', 'TxtName'),
    client.find('LingShiDrawResultView', 'TxtName').isVisible,
  ]).toEqual([name, true]);
  const buttons = () => client.find('LingShiDrawResultView', 'BtnConfirm').isVisible;
  expect(buttons()).toBe(false);
  await client.tap('LingShiDrawResultView', 'BtnSkip');
  await client.wait(1.2);
  expect([buttons(), client.find('LingShiDrawResultView', 'TextList').numChildren]).toEqual([true, 10]);
  await client.tap('LingShiDrawResultView', 'BtnConfirm');

  // The free draw of the day shows its result alone.
  await client.tap('LingShiDrawView', 'BtnAd');
  await client.shows('LingShiDrawResultView');
  await client.wait(6.5);
  expect([buttons(), client.find('LingShiDrawResultView', 'CardList').numChildren]).toEqual([true, 1]);
  client.close('LingShiDrawResultView');
  await client.frames(3);
  await client.tap('LingShiDrawView', 'BtnAd');
  expect(client.texts).toEqual(['免费次数已用完']);
  client.close('LingShiDrawView');
  expect(client.errors).toEqual([]);
});
