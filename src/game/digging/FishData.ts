import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { ItemColor } from '#framework/enums/ItemColor';
import { QualityColorStr } from '#framework/enums/QualityColor';
import { Mod } from '#framework/mod/Mod';
import { NetManager } from '#framework/net/NetManager';
import { ResetSMD } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { DIGGING_CARD, MonthlyCardData } from '#game/offer/monthlycard/MonthlyCardData';
import { PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import { FunOpen } from '#game/unlocks/FunOpen';
import type { PB_SCWaBaoItemInfo } from '#proto';
import { whenProved } from '#ui/popups/proofs';
import { ViewManager } from '#ui/ViewManager';
import { WaBaoItemType, WaBaoResultType } from './FishConfig';
import { FishCtrl } from './FishCtrl';
import { FishState } from './FishState';

/** What waits for the player at a tool. */
export enum ToolRed {
  None = 0,
  Grade = 2,
  Level = 3,
}

/** The swings before a dig is sent. */
const swings = { card: 2, plain: 3 };

/** The windows that show a find. */
const resultWindows = ['FishGetView', 'FishGetMonoView'] as const;

/** The qualities that automatic digging can be told to keep, and all above. */
const keepable = Array.from(
  { length: ItemColor.Pink - ItemColor.Green + 1 },
  (_, index) => ItemColor.Green + index,
);

/** The digging: its state, its red dots, and the digs themselves, which go on whatever window is open. */
export class FishData extends FishState {
  autoWaBao = false;
  private timer_handle: TimerHandle | undefined;

  // ---- red dots

  private get isOpen(): boolean {
    return FunOpen.Inst().GetFunIsOpen(Mod.Fish.View).is_open;
  }

  GetWabaoRedPoint(): number {
    return Number(
      this.isOpen &&
        (this.GetWabaoTaskRedPoint() ||
          this.GetWabaoCollectUpRedPoint() ||
          this.GetWabaoToolUpRedPoint() ||
          this.GetWabaoCollectionBookActiveRedPoint() ||
          this.GetWabaoBoxUpRedPoint() ||
          this.GetWabaoMapRedPoint()) > 0,
    );
  }

  GetWabaoTaskRedPoint(): number {
    const isReady = this.GetWaBaoTaskListShow().some(
      ({ flag, progress, co }) => !flag && progress >= co.param_1,
    );
    return Number(isReady);
  }

  GetWabaoCollectUpRedPoint(): number {
    const mayRise = this.CfgPictureInfo(0).some(({ handbook_type }) => {
      const level = this.GetWaBaoCollectionBookInfoItem(handbook_type) || 1;
      const row = this.CfgCollectibleHandbookInfo(handbook_type, level);
      return row !== undefined && row.up_item_id !== 0 && Item.GetNum(row.up_item_id) >= row.up_item_num;
    });
    return Number(this.isOpen && mayRise);
  }

  GetWabaoToolUpRedPointByItemSeq(seq: number): ToolRed {
    const { toolLevel, toolGrade, conditionNum } = this.ResultData.WaBaoToolInfo;
    const level = toolLevel[seq] ?? 0;
    const grade = this.CfgAdvanceInfo(seq, toolGrade[seq] ?? 0);
    if (grade !== undefined && level >= grade.advance_need) {
      return (conditionNum[seq] ?? 0) >= grade.param && !this.isLastGrade(seq) ? ToolRed.Grade : ToolRed.None;
    }
    const cost = this.CfgUpgradInfo(seq, level)?.up_item[0];
    return cost !== undefined && Item.GetNum(cost.item_id) >= cost.num ? ToolRed.Level : ToolRed.None;
  }

  private isLastGrade(seq: number): boolean {
    return this.CfgAdvanceInfo(seq, (this.ResultData.WaBaoToolInfo.toolGrade[seq] ?? 0) + 1) === undefined;
  }

  GetWabaoToolUpRedPoint(): number {
    const { toolLevel } = this.ResultData.WaBaoToolInfo;
    return Number(toolLevel.some((_, seq) => this.GetWabaoToolUpRedPointByItemSeq(seq) !== ToolRed.None));
  }

  GetWabaoBoxUpRedPoint(): number {
    const { collectionLevel, collectionBuyTimes, collectionLevelUpTime } = this.ResultData.WaBaoInfo;
    const row = this.CfgGatherInfo(collectionLevel);
    const isLast = this.CfgGatherInfo(collectionLevel + 1) === undefined;
    if (!this.isOpen || row === undefined || isLast || gameClock.server < collectionLevelUpTime) return 0;
    const mayBuy = Item.GetNum(this.CfgOtherBoxUpItem()) >= row.price;
    const mayFetch = this.GetFishBoxUpReward(row).some(({ can_fetch }) => can_fetch);
    return Number(collectionBuyTimes >= row.up_num || mayBuy || mayFetch);
  }

  GetWabaoMapRedPoint(): number {
    return Number(this.isOpen && this.GetMapToUnlock() > 0);
  }

  /** Pictures that wait to be activated, of one map or of all. */
  GetWabaoCollectionBookActiveRedPoint(map = 0): number {
    const pictures = map === 0 ? (Cfg.CfgOrbData?.picture ?? []) : this.CfgPictureInfo(map);
    const isWaiting = pictures.some(
      (picture) =>
        picture.orb_map > 0 &&
        !this.GetWaBaoCollectionBookActived(picture.orb_map, picture.handbook_type) &&
        this.IsPictureComplete(picture),
    );
    return Number(isWaiting);
  }

  // ---- digging

  /** The window of a find that the player has neither sold nor shown: it comes before the next dig. */
  private waitingFind: string | undefined;

  /** Begins a dig. While one runs it only ends automatic digging. */
  WaBaoStart(): void {
    if (this.waitingFind !== undefined) {
      ViewManager.Inst().OpenView(this.waitingFind);
      return;
    }
    if (this.timer_handle !== undefined) {
      this.autoWaBao = false;
      PublicPopupCtrl.Inst().Center(Language.Fish.WaBaoingTips);
      return;
    }
    this.dig();
  }

  private dig(): void {
    const interval = 1 / this.GetWaBaoSpeed();
    this.timer_handle = Timer.Inst().AddRunTimer(() => this.swing(), interval, undefined, false);
    this.swing();
  }

  /** Nobody swings while a find is on show or the connection is lost. */
  private swing(): void {
    if (this.shownWindow !== undefined || !NetManager.Inst().isWorking) return;
    const { ResultData } = this;
    const limit = this.IsBuyMonthlyCard() ? swings.card : swings.plain;
    if (ResultData.WaBaoState < limit) {
      ResultData.WaBaoState++;
      return;
    }
    ResultData.WaBaoState = 0;
    this.stopSwinging();
    if (this.waitingFind === undefined) this.ask();
    else ViewManager.Inst().OpenView(this.waitingFind);
  }

  private stopSwinging(): void {
    Timer.Inst().CancelTimer(this.timer_handle);
    this.timer_handle = undefined;
  }

  private get shownWindow(): string | undefined {
    return resultWindows.find((key) => ViewManager.Inst().IsOpen(key));
  }

  /** Automatic digging ends when the server refuses, for want of stamina for example. A lost answer does not end it. */
  private ask(): void {
    const before = this.ResultData.WaBaoItemInfo;
    const isAnswered = () => this.ResultData.WaBaoItemInfo !== before;
    whenProved(this.ResultData, isAnswered, (isTrue, isRefused) => {
      if (isRefused) this.autoWaBao = false;
      else if (!isTrue) this.IsAutoWabao();
    });
    FishCtrl.Inst().SendWaBaoReqWaBao();
  }

  /** How a dig ended: a text, a sale, or a window with the find. */
  SetWaBaoItemInfo(message: PB_SCWaBaoItemInfo): void {
    const { ResultData } = this;
    const { result, itemData } = message;
    ResultData.WaBaoItemInfo = message;
    const failure = Language.Fish.WaBaoFailReason[result];
    if (failure !== undefined) {
      PublicPopupCtrl.Inst().Center(failure);
      this.IsAutoWabao();
      EventCtrl.Inst().emit(CommonEvent.SPINE_ANI, 'PLAY');
      return;
    }
    const itemId = itemData?.itemId ?? 0;
    if (itemId === 0) {
      this.settleFind();
      return;
    }
    ResultData.WaBaoEffect = { itemId, color: Item.GetColor(itemId) };
    const isCollectible = Item.GetWaBaoType(itemId) === WaBaoItemType.sundrise;
    const key = isCollectible ? 'FishGetMonoView' : 'FishGetView';
    this.waitingFind = key;
    const shown = this.shownWindow;
    // What comes while a window is open, like a find out of the showcase, is for the player to decide.
    if (shown === undefined && this.IsAutoSell(itemId, result)) {
      FishCtrl.Inst().SendWaBaoReqSell();
      this.IsAutoWabao();
    } else if (shown !== key) {
      ViewManager.Inst().OpenView(key);
      if (shown !== undefined) ViewManager.Inst().CloseView(shown);
    }
  }

  /** The find is sold, or has its place in the showcase. */
  settleFind(): void {
    this.waitingFind = undefined;
  }

  AutoWabao(isOn: boolean): void {
    this.autoWaBao = isOn;
    if (isOn) this.WaBaoStart();
  }

  /** Goes on with automatic digging, unless a dig or a find on show will do so. */
  IsAutoWabao(): void {
    if (this.autoWaBao && this.timer_handle === undefined && this.shownWindow === undefined) this.dig();
  }

  /** Whether automatic digging sells a find; without settings it keeps everything. */
  IsAutoSell(itemId: number, result: WaBaoResultType): boolean {
    const settings = this.GetWaBaoSetingInfo();
    if (!this.autoWaBao || settings === undefined) return false;
    const color = Item.GetColor(itemId);
    if (color === ItemColor.Orange && Item.GetWaBaoType(itemId) === WaBaoItemType.sundrise) return false;
    const { eqalityMark, eqality, newBook, newRecord } = settings;
    const isKept =
      (eqalityMark !== 0 && color >= eqality) ||
      (newBook !== 0 && result === WaBaoResultType.yes_new_get) ||
      (newRecord !== 0 && result === WaBaoResultType.yes_new_record);
    return !isKept;
  }

  IsBuyMonthlyCard(): boolean {
    const card = MonthlyCardData.Inst().GetMonthlyCardInfo2(DIGGING_CARD);
    return card !== undefined && card.endTimestamp > gameClock.server;
  }

  GetMaxSpeed(): number {
    return PrivilegeData.Inst().ActiveParam(PRIVILEGE_TYPE.FISH_SPEED) + 1;
  }

  GetWaBaoSpeed(): number {
    return this.autoWaBao && this.GetWaBaoSetingInfo()?.speedUp === 1 ? this.GetMaxSpeed() : 1;
  }

  GetAutoQualityDesc(): string[] {
    return keepable.map((color) => Language.Fish.FishSetting.QuaDesc[color - ItemColor.Green] ?? '');
  }
  GetAutoQualityColor(): string[] {
    return keepable.map((color) => QualityColorStr[color] ?? '');
  }
  GetAutoQualityParam(): string[] {
    return keepable.map(String);
  }

  override onSwitch(): void {
    this.stopSwinging();
    this.settleFind();
    this.autoWaBao = false;
    this.FishViewInfo.itemSeq = 0;
    ResetSMD(this.ResultData);
  }
}
