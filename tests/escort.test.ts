import { beforeAll, expect, test } from 'vitest';
import { ESCORT_OPER_TYPE } from '#game/escort/ESCORT_OPER_TYPE';
import { EscortCtrl } from '#game/escort/EscortCtrl';
import { EscortData } from '#game/escort/EscortData';
import type { UIText } from '#platform/ui/UIText';
import { addItems, itemNum } from '#server/features/bag';
import type { Player } from '#server/Player';
import { ViewManager } from '#ui/ViewManager';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const diamond = 40001;
const cargo = 40066;
const data = EscortData.Inst();
let client: TestClient;
let player: Player;

const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

beforeAll(async () => {
  ({ client, player } = await playVeteran(60, true));
}, 60_000);

test('a ship rises by a grade, sails, and brings its cargo home', async () => {
  addItems(player, [{ item_id: diamond, num: 1000 }]);
  ViewManager.Inst().OpenView('EscortView');
  await client.shows('EscortView');
  expect(data.GetRedPoint()).toBe(1);
  await client.tap('EscortView', 'BtnEscort');
  await client.shows('EscortBoat');
  expect(textOf('EscortBoat', 'Num')).toBe('1000');
  await client.tap('EscortBoat', 'BtnUplevel');
  await client.shows('EscortQualityUp');
  expect(textOf('EscortQualityUp', 'BoatName')).toBe('二级商船');
  client.close('EscortQualityUp');
  await client.frames(3);

  await client.tap('EscortBoat', 'BtnEscort');
  await client.frames(5);
  expect(data.MyShip.map(({ ship }) => ship)).toEqual([1]);
  expect([data.RoleData?.ship, data.GetEscortRedPoint()]).toEqual([0, 0]);
  expect(textOf('EscortView', 'EscortBoatInfo/Count2')).toBe('7/8');

  const before = itemNum(player, cargo);
  await client.wait(10 * 60 + 5, 1);
  expect([data.MyShip.length, itemNum(player, cargo) - before]).toEqual([0, 8]);
  EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.REPORT_LIST_INFO_REQ);
  await client.frames(3);
  expect(data.ReportData?.[0]?.result_str).toMatch(/x8,.*x400$/);
});
