import { beforeAll, expect, test, vi } from 'vitest';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PB_CSZhuZhanReq, PB_RoleInfo, PB_SCZhuZhanItem, PB_SCZhuZhanOneInfo } from '#proto';
import { helpFeature } from '#server/features/help';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { loadTables } from '../../../server/tables';
import { ZhuZhanCtrl } from './ZhuZhanCtrl';
import { ZhuZhanData } from './ZhuZhanData';
import { ZhuZhanType } from './ZhuZhanType';

const { TYPE_BOSS, TYPE_TOWER } = ZhuZhanType;
const data = ZhuZhanData.Inst();
const ctrl = ZhuZhanCtrl.Inst();

beforeAll(loadTables);

test('a player asks for help as often as the day allows, and hears of each request once it counts', () => {
  const center = vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockReturnValue();
  const { requests, logIn } = joined([ZhuZhanCtrl], [helpFeature]);
  logIn();
  for (let time = 0; time < 6; time++) {
    ctrl.SendInviteHelp(TYPE_BOSS, 7, time);
    frames(2);
  }
  expect(center.mock.calls.flat()).toEqual([...Array(5).fill('已发送助力请求'), '次数不足']);
  expect(data.GetZhuZhanList(TYPE_BOSS)).toHaveLength(5);
  // Each request with its line in the chat.
  expect(requests).toHaveLength(10);
  expect(requests.filter((request) => request instanceof PB_CSZhuZhanReq)).toHaveLength(5);
});

test('invitations come, change and go, and are found by who asked for what', () => {
  const tell = (index: number, roleId: number, param_1 = 0, param_2 = 0) => {
    const roleInfo = PB_RoleInfo.create({ roleId });
    const zhuZhanItem = PB_SCZhuZhanItem.create({
      roleInfo,
      zhuZhanType: TYPE_TOWER,
      index,
      param_1,
      param_2,
    });
    data.SetOneInfo(PB_SCZhuZhanOneInfo.create({ zhuZhanItem }));
  };
  const open = () => data.GetZhuZhanList(TYPE_TOWER).map(({ index, param_1 }) => [index, param_1]);
  data.onSwitch();
  tell(1, 50, 7, 3);
  tell(2, 60, 8);
  tell(1, 50, 9, 3);
  tell(5, 0);
  expect(open()).toEqual([
    [1, 9],
    [2, 8],
  ]);
  const exists = (...wanted: [number, number?, number?]) => data.ValidExist(TYPE_TOWER, ...wanted);
  expect([exists(50, 9, 0), exists(50, Number.NaN), exists(50, 9, 4), exists(60, 9), exists(70)]).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
  expect(data.ValidExist(TYPE_BOSS, 50)).toBe(false);
  tell(1, 0);
  expect(open()).toEqual([[2, 8]]);
});
