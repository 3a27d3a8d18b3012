import { CfgHelper } from '#config/CfgHelper';
import type { BoxOtherRow, ColorAttrRow } from '#config/tables/box';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import type { TimerHandle } from '#framework/Timer';
import { clock, type TimerId } from '#platform/clock';
import type {
  PB_EquipData,
  PB_ItemData,
  PB_SCBoxEquipInfo,
  PB_SCBoxInfo,
  PB_SCBoxSetingInfo,
} from '#proto';
import { BagData } from '../bag/BagData';
import { Item } from '../bag/Item';
import { autoOpening, stopStep } from './autoOpening';
import { autoOptions } from './autoOptions';
import { AUTO_STATUS, BOX_STATUS } from './BOX_STATUS';
import { boxLevel } from './boxLevel';
import { boxMachine } from './boxMachine';
import { equipRows } from './equipRows';

/** The `equipType` of what is no equipment but a costume. */
export const BOX_SHI_ZHUANG_EQUIP_TYPE = 999;

export class BoxResultData {
  @smartdata box_level_data: PB_SCBoxInfo | undefined;
  @smartdata equip_info: PB_SCBoxEquipInfo | undefined;
  @smartdata box_setting_info: PB_SCBoxSetingInfo | undefined;
  @smartdata box_status = BOX_STATUS.Init;
  @smartdata auto_statu = AUTO_STATUS.OVER;
  /** Holds nothing: told of when adverts or privileges have changed. */
  @smartdata flush_ad: undefined;
  /** Flips when a costume is to be shown. */
  @smartdata flush_shizhuang = false;
}

/** Flags that flip with every result of a sale and of a decomposition. */
export class SBoxFlushData {
  @smartdata sell_flag = false;
  @smartdata enchant_get = false;
}

/** The box of the main screen: what it holds, its level, and what it does next. */
export class BoxData extends DataBase {
  readonly FlushData = CreateSMD(SBoxFlushData);
  private readonly result_data = CreateSMD(BoxResultData);
  private sell_info = { coin: 0, exp: 0 };
  private enchant_info: readonly PB_ItemData[] = [];
  private color_attr: Record<string, ColorAttrRow[]> | undefined;

  /** What the comparison windows offer: 0 to sell, 1 to decompose. */
  sale_state = 0;
  /** An arena ticket came with the piece; it is shown once the box is open. */
  ShowArenaItem = false;
  /** Set when a piece was put on: its cell marks the change and clears the flag. */
  ShowEquipEff = false;
  /** Whether automatic opening keeps the piece that it decided on last. */
  isCondition = false;
  /** Ends the wait for an answer that does not come. */
  watchdog: TimerId | undefined;
  /** The next step of automatic opening. */
  step_timer: TimerHandle | undefined;

  // ---- rules over these records

  readonly SetBoxStatus = boxMachine.SetBoxStatus;
  readonly OnBoxClick = boxMachine.OnBoxClick;
  readonly sendOpen = boxMachine.sendOpen;
  readonly setBoxEquip = boxMachine.setBoxEquip;
  readonly checkBoxOpened = boxMachine.checkBoxOpened;
  readonly checkBoxCloseed = boxMachine.checkBoxCloseed;
  readonly IsMainViewTop = boxMachine.IsMainViewTop;
  readonly IsBoxBackStage = boxMachine.IsBoxBackStage;
  readonly CheckEquipBag = boxMachine.CheckEquipBag;
  readonly SetShiZhuang = boxMachine.SetShiZhuang;
  readonly DelShiZhuang = boxMachine.DelShiZhuang;

  readonly setAutoStatus = autoOpening.setAutoStatus;
  readonly onClickAuto = autoOpening.onClickAuto;
  readonly checkCloseAuto = autoOpening.checkCloseAuto;
  readonly startAuto = autoOpening.startAuto;
  readonly checkAuto = autoOpening.checkAuto;
  readonly CheckAutoCondition = autoOpening.CheckAutoCondition;
  readonly checkCondition = autoOpening.checkCondition;
  readonly setBoxSet = autoOpening.setBoxSet;
  readonly GetTenOpen = autoOpening.GetTenOpen;
  readonly GetOpenBoxSpeed = autoOpening.GetOpenBoxSpeed;
}
