/*
 * Connects the carnival to the server and to the rest of the game. Messages go straight into
 * `OpenServerData`, whose `flush_info` then tells the followers, among them the red dot and the
 * entry button set up in `initCtrl`. The send methods return nothing: what a request has done
 * shows only in the next message.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { eventSources } from '#game/dialogs/GetWayData';
import {
  PB_CSKaiFuQingDianOper,
  PB_CSLuckUnpackingReq,
  PB_CSMarketShopReq,
  PB_CSNewAreaPreferentialReq,
  PB_CSSevenDaySignReq,
  PB_SCKaiFuQingDianInfo,
  PB_SCLuckUnpackingInfo,
  PB_SCMarketShopInfo,
  PB_SCNewAreaPreferentialInfo,
  PB_SCSevenDaySignInfo,
} from '#proto';
import { ActivityRandData } from '../ActivityRandData';
import { OpenServerData } from './OpenServerData';
import { OpenServerView } from './OpenServerView';
import type {
  BOX_OPEN_REQ_TYPE,
  CELEBRATE_REQ_TYPE,
  NEO_SERVER_REQ_TYPE,
  NEO_SHOP_REQ_TYPE,
  SEVEN_DAY_REQ_TYPE,
} from './requestTypes';

/**
 * One controller serves all parts of the carnival, each with its own pair of request and answer.
 */
export class OpenServerCtrl extends BaseCtrl {
  protected override MsgCfg() {
    const data = OpenServerData.Inst();
    return [
      receive(PB_SCSevenDaySignInfo, (message) => data.SetSevenDaysInfo(message)),
      receive(PB_SCLuckUnpackingInfo, (message) => data.SetBoxOpenInfo(message)),
      receive(PB_SCNewAreaPreferentialInfo, (message) => data.SetNeoServerInfo(message)),
      receive(PB_SCMarketShopInfo, (message) => data.SetNeoShopInfo(message)),
      receive(PB_SCKaiFuQingDianInfo, (message) => data.SetCelebrateInfo(message)),
    ];
  }

  protected override ModCfg() {
    // Every key of the group, the window's own included, leads to the same window.
    return Object.values(Mod.OpenServer).map((modKey) => ({ modKey, vClass: OpenServerView }));
  }

  protected override initCtrl(): void {
    const { View } = Mod.OpenServer;
    const data = OpenServerData.Inst();
    // Shared by the entry button and the event source, so both give the same answer.
    const isOpen = () => data.GetOpenServerIsOpen();
    this.handleCollector.Add(RemindRegister.Create(View, data.flush_info, () => data.GetRedNum()));
    // With `flush_info` as the record, each message and each end of a part makes the entry be
    // checked again.
    ActivityRandData.Inst().Register(View, isOpen, data.flush_info);
    eventSources.isOpenServerEventRunning = isOpen;
  }

  SendCSSevenDaySignReq(operaType: SEVEN_DAY_REQ_TYPE, param1: number): void {
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSSevenDaySignReq), { operaType, param1 }));
  }

  SendCSLuckUnpackingReq(operaType: BOX_OPEN_REQ_TYPE, param1: number): void {
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSLuckUnpackingReq), { operaType, param1 }));
  }

  SendCSNewAreaPreferentialReq(operaType: NEO_SERVER_REQ_TYPE, param1: number): void {
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSNewAreaPreferentialReq), { operaType, param1 }));
  }

  SendCSMarketShopReq(operaType: NEO_SHOP_REQ_TYPE, param1: number): void {
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSMarketShopReq), { operaType, param1 }));
  }

  SendCSCelebrateReq(type: CELEBRATE_REQ_TYPE, param1 = 0, param2 = 0): void {
    // A missing number is sent as 0: claiming a task leaves out `param2`, an exchange sends 1.
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSKaiFuQingDianOper), { type, param1, param2 }));
  }
}
