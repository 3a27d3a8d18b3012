import { expect, test, vi } from 'vitest';
import { clock } from '#platform/clock';
import { PB_SCTimeAck } from '#proto';
import { FakeNetwork } from '#tests/fixtures/fakeNetwork';
import { frames } from '#tests/fixtures/frames';
import { CommonEvent } from '../CommonEvent';
import { CtrlManager } from '../ctrl/CtrlManager';
import { EventCtrl } from '../EventCtrl';
import { hooks } from '../hooks';
import { BaseProtocolHelper } from '../net/BaseProtocolHelper';
import { MsgIdManger } from '../net/MsgIdManger';
import { NetManager } from '../net/NetManager';
import { CreateSMD, smartdata } from '../smartdata/smartdata';
import { TimeCtrl } from './TimeCtrl';

class LoginRecord {
  @smartdata result?: number;
}

/** A time in January 2024, which began on a Monday. */
const january = (day: number, hour = 0, minute = 0, second = 0) =>
  new Date(2024, 0, day, hour, minute, second).getTime() / 1000;

test('follows the server from the first login on', () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const network = new FakeNetwork();
  const login = CreateSMD(LoginRecord);
  hooks.loginRecord = () => login;
  const first = vi.fn();
  EventCtrl.Inst().on(CommonEvent.FIRST_GET_SEVER_TIME, first);
  NetManager.Inst().Init();
  MsgIdManger.Inst().Init();
  CtrlManager.Inst().Init([TimeCtrl]);
  NetManager.Inst().ConnectServer('game', 1);
  network.socket.open();
  const time = TimeCtrl.Inst();
  expect(time.ServerTime).toBe(time.ClientTime);
  expect(time.CurOpenServerDay).toBe(-1);

  const asked = () => network.socket.sent.splice(0).length;
  login.result = 0;
  frames();
  expect(asked()).toBe(2);
  login.result = -1;
  frames(1, 9);
  expect(asked()).toBe(0);
  frames(1, 1.1);
  expect(asked()).toBe(2); // the heartbeat leaves with it

  const answer = (serverTime: number) =>
    network.socket.events.onMessage(
      BaseProtocolHelper.handlePackageData(PB_SCTimeAck.create({ serverTime, openDays: 3 }))!,
    );
  answer(1000);
  answer(2000);
  clock.advance(1500);
  expect(time.ServerTime).toBeCloseTo(2001.5);
  expect(time.TimeInfo.openDays).toBe(3);
  expect(first).toHaveBeenCalledOnce();

  for (const [day, monday] of [
    [1, 8],
    [2, 8],
    [7, 8],
    [8, 15],
  ] as const) {
    answer(january(day, 12, 30, 5));
    expect(time.todayStarTime).toBeCloseTo(january(day));
    expect(time.tomorrowStarTime).toBeCloseTo(january(day + 1));
    expect(time.GetNextWeekMonTime()).toBeCloseTo(january(monday));
    expect(time.GetWeek()).toBe(day % 7);
  }
});
