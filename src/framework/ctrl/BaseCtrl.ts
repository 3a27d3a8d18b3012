import type { Class } from '#platform/scene/classNames';
import { getOrMake } from '../getOrMake';
import { HandleCollector } from '../handles/HandleCollector';
import { ModManger, type ModOpener } from '../mod/ModManger';
import type { MessageClass } from '../net/MessageClass';
import { MsgId } from '../net/MsgId';
import { NetManager } from '../net/NetManager';
import { Singleton } from '../Singleton';

/** A server message and the controller's operation that takes it; written with `receive`. */
export interface MsgEntry {
  readonly msgType: MessageClass;
  readonly func: (message: never) => void;
}

/** What a module key opens: a window, or what a function finds right for the player. */
export type ModEntry = { readonly modKey: number } & (
  | { readonly vClass: Class; readonly open?: undefined }
  | { readonly open: ModOpener }
);

/** An entry of `MsgCfg`; the function runs on the controller. */
export function receive<T extends object>(msgType: MessageClass<T>, func: (message: T) => void): MsgEntry {
  return { msgType, func };
}

/** The base of every feature's controller: it takes the server's messages and sends the player's requests. */
export abstract class BaseCtrl extends Singleton {
  protected readonly handleCollector = HandleCollector.Create();
  private readonly messageIds = new Set<number>();
  private readonly caches = new Map<unknown, object>();

  /** The server messages that this controller handles; no other controller may handle them. */
  protected MsgCfg(): readonly MsgEntry[] {
    return [];
  }

  /** The windows that module keys open. */
  protected ModCfg(): readonly ModEntry[] {
    return [];
  }

  /** The controller's own set-up. All controllers exist by then; tables are not loaded yet. */
  protected initCtrl(): void {}

  OnInit(): void {
    for (const { msgType, func } of this.MsgCfg()) this.regNetMsg(msgType, func);
    for (const entry of this.ModCfg()) {
      if (entry.open === undefined) ModManger.DeclareView(entry.modKey, entry.vClass);
      else ModManger.DeclareOpener(entry.modKey, entry.open);
    }
    this.initCtrl();
  }

  /** Sends the message as it is now. It is lost without the connection, and no answer is promised. */
  SendToServer(message: object): void {
    NetManager.Inst().SendProtoBuf(message);
  }

  /** The same for what only reads, as a tap on a head does: however often the player taps, it is asked once. */
  AskServer(message: object): void {
    NetManager.Inst().SendProtoBuf(message, true);
  }

  /** The controller's one message of the class. It keeps the fields of its last use, so assign all that you send. */
  GetProtocol<T extends object>(type: MessageClass<T>): T {
    return getOrMake(this.caches, type, () => type.create()) as T;
  }

  override onDestroy(): void {
    for (const id of this.messageIds) NetManager.Inst().RemoveSTCFunc(id);
    HandleCollector.Destory(this.handleCollector);
  }

  private regNetMsg(type: MessageClass, func: (message: never) => void): void {
    const id = MsgId.GetMsgId(type);
    this.messageIds.add(id);
    NetManager.Inst().RegisterSTCFunc(id, type, func as (message: object) => void, this);
  }
}
