/*
 * Connects the angel's messages, red dots and unlock check to AngelData, which keeps the state.
 * Both incoming messages go straight to it, and its counters then wake the handlers that initCtrl
 * registers. Requests go out through SendAngelReq, which AngelData itself also calls.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { hubSources } from '#game/main/hubSources';
import { FunOpen } from '#game/unlocks/FunOpen';
import { PB_CSAngelReq, PB_SCAngelInfo, PB_SCAngelOpRet } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { AngelData } from './AngelData';
import type { AngelReqType } from './AngelReqType';
import { wornAngel } from './wornAngel';

const windowKey = 'AngelView';

export class AngelCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCAngelInfo, this.recvAngelInfo), receive(PB_SCAngelOpRet, this.recvAngelOpRet)];
  }

  protected override initCtrl(): void {
    const data = AngelData.Inst();
    const { result_info: record } = data;
    const { Res, Up } = Mod.Angel;
    const { handleCollector } = this;
    handleCollector.Add(RemindRegister.Create(Res, record, () => data.GetAngelResAllRed(), 'is_red_change'));
    handleCollector.Add(RemindRegister.Create(Up, record, () => data.GetAngelUpAllRed(), 'is_red_change'));
    // The dots compare costs with the bag, so a change there has to make them count again although
    // no angel message came.
    handleCollector.Add(
      SMDHandle.Create(BagData.Inst().BagItemData, () => data.BagNumChange(), 'OtherChange'),
    );
    // A window on show lets the levels land one by one.
    const skipUnseen = () => ViewManager.Inst().IsOpened(windowKey) || data.SkipBaoJi();
    handleCollector.Add(SMDHandle.Create(record, skipUnseen, 'FlushBaoJi'));
    // checkResActive does nothing while the angel is locked, so information that arrived before
    // the unlock needs this second try.
    FunOpen.Inst().RgCheckFunc(windowKey, () => {
      data.BagNumChange();
      data.checkResActive();
    });
    hubSources.angel = { get: () => wornAngel(data.Info.useAppearance), record };
  }

  private recvAngelInfo(message: PB_SCAngelInfo): void {
    AngelData.Inst().setAngelInfo(message);
  }

  private recvAngelOpRet(message: PB_SCAngelOpRet): void {
    AngelData.Inst().setAngelOpRet(message);
  }

  /**
   * The meaning of param depends on reqType: a slot for EQUIP_LEVEL_UP, an appearance for the two
   * appearance requests.
   */
  SendAngelReq(reqType: AngelReqType, param = 0, param2 = 0): void {
    const message = this.GetProtocol(PB_CSAngelReq);
    message.reqType = reqType;
    message.param = param;
    message.param2 = param2;
    this.SendToServer(message);
  }
}
