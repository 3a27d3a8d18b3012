/*
 * These tests drive the shared `ActivityData` and `ActivityRandData` through status messages and
 * read back lists, change counters and recorded calls. Both are singletons: activity states are
 * cleared before each test, but what is registered with `ActivityRandData` stays for the tests
 * after it. Followers of a record are told as frames pass, so a test steps `frames` between a
 * change and what it expects of them.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { CommonEvent } from '#framework/CommonEvent';
import { DataManager } from '#framework/DataManager';
import { EventCtrl } from '#framework/EventCtrl';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { Mod } from '#framework/mod/Mod';
import { SmartDatRouter } from '#framework/smartdata/SmartDatRouter';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { gameClock } from '#framework/time/gameClock';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { RoleData } from '#game/role/RoleData';
import { GAME_PLANT } from '#launch/GAME_PLANT';
import { clock } from '#platform/clock';
import { PB_SCActivityStatus } from '#proto';
import { frames } from '#tests/fixtures/frames';
import { ViewManager } from '#ui/ViewManager';
import { loadTables } from '../../../server/tables';
import { ACTIVITY_ENTER_TYPE } from './ACTIVITY_ENTER_TYPE';
import { ACTIVITY_TYPE } from './ACTIVITY_TYPE';
import { ActivityData } from './ActivityData';
import { ActivityFuncsData } from './ActivityFuncsData';
import { ActivityRandData } from './ActivityRandData';
import { ActStatusType } from './ActStatusType';
import { joinHub } from './hub/joinHub';

class Offer {
  /**
   * Writing the field notifies whoever follows the record, which lets one class stand for a
   * feature's data in all the tests.
   */
  @smartdata left = 1;
}

const data = ActivityData.Inst();
const entries = ActivityRandData.Inst();
/**
 * The period runs from 100 to 200; `GetEndStampTime` gives back the 200.
 */
const tell = (activityType: number, status = ActStatusType.Open) =>
  data.SetActivityStatus(PB_SCActivityStatus.create({ activityType, status, param_1: 100, param_2: 200 }));
/**
 * Reading has an effect: `GetActBtnList` also notes which entries it showed, and a later change of
 * a record is compared with that note.
 */
const shown = (type: ACTIVITY_ENTER_TYPE) => entries.GetActBtnList(type).map(({ view_name }) => view_name);

beforeAll(loadTables);
beforeEach(() => {
  // Drops the states that the test before has told, so each test begins with no activity running.
  data.onSwitch();
  // High enough to unlock the functions used here; tests that need a locked one lower it
  // themselves.
  RoleData.Inst().SetRoleLevel(100);
  vi.spyOn(TimeCtrl.Inst(), 'GetCurOpenServerDay').mockReturnValue(10);
});

test('an entry shows while its activity runs, its function is unlocked and its feature agrees', () => {
  const offer = CreateSMD(Offer);
  const record = data.ResuleData;
  entries.Register(Mod.LuckyGift.View, () => offer.left > 0, offer);
  // The first answer of a key stays, so this refusal is ignored. If it replaced the first one, the
  // entry would be missing below even while its activity runs.
  entries.Register(Mod.LuckyGift.View, () => false);
  // The feature agrees and the level is enough, but no message has said that the activity runs.
  expect(shown(ACTIVITY_ENTER_TYPE.Right)).not.toContain('LuckyGiftView');

  tell(ACTIVITY_TYPE.LuckyGift);
  expect(shown(ACTIVITY_ENTER_TYPE.Right)).toContain('LuckyGiftView');
  // Lets the notices of the opening pass first, so that the counter read next can rise only
  // through the change of the offer.
  frames(2);

  const told = record.is_activity_status_change;
  // The handle made by `Register` finds the entry hidden now but noted as shown by the last list,
  // and so asks for new lists.
  offer.left = 0;
  frames(2);
  expect(record.is_activity_status_change).toBeGreaterThan(told);
  expect(shown(ACTIVITY_ENTER_TYPE.Right)).not.toContain('LuckyGiftView');

  // The offer agrees again, which leaves the low level as the one reason for the entry to be
  // hidden.
  offer.left = 1;
  RoleData.Inst().SetRoleLevel(1);
  expect(shown(ACTIVITY_ENTER_TYPE.Right)).not.toContain('LuckyGiftView');
});

