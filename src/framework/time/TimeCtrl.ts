import { PB_CSTimeReq, PB_SCTimeAck } from '#proto';
import { CommonEvent } from '../CommonEvent';
import { BaseCtrl, receive } from '../ctrl/BaseCtrl';
import { EventCtrl } from '../EventCtrl';
import { TimeType } from '../enums/TimeType';
import { SMDHandle } from '../handles/SMDHandle';
import { hooks } from '../hooks';
import { NetManager } from '../net/NetManager';
import { CreateSMD, smartdata } from '../smartdata/smartdata';
import { Timer } from '../Timer';
import { gameClock } from './gameClock';

const REQUEST_INTERVAL = 10;

export class TimeResultData {
  /** Days since the server opened. */
  @smartdata openDays = 0;
}

/** The server's clock and the calendar rules on it. Times are seconds; days are those of the device's time zone. */
export class TimeCtrl extends BaseCtrl {
  readonly TimeInfo = CreateSMD(TimeResultData);
  private cur_day = -1;
  private serverRealStartTime = 0;

  protected override MsgCfg() {
    return [receive(PB_SCTimeAck, this.receTimeAck)];
  }

  protected override initCtrl(): void {
    const key = 'FirstLogin';
    const onLogin = () => {
      this.handleCollector.KeyRemove(key);
      this.sendTimeReq();
      Timer.Inst().AddRunTimer(() => this.sendTimeReq(), REQUEST_INTERVAL);
    };
    const record: { result?: number } = hooks.loginRecord();
    this.handleCollector.KeyAdd(key, SMDHandle.Create(record, onLogin, 'result'));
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
