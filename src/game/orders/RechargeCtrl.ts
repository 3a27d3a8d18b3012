/*
 * Passes top-up messages between the server and `RechargeData`. What arrives about totals,
 * purchases and tiers is stored there unchanged, and `RechargeData` then tells its watchers; this
 * controller keeps no state. Two requests go the other way: one for the list of tiers, one that
 * pays for a purchase with items.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { LoginData } from '#game/login/LoginData';
import {
  PB_CSBuyCmdReq,
  PB_CSChongZhiConfigReq,
  PB_SCChongZhiConfigInfo,
  PB_SCChongZhiInfo,
  PB_SCChongZhiInfoChange,
} from '#proto';
import { Currency, RechargeData } from './RechargeData';

export class RechargeCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCChongZhiInfo, this.OnRecvChongZhiInfo),
      receive(PB_SCChongZhiInfoChange, this.OnRecvChongZhiInfoChange),
      receive(PB_SCChongZhiConfigInfo, this.OnRecvChongZhiConfigInfo),
    ];
  }

  private OnRecvChongZhiInfo(message: PB_SCChongZhiInfo): void {
    RechargeData.Inst().OnRecvChongZhiInfo(message);
  }

  private OnRecvChongZhiInfoChange(message: PB_SCChongZhiInfoChange): void {
    RechargeData.Inst().OnRecvChongZhiInfoChange(message);
  }

  private OnRecvChongZhiConfigInfo(message: PB_SCChongZhiConfigInfo): void {
    RechargeData.Inst().OnRecvChongZhiConfigInfo(message);
  }

  SendChongZhiConfigReq(): void {
    const message = this.GetProtocol(PB_CSChongZhiConfigReq);
    message.currency = Currency.Renminbi;
    // The id travels as bytes; without launch parameters the text is empty, and the request is
    // still sent.
    message.spidStr = DataHelper.StringToByte(LoginData.GetUrlParm()?.server_info.spid ?? '');
    this.AskServer(message);
  }

  /** Pays a purchase with items that stand for money. */
  SendBuyByItem(
    num: number,
    buyMoney: number,
    addPayGold: number,
    buyType: number,
    buyParam_1: number,
    buyParam_2: number,
    itemId: number,
  ): void {
    // `Object.assign` copies by name, so these names must match the fields of the message exactly.
    const values = { num, buyMoney, addPayGold, buyType, buyParam_1, buyParam_2, itemId };
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSBuyCmdReq), values));
  }
}
