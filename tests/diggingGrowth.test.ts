import { afterEach, beforeEach, expect, test } from 'vitest';
import { AdType } from '#framework/enums/AdType';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { CommonId } from '#framework/enums/CommonId';
import { Item } from '#game/bag/Item';
import { WaBaoItemType } from '#game/digging/FishConfig';
import { FishData } from '#game/digging/FishData';
import { levelGains } from '#game/digging/handbook/collectRewardItems';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { RoleData } from '#game/role/RoleData';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSWaBaoReq } from '#proto';
import { change, itemNum } from '#server/features/bag';
import { digging, findListeners } from '#server/features/diggingState';
import type { Player } from '#server/Player';
import { holdAnswers } from './fixtures/holdAnswers';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;
const data = FishData.Inst();

const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

beforeEach(async () => {
  ({ client, player } = await playVeteran(100));
  await client.open('FishView');
});

beforeEach(async () => {
  client.texts.length = 0;
  // The mask of the last window goes.
  await client.frames(3);
});

afterEach(() => {
  expect(client.errors).toEqual([]);
});

async function own(itemId: number, num: number): Promise<void> {
  change(player, itemId, num - itemNum(player, itemId));
  await client.frames(5);
}

/** So many finds of a kind were dug up, among them these items. */
async function find(kind: WaBaoItemType, count: number, ...items: number[]): Promise<void> {
  const state = digging.of(player);
  state.finds[kind] = count;
  for (const item of items) state.records.set(item, 10);
  for (const listener of findListeners) listener(player);
  await client.frames(5);
}

test('a tool rises to the cap of its grade; finds of its kind raise the grade', async () => {
  const view = 'FishToolUpView';
  const [level, grade] = ['FishToolUpLevelPanel', 'FishToolUpGradePanel2'];
  const raise = async (page: string, times = 1) => {
    for (let tap = 0; tap < times; tap++) {
      await client.tap(view, `${page}/BtnUp`);
      await client.frames(5);
    }
  };
  await own(CommonId.WaBaoUpItemId, 4);
  await client.tap('FishView', 'ToolList/0');
  await client.shows(view);
  await expect(raise(level)).rejects.toThrow("can't be tapped");

  await own(CommonId.WaBaoUpItemId, 1000);
  await raise(level, 10);
  expect(textOf(view, `${level}/LevelShow`)).toBe('0阶10级');
  expect(client.texts.at(-1)).toBe('突破到1阶可继续强化');
  expect(Item.GetNum(CommonId.WaBaoUpItemId)).toBe(1000 - 225);

  await find(WaBaoItemType.mineral, 9);
  await client.tap(view, 'board/TabList/1');
  await raise(grade);
  expect(textOf(view, `${grade}/LevelShow`)).toBe('0阶10级');
  await find(WaBaoItemType.mineral, 10);
  await raise(grade);
  expect([textOf(view, `${grade}/LevelShow`), client.texts.at(-1)]).toEqual(['1阶10级', '突破成功']);
  await client.tap(view, 'board/TabList/0');
  await raise(level);
  expect(textOf(view, `${level}/LevelShow`)).toBe('1阶11级');
  client.close(view);

  await client.tap('FishView', 'BtnInfo');
  await client.shows('FishAttrView');
  expect(textOf('FishAttrView', 'AttrList/0/AttrVal')).toBe('45%');
  client.close('FishAttrView');
});

