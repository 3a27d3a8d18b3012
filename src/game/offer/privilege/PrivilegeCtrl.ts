/*
 * Carries the privilege cards' state from the server to the data, and the request for a daily gift
 * back. An incoming message fills PrivilegeData, whose flush then reaches the box feature. At
 * start it also gives boxSources its answers about cards, which read the data anew at each call.
 */
import { Language } from '#config/Language';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { MainActIconTitle } from '#game/activity/MainActIconTitle';
import { BoxData } from '#game/box/BoxData';
import { boxSources } from '#game/box/boxSources';
import { PB_CSTeQuanReq, PB_SCTeQuanInfo } from '#proto';
import { EmperorImproveCtrl } from '../emperor/EmperorImproveCtrl';
import { ForeverCardData } from '../forevercard/ForeverCardData';
import { PRIVILEGE_TYPE } from './PRIVILEGE_TYPE';
import { PrivilegeData } from './PrivilegeData';
import { TeQuanReqType } from './TeQuanReqType';

export class PrivilegeCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCTeQuanInfo, this.recvTeQuanInfo)];
  }

  protected override initCtrl(): void {
    const data = PrivilegeData.Inst();
    MainActIconTitle.set(Mod.Privilege.View, { show: () => ({ title: Language.Privilege.Entry }) });
    boxSources.mayOpenFast = () => data.IsCanBoxSpeed || ForeverCardData.Inst().IsActiveForeverCard();
    boxSources.mayOpenTen = () => data.ActiveParam(PRIVILEGE_TYPE.BOX_TEN) > 0;
    boxSources.extraAdverts = () => data.ActiveParam(PRIVILEGE_TYPE.BOX_ADVERT_TIMES);
    // The number of extra adverts depends on the cards, so a flush of the card data is passed on
    // as 'flush_ad' of the box data. Without it a new card would not by itself tell the box's
    // watchers.
    const flushAdverts = () => SMDTriggerNotify(BoxData.Inst().GetboxResultData(), 'flush_ad');
    this.handleCollector.Add(SMDHandle.Create(data.FlushData, flushAdverts, 'flush'));
  }

  private recvTeQuanInfo(message: PB_SCTeQuanInfo): void {
    // The cards are stored first, so whatever the emperor's level sets off already sees the new
    // ones.
    PrivilegeData.Inst().SetPrivilegeInfo(message);
    EmperorImproveCtrl.Inst().recvEmperorImproveLevel(message.diWangLevel);
  }

  /** Takes today's gift of a card. */
  SendTeQuanReq(cardType: number): void {
    const message = this.GetProtocol(PB_CSTeQuanReq);
    message.reqType = TeQuanReqType.FetchDailyGift;
    message.param1 = cardType;
    this.SendToServer(message);
  }
}
