import { DataManager } from '../DataManager';
import { Singleton } from '../Singleton';
import type { MessageClass } from './MessageClass';
import { type ConnectCallback, NetNode } from './NetNode';

/** The one entry to the connection with the game server. */
export class NetManager extends Singleton {
  private _netNode!: NetNode;

  /** Before the first controller registers its receivers. */
  Init(): void {
    this._netNode = new NetNode();
  }

  ConnectServer(host: string, port: number, callback?: ConnectCallback, autoReconnect = 10): void {
    this._netNode.Connect({ host, port, autoReconnect }, callback);
  }

  /** Tears all data down; to log out or switch servers use the operations below. */
  DisconnectServer(): void {
    DataManager.Inst().onDestroy();
    this._netNode.CloseSocket();
  }

  LoginOutServer(): void {
    this._netNode.CloseSocket();
    DataManager.Inst().onSwitch();
  }

  /** Ends the connection for good; all data stay. */
  CloseSocket(): void {
    this._netNode.CloseSocket();
  }

  NetNodeStateClosed(): void {
    this._netNode.StateClosed();
  }

  /** Closes the connection for one to another server, which then resets all data. */
  NetNodeStateSwitch(): void {
    this._netNode.CloseSocket();
    this._netNode.StateSwitch();
  }

  /** Whether what is sent now reaches the server. */
  get isWorking(): boolean {
    return this._netNode?.isWorking === true;
  }

  /** The number of the connection in use: what was asked on one is never answered on the next. */
  get line(): number {
    return this._netNode.line;
  }

  /** A question is not asked again before anything has been heard since. */
  SendProtoBuf(message: object, isQuestion = false): void {
    if (isQuestion) this._netNode.Ask(message);
    else this._netNode.Send(message);
  }

  /** After a pause of the device and a question: a line that stays silent now is given up. */
  ExpectAnswer(): void {
    this._netNode.ExpectAnswer();
  }

  RegisterSTCFunc<T extends object>(
    id: number,
    type: MessageClass<T>,
    func: (message: T) => void,
    target: object,
  ): void {
    this._netNode.RegisterSTCFunc(id, type, func, target);
  }

  RemoveSTCFunc(id: number): void {
    this._netNode.RemoveSTCFunc(id);
  }

  /** Treats the connection as if its socket had closed. */
  onClosed(): void {
    this._netNode.onClose();
  }
}
