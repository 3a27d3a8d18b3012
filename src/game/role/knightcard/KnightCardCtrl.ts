/*
 * Ties the knight card to the server and to the reminder on its entry. The message it receives
 * goes straight into KnightCardData, whose ResultData feeds the reminder for Mod.KnightCard.Main.
 * A change of the role's level is passed on as a notification on that same record, though no
 * message has come. Rewards are asked for through ActivityCtrl's request.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { PB_SCRaAdvertisementEquityInfo } from '#proto';
import { ACTIVITY_TYPE } from '../activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '../activity/ActivityCtrl';
import { hasAdEquity } from '../adequity/hasAdEquity';
import { RoleData } from '../RoleData';
import { roleSources } from '../roleSources';
import { KnightCardData } from './KnightCardData';
import { REQ_TYPE } from './REQ_TYPE';

export class KnightCardCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaAdvertisementEquityInfo, this.recvRaAdvertisementEquityInfo)];
  }

  protected override initCtrl(): void {
    const data = KnightCardData.Inst();
    const count = () => data.GetKnightCardRedPoint();
    // The level decides on the tasks, and unlocks them.
    const flush = () => SMDTriggerNotify(data.ResultData, 'Info');
    this.handleCollector.Add(RemindRegister.Create(Mod.KnightCard.Main, data.ResultData, count));
    this.handleCollector.Add(SMDHandle.Create(RoleData.Inst().ResultData, flush, 'roleLevel'));
    // Other code reaches this check through roleSources, so it gets the real answer only after
    // this controller has been set up.
    roleSources.hasAdEquity = hasAdEquity;
  }

  private recvRaAdvertisementEquityInfo(message: PB_SCRaAdvertisementEquityInfo): void {
    KnightCardData.Inst().SetRaAdvertisementEquityInfo(message);
  }

  /**
   * Marks nothing as fetched on this side; the state comes with the server's message.
   */
  SendFetchReward(seq: number): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.AdEquity, REQ_TYPE.FETCH, seq);
  }
}
