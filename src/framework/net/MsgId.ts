import type { MessageClass } from './MessageClass';

/** Joins the message classes with the ids under which they travel. */
export class MsgId {
  private static readonly msgMap = new Map<number, MessageClass>();
  private static readonly idOfClass = new Map<unknown, number>();

  static RegisterMsg(id: number, type: MessageClass): void {
    MsgId.msgMap.set(id, type);
    MsgId.idOfClass.set(type, id);
  }

  static GetMsgClass(id: number): MessageClass | undefined {
    return MsgId.msgMap.get(id);
  }

  /** 0 for a class that never travels on its own. */
  static GetMsgId(type: MessageClass): number {
    return MsgId.idOfClass.get(type) ?? 0;
  }
}
