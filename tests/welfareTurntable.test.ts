import { beforeAll, expect, test } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { FuliTurntableData } from '#game/activity/draws/FuliTurntableData';
import { FuliTurntableReqType } from '#game/activity/draws/FuliTurntableReqType';
import { Item } from '#game/bag/Item';
import type { UIComponent } from '#platform/ui/UIComponent';
import { PB_CSLoginToAccount, PB_CSRandActivityOperaReq } from '#proto';
import { activityOperations } from '#server/features/activity';
import { addItems } from '#server/features/bag';
import type { Player } from '#server/Player';
import { holdAnswers } from './fixtures/holdAnswers';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const hub = 'ServerActivityView';
const data = FuliTurntableData.Inst();
let client: TestClient;
let player: Player;

beforeAll(async () => {
  ({ client, player } = await playVeteran(100));
  addItems(player, [{ item_id: CommonId.Gold, num: 1_000_000 }]);
  await client.wait(1);
  client.close('CommonRewardView');
});

test('the wheel draws as often as the day allows, shows the prizes and rewards many draws', async () => {
  await client.open(hub, { modkey: Mod.ServerActivity.FuliTurntable });
  await client.shows(hub);
  const page = () =>
    client
      .find<UIComponent>(hub, 'dot')
      .children.find(({ resourceName }) => resourceName === 'FuliTurntableView');
  await client.until('the page shows', () => page() !== undefined);
  const part = (name: string) => (page() as UIComponent).getChild<UIComponent>(name)!;
  const { first_consume_item_num } = data.GetOtherCfg(0)!;
  const before = Number(Item.GetNum(CommonId.Gold));
  client.world.requests.length = 0;

  part('BtnOne').fireClick();
  part('BtnOne').fireClick();
  await client.wait(6);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  part('BtnTen').fireClick();
  await client.wait(6);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  const draws = client.sent<PB_CSRandActivityOperaReq>(PB_CSRandActivityOperaReq);
  expect(
    draws.map(({ randActivityType, operaType, param2 }) => [randActivityType, operaType, param2]),
  ).toEqual([
    [ACTIVITY_TYPE.FuliTurntable, FuliTurntableReqType.Draw, 1],
    [ACTIVITY_TYPE.FuliTurntable, FuliTurntableReqType.Draw, 9],
  ]);
  expect([data.GetDrawedTimes(0), data.GetWelfareValue(0), data.GetRecordList(0).length]).toEqual([
    10, 10, 10,
  ]);
  expect(before - Number(Item.GetNum(CommonId.Gold))).toBeLessThanOrEqual(first_consume_item_num * 10);

  expect([0, 1, 2].map((seq) => data.GetWelfareRed(0, seq))).toEqual([1, 1, 0]);
  await client.tap(hub, 'dot/0/WelfareList/1/Click');
  await client.wait(1);
  expect([0, 1, 2].map((seq) => data.GetWelfareRed(0, seq))).toEqual([1, 0, 0]);
});

test('a refused draw frees the wheel', async () => {
  const serve = activityOperations.get(ACTIVITY_TYPE.FuliTurntable)!;
  activityOperations.set(ACTIVITY_TYPE.FuliTurntable, (one) => one.refuse(1));
  client.close('CommonRewardView');
  await client.frames(3);
  await client.tap(hub, 'dot/0/TabList/1');
  client.find(hub, 'dot/0/BtnOne').fireClick();
  const isTurning = () => client.find(hub, 'dot/0/Block').isVisible;
  const before = isTurning();
  await client.frames(3);
  expect([before, isTurning()]).toEqual([true, false]);
  activityOperations.set(ACTIVITY_TYPE.FuliTurntable, serve);
});

test('a draw whose answer is lost with the connection counts, and shows its prizes after it', async () => {
  const logins = () => client.sent(PB_CSLoginToAccount).length;
  const before = logins();
  client.close('CommonRewardView');
  await client.tap(hub, 'dot/0/TabList/1');
  holdAnswers(player);
  await client.tap(hub, 'dot/0/BtnTen');
  await client.wait(1);
  client.cut();
  await client.until('the player is back', () => logins() > before && client.isOpen('CommonRewardView'));
  expect(data.GetDrawedTimes(1)).toBe(data.GetCanDrawTimes(1));
  client.close('CommonRewardView');
});

test('the record begins with the newest prize, also around its end', () => {
  const drawRecord = Array.from({ length: 30 }, (_, index) => index % 8);
  const wheel = {
    drawTimes: 130,
    todayDrawTimes: 0,
    drawRecord,
    recordIndex: 29,
    fetchTimes: 0,
    fetchFlag: 0,
  };
  data.SetSCZhuanPanOneInfo({ zhuanPanType: 1, zhuanPanData: wheel } as never);
  data.SetSCZhuanPanDrawRet({ zhuanPanType: 1, getList: [3, 7] } as never);
  const cells = data.GetTurntableCfgByType(1);
  expect(
    data
      .GetRecordList(1)
      .slice(0, 3)
      .map((row) => cells.indexOf(row)),
  ).toEqual([7, 3, 4]);
  expect(data.GetTurntableInfo(1)!.recordIndex).toBe(1);
  // When the draws are counted anew, nothing of the record has just been won.
  data.TakePrizes();
  data.SetSCZhuanPanOneInfo({ zhuanPanType: 1, zhuanPanData: { ...wheel, drawTimes: 20 } } as never);
  data.SetSCZhuanPanInfo({ zhuanPanData: [data.GetTurntableInfo(0), { ...wheel, drawTimes: 0 }] } as never);
  expect(data.TakePrizes()).toEqual([]);
});
