import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_SCWaBaoIntegrityInfo } from '#proto';
import { FishData } from './FishData';

export class FishCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCWaBaoIntegrityInfo, (message) => FishData.Inst().SetWaBaoIntegrityInfo(message))];
  }
}
