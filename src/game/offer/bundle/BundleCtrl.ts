/*
 * Passes the messages of the flash sale and of the value gifts to their data objects. The flash
 * sale also joins a hub here, with the same data object behind its record and its red dot.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { joinHub } from '#game/activity/hub/joinHub';
import { PB_SCRaChaoZhiHaoLi, PB_SCRaMeiRiMiaoSha } from '#proto';
import { ChaoZhiHaoLiData } from './ChaoZhiHaoLiData';
import { MeiRiMiaoShaData } from './MeiRiMiaoShaData';

export class MeiRiMiaoShaCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaMeiRiMiaoSha, (message) => MeiRiMiaoShaData.Inst().SetInfo(message))];
  }

  protected override initCtrl(): void {
    const data = MeiRiMiaoShaData.Inst();
    joinHub(this.handleCollector, Mod.MoreServer.MeiRiMiaoSha, {
      type: data.type,
      record: data.ResultData,
      // The hub takes a number, so a free pack counts as 1 and none as 0.
      red: () => Number(data.HasFree()),
    });
  }
}

export class ChaoZhiHaoLiCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaChaoZhiHaoLi, (message) => ChaoZhiHaoLiData.Inst().SetInfo(message))];
  }
}
