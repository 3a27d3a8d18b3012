/*
 * Passes pill messages between the server and PelletData and hands the main screen its dot. The
 * server's list is stored as it comes, while changes in the bag or the role only cause a
 * notification on PelletInfo, since they alter what may be used but not the list.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { BagData } from '#game/bag/BagData';
import { hubSources } from '#game/main/hubSources';
import { PB_CSShuXingDanReq, PB_SCShuXingDanInfo } from '#proto';
import { RoleData } from '../RoleData';
import { PelletData } from './PelletData';

export class PelletCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCShuXingDanInfo, this.recvShuXingDanInfo)];
  }

  protected override initCtrl(): void {
    const data = PelletData.Inst();
    // The count is given as a function, so each call works it out anew from the present bag, level
    // and list.
    hubSources.pelletDots = { get: () => data.GetRemindNum(), record: data.PelletInfo };
    // What may be used also depends on the pills in the bag and on the role's level.
    const onChange = () => SMDTriggerNotify(data.PelletInfo, 'flush');
    this.handleCollector.Add(SMDHandle.Create(BagData.Inst().BagItemData, onChange, 'OtherChange'));
    this.handleCollector.Add(SMDHandle.Create(RoleData.Inst().ResultData, onChange, 'roleLevel', 'roleinfo'));
  }

  private recvShuXingDanInfo(message: PB_SCShuXingDanInfo): void {
    PelletData.Inst().SetPelletInfo(message);
  }

  /**
   * Leaves the used count alone; that changes with the server's next list.
   */
  SendUseItem(type: number, useTimes = 1): void {
    const message = this.GetProtocol(PB_CSShuXingDanReq);
    message.type = type;
    message.useTimes = useTimes;
    this.SendToServer(message);
  }
}
