import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { PB_CSTeQuanReq } from '#proto';
import { TeQuanReqType } from '../privilege/TeQuanReqType';
import { EmperorImproveData } from './EmperorImproveData';

/** Its level comes with the privilege cards. */
export class EmperorImproveCtrl extends BaseCtrl {
  recvEmperorImproveLevel(level: number): void {
    EmperorImproveData.Inst().SetEmperorImproveLevel(level);
  }

  /** Raises the level by one. */
  SendReq(): void {
    const message = this.GetProtocol(PB_CSTeQuanReq);
    message.reqType = TeQuanReqType.EmperorImprove;
    message.param1 = 0;
    this.SendToServer(message);
  }
}
