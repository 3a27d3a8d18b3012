/*
 * Checks FunOpen against the loaded tables: which keys are open at a given level and server day,
 * what happens without the table, how the platform can close an unlocked key, and who hears of
 * changes. Role, clock and table are shared between the tests, so the level and the day are set
 * before FunOpen is asked.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { Mod } from '#framework/mod/Mod';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { LoginData } from '#game/login/LoginData';
import { RoleData } from '#game/role/RoleData';
import { GAME_PLANT } from '#launch/GAME_PLANT';
import { PackageData } from '#launch/PackageData';
import { readQueryData } from '#launch/QueryData';
import { frames } from '#tests/fixtures/frames';
import { loadTables } from '../../../server/tables';
import { FunOpen } from './FunOpen';

/**
 * The level goes into the real role data, while the server day is mocked.
 */
const role = (level: number, day: number) => {
  RoleData.Inst().SetRoleLevel(level);
  vi.spyOn(TimeCtrl.Inst(), 'GetCurOpenServerDay').mockReturnValue(day);
};

beforeAll(loadTables);

test.each([
  // The window's key answers by the last of its rows, each module key by its own.
  ['ShopView', 3, 5, true, ''],
  [Mod.Trial.TrialShop, 3, 5, false, '角色等级到达50级后开启'],
  ['MonthlyCardView', 15, 5, false, '角色等级到达75级后开启'],
  [Mod.ServerActivity.MonthlyCard, 15, 5, true, ''],
  [Mod.Pet.View, 60, 1, false, '开服第2天开启'],
  [Mod.Pet.View, 60, 2, true, ''],
  [Mod.Pet.View, 60, -1, false, '开服第2天开启'],
  ['UnknownView', 0, -1, true, ''],
])('%s at level %d on day %d: open is %s', (key, level, day, is_open, content) => {
  role(level, day);
  const answer = FunOpen.Inst().GetFunIsOpen(key);
  expect(answer.is_open).toBe(is_open);
  // An open key can still carry the reason of an earlier row, since GetFunIsOpen keeps the text
  // when a later row is open; so the text is compared for closed keys alone.
  if (!is_open) expect(answer.content).toBe(content);
});

test('everything is open while the table is missing', () => {
  const table = Cfg.CfgFunOpen;
  // With no table there are no rows to lock a key, so even level 0 on day -1 passes. The table is
  // put back for the tests that follow.
  Object.assign(Cfg, { CfgFunOpen: null });
  role(0, -1);
  expect(FunOpen.Inst().GetFunIsOpen(Mod.Pet.View).is_open).toBe(true);
  Object.assign(Cfg, { CfgFunOpen: table });
});

test('a platform under review sees no offers', () => {
  role(100, 10);
  const fun = FunOpen.Inst();
  vi.spyOn(PackageData.Inst(), 'getIsDebug').mockReturnValue(false);
  LoginData.SetUrlParm(
    readQueryData({
      server_info: { server_list: [{}] },
      param_list: { switch_list: { bindParam: ['ios'] } },
    })!,
  );
  GAME_PLANT.KUAISHOU = true;
  const host = (platform: string) => vi.stubGlobal('wx', { getSystemInfoSync: () => ({ platform }) });
  host('android');
  expect(fun.GetFunIsOpen(Mod.FirstCharge.View).is_open).toBe(true);
  host('ios');
  // The same key was open on android just before, so no row locks it: the empty content shows that
  // the platform check closes it.
  expect(fun.GetFunIsOpen(Mod.FirstCharge.View)).toEqual({ is_open: false, content: '' });
  expect(fun.GetFunIsOpen(Mod.Shop.View).is_open).toBe(true);
  expect(fun.checkAudit(Mod.Shop.View, 3)).toBe(false);
});

test('all watchers of a key hear of every change that may unlock something, until they are cleared', () => {
  role(1, 10);
  const fun = FunOpen.Inst();
  fun.OnInit();
  const [first, second] = [vi.fn(), vi.fn()];
  fun.RgCheckFunc(Mod.Angel.View, first);
  fun.RgCheckFunc(Mod.Angel.View, second);
  RoleData.Inst().SetRoleLevel(25);
  frames(2);
  expect(first).toHaveBeenCalledWith(Mod.Angel.View, true);
  expect(second).toHaveBeenCalledWith(Mod.Angel.View, true);
  first.mockClear();
  second.mockClear();
  fun.ClearRgFunc(Mod.Angel.View, first);
  RoleData.Inst().SetRoleLevel(26);
  frames(2);
  // Clearing takes out one callback and leaves the other under the same key, which is called once
  // for the step from 25 to 26.
  expect([first, second].map((watcher) => watcher.mock.calls.length)).toEqual([0, 1]);
});
