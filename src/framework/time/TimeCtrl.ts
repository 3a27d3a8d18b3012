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
/** The program stands still for so long only when the device sleeps or hides it. */
const PAUSE = 5 * BEAT;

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
  private lastBeat = 0;
  private asked = 0;
  private offset = 0;
  /** The requests that are unanswered, with who waits for them. The server answers in their order. */
  private readonly unanswered: { line: number; done?: () => void }[] = [];

  protected override MsgCfg() {
    return [receive(PB_SCTimeAck, this.receTimeAck)];
  }

  protected override initCtrl(): void {
    EventCtrl.Inst().on(CommonEvent.LOGIN_SUCC, this.onLogin, this);
  }

  private onLogin(): void {
    this.offset = wallOffset();
    this.lastBeat = clock.sinceStart;
    this.sendTimeReq();
    this.beat ??= clock.setInterval(() => this.onBeat(), BEAT);
  }

  private onBeat(): void {
    const hasJumped = Math.abs(wallOffset() - this.offset) > JUMP;
    const wasAway = hasJumped || clock.sinceStart - this.lastBeat > PAUSE;
    this.offset = wallOffset();
    this.lastBeat = clock.sinceStart;
    if (wasAway || clock.sinceStart - this.asked >= REQUEST_INTERVAL) this.sendTimeReq();
    if (wasAway) NetManager.Inst().ExpectAnswer();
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

  /**
   * Tells when the server has answered, or left unanswered, all that it was asked so far: it has answered a question
   * that came later. Says nothing any more when the line breaks before; false when there is none.
   */
  AfterAnswers(done: () => void): boolean {
    return this.sendTimeReq(done);
  }

  private sendTimeReq(done?: () => void): boolean {
    const net = NetManager.Inst();
    if (!net.isWorking) return false;
    this.unanswered.push({ line: net.line, done });
    this.asked = clock.sinceStart;
    const message = this.GetProtocol(PB_CSTimeReq);
    message.reserve = 0;
    this.SendToServer(message);
    return true;
  }

  private receTimeAck(message: PB_SCTimeAck): void {
    const isFirst = !gameClock.isServerKnown;
    gameClock.setServer(message.serverTime);
    this.serverRealStartTime = message.serverRealStartTime;
    this.cur_day = message.openDays;
    this.TimeInfo.openDays = message.openDays;
    if (isFirst) EventCtrl.Inst().emit(CommonEvent.FIRST_GET_SEVER_TIME);
    const isLost = (request = this.unanswered[0]) => request && request.line !== NetManager.Inst().line;
    while (isLost()) this.unanswered.shift();
    this.unanswered.shift()?.done?.();
  }
}
