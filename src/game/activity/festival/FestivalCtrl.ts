/*
 * Takes the server's messages into the two festivals' data and sends the claims of their rewards
 * back. Both messages end in the same SetInfo, whose change of `flush_info` wakes the red dots,
 * buttons and windows. A claim changes nothing here by itself: it counts as answered once a later
 * message carries the task's flag.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { RoleData } from '#game/role/RoleData';
import { PB_SCRaFaZhenGalaInfo, PB_SCRaStarMapGalaInfo } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { ActivityCtrl } from '../ActivityCtrl';
import { ActivityData } from '../ActivityData';
import type { FestivalData } from './FestivalData';
import { FestivalReqType } from './FestivalReqType';
import { AngelFesData, StarMapFesData } from './festivals';

/** The festivals, whose states the server tells unasked. */
export class FestivalCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCRaFaZhenGalaInfo, (message) => AngelFesData.Inst().SetInfo(message)),
      receive(PB_SCRaStarMapGalaInfo, (message) => StarMapFesData.Inst().SetInfo(message)),
    ];
  }

  protected override initCtrl(): void {
    this.follow(AngelFesData.Inst(), Mod.AngelFes.Main);
    // The way to the constellations counts by their own key alone.
    this.follow(StarMapFesData.Inst(), Mod.StarMap.View);
  }

  /** Shows the red dot under the key, and tells the record's subscribers when the festival opens or closes. */
  private follow(festival: FestivalData, modKey: number): void {
    const { flush_info } = festival;
    // The activity's status and the role's level lie outside the festival's record, so their
    // changes are passed on as changes of the record. Without this a button would keep its old
    // visibility until the next message.
    const change = () => SMDTriggerNotify(flush_info);
    this.handleCollector.Add(RemindRegister.Create(modKey, flush_info, () => festival.GetRedNum()));
    this.handleCollector.Add(
      SMDHandle.Create(ActivityData.Inst().ResuleData, change, 'is_activity_status_change'),
    );
    this.handleCollector.Add(SMDHandle.Create(RoleData.Inst().ResultData, change, 'roleLevel'));
  }

  SendClaim(festival: FestivalData, taskId: number): void {
    // The request's name holds type and task, so claims for two tasks, or for the same task id in
    // both festivals, stay apart.
    const { type, flush_info } = festival;
    askOnce(
      `festival ${type} ${taskId}`,
      flush_info,
      () => festival.GetTaskIsGot(taskId),
      () => ActivityCtrl.Inst().SendAngelReq(type, FestivalReqType.FETCH, taskId),
    );
  }
}
