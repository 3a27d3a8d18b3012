import { CfgHelper } from '#config/CfgHelper';
import type { ColorAttrRow } from '#config/tables/box';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { clock, type TimerId } from '#platform/clock';
import type { PB_EquipData, PB_ItemData, PB_SCBoxEquipInfo, PB_SCBoxInfo, PB_SCBoxSetingInfo } from '#proto';
import { AUTO_STATUS, BOX_STATUS } from './BOX_STATUS';

/** The `equipType` of what is no equipment but a costume. */
export const BOX_SHI_ZHUANG_EQUIP_TYPE = 999;
/** The `equipType` of the piece in an empty box. */
export const NO_EQUIP = -1;
/** How many pieces can be kept. */
export const BOX_SAVE_MAX = 10;

export class BoxResultData {
  @smartdata box_level_data: PB_SCBoxInfo | undefined;
  @smartdata equip_info: PB_SCBoxEquipInfo | undefined;
  @smartdata box_setting_info: PB_SCBoxSetingInfo | undefined;
  @smartdata box_status = BOX_STATUS.Init;
  @smartdata auto_statu = AUTO_STATUS.OVER;
  /** Holds nothing: its subscribers are told when adverts or privileges have changed. */
  @smartdata flush_ad: undefined;
  /** Grows when a costume is to be shown. */
  @smartdata flush_shizhuang = 0;
}

/** Counts that grow with every result of a sale and of a decomposition. */
export class SBoxFlushData {
  @smartdata sell_flag = 0;
  @smartdata enchant_get = 0;
}

/** The box of the main screen: what it holds, how good it is, and what it does next. The server decides all of it. */
export class BoxData extends DataBase {
  readonly FlushData = CreateSMD(SBoxFlushData);
  private readonly result_data = CreateSMD(BoxResultData);
  private sell_info = { coin: 0, exp: 0 };
  private enchant_info: readonly PB_ItemData[] = [];
  private color_attr: Record<string, ColorAttrRow[]> | undefined;

  /** What the comparison window offers: 0 to sell, 1 to decompose. */
  sale_state = 0;
  /** An arena ticket came with the piece; it is shown once the box is open. */
  ShowArenaItem = false;
  /** Set when a piece was put on: its cell marks the change and clears the flag. */
  ShowEquipEff = false;
  /** Whether automatic opening keeps the piece that it looked at last. */
  isCondition = false;
  /** Ends the wait for an answer that does not come. */
  watchdog: TimerId | undefined;
  /** The next step of automatic opening. */
  auto_timer: TimerHandle | undefined;

  // ---- what the server told

  GetboxResultData(): BoxResultData {
    return this.result_data;
  }

  GetBoxInfo(): PB_SCBoxInfo | undefined {
    return this.result_data.box_level_data;
  }

  GetBoxEquipInfo(): PB_SCBoxEquipInfo | undefined {
    return this.result_data.equip_info;
  }

  GetBoxSettingInfo(): PB_SCBoxSetingInfo | undefined {
    return this.result_data.box_setting_info;
  }

  setSettingInfo(message: PB_SCBoxSetingInfo): void {
    this.result_data.box_setting_info = message;
  }

  /** What is in the box, costumes included. */
  GetBoxEquip(): PB_EquipData | undefined {
    const piece = this.GetBoxEquipInfo()?.equipInfo;
    return piece && piece.equipType !== NO_EQUIP && piece.itemId > 0 ? piece : undefined;
  }

  /** 1 without a piece. */
  GetBoxEquipQualiy(): number {
    const piece = this.GetBoxEquip();
    return piece ? Item.GetColor(piece.itemId) : 1;
  }

  /** 0 while the box holds no costume. */
  GetBoxShiZhuangId(): number {
    const piece = this.GetBoxEquip();
    return piece?.equipType === BOX_SHI_ZHUANG_EQUIP_TYPE ? piece.itemId : 0;
  }

  /** The pieces that were kept. */
  GetSaveEquipList(): readonly PB_EquipData[] {
    return this.GetBoxEquipInfo()?.saveEquipList ?? [];
  }

  /** The server's index of each kept piece. */
  GetSaveEquipIndexList(): readonly number[] {
    return this.GetBoxEquipInfo()?.saveEquipIndex ?? [];
  }

  GetBoxId(): number {
    return Cfg.CfgBoxData?.other[0]?.unpack_item_id ?? 0;
  }

  /** How many boxes the player has left. */
  GetBoxNumInfo(): number {
    return BagData.Inst().getItemNum(this.GetBoxId());
  }

  /** The extra attributes that pieces can have, by their group. */
  GetEquipColorAttrCfg(): Readonly<Record<string, readonly ColorAttrRow[]>> {
    if (Cfg.CfgBoxData === null) return {};
    this.color_attr ??= CfgHelper.reSetdatas(Cfg.CfgBoxData.color_att, ['att_group'], true);
    return this.color_attr;
  }

  // ---- gains

  SetSellInfo(coin: number, exp: number): void {
    this.sell_info = { coin, exp };
    this.FlushData.sell_flag++;
  }

  /** What the last sale brought. */
  GetSellInfo(): Readonly<{ coin: number; exp: number }> {
    return this.sell_info;
  }

  SetEnchantInfo(items: readonly PB_ItemData[]): void {
    this.enchant_info = items;
    this.FlushData.enchant_get++;
  }

  /** What the last decomposition brought. */
  GetEnchantInfo(): readonly PB_ItemData[] {
    return this.enchant_info;
  }

  // ---- what the box does

  GetBoxStatus(): BOX_STATUS {
    return this.result_data.box_status;
  }

  // ---- automatic opening

  getAutoStatus(): AUTO_STATUS {
    return this.result_data.auto_statu;
  }

  setAutoStatus(status: AUTO_STATUS): void {
    this.result_data.auto_statu = status;
  }

  /** What the box does under way ends; the new login's first message decides how it stands. */
  override onSwitch(): void {
    clock.clear(this.watchdog);
    Timer.Inst().CancelTimer(this.auto_timer);
    ResetSMD(this.result_data);
    this.sell_info = { coin: 0, exp: 0 };
    this.enchant_info = [];
    this.sale_state = 0;
    this.ShowArenaItem = false;
    this.ShowEquipEff = false;
    this.isCondition = false;
  }
}
