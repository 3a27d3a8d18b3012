/*
 * Connects the knight card's data with the server, the red dot and the role. The server's message
 * goes into `KnightCardData`, whose `Info` the red dot and the page watch; a change of level fires
 * the same notification, though the message itself stays the same. It also fills in two questions
 * of `roleSources`, so that other code can ask them without importing this feature.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { RoleData } from '#game/role/RoleData';
import { roleSources } from '#game/role/roleSources';
import { PB_SCRaAdvertisementEquityInfo } from '#proto';
import { hasAdEquity } from '../adequity/hasAdEquity';
import { KnightCardData } from './KnightCardData';
import { REQ_TYPE } from './REQ_TYPE';

/** After it no advert is left that the ad equity could spare. */
const lastReward = 5;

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
    roleSources.hasAdEquity = hasAdEquity;
    roleSources.isKnightRewardTaken = () => data.IsRewardFetched(lastReward);
  }

  private recvRaAdvertisementEquityInfo(message: PB_SCRaAdvertisementEquityInfo): void {
    KnightCardData.Inst().SetRaAdvertisementEquityInfo(message);
  }

  /**
   * Only sends the request. The reward counts as taken once a later info message carries its flag.
   */
  SendFetchReward(seq: number): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.AdEquity, REQ_TYPE.FETCH, seq);
  }
}
