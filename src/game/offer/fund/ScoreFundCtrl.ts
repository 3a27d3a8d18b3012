/*
 * Connects the score fund's data with the server's info message and with the role values it
 * depends on. The handler for the message is inherited.
 */
import { receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { RoleData } from '#game/role/RoleData';
import { PB_SCRaCapacityFundInfo } from '#proto';
import { FundCtrl } from './FundCtrl';
import { ScoreFundData } from './ScoreFundData';

export class ScoreFundCtrl extends FundCtrl {
  protected readonly modKey = Mod.ServerActivity.ScoreFund;

  protected get data(): ScoreFundData {
    return ScoreFundData.Inst();
  }

  protected override MsgCfg() {
    return [receive(PB_SCRaCapacityFundInfo, this.recvInfo)];
  }

  protected override initCtrl(): void {
    super.initCtrl();
    // Both are needed: the level opens phases, and the power opens the rows in them.
    this.follow(RoleData.Inst().ResultData, 'roleLevel', 'roleCap');
  }
}
