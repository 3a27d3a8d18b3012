import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { HongBaoData } from '#game/activity/hongbao/HongBaoData';
import { Item } from '#game/bag/Item';
import { PB_CSRandActivityOperaReq } from '#proto';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;

beforeAll(async () => {
  ({ client } = await playVeteran(10));
});
afterAll(() => client.world.close());
afterEach(() => {
  expect(client.errors.splice(0)).toEqual([]);
});

const dots = (key: number) => RemindCtrl.Inst().GetRemindNum(key);

test('a red packet is opened once, by however many taps; one that waits for a level says so', async () => {
  const hub = 'ServerActivityView';
  const { HongBaoLevel } = Mod.ServerActivity;
  await client.open(hub, { modkey: HongBaoLevel });
  await client.wait(1);
  const before = Item.GetNum(CommonId.Diamond);
  client.world.requests.length = 0;
  expect(dots(HongBaoLevel)).toBe(1);
  const packet = client.find(hub, 'dot/0/ItemList/0');
  packet.fireClick();
  packet.fireClick();
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.wait(1);
  expect(client.sent(PB_CSRandActivityOperaReq)).toHaveLength(1);
  expect([
    Item.GetNum(CommonId.Diamond) - before,
    HongBaoData.Inst().Level.FetchNum,
    dots(HongBaoLevel),
  ]).toEqual([20_000, 200, 0]);
  await client.tap(hub, 'dot/0/ItemList/0');
  await client.wait(1);
  expect([client.texts.at(-1), HongBaoData.Inst().Level.FetchNum]).toEqual(['未达到领取条件', 200]);
  client.close(hub);
});
