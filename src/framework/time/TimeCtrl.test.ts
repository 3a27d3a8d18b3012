import { expect, test, vi } from 'vitest';
import { clock } from '#platform/clock';
import { PB_CSTimeReq, PB_SCTimeAck } from '#proto';
import { FakeNetwork } from '#tests/fixtures/fakeNetwork';
import { frames } from '#tests/fixtures/frames';
import { CommonEvent } from '../CommonEvent';
import { CtrlManager } from '../ctrl/CtrlManager';
import { EventCtrl } from '../EventCtrl';
import { BaseProtocolHelper } from '../net/BaseProtocolHelper';
import { MsgIdManger } from '../net/MsgIdManger';
import { NetManager } from '../net/NetManager';
import { TimeCtrl } from './TimeCtrl';

/** A time in January 2024, which began on a Monday. */
const january = (day: number, hour = 0, minute = 0, second = 0) =>
  new Date(2024, 0, day, hour, minute, second).getTime() / 1000;

test('follows the server from the first login on', () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const network = new FakeNetwork();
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

  const asked = () => {
    const id = BaseProtocolHelper.getPackageId(BaseProtocolHelper.handlePackageData(PB_CSTimeReq.create())!);
    return network.socket.sent.splice(0).filter((frame) => BaseProtocolHelper.getPackageId(frame) === id)
      .length;
  };
  EventCtrl.Inst().emit(CommonEvent.LOGIN_SUCC);
  expect(asked()).toBe(1);
  frames(1, 9);
  expect(asked()).toBe(0);
  frames(1, 1.1);
  expect(asked()).toBe(1);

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

  // Whole seconds say nothing against a clock that agrees with them.
  answer(2001);
  expect(time.ServerTime).toBeCloseTo(2001.5);
  // The device's clock is set back by an hour, the page is hidden for eight.
  clock.setWall(clock.now - 3_600_000);
  expect(time.ServerTime).toBeCloseTo(2001.5);
  frames(1, 1.1);
  expect(asked()).toBe(1);
  answer(2002);
  clock.follow(clock.now, 8 * 3_600_000);
  frames(9, 0.1);
  expect(asked()).toBe(1);
  network.socket.drop();
  frames(1, 20);
  expect(asked()).toBe(0);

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

test('a line that has died while the device slept is given up soon, one that answers stays', () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const network = new FakeNetwork();
  NetManager.Inst().CloseSocket();
  NetManager.Inst().ConnectServer('game', 1);
  network.socket.open();
  EventCtrl.Inst().emit(CommonEvent.LOGIN_SUCC);
  const answer = BaseProtocolHelper.handlePackageData(PB_SCTimeAck.create())!;
  const halfHour = 1_800_000;
  // On some devices the time since the start stands still in a sleep.
  for (const [isCounted, isAlive] of [
    [true, true],
    [false, true],
    [true, false],
    [false, false],
  ]) {
    frames(20, 0.1);
    clock.follow(clock.now + halfHour, isCounted ? halfHour : 0);
    frames(15, 0.1);
    if (isAlive) network.socket.events.onMessage(answer);
    frames(30, 0.1);
    expect(NetManager.Inst().isWorking).toBe(isAlive);
    if (isAlive) continue;
    frames(20, 0.1);
    network.socket.open();
  }
});
