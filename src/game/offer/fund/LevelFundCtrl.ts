/*
 * Connects the level fund's data with the server's info message and with the role's level. The
 * handler for the message is inherited.
 */
import { receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { RoleData } from '#game/role/RoleData';
import { PB_SCRaLevelFundInfo } from '#proto';
import { FundCtrl } from './FundCtrl';
import { LevelFundData } from './LevelFundData';

export class LevelFundCtrl extends FundCtrl {
  protected readonly modKey = Mod.ServerActivity.LevelFund;

  protected get data(): LevelFundData {
    return LevelFundData.Inst();
  }

  protected override MsgCfg() {
    return [receive(PB_SCRaLevelFundInfo, this.recvInfo)];
  }

  protected override initCtrl(): void {
    super.initCtrl();
    // Rows and phases both open by the role's level, which can change without a message about the
    // fund.
    this.follow(RoleData.Inst().ResultData, 'roleLevel');
  }
}
