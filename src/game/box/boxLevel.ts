import { Language } from '#config/Language';
import type { BoxRandomColorRow } from '#config/tables/box';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { bit } from '#framework/helpers/bit';
import { Format } from '#framework/helpers/Format';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { Item } from '#game/bag/Item';
import { FastData } from '#game/dialogs/FastData';
import { FastUseView } from '#game/dialogs/FastUseView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { advertState } from '#game/role/adverts';
import { type StepReward, stepRewards } from '#game/widgets/stepRewards';
import type { PB_SCBoxInfo } from '#proto';
import { askChange, isUnanswered } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { RoleData } from '../role/RoleData';
import { BoxCtrl } from './BoxCtrl';
import { BoxData } from './BoxData';
import { BoxReqType } from './BoxReqType';
import { boxSources } from './boxSources';

// The box's level: bought step by step, then raised over time. A better box gives better pieces.

const info = () => BoxData.Inst().GetBoxInfo();
const rows = () => Cfg.CfgBoxData?.random_color ?? [];
const other = () => Cfg.CfgBoxData?.other[0];
const oneIf = (condition: boolean) => (condition ? 1 : 0);

export function setBoxLevel(message: PB_SCBoxInfo): void {
  const most = GetArenaMax();
  const isLastTicket = info()?.arenaItemNum === most - 1 && message.arenaItemNum === most;
  if (isLastTicket) PublicPopupCtrl.Inst().Center(Format(Language.Box.tip6, most));
  BoxData.Inst().GetboxResultData().box_level_data = message;
}

export function GetBoxLevel(): number {
  return info()?.boxLevel ?? 1;
}

export function isBoxMaxLevel(): boolean {
  return GetBoxLevel() >= rows().length;
}

export function GetBoxRandomColorCfg(level = GetBoxLevel()): BoxRandomColorRow | undefined {
  return rows()[level - 1];
}

/** The odds of the qualities from 1 on, in hundredths of a percent. */
export function GetBoxRandomColorList(row: BoxRandomColorRow | undefined): string[] {
  return row?.equipment_color_1.split('|') ?? [];
}

/** Seconds until a running upgrade ends; 0 or less while none runs. */
export function upgradeSeconds(): number {
  const end = info()?.timestamp ?? 0;
  return end > 0 ? end - TimeCtrl.Inst().ServerTime : 0;
}

const isUpgrading = () => (info()?.timestamp ?? 0) > 0;

/** All steps are bought and the upgrade may start. */
export function IsBoxCanUp(): boolean {
  const record = info();
  const row = GetBoxRandomColorCfg();
  if (record === undefined || row === undefined || isUpgrading() || isBoxMaxLevel()) return false;
  return record.buyTimes >= row.up_buy_num;
}

// ---- arena tickets

/** How many tickets boxes give a day. */
export function GetArenaMax(): number {
  return other()?.get_num ?? 0;
}

export function IsArenaItemMax(): boolean {
  return (info()?.arenaItemNum ?? 0) >= GetArenaMax();
}

// ---- steps and their rewards

const stepWidth = 110;
const stepGap = 10;

/** The steps bought, as a bar on which each step takes the width of its reward. */
export function GetBoxUpPro(): { val: number; max: number } {
  const steps = GetBoxRandomColorCfg()?.up_buy_num ?? 1;
  const bought = info()?.buyTimes ?? 0;
  return { val: Math.max(stepWidth * bought - stepGap, 0), max: stepWidth * steps - stepGap };
}

export function GetBoxUpReward(): StepReward[] {
  const { buyTimes = 0, levelFetchFlag = 0 } = info() ?? {};
  return stepRewards(GetBoxRandomColorCfg()?.reward ?? [], buyTimes, levelFetchFlag);
}

export function GetBuyBoxCurrId(): number {
  return other()?.currency_type ?? 0;
}

/** The item that shortens an upgrade. */
export function GetBoxSpeedItemId(): number {
  return other()?.accelerate_id ?? 0;
}

// ---- adverts that shorten an upgrade

export function GetBoxAdvertTimes(): number {
  return (RoleData.Inst().CfgAdTypeSeq(AdType.box_speed_up)?.ad_param ?? 0) + boxSources.extraAdverts();
}

/** Whether the player may watch one now. */
export function IsAdReady(): boolean {
  return advertState(AdType.box_speed_up, GetBoxAdvertTimes()).isReady;
}

// ---- red dots

const canPayStep = () => Item.GetNum(GetBuyBoxCurrId()) >= (GetBoxRandomColorCfg()?.price ?? 0);

export function GetBoxBuyRed(): number {
  const isWaiting = info() !== undefined && !isBoxMaxLevel() && !isUpgrading() && !IsBoxCanUp();
  return oneIf(isWaiting && canPayStep());
}

export function GetBoxUpRed(): number {
  return oneIf(IsBoxCanUp());
}

export function GetBoxSpeedRed(): number {
  return oneIf(!isBoxMaxLevel() && isUpgrading() && Item.GetNum(GetBoxSpeedItemId()) > 0);
}

export function GetBoxUpRewardRed(): number {
  const isOpen = info() !== undefined && !isBoxMaxLevel() && !isUpgrading();
  return oneIf(isOpen && GetBoxUpReward().some(({ can_fetch }) => can_fetch));
}

export function GetAdRed(): number {
  return oneIf(!isBoxMaxLevel() && isUpgrading() && IsAdReady());
}

export function GetBoxInfoRedNum(): number {
  const counts = [GetBoxBuyRed, GetBoxUpRed, GetBoxSpeedRed, GetBoxUpRewardRed, GetAdRed];
  return oneIf(counts.some((count) => count() > 0));
}

// ---- requests

const speedUpRequest = 'box speed up';

/** `mark` is what the answer changes. */
function ask(type: BoxReqType, mark: () => unknown, param?: number): void {
  const record = BoxData.Inst().GetboxResultData();
  askChange(`box ${type} ${param}`, record, mark, () => BoxCtrl.Inst().SendBoxReq(type, param));
}

/** Claims what a step has brought. */
export function fetchStepReward(seq: number): void {
  ask(BoxReqType.FETCH_LEVEL_REWARD, () => bit.hasflag(info()?.levelFetchFlag ?? 0, seq), seq);
}

/** Buys a step. */
export function sendBuy(): void {
  if (IsBoxCanUp()) PublicPopupCtrl.Inst().Center(Language.Box.tip3);
  else if (canPayStep()) ask(BoxReqType.LEVEL_BUY, () => info()?.buyTimes);
  else PublicPopupCtrl.Inst().ItemNotEnoughNotice(GetBuyBoxCurrId());
}

/** Starts the upgrade. */
export function sendUp(): void {
  if (isBoxMaxLevel()) return;
  if (IsBoxCanUp()) ask(BoxReqType.LEVEL_UP, () => info()?.timestamp);
  else PublicPopupCtrl.Inst().Center(Language.Box.tip4);
}

/** Lets the player choose how many items shorten the upgrade; not while the last ones are on their way. */
export function SpeedUp(): void {
  if (isUnanswered(speedUpRequest)) return;
  const id = GetBoxSpeedItemId();
  const minutes = Number(Item.GetConfig(id)?.param) || 1;
  const needed = Math.ceil(upgradeSeconds() / 60 / minutes);
  const use = (count: number) => {
    const send = () => BoxCtrl.Inst().SendBoxReq(BoxReqType.SPEED_UP, count);
    askChange(speedUpRequest, BoxData.Inst().GetboxResultData(), () => info()?.timestamp, send);
  };
  ViewManager.Inst().OpenView(FastUseView, new FastData(needed, id, use));
}
