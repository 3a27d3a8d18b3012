import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { Timer } from '#framework/Timer';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PB_BoxSet, PB_SCBoxSetingInfo } from '#proto';
import { askChange } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { FunOpen } from '../unlocks/FunOpen';
import { AUTO_STATUS, BOX_STATUS } from './BOX_STATUS';
import { BoxCtrl } from './BoxCtrl';
import { BOX_SAVE_MAX, BoxData } from './BoxData';
import { BoxReqType } from './BoxReqType';
import { BoxTrustView } from './BoxTrustView';
import {
  CheckEquipBag,
  checkBoxCloseed,
  IsMainViewTop,
  OnBoxClick,
  SetBoxStatus,
  showEquip,
} from './boxMachine';
import { boxSources } from './boxSources';
import { isKept } from './keepRule';

// Automatic opening: the player's rules decide about each piece, and the next box follows by itself.

/** Seconds between a closed box and the next one. */
const pause = 0.5;

function currentRules(): PB_BoxSet {
  return BoxData.Inst().GetBoxSettingInfo()?.boxSet ?? PB_BoxSet.create();
}

function endWith(text: string): void {
  BoxData.Inst().setAutoStatus(AUTO_STATUS.OVER);
  PublicPopupCtrl.Inst().Center(text);
}

/** The main screen's button that starts and ends it. */
export function onClickAuto(): void {
  if (BoxData.Inst().getAutoStatus() === AUTO_STATUS.OVER) ViewManager.Inst().OpenView(BoxTrustView);
  else endWith(Language.Box.tip1);
}

/** The player takes over with a tap on the box. */
export function checkCloseAuto(): void {
  if (BoxData.Inst().getAutoStatus() === AUTO_STATUS.START) endWith(Language.Box.tip1);
}

export function startAuto(): void {
  const data = BoxData.Inst();
  const { tip2, tip5, tip7 } = Language.Box;
  if (data.GetBoxNumInfo() === 0) PublicPopupCtrl.Inst().Center(tip2);
  else if (data.GetBoxEquip() || CheckEquipBag()) PublicPopupCtrl.Inst().Center(tip7);
  else if (wantsNoMoreTickets()) endWith(tip5);
  else {
    data.setAutoStatus(AUTO_STATUS.START);
    checkAuto(0);
  }
}

/** The player opens boxes for arena tickets and can't hold more of them. */
function wantsNoMoreTickets(): boolean {
  const isWished = currentRules().challengeMark === 1 && FunOpen.Inst().GetFunIsOpen(Mod.Arena.View).is_open;
  return isWished && boxSources.areArenaTicketsFull();
}

/** Decides about the piece in the box; an empty box is opened after the delay. */
export function checkAuto(delay = pause): void {
  const data = BoxData.Inst();
  if (data.GetBoxEquip() === undefined) openNext(delay);
  else if (data.GetBoxShiZhuangId() === 0) {
    if (wantsNoMoreTickets()) endWith(Language.Box.tip5);
    decide(CheckAutoCondition());
  }
}

/** A piece to keep has found no place: the opening waits until the player has decided about it. */
export function isPaused(): boolean {
  const data = BoxData.Inst();
  return data.getAutoStatus() === AUTO_STATUS.STOP && data.GetBoxStatus() === BOX_STATUS.OPENED;
}

/** A window has closed: the player sees what the opening waits for, now that nothing hides it; else it goes on. */
export function resumeAuto(): void {
  const data = BoxData.Inst();
  if (data.getAutoStatus() === AUTO_STATUS.OVER) return;
  if (data.GetBoxStatus() === BOX_STATUS.CLOSEED) checkBoxCloseed();
  else if (isPaused()) showEquip();
}

/** Pieces that the opening waits for were closed: unless another window took their place, the player leaves it at that. */
export function leaveAuto(): void {
  if (BoxData.Inst().getAutoStatus() !== AUTO_STATUS.OVER && IsMainViewTop()) endWith(Language.Box.tip1);
}

function openNext(delay: number): void {
  const data = BoxData.Inst();
  Timer.Inst().CancelTimer(data.auto_timer);
  const next = () => {
    if (data.getAutoStatus() === AUTO_STATUS.START) OnBoxClick();
  };
  if (delay === 0) next();
  else data.auto_timer = Timer.Inst().AddRunTimer(next, delay, 1, false);
}

function decide(keeps: boolean): void {
  const data = BoxData.Inst();
  const { SAVE_EQUIP, SELL, Enchant } = BoxReqType;
  if (!keeps) send(currentRules().equipSellMark === 0 ? SELL : Enchant);
  else if (data.GetSaveEquipList().length < BOX_SAVE_MAX) send(SAVE_EQUIP);
  else {
    if (data.getAutoStatus() === AUTO_STATUS.START) {
      PublicPopupCtrl.Inst().Center(Language.Box.tip1);
      data.setAutoStatus(AUTO_STATUS.STOP);
    }
    showEquip();
  }
}

/**
 * On a slow line the server tells of the piece again before it hears what becomes of it. A decision that it did not
 * follow is taken again.
 */
function send(decision: BoxReqType): void {
  const data = BoxData.Inst();
  const ask = () => BoxCtrl.Inst().SendBoxReq(decision);
  const reopen = (isFollowed: boolean) => {
    const isWaiting = data.getAutoStatus() === AUTO_STATUS.START && data.GetBoxStatus() === BOX_STATUS.OPENED;
    if (!isFollowed && isWaiting) SetBoxStatus(BOX_STATUS.OPENANI);
  };
  askChange('piece in the box', data.GetboxResultData(), () => data.GetBoxEquip(), ask, reopen);
}

/** Whether the player's rules keep the piece in the box; false without one. */
export function CheckAutoCondition(): boolean {
  const data = BoxData.Inst();
  const piece = data.GetBoxEquip();
  if (piece === undefined) return false;
  const worn = BagData.Inst().GetEquipItemInfo(piece.equipType);
  data.isCondition = isKept(piece, Item.GetQuality(piece.itemId), worn, currentRules(), hooks.wornSpirit());
  return data.isCondition;
}

/** Takes over new rules and tells the server. */
export function setBoxSet(boxSet: PB_BoxSet): void {
  BoxData.Inst().setSettingInfo(PB_SCBoxSetingInfo.create({ boxSet }));
  BoxCtrl.Inst().SendBoxSetReq(boxSet);
}

/** What the player can choose from in the rules: 1 the lowest quality, 2 and 3 the wished extra attributes. */
export function GetAutoCfg(seq: number): { texts: string[]; values: string[] } {
  const rows = Cfg.CfgBoxData?.auto_unpack.filter((row) => row.seq === seq) ?? [];
  return { texts: rows.map(({ dec }) => dec), values: rows.map(({ param_1 }) => String(param_1)) };
}

export function GetTenOpen(): boolean {
  return boxSources.mayOpenTen();
}

/** Above 1 the box opens without gathering strength first. */
export function GetOpenBoxSpeed(): number {
  if (currentRules().condition_4_2 === 1) return boxSources.mayOpenFast() ? 2 : 1;
  return Math.max(boxSources.vipSpeed(), 1);
}