test('entries carry the group of red dots that they show', () => {
  tell(ACTIVITY_TYPE.LeiChong);
  const groups = new Map(
    entries.GetActBtnList(ACTIVITY_ENTER_TYPE.RAND).map((row) => [row.mod_key, row.mod]),
  );
  // Pins the two keys that are taken out of the hub's group; the rest must equal the entry's dots
  // exactly.
  const { WarOrder, ForeverCard, ...welfare } = Mod.ServerActivity;
  // Two offers of the group have their pages in the other hub.
  expect([WarOrder, ForeverCard, groups.get(Mod.ServerActivity.view)]).toEqual([7008, 7015, welfare]);
  // A row whose `red_dot` names no group gets a group of one key instead.
  expect(groups.get(Mod.OpenServer.View)).toEqual({ modkey: Mod.OpenServer.View });
});

test('the browser shows all entries but the invitations', () => {
  // Without a running activity the invitation would be missing from both lists and the comparison
  // would show nothing.
  tell(ACTIVITY_TYPE.InviteFriend);
  const lists = [ACTIVITY_ENTER_TYPE.DAILY, ACTIVITY_ENTER_TYPE.RAND, ACTIVITY_ENTER_TYPE.MORE];
  const all = lists.flatMap(shown);
  GAME_PLANT.WEB = true;
  const inBrowser = lists.flatMap(shown);
  // The switch is global and read at each call, so it goes back before the first expectation,
  // which could end the test early.
  GAME_PLANT.WEB = false;
  expect(all).toContain('InviteFriendView');
  expect(inBrowser).toEqual(all.filter((name) => name !== 'InviteFriendView'));
});

test('a closed activity closes its window; a repeated message changes nothing', () => {
  const views = ViewManager.Inst();
  // `OpenClose` closes a window only if it is open, so the answer is fixed to reach `CloseView`.
  vi.spyOn(views, 'IsOpen').mockReturnValue(true);
  const close = vi.spyOn(views, 'CloseView').mockReturnValue();
  tell(ACTIVITY_TYPE.FirstCharge);
  const told = data.ResuleData.is_activity_status_change;
  tell(ACTIVITY_TYPE.FirstCharge);
  expect(data.ResuleData.is_activity_status_change).toBe(told);
  tell(ACTIVITY_TYPE.FirstCharge, ActStatusType.Close);
  tell(ACTIVITY_TYPE.FirstCharge, ActStatusType.Close);
  // Two closing messages came but only the first changed the state, hence one call.
  expect(close.mock.calls).toEqual([['FirstChargeView']]);
  expect(data.IsOpen(ACTIVITY_TYPE.FirstCharge)).toBe(false);
  // The end of the period stays known after the activity has closed.
  expect(data.GetEndStampTime(ACTIVITY_TYPE.FirstCharge)).toBe(200);
});

test('another server begins without activities', () => {
  tell(ACTIVITY_TYPE.WarOrder);
  const told = data.ResuleData.is_activity_status_change;
  data.onSwitch();
  expect(data.GetActivityStatusInfo(ACTIVITY_TYPE.WarOrder)).toBeUndefined();
  // The counter goes on rising across the switch, so followers hear of it.
  expect(data.ResuleData.is_activity_status_change).toBeGreaterThan(told);
});

