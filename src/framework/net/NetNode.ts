import { clock, type TimerId } from '#platform/clock';
import type { SocketEvents } from '#platform/env/Environment';
import { guard, reportFailure } from '#platform/events';
import { CommonEvent } from '../CommonEvent';
import { DataManager } from '../DataManager';
import { EventCtrl } from '../EventCtrl';
import { Looper } from '../Looper';
import { BaseProtocolHelper } from './BaseProtocolHelper';
import type { MessageClass } from './MessageClass';
import { MsgId } from './MsgId';
import { type ConnectOptions, WebSock } from './WebSock';

export enum NetNodeState {
  /** Also while a reconnect attempt waits or its socket opens. */
  Closed = 0,
  Connecting = 1,
  Checking = 2,
  Working = 3,
}

/** Told true after every successful open, a reconnect's too; false once when no attempt is left. */
export type ConnectCallback = (isConnected: boolean, options: ConnectOptions) => void;

interface Receiver {
  type: MessageClass;
  func: (message: never) => void;
  target: object;
}

const HEARTBEAT_TIME = 10_000;
/** In which a line that is in doubt must bring something. */
const ANSWER_TIME = 3_000;
const RECONNECT_TIME = 2_000;

/**
 * The connection to the game server: opens it, keeps it alive, tries again after a failure,
 * and carries each message to the one receiver of its id.
 *
 *   Closed ── Connect ──▶ Connecting ── open ──▶ Working
 *     ▲ │                     │                     │
 *     │ └─ attempt opens ─────┼────────────────────▶│
 *     └──── error, close, CloseSocket, StateClosed ─┘
 *
 * An error, and a close while working, start the next attempt as long as one is left.
 * At most one attempt waits; whatever closes the connection on purpose or opens another one cancels it.
 */
export class NetNode implements SocketEvents {
  private readonly _socket = new WebSock(this);
  private readonly _listener = new Map<number, Receiver>();
  private _state = NetNodeState.Closed;
  private _isSwitch = false;
  private _connectOptions: ConnectOptions | undefined;
  private _connectedCallback: ConnectCallback | undefined;
  private _autoReconnect = 0;
  private _keepAliveTimer: TimerId | undefined;
  private _reconnectTimer: TimerId | undefined;
  /** Counts the lines that were opened: what was asked on one is never answered on the next. */
  private _line = 0;
  /** Whether anything has arrived since the last heartbeat, which left in this frame. */
  private isHeard = true;
  private heartbeatFrame = 0;
  /** What was asked since anything has arrived. */
  private readonly questions = new Set<string>();

  constructor() {
    console.log('NetNode init socket');
  }

  get isWorking(): boolean {
    return this._state === NetNodeState.Working;
  }

  get line(): number {
    return this._line;
  }

  /** Refused unless the connection is closed or a server switch is pending; the callback counts in any case. */
  Connect(options: ConnectOptions, callback?: ConnectCallback): boolean {
    this._connectedCallback = callback;
    if (this._state !== NetNodeState.Closed && !this._isSwitch) return false;
    this.clearTimers();
    this._state = NetNodeState.Connecting;
    this._connectOptions = options;
    this.resetReconnectCount();
    this._socket.connect(options);
    return true;
  }

  CloseSocket(): void {
    this._state = NetNodeState.Closed;
    this.clearTimers();
    this._socket.close();
  }

  /** The account is in use elsewhere: whatever becomes of the socket now, no attempt begins before `Connect`. */
  StateClosed(): void {
    this._state = NetNodeState.Closed;
    this._connectOptions = undefined;
    this.clearReconnectTimer();
  }

  /** The next successful open is one to another server, for which all data is reset. */
  StateSwitch(): void {
    this._isSwitch = true;
  }

  /**
   * Sends what only asks for a state, as a tap on a head or a list does. The same question again is dropped until
   * something has arrived since.
   */
  Ask(message: object): boolean {
    const question = `${message.constructor.name} ${JSON.stringify(message)}`;
    if (this.questions.has(question)) return false;
    this.questions.add(question);
    return this.Send(message);
  }

  /** Gives the line up unless it brings something soon: it may have died without a word, and a question has just left. */
  ExpectAnswer(): void {
    if (this._state !== NetNodeState.Working) return;
    this.isHeard = false;
    this.heartbeatFrame = Looper.FrameCount;
    this.keepAlive(ANSWER_TIME);
  }

