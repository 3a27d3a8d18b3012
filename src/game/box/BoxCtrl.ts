/*
 * Joins the box to the server and to the rest of the game. Four kinds of message are handed on to
 * `BoxData` and the helpers beside it, and the requests leave through `SendBoxReq` and
 * `SendBoxSetReq`. At start it also forwards changes of the bag and of the adverts to the box
 * record, because views and the red dot watch that record. Notices about items gained from boxes
 * are taken over here and turned into box data.
 */
import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { AdType } from '#framework/enums/AdType';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { BagNoticeFun } from '#game/bag/BagNoticeFun';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import {
  type PB_BoxSet,
  PB_CSBoxReq,
  PB_CSBoxSetReq,
  PB_SCBoxEquipInfo,
  PB_SCBoxInfo,
  PB_SCBoxSellInfo,
  PB_SCBoxSetingInfo,
} from '#proto';
import { RoleData } from '../role/RoleData';
import { resumeAuto } from './autoOpening';
import { BoxData } from './BoxData';
import { BoxReqType } from './BoxReqType';
import { GetBoxInfoRedNum, setBoxLevel } from './boxLevel';
import { SetShiZhuang, setBoxEquip } from './boxMachine';
import { boxSources } from './boxSources';

export class BoxCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCBoxEquipInfo, this.recvBoxEquipInfo),
      receive(PB_SCBoxInfo, this.recvBoxInfo),
      receive(PB_SCBoxSetingInfo, this.recvBoxSetingInfo),
      receive(PB_SCBoxSellInfo, this.recvBoxSellInfo),
    ];
  }

  private advertTimer: TimerHandle | undefined;

  /**
   * The reminder on `Mod.BoxInfo.View` watches `box_level_data` and `flush_ad`. Bag and advert
   * changes do not write these fields, so the two callbacks below notify them by hand.
   */
  protected override initCtrl(): void {
    const data = BoxData.Inst();
    const record = data.GetboxResultData();
    // The value stays the same here, so a subscriber of `box_level_data` must not take a
    // notification for a new level; `BoxInfoView` compares the levels itself.
    const flushLevel = () => SMDTriggerNotify(record, 'box_level_data');
    const flushAdvert = () => {
      SMDTriggerNotify(record, 'flush_ad');
      // The next advert lights the dot by itself.
      const next = RoleData.Inst().GetAdvertisementInfoBySeq(AdType.box_speed_up)?.nextFetchTime ?? 0;
      // The old timer goes first, so repeated advert news leaves at most one waiting.
      Timer.Inst().CancelTimer(this.advertTimer);
      // The extra 1 puts the call behind the fetch time. With a next fetch at 1000 the timer is
      // set for 1001; by then 1000 is no longer ahead, so no further timer follows. Without advert
      // data the time is 0 and none is set.
      if (next > gameClock.server) this.advertTimer = Timer.Inst().AddServerTimer(flushAdvert, next + 1);
    };
    for (const handle of [
      RemindRegister.Create(Mod.BoxInfo.View, record, GetBoxInfoRedNum, 'box_level_data', 'flush_ad'),
      SMDHandle.Create(BagData.Inst().BagItemData, flushLevel, 'OtherChange'),
      SMDHandle.Create(RoleData.Inst().AdFlush, flushAdvert, 'flush_info'),
    ]) {
      this.handleCollector.Add(handle);
    }
    EventCtrl.Inst().on(CommonEvent.VIEW_CLOSE, resumeAuto);
    this.takeNotices(data);
  }

  /** Items that come out of boxes are shown by the box. */
  private takeNotices(data: BoxData): void {
    // The notice sets no more than a flag here, since the item is to appear later, with the open
    // box.
    BagNoticeFun.set(GET_TYPE.PUT_REASON_BOX, () => {
      data.ShowArenaItem = true;
    });
    for (const reason of [GET_TYPE.OPEN_BOX_SHI_ZHUANG, GET_TYPE.BOX_FIXED_SHI_ZHUANG]) {
      // The first item of the list is taken as the costume; an empty list changes nothing.
      BagNoticeFun.set(reason, ({ itemList: [costume] }) => {
        if (costume !== undefined) SetShiZhuang(costume.itemId);
      });
    }
    BagNoticeFun.set(GET_TYPE.PUT_REASON_BOX_ENCHANT, ({ itemList }) => data.SetEnchantInfo(itemList));
  }

  private recvBoxEquipInfo(message: PB_SCBoxEquipInfo): void {
    setBoxEquip(message);
  }

  private recvBoxInfo(message: PB_SCBoxInfo): void {
    // The level is stored before the guide is checked, so the check runs against the new state.
    setBoxLevel(message);
    boxSources.checkGuide();
  }

  private recvBoxSetingInfo(message: PB_SCBoxSetingInfo): void {
    BoxData.Inst().setSettingInfo(message);
  }

  private recvBoxSellInfo({ sellCoin, sellExp }: PB_SCBoxSellInfo): void {
    // The amounts are converted to plain numbers, which are exact up to 2^53 - 1. `SetSellInfo`
    // also raises `sell_flag`, so a second sale with the same gains still counts as a change.
    BoxData.Inst().SetSellInfo(Number(sellCoin), Number(sellExp));
  }

  /**
   * The default of 1 goes out with requests that name no kept piece, such as `SendSaveEquipAdd`;
   * the others pass the server's index here.
   */
  SendBoxReq(reqType: BoxReqType, param = 1): void {
    const message = this.GetProtocol(PB_CSBoxReq);
    message.reqType = reqType;
    message.param = param;
    this.SendToServer(message);
  }

  /** The player's rules of automatic opening, sent whole. */
  SendBoxSetReq(boxSet: PB_BoxSet): void {
    const message = this.GetProtocol(PB_CSBoxSetReq);
    message.boxSet = boxSet;
    this.SendToServer(message);
  }

  // ---- kept pieces, by the server's index

  SendSaveEquipAdd(): void {
    this.SendBoxReq(BoxReqType.SAVE_EQUIP);
  }

  /**
   * The index comes from `GetSaveEquipIndexList` and is not the position in the list: with indexes
   * [3, 7] the second piece is asked for as 7.
   */
  SendSaveEquipWare(index: number): void {
    this.SendBoxReq(BoxReqType.WEAR_SAVE_EQUIP, index);
  }

  SendSaveEquipSell(index: number): void {
    this.SendBoxReq(BoxReqType.SELL_SAVE_EQUIP, index);
  }

  SendSaveEquipEnchant(index: number): void {
    this.SendBoxReq(BoxReqType.ENCHANT_SAVE_EQUIP, index);
  }
}
