/*
 * Passes recycling messages between the server and ItemRecyclingData. Each of the three receivers
 * hands its message to the data, which stores it and raises one of its counters. At start the red
 * dot is tied to those counters, and bag changes reach it by the same road. Requests go out from
 * here, and their effect shows once an answer comes through a receiver.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import {
  PB_CSItemRecycleLevelUpReq,
  PB_SCItemRecycleInfo,
  PB_SCItemRecycleListInfo,
  PB_SCItemRecycleOneInfo,
} from '#proto';
import { ItemRecyclingData } from './ItemRecyclingData';

export class ItemRecyclingCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCItemRecycleInfo, this.recvItemRecycleInfo),
      receive(PB_SCItemRecycleListInfo, this.recvItemRecycleListInfo),
      receive(PB_SCItemRecycleOneInfo, this.recvItemRecycleOneInfo),
    ];
  }

  protected override initCtrl(): void {
    const data = ItemRecyclingData.Inst();
    const count = () => data.GetRedPoint();
    // `count` gives 1 while the feature is open, a next level exists and something can be offered,
    // else 0.
    this.handleCollector.Add(RemindRegister.Create(Mod.ItemRecycling.Main, data.FlushData, count));
    const recount = () => {
      data.FlushData.flush_red++;
    };
    // The bag has its own record, so its change is passed on by raising a counter in `FlushData`,
    // which the red dot is registered with.
    this.handleCollector.Add(SMDHandle.Create(BagData.Inst().BagItemData, recount, 'OtherChange'));
  }

  private recvItemRecycleInfo(message: PB_SCItemRecycleInfo): void {
    ItemRecyclingData.Inst().SetInfo(message);
  }

  private recvItemRecycleListInfo(message: PB_SCItemRecycleListInfo): void {
    ItemRecyclingData.Inst().SetAllInfo(message);
  }

  private recvItemRecycleOneInfo(message: PB_SCItemRecycleOneInfo): void {
    ItemRecyclingData.Inst().SetOneInfo(message);
  }

  /** Offers all that can be offered of these items. */
  SendItemRecycleLevelUpReq(itemIds: number[] = []): void {
    const message = this.GetProtocol(PB_CSItemRecycleLevelUpReq);
    message.itemIds = itemIds;
    this.SendToServer(message);
  }
}
