import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_SCRaLeiChong2Info, PB_SCRaLeiChong3Info } from '#proto';
import { LeiChongQiTianData, LeiChongYiTianData } from './LeiChongPeriodData';

/** Takes in what the server tells of the recharges of a day and of a week. */
export class LeiChongPeriodCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCRaLeiChong2Info, (message) => LeiChongYiTianData.Inst().SetActInfo(message)),
      receive(PB_SCRaLeiChong3Info, (message) => LeiChongQiTianData.Inst().SetActInfo(message)),
    ];
  }
}
