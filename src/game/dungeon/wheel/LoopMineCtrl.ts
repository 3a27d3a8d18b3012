/*
 * Carries the wheel's messages between the server and LoopMineData and decides how won prizes are
 * announced. Pool, prize and record messages go straight into the data. While a draw is marked
 * there, its prizes are kept for the wheel to show instead of popping up at once.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { BagNoticeFun, showRewards } from '#game/bag/BagNoticeFun';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PB_CSDuoBaoReq, PB_SCDuoBaoInfo, PB_SCDuoBaoItemInfo, PB_SCDuoBaoRecordInfo } from '#proto';
import { DUO_BAO_REQ_TYPE } from './DUO_BAO_REQ_TYPE';
import { LoopMineData } from './LoopMineData';
import type { PrizePool } from './PrizePool';

export class LoopMineCtrl extends BaseCtrl {
  protected override MsgCfg() {
    const data = LoopMineData.Inst();
    return [
      receive(PB_SCDuoBaoInfo, (message) => data.SetSCDuoBaoInfo(message)),
      receive(PB_SCDuoBaoItemInfo, (message) => data.SetSCDuoBaoItemInfo(message)),
      receive(PB_SCDuoBaoRecordInfo, (message) => data.SetSCDuoBaoRecordInfo(message)),
    ];
  }

  protected override initCtrl(): void {
    const data = LoopMineData.Inst();
    // The dot depends on tickets in the bag as well as on luck rewards, so a change of either
    // record has to refresh it.
    for (const record of [BagData.Inst().BagItemData, data.flush_info]) {
      this.handleCollector.Add(RemindRegister.Create(Mod.LoopMine.View, record, () => data.GetRedNum()));
    }
    const { PUT_REASON_DUO_BAO_DRAW_PRIMIRY, PUT_REASON_DUO_BAO_DRAW_SENIOR } = GET_TYPE;
    // Both pools share one handler, as the data holds a single draw at a time.
    for (const reason of [PUT_REASON_DUO_BAO_DRAW_PRIMIRY, PUT_REASON_DUO_BAO_DRAW_SENIOR]) {
      // Prizes that nobody waits for any more show like other gains.
      BagNoticeFun.set(reason, (notice) =>
        data.IsLoopMark() ? data.MarkItemNotice(notice.itemList) : showRewards(notice),
      );
    }
  }

  /** `param` is the number of draws, or the level of a claimed reward. */
  SendCSDuoBaoReq(opType: DUO_BAO_REQ_TYPE, pool: PrizePool, param = 0): void {
    const request = { opType, param1: pool, param2: param };
    const message = Object.assign(this.GetProtocol(PB_CSDuoBaoReq), request);
    // Only the request for records goes through AskServer; the others are sent plainly.
    if (opType === DUO_BAO_REQ_TYPE.RECORD_INFO) this.AskServer(message);
    else this.SendToServer(message);
  }
}
