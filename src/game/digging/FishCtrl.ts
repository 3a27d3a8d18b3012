/*
 * Links the digging to the server in both directions. Messages that arrive are handed to the
 * setters of `FishData`, and requests leave through `SendWaBaoReq` as an operation with two
 * numbers, except for the settings, which have their own message. The senders check nothing and,
 * apart from the sale, change no state here; what came of a request is learned from later
 * messages. `FishData` in turn calls this class to dig and to sell automatically, so the two
 * depend on each other.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import {
  PB_CSWaBaoReq,
  PB_CSWaBaoSetReq,
  PB_SCWaBaoBookListInfo,
  PB_SCWaBaoCollectionBookInfo,
  PB_SCWaBaoCollectionListInfo,
  PB_SCWaBaoInfo,
  PB_SCWaBaoIntegrityInfo,
  PB_SCWaBaoItemInfo,
  PB_SCWaBaoMapInfo,
  PB_SCWaBaoSetingInfo,
  PB_SCWaBaoTaskInfo,
  PB_SCWaBaoToolInfo,
  type PB_WaBaoSet,
} from '#proto';
import { WaBaoReqType } from './FishConfig';
import { FishData } from './FishData';

export class FishCtrl extends BaseCtrl {
  /**
   * Not all of these setters merely store. `SetWaBaoItemInfo` also carries the digging on: it may
   * open a window, start the next dig or send a sale while the message is still being handled.
   */
  protected override MsgCfg() {
    const data = FishData.Inst();
    return [
      receive(PB_SCWaBaoInfo, (message) => data.SetWaBaoInfo(message)),
      receive(PB_SCWaBaoMapInfo, (message) => data.SetWaBaoMapInfo(message)),
      receive(PB_SCWaBaoItemInfo, (message) => data.SetWaBaoItemInfo(message)),
      receive(PB_SCWaBaoIntegrityInfo, (message) => data.SetWaBaoIntegrityInfo(message)),
      receive(PB_SCWaBaoCollectionListInfo, (message) => data.SetWaBaoCollectionListInfo(message)),
      receive(PB_SCWaBaoToolInfo, (message) => data.SetWaBaoToolInfo(message)),
      receive(PB_SCWaBaoTaskInfo, (message) => data.SetWaBaoTaskInfo(message)),
      receive(PB_SCWaBaoSetingInfo, (message) => data.SetWaBaoSetingInfo(message)),
      receive(PB_SCWaBaoCollectionBookInfo, (message) => data.SetWaBaoCollectionBookInfo(message)),
      receive(PB_SCWaBaoBookListInfo, (message) => data.SetWaBaoBookListInfo(message)),
    ];
  }

  protected override initCtrl(): void {
    const data = FishData.Inst();
    const { handleCollector } = this;
    const { BagItemData } = BagData.Inst();
    handleCollector.Add(RemindRegister.Create(Mod.Fish.View, data.ResultData, () => data.GetWabaoRedPoint()));
    // The showcase has a dot of its own, but `GetWabaoRedPoint` includes the same check, so a
    // showcase that waits lights both.
    handleCollector.Add(
      RemindRegister.Create(Mod.FishBox.Main, data.ResultData, () => data.GetWabaoBoxUpRedPoint()),
    );
    // Some dots depend on item numbers, such as the cost of a tool's next level. Those are in the
    // bag and not in `ResultData`, so changes of the bag have to be passed on separately.
    handleCollector.Add(
      SMDHandle.Create(BagItemData, () => data.BagNumChange(), 'WaBaoItemChange', 'OtherChange'),
    );
  }

  /**
   * What the two numbers mean depends on the operation: activating type 3 of map 2 sends `opType`
   * 16 with 2 and 3. A number left out goes as 0, the same as a first place in a list.
   */
  SendWaBaoReq(opType: WaBaoReqType, param1 = 0, param2 = 0): void {
    const message = this.GetProtocol(PB_CSWaBaoReq);
    Object.assign(message, { opType, param1, param2 });
    this.SendToServer(message);
  }

  /**
   * The object goes into the message as it is, without a copy being made here.
   */
  SendWaBaoSetReq(settings: PB_WaBaoSet): void {
    const message = this.GetProtocol(PB_CSWaBaoSetReq);
    message.wabaoSet = settings;
    this.SendToServer(message);
  }

  SendWaBaoReqUnlockMap(map: number): void {
    this.SendWaBaoReq(WaBaoReqType.unlock_map, map);
  }
  SendWaBaoReqEnterMap(map: number): void {
    this.SendWaBaoReq(WaBaoReqType.enter_map, map);
  }
  /**
   * `FishData.ask` calls this after the last swing, once it has begun to wait for the answer,
   * which it knows by a new `WaBaoItemInfo` object.
   */
  SendWaBaoReqWaBao(): void {
    this.SendWaBaoReq(WaBaoReqType.wa_bao);
  }
  /** Sells the current find. */
  SendWaBaoReqSell(): void {
    // The find is settled first, or the next `WaBaoStart` would open its window again instead of
    // digging. The effect takes the item from the current `WaBaoItemInfo`, so that must still hold
    // the find being sold; without an item the id is 0.
    const data = FishData.Inst();
    data.settleFind();
    data.WaBaoSellEffect(data.ResultData.WaBaoItemInfo.itemData?.itemId ?? 0);
    this.SendWaBaoReq(WaBaoReqType.sell);
  }
  /** Puts the current find into the showcase. */
  SendWaBaoReqPutCollection(type: number, index: number): void {
    // Unlike a sale this does not settle the find. It goes on waiting until an item message
    // without an item reaches `SetWaBaoItemInfo`.
    this.SendWaBaoReq(WaBaoReqType.put_collection, type, index);
  }
  SendWaBaoReqCollectionSell(type: number, index: number): void {
    this.SendWaBaoReq(WaBaoReqType.collection_sell, type, index);
  }
  SendWaBaoReqCollectionBuy(): void {
    this.SendWaBaoReq(WaBaoReqType.collection_buy);
  }
  SendWaBaoReqCollectionUp(): void {
    this.SendWaBaoReq(WaBaoReqType.collection_up);
  }
  SendWaBaoReqCollectionQuicken(count: number): void {
    this.SendWaBaoReq(WaBaoReqType.collection_quicken, count);
  }
  /** Orders go by their place in the server's list. */
  SendWaBaoReqFreshTask(index: number): void {
    this.SendWaBaoReq(WaBaoReqType.fresh_task, index);
  }
  /**
   * Pass the `index` of a shown order, not its row on screen. With 1, 999 and 6 from the server,
   * the unknown 999 is left out, so order 6 is shown second but has index 2.
   */
  SendWaBaoReqFetchTask(index: number): void {
    this.SendWaBaoReq(WaBaoReqType.fetch_task, index);
  }
  SendWaBaoReqToolUpLevel(seq: number): void {
    this.SendWaBaoReq(WaBaoReqType.tool_up_level, seq);
  }
  SendWaBaoReqToolUpGrade(seq: number): void {
    this.SendWaBaoReq(WaBaoReqType.tool_up_grade, seq);
  }
  SendWaBaoReqPutCollectionBook(type: number): void {
    this.SendWaBaoReq(WaBaoReqType.put_collection_book, type);
  }
  SendWaBaoReqCollectionBookLevelUp(type: number): void {
    this.SendWaBaoReq(WaBaoReqType.collection_book_level_up, type);
  }
  SendWaBaoReqActivateBook(map: number, type: number): void {
    this.SendWaBaoReq(WaBaoReqType.activate_book, map, type);
  }
  SendWaBaoReqFetchCollectionLevelReward(seq: number): void {
    this.SendWaBaoReq(WaBaoReqType.fetch_collection_level_reward, seq);
  }
}
