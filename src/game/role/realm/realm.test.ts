/*
 * Plays the realm feature from login to a rise, with RealmCtrl joined to the server's own realm
 * feature, and checks RealmData and the realm source after each step. The steps build on one
 * another, so their order matters. OpenView is replaced by a spy, which lets the test count
 * celebrations without any interface.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { hubSources } from '#game/main/hubSources';
import { realmFeature } from '#server/features/realm';
import { setLevel } from '#server/features/roleGrowth';
import { tellProgress } from '#server/progress';
import { loadTables } from '#server/tables';
import { joined } from '#tests/fixtures/joined';
import { ViewManager } from '#ui/ViewManager';
import { RealmCtrl } from './RealmCtrl';
import { RealmData } from './RealmData';

const data = RealmData.Inst();

beforeAll(loadTables);

test('done tasks are claimed, then the role may rise; only a rise is celebrated', () => {
  const open = vi.spyOn(ViewManager.Inst(), 'OpenView').mockReturnValue(undefined);
  const { player, logIn } = joined([RealmCtrl], [realmFeature]);
  const ctrl = RealmCtrl.Inst();
  const stand = () => hubSources.realm.get();
  // Takes the tasks of condition 3 out of the loaded table, so that claiming tasks 0 and 1 is
  // enough for the rise below.
  Cfg.CfgRealm!.realm_task = Cfg.CfgRealm!.realm_task.filter(({ condition }) => condition !== 3);
  logIn();
  // Nothing is done yet, so this claim must leave the flag unset.
  ctrl.sendRealmTaskFlag(0);
  expect([data.GetRealmTaskFlag(0), stand()]).toEqual([
    false,
    { name: '见习骑士', mayRise: false, isHighest: false },
  ]);

  setLevel(player, 60);
  tellProgress(player, TaskCondition.OpenBoxes, 50);
  // The two answers differ on purpose: mayRise is already true when the tasks are done, IsRealmUp
  // only once they are claimed as well.
  expect([stand().mayRise, data.IsRealmUp()]).toEqual([true, false]);
  // Asked for before the claims, so the level must stay at 1.
  ctrl.sendRealmLevelUp(1);
  expect(data.InfoRealmLevel).toBe(1);
  ctrl.sendRealmTaskFlag(0);
  ctrl.sendRealmTaskFlag(1);
  expect(data.IsRealmUp()).toBe(true);
  expect(open).not.toHaveBeenCalled();

  ctrl.sendRealmLevelUp(1);
  expect(stand()).toEqual({ name: '正式骑士', mayRise: false, isHighest: false });
  expect(open.mock.calls).toEqual([['RealmUpLevelView']]);

  // Another role's realm is higher than this one's, but has not risen.
  data.onSwitch();
  data.setRealmInfo({ level: 10, flag: 0xffffffff });
  expect(open).toHaveBeenCalledTimes(1);
  // The flag has all 32 bits set, yet only indices up to 30 count as tasks: 30 reads true and 31
  // false.
  expect([data.IsRealmLevelMax(), data.GetRealmTaskFlag(30), data.GetRealmTaskFlag(31)]).toEqual([
    true,
    true,
    false,
  ]);
});
