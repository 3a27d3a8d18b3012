import { clock, type TimerId } from '#platform/clock';
import { PB_CSTimeReq, PB_SCTimeAck } from '#proto';
import { CommonEvent } from '../CommonEvent';
import { BaseCtrl, receive } from '../ctrl/BaseCtrl';
import { EventCtrl } from '../EventCtrl';
import { TimeType } from '../enums/TimeType';
import { NetManager } from '../net/NetManager';
import { CreateSMD, smartdata } from '../smartdata/smartdata';
import { gameClock } from './gameClock';

/** Milliseconds between two requests. */
const REQUEST_INTERVAL = 10_000;
const BEAT = 1000;
/** How much further the device's clock may go than the time that passes. */
const JUMP = 1000;

/** Changes when the device's clock was set, and where a sleep of the device does not count as time that passes. */
const wallOffset = () => clock.now - clock.sinceStart;

export class TimeResultData {
  /** Days since the server opened. */
  @smartdata openDays = 0;
}

/** The server's clock and the calendar rules on it. Times are seconds; days are those of the device's time zone. */
export class TimeCtrl extends BaseCtrl {
  readonly TimeInfo = CreateSMD(TimeResultData);
  private cur_day = -1;
  private serverRealStartTime = 0;
  private beat: TimerId | undefined;
  private asked = 0;
  private offset = 0;

  protected override MsgCfg() {
    return [receive(PB_SCTimeAck, this.receTimeAck)];
  }

  protected override initCtrl(): void {
    EventCtrl.Inst().on(CommonEvent.LOGIN_SUCC, this.onLogin, this);
  }

  private onLogin(): void {
    this.offset = wallOffset();
    this.sendTimeReq();
    this.beat ??= clock.setInterval(() => this.onBeat(), BEAT);
  }

  private onBeat(): void {
    const hasJumped = Math.abs(wallOffset() - this.offset) > JUMP;
    this.offset = wallOffset();
    if (hasJumped || clock.sinceStart - this.asked >= REQUEST_INTERVAL) this.sendTimeReq();
  }

  get ServerTime(): number {
    return gameClock.server;
  }

  get ClientTime(): number {
    return gameClock.client;
  }

  /** Days since the server opened; -1 before its first time answer. */
  get CurOpenServerDay(): number {
    return this.cur_day;
  }

  GetCurOpenServerDay(): number {
    return this.cur_day;
  }

  /** When the server first opened; 0 before its first time answer. */
  get ServerStartTs(): number {
    return this.serverRealStartTime;
  }

  get todayStarTime(): number {
    return this.GetTimeDayStart(this.ServerTime);
  }

  get tomorrowStarTime(): number {
    return this.todayStarTime + TimeType.TIME_DAY_SECOND_NUM;
  }

  /** 0 for Sunday to 6 for Saturday. */
  GetWeek(): number {
    return new Date(this.ServerTime * 1000).getDay();
  }

  /** The midnight before the time; a fraction of a second in the time remains. */
  GetTimeDayStart(time: number): number {
    const date = new Date(time * 1000);
    return (
      time -
      date.getHours() * TimeType.TIME_HOUR_SECOND_NUM -
      date.getMinutes() * TimeType.TIME_MINUTE_SECOND_NUM -
      date.getSeconds()
    );
  }

  /** The midnight that begins the next Monday; on a Monday that is a week later. */
  GetNextWeekMonTime(): number {
    const date = new Date(this.ServerTime * 1000);
    const daysToMonday = (8 - date.getDay()) % 7 || 7;
    return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysToMonday).getTime() / 1000;
  }

  private sendTimeReq(): void {
    if (!NetManager.Inst().isWorking) return;
    this.asked = clock.sinceStart;
    const message = this.GetProtocol(PB_CSTimeReq);
    message.reserve = 0;
    this.SendToServer(message);
  }

  private receTimeAck(message: PB_SCTimeAck): void {
    const isFirst = !gameClock.isServerKnown;
    gameClock.setServer(message.serverTime);
    this.serverRealStartTime = message.serverRealStartTime;
    this.cur_day = message.openDays;
    this.TimeInfo.openDays = message.openDays;
    if (isFirst) EventCtrl.Inst().emit(CommonEvent.FIRST_GET_SEVER_TIME);
  }
}
