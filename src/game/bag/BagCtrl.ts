import type { GiftItemRow } from '#config/tables/items';
import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import {
  PB_CSKnapsackReq,
  type PB_ItemData,
  PB_SCEquipListInfo,
  PB_SCEquipOneInfo,
  PB_SCGetItemNotice,
  PB_SCKnapsackAllInfo,
  PB_SCKnapsackSingleInfo,
} from '#proto';
import { BagData } from './BagData';
import { showNotice } from './BagNoticeFun';
import { Item } from './Item';
import { itemArrivals } from './itemArrivals';
import { KNAPSACK_REQ_TYPE } from './KNAPSACK_REQ_TYPE';

export class BagCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCGetItemNotice, showNotice),
      receive(PB_SCKnapsackAllInfo, this.recvAllInfo),
      receive(PB_SCKnapsackSingleInfo, this.recvSingleInfo),
      receive(PB_SCEquipListInfo, this.OnEquipListInfo),
      receive(PB_SCEquipOneInfo, this.OnEquipOneInfo),
    ];
  }

  protected override initCtrl(): void {
    EventCtrl.Inst().on(CommonEvent.LOGIN_SUCC, BagData.Inst().beginLogin, BagData.Inst());
  }

  SendCSKnapsackReq(reqType: KNAPSACK_REQ_TYPE, param: number[]): void {
    const message = this.GetProtocol(PB_CSKnapsackReq);
    message.reqType = reqType;
    message.param = param;
    this.SendToServer(message);
  }

  /** `choices` holds the chosen entries of a gift as bits. */
  SendUseItem(id: number, count: number, choices = 0): void {
    this.SendCSKnapsackReq(KNAPSACK_REQ_TYPE.USE, [id, count, choices]);
  }

  private recvAllInfo(message: PB_SCKnapsackAllInfo): void {
    BagData.Inst().setAllItemInfo(message);
  }

  private recvSingleInfo({ item }: PB_SCKnapsackSingleInfo): void {
    if (!item) return;
    BagData.Inst().setItemNum(item);
    const kind = Item.GetBigType(item.itemId);
    if (kind === ITEM_BIG_TYPE.Gift) this.openGift(item);
    else if (kind !== null) itemArrivals.get(kind)?.(item);
  }

  /** Some gifts open by themselves. */
  private openGift({ itemId, num }: PB_ItemData): void {
    const count = Number(num);
    if (count > 0 && Item.GetConfig<GiftItemRow>(itemId)?.is_tip_use === 1)
      this.SendUseItem(itemId, count, 1);
  }

  private OnEquipListInfo({ equipList }: PB_SCEquipListInfo): void {
    for (const piece of equipList) BagData.Inst().SetEquipListInfo(piece.equipType, piece);
  }

  private OnEquipOneInfo({ equipData }: PB_SCEquipOneInfo): void {
    if (equipData) BagData.Inst().SetEquipListInfo(equipData.equipType, equipData);
  }
}
