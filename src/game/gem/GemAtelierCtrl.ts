/*
 * Carries gem traffic between the server and GemAtelierData: incoming info is stored there, and
 * the Send methods build and send the requests. Inlay and move share one general message, while
 * raising and buying have their own.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { BagNoticeFun } from '#game/bag/BagNoticeFun';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PB_CSGemBuyReq, PB_CSGemOneKeyUpLevelReq, PB_CSGemReq, PB_SCGemInfo } from '#proto';
import { GEM_ATELIER_REQ_TYPE } from './GEM_ATELIER_REQ_TYPE';
import { GemAtelierData } from './GemAtelierData';
import { columnOf, rowOf } from './gemPlaces';

export class GemAtelierCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCGemInfo, this.onSCGemInfo)];
  }

  protected override initCtrl(): void {
    // Ticks when bought gems reach the bag; the purchase window compares this counter to learn
    // that its request is done.
    BagNoticeFun.set(GET_TYPE.PUT_REASON_GEM_BUY, () => {
      GemAtelierData.Inst().flush_info.onekey_change++;
    });
  }

  private onSCGemInfo(message: PB_SCGemInfo): void {
    GemAtelierData.Inst().SetSCGemInfo(message);
  }

  /**
   * The meaning of the parameters depends on opType: TRANSFORM passes source and target item ids,
   * MOVE a drawing, a slot, a row and a column. Unused ones go out as 0.
   */
  SendCSGemReq(opType: GEM_ATELIER_REQ_TYPE, param1 = 0, param2 = 0, param3 = 0, param4 = 0): void {
    const message = this.GetProtocol(PB_CSGemReq);
    Object.assign(message, { opType, param1, param2, param3, param4 });
    this.SendToServer(message);
  }

  SendInlay(drawingId: number, itemId: number, place: number): void {
    this.SendCSGemReq(GEM_ATELIER_REQ_TYPE.INLAY, drawingId, itemId, rowOf(place), columnOf(place));
  }

  SendMove(drawingId: number, slot: number, place: number): void {
    this.SendCSGemReq(GEM_ATELIER_REQ_TYPE.MOVE, drawingId, slot, rowOf(place), columnOf(place));
  }

  SendCSGemOneKeyUpLevelReq(itemIds: number[]): void {
    const message = this.GetProtocol(PB_CSGemOneKeyUpLevelReq);
    message.itemIds = itemIds;
    this.SendToServer(message);
  }

  SendCSGemBuyReq(itemIds: number[]): void {
    const message = this.GetProtocol(PB_CSGemBuyReq);
    message.itemIds = itemIds;
    this.SendToServer(message);
  }
}