  /** Encodes and sends at once, so the message may be used again; false when it is lost. */
  Send(message: object): boolean {
    if (this._state === NetNodeState.Closed) {
      console.error(`NetNode request error! current state is ${this._state}`);
      return false;
    }
    if (this._state !== NetNodeState.Working) {
      console.log(`NetNode socket is busy, current state is ${this._state}`);
      return true;
    }
    const frame = BaseProtocolHelper.handlePackageData(message);
    return frame !== undefined && this._socket.send(frame);
  }

  /** The first receiver of an id keeps it. */
  RegisterSTCFunc<T extends object>(
    id: number,
    type: MessageClass<T>,
    func: (message: T) => void,
    target: object,
  ): void {
    if (this._listener.has(id)) console.error(`重复注册协议接口${id}:${type.name}`);
    else this._listener.set(id, { type, func, target });
  }

  RemoveSTCFunc(id: number): void {
    this._listener.delete(id);
  }

  onOpen(): void {
    console.log('NetNode onConnected!');
    if (this._isSwitch) {
      DataManager.Inst().onSwitch();
      EventCtrl.Inst().emit(CommonEvent.NET_SWITCH);
      this._isSwitch = false;
    }
    console.log('NetNode onChecked!');
    this._state = NetNodeState.Working;
    this._line++;
    this.isHeard = true;
    this.questions.clear();
    this.clearTimers();
    this.keepAlive(HEARTBEAT_TIME);
    this.report(true);
  }

  onMessage(frame: Uint8Array): void {
    // Not before: a server in trouble may open each line, only to close it at once.
    this.resetReconnectCount();
    this.isHeard = true;
    this.questions.clear();
    if (!BaseProtocolHelper.checkPackage(frame)) {
      console.error('NetNode checkHead Error');
      return;
    }
    const id = BaseProtocolHelper.getPackageId(frame);
    const receiver = this._listener.get(id);
    if (receiver === undefined) {
      console.error(`No controller receives ${MsgId.GetMsgClass(id)?.name ?? id}`);
      return;
    }
    const { type, func, target } = receiver;
    let message: object;
    try {
      message = BaseProtocolHelper.getPackageData(frame, type);
    } catch (error) {
      reportFailure(type, 'decode', error);
      return;
    }
    guard(target, func, target, message);
  }

  /** Also of an open that fails: the close that follows it starts no further attempt. */
  onError(): void {
    this._state = NetNodeState.Closed;
    this.clearKeepAliveTimer();
    this.tryAutoReconnect();
  }

  onClose(): void {
    const wasWorking = this._state === NetNodeState.Working;
    this._state = NetNodeState.Closed;
    this.clearKeepAliveTimer();
    if (wasWorking) this.tryAutoReconnect();
  }

  private tryAutoReconnect(): void {
    this.clearReconnectTimer();
    const options = this._connectOptions;
    if (options === undefined) return;
    if (this._autoReconnect === 0) {
      this.report(false);
      return;
    }
    if (this._autoReconnect > 0) this._autoReconnect--;
    this._reconnectTimer = clock.setTimeout(() => this._socket.connect(options), RECONNECT_TIME);
    // Last, so that a listener may close the connection or open another.
    EventCtrl.Inst().emit(CommonEvent.NET_RECONS);
  }

  private report(isConnected: boolean): void {
    const callback = this._connectedCallback;
    if (callback !== undefined) guard(callback, callback, undefined, isConnected, this._connectOptions);
  }

  private keepAlive(firstAfter: number): void {
    this.clearKeepAliveTimer();
    this._keepAliveTimer = clock.setTimeout(() => {
      this._keepAliveTimer = clock.setInterval(() => this.sendHeartbeat(), HEARTBEAT_TIME);
      this.sendHeartbeat();
    }, firstAfter);
  }

  /** The server answers each one. A line that brings nothing is dead, even if no event has told so. */
  private sendHeartbeat(): void {
    const couldHear = Looper.FrameCount > this.heartbeatFrame;
    if (couldHear && !this.isHeard) {
      this._socket.close();
      this.onClose();
      return;
    }
    this.isHeard = false;
    this.heartbeatFrame = Looper.FrameCount;
    console.log('NetNode keepAliveTimer send Hearbeat');
    this.Send(BaseProtocolHelper.getHearbeat());
  }

  private resetReconnectCount(): void {
    this._autoReconnect = this._connectOptions?.autoReconnect ?? 0;
  }

  private clearTimers(): void {
    this.clearKeepAliveTimer();
    this.clearReconnectTimer();
  }

  private clearKeepAliveTimer(): void {
    clock.clear(this._keepAliveTimer);
    this._keepAliveTimer = undefined;
  }

  private clearReconnectTimer(): void {
    clock.clear(this._reconnectTimer);
    this._reconnectTimer = undefined;
  }
}