test('a picture is activated once all its items were dug up; collectibles rise by items', async () => {
  const view = 'FishCollectRewardView';
  const progress = (page: number) => textOf('FishHandbookView', `ShowList/${page}/ProgressShow`);
  // The finds of the first cave have the page of its name.
  const cave = 2;
  await find(WaBaoItemType.mineral, 11, 20101);
  await client.tap('FishView', 'BtnHandbook');
  await client.shows('FishHandbookView');
  await client.tap('FishHandbookView', `ShowList/${cave}`);
  await client.shows(view);
  await client.tap(view, 'RewardList/0/BtnActive');
  await client.frames(5);
  expect(progress(cave)).toBe('已解锁：0/12');
  await find(WaBaoItemType.mineral, 12, 20102, 20902);
  const life = () => Number(RoleData.Inst().GetAttributeData(BATTLE_ATTR.HP));
  const before = life();
  await client.tap(view, 'RewardList/0/BtnActive');
  await client.frames(5);
  expect([progress(cave), client.texts[1]]).toEqual(['已解锁：1/12', '激活成功']);
  expect(life() - before).toBe(500);
  client.close(view);

  const collectibles = 3;
  const levels = () => [0, 1, 2].map((row) => textOf(view, `RewardList/${row}/CurLevel`));
  await own(CommonId.WaBaoUpItemId, 20);
  await client.tap('FishHandbookView', `ShowList/${collectibles}`);
  await client.shows(view);
  await client.tap(view, 'RewardList/0/BtnUp');
  await client.frames(5);
  await client.tap(view, 'RewardList/0/BtnUp');
  // Who lacks the items is told how to get them.
  await client.shows('ItemInfoView');
  client.close('ItemInfoView');
  expect(levels()).toEqual(['等级：1', '等级：1', '等级：0']);
  const picture = data.CfgPictureInfo(0)[0]!;
  expect(levelGains(picture, 0)).toEqual(picture.jihuo_att);
  expect(levelGains(picture, 2)).toEqual([{ type: 1, add: 300 }]);
  client.close(view);
  client.close('FishHandbookView');
});

test('purchases fill a showcase level; the next one takes its time, also a shortened one, and opens a slot', async () => {
  const view = 'FishBoxUpView';
  const requests = () => client.sent(PB_CSWaBaoReq).length;
  await own(data.CfgOtherBoxUpItem(), 300 * 7);
  await client.tap('FishView', 'BtnBox');
  await client.shows('FishBoxInfoView');
  await client.tap('FishBoxInfoView', 'BtnEnter');
  await client.shows('FishBoxView');
  await client.tap('FishBoxView', 'ShowList/2/ShowList/1');
  expect(client.texts).toEqual(['展柜升级到2级解锁']);
  await client.tap('FishBoxView', 'BtnUp');
  await client.shows(view);
  for (let tap = 0; tap < 6; tap++) {
    await client.tap(view, 'BtnUp');
    await client.frames(5);
  }
  await client.tap(view, 'ListReward/1/Block');
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  const waits = () => [0, 1, 2, 3, 4, 5].map((row) => client.find(view, `ListReward/${row}/Block`).visible);
  expect(waits()).toEqual([true, false, true, true, true, true]);

  await client.tap(view, 'BtnUp');
  await client.frames(5);
  client.close('CommonRewardView');
  await client.frames(3);
  const ends = data.ResultData.WaBaoInfo.collectionLevelUpTime;
  RoleCtrl.Inst().ReqAdverReward(AdType.fish_speed_up);
  await client.until('the advert helps', () => data.ResultData.WaBaoInfo.collectionLevelUpTime < ends);
  await client.frames(5);
  expect(client.isOpen('CommonRewardView')).toBe(false);
  await own(data.CfgOtherUpTimeItem(), 46);
  await client.tap(view, 'BtnSpeed');
  await client.shows('FastUseView');
  const answer = holdAnswers(player);
  await client.tap('FastUseView', 'BtnUse');
  await client.tap(view, 'BtnSpeed');
  expect(client.isOpen('FastUseView')).toBe(false);
  answer();
  await client.wait(29 * 60, 10);
  const asked = requests();
  expect(textOf(view, 'LevelCur')).toBe('当前等级：1');
  await client.wait(90, 1);
  expect([textOf(view, 'LevelCur'), requests() - asked]).toEqual(['当前等级：2', 0]);
  client.close(view);
  await client.frames(3);
  await client.tap('FishBoxView', 'ShowList/2/ShowList/2');
  expect(client.texts.at(-1)).toBe('展柜升级到4级解锁');
});
