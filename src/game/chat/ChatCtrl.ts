/*
 * Passes chat between the server and `ChatData`: answers go into the store as they come, and
 * outgoing text is turned into bytes.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_CSChatSend, PB_SCChatRet } from '#proto';
import { ChatData } from './ChatData';
import type { ChatType } from './ChatType';

export class ChatCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCChatRet, this.recvChatRet)];
  }

  private recvChatRet(message: PB_SCChatRet): void {
    ChatData.Inst().SetSCChatRet(message);
  }

  /**
   * Stores nothing itself: a sent line enters `ChatData` only with a `PB_SCChatRet`.
   */
  SendChatReq(type: ChatType, text: string): void {
    const message = this.GetProtocol(PB_CSChatSend);
    message.type = type;
    message.text = DataHelper.StringToByte(text);
    this.SendToServer(message);
  }
}