test('an activity is asked for its state once a period, and again after a lost connection and for the next role', () => {
  const ask = vi.fn();
  const handles = HandleCollector.Create();
  joinHub(handles, Mod.LuckyGift.View, { type: ACTIVITY_TYPE.LuckyGift, record: CreateSMD(Offer), ask });
  // Gives the total of requests so far, not those of this step. The elements of the arrays below
  // are evaluated from left to right, so their order is the order of events.
  const asked = (role: number, change: () => void) => {
    RoleData.Inst().SetRoleLevel(role);
    change();
    frames(2);
    return ask.mock.calls.length;
  };
  const open = () => tell(ACTIVITY_TYPE.LuckyGift);
  // Level 1 keeps the function locked: 0 requests. Level 100 unlocks it: 1. Level 101 meets the
  // same period again: still 1.
  expect([asked(1, open), asked(100, open), asked(101, open)]).toEqual([0, 1, 1]);
  // The line may have died before the answer.
  EventCtrl.Inst().emit(CommonEvent.IN_PLAY);
  // The same message asks once more after `IN_PLAY`, then the total rests at 2.
  expect([asked(101, open), asked(101, open)]).toEqual([2, 2]);
  // The next server may answer before a frame has passed.
  expect(
    asked(101, () => {
      DataManager.Inst().onSwitch();
      RoleData.Inst().SetRoleLevel(101);
      open();
    }),
  ).toBe(3);
  HandleCollector.Destory(handles);
});

test('who follows an activity hears that it ended while the line was lost', () => {
  const record = CreateSMD(Offer);
  const handles = HandleCollector.Create();
  joinHub(handles, Mod.LuckyGift.View, { type: ACTIVITY_TYPE.LuckyGift, record });
  RoleData.Inst().SetRoleLevel(100);
  tell(ACTIVITY_TYPE.LuckyGift);
  frames(2);
  const told = vi.fn();
  // Added after the opening has been delivered, so that only what follows is counted.
  SmartDatRouter.AddDataCare(record, told);
  EventCtrl.Inst().emit(CommonEvent.IN_PLAY);
  tell(ACTIVITY_TYPE.LuckyGift, ActStatusType.Close);
  frames(2);
  // The return to play and the end fall between the same frames and reach the follower as one
  // call.
  expect(told).toHaveBeenCalledOnce();
  HandleCollector.Destory(handles);
});

test('who follows an activity hears when its next day begins, at the hour at which it began', () => {
  const record = CreateSMD(Offer);
  const handles = HandleCollector.Create();
  // 86,390 seconds back is 10 short of a full day, so the second day begins 10 seconds from now.
  const begin = Math.floor(gameClock.server) - 86_390;
  joinHub(handles, Mod.LuckyGift.View, { type: ACTIVITY_TYPE.LuckyGift, record });
  data.SetActivityStatus(
    PB_SCActivityStatus.create({
      activityType: ACTIVITY_TYPE.LuckyGift,
      status: ActStatusType.Open,
      param_1: begin,
    }),
  );
  frames(2);
  const days: number[] = [];
  SmartDatRouter.AddDataCare(record, () => days.push(data.GetActivityDay(ACTIVITY_TYPE.LuckyGift)));
  // Twelve steps carry the clock past those 10 seconds, into day 2; the advance by 86,400,000 ms
  // then leads into day 3.
  frames(12, 1);
  clock.advance(86_400_000);
  frames(3, 1);
  expect(days).toEqual([2, 3]);
  HandleCollector.Destory(handles);
});

test('bands of levels in both namings', () => {
  const rows = [
    { start_level: 1, end_level: 9 },
    { level_min: 10, level_max: 20 },
    { level_min: 15, level_max: 0 },
  ];
  // The filter hands back the same row objects, so `indexOf` can find them.
  const at = (level: number) => ActivityFuncsData.GetLevelCfg(rows, level).map((row) => rows.indexOf(row));
  // Level 0 lies below every band, 9 is still inside the band that ends at 9, 15 lies in two
  // bands, and 500 fits only the one without an upper end.
  expect([at(0), at(9), at(15), at(500)]).toEqual([[], [0], [1, 2], [2]]);
});
