import { beforeEach, expect, test } from 'vitest';
import { FashionData } from '#game/fashion/FashionData';
import { GMCmdCtrl } from '#game/gm/GMCmdCtrl';
import { RoleData } from '#game/role/RoleData';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { TestClient } from './TestClient';

let client: TestClient;
const view = 'FashionView';
const weapon = 30001;
const choose = (list: string, index: number) => client.find<UIList>(view, list).OnSelectedItem(index);
const level = () => FashionData.Inst().GetClothesInfo(weapon)?.level ?? 0;

async function raise(): Promise<void> {
  const before = level();
  await client.tap(view, 'BtnUplevel');
  await client.shows('FashionUplevel');
  await client.tap('FashionUplevel', 'BtnUp');
  await client.until('the level is there', () => level() === before + 1);
  await client.frames(3);
  for (const dialog of ['FashionUplevel', 'CommonGetView2']) client.close(dialog);
  await client.frames(2);
}

async function changeClothes(button: string): Promise<number> {
  const worn = () => RoleData.Inst().GetAppearance().surfaceWeapon ?? 0;
  const before = worn();
  await client.tap(view, button);
  await client.until('the role has changed', () => worn() !== before);
  await client.frames(3);
  return worn();
}

beforeEach(async () => {
  client = await TestClient.playAnew();
  await client.logIn();
  GMCmdCtrl.Inst().SendGMCommand('additem', '40302 1');
  await client.wait(1);
  for (const other of ['LetterView', 'GuideView', 'CommonRewardView']) client.close(other);
  await client.open(view);
});
beforeEach(() => {
  client.texts.length = 0;
});

test('a piece is activated, worn, raised and taken off', async () => {
  choose('ClothesList', 2);
  await client.tap(view, 'BtnHuanHua');
  expect(client.texts.splice(0)).toEqual(['时装未激活']);
  await raise();
  expect(client.texts).toEqual([]);
  expect(await changeClothes('BtnHuanHua')).toBe(weapon);
  expect(client.texts.splice(0)).toEqual(['穿戴成功', '吸血  +2.5%']);
  await raise();
  expect(client.texts.splice(0)).toEqual(['吸血  +2.5%']);
  expect(await changeClothes('BtnCancel')).toBe(0);
  expect(client.texts.splice(0)).toEqual(['穿戴已取消', '吸血  -5%']);
});

test('the next suit shows the same kind of piece', async () => {
  choose('ClothesList', 2);
  choose('SuitList', 1);
  await client.frames(2);
  expect(client.find<UIText>(view, 'TxtName').text).toBe('森林游侠武器');
  expect(client.find(view, 'BtnPreview').isVisible).toBe(false);
  choose('ClothesList', 2);
  expect(client.find(view, 'BtnPreview').isVisible).toBe(true);
  client.close(view);
});

test('the levels of the pieces are rewarded; a row brings those before it along', async () => {
  const ladder = 'ClothAchievementView';
  choose('ClothesList', 2);
  await raise();
  await raise();
  await client.open(ladder);
  await client.tap(ladder, 'ShowList/1/BtnActive');
  await client.frames(5);
  expect(client.find<UIText>(ladder, 'TxtLevel').text).toBe('成就等级：2');
  expect(client.find<UIText>(ladder, 'ShowList/0/TxtDesc').text).toBe('幻化总等级达到3级');
  client.close(ladder);
  expect(client.errors).toEqual([]);
});
