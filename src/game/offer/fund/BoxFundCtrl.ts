/*
 * Stores the box fund's server message through the inherited `recvInfo` and ties the fund to the
 * box's level.
 */
import { receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { BoxData } from '#game/box/BoxData';
import { PB_SCRaBoxFundInfo } from '#proto';
import { BoxFundData } from './BoxFundData';
import { FundCtrl } from './FundCtrl';

export class BoxFundCtrl extends FundCtrl {
  protected readonly modKey = Mod.ServerActivity.BoxFund;

  protected get data(): BoxFundData {
    return BoxFundData.Inst();
  }

  protected override MsgCfg() {
    return [receive(PB_SCRaBoxFundInfo, this.recvInfo)];
  }

  protected override initCtrl(): void {
    super.initCtrl();
    // The level lives in another record than the fund's flags, so without this a new level would
    // not refresh the red dot.
    this.follow(BoxData.Inst().GetboxResultData(), 'box_level_data');
  }
}
