import Long from 'long';
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { openRewards } from '#game/bag/BagNoticeFun';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { clock } from '#platform/clock';
import { PB_EquipData, PB_ItemData, PB_SCBoxEquipInfo } from '#proto';
import { ViewKey } from '#ui/ViewKey';
import { ViewManager } from '#ui/ViewManager';
import type { ViewClass } from '#ui/ViewRegistry';
import { checkAuto } from './autoOpening';
import { AUTO_STATUS, BOX_STATUS } from './BOX_STATUS';
import { BoxCtrl } from './BoxCtrl';
import { BOX_SAVE_MAX, BOX_SHI_ZHUANG_EQUIP_TYPE, BoxData, NO_EQUIP } from './BoxData';
import { BoxEquipView } from './BoxEquipView';
import { BoxReqType } from './BoxReqType';
import { BoxShiZhuangEffectView } from './BoxShiZhuangEffectView';
import { boxSources } from './boxSources';
import { FuliBiOpenView } from './FuliBiOpenView';

// The box's status moves by taps, by the server's messages and by the ends of its animations (`MainBoxShow`).

/** The one item that a costume's place in the box can hold and that is no costume. */
const WELFARE_COINS = 40047;
/** Milliseconds after which nobody waits for an opened box any more. */
const patience = 5000;

const untouchable: ReadonlySet<BOX_STATUS> = new Set([
  BOX_STATUS.UNCLICKABLE,
  BOX_STATUS.OPENING,
  BOX_STATUS.CLOSEING,
]);

/** Whoever opens or holds a piece already is not disturbed when the server repeats it. */
const showsPiece: ReadonlySet<BOX_STATUS> = new Set([
  BOX_STATUS.OPENING,
  BOX_STATUS.OPENANI,
  BOX_STATUS.OPENED,
]);

export function SetBoxStatus(status: BOX_STATUS): void {
  const data = BoxData.Inst();
  data.GetboxResultData().box_status = status;
  clock.clear(data.watchdog);
  if (status === BOX_STATUS.UNCLICKABLE) data.watchdog = clock.setTimeout(checkBoxCloseed, patience);
  if (status === BOX_STATUS.OPENING) AudioManager.Inst()?.Play(AudioTag.KaiXiangXuLi);
}

export function IsMainViewTop(): boolean {
  return ViewManager.Inst().IsTopView(ViewKey.Main);
}

/** The main screen is hidden behind a page. */
export function IsBoxBackStage(): boolean {
  return !ViewManager.Inst().IsMainViewActive();
}

function show(view: ViewClass): void {
  if (!ViewManager.Inst().IsOpen(view)) ViewManager.Inst().OpenView(view);
}

/** The player decides: wear, sell or decompose. A window on top of the main screen is not disturbed. */
export function showEquip(): void {
  if (IsMainViewTop()) show(BoxEquipView);
}

/** Whether pieces wait in the equipment bag; the player is shown them. */
export function CheckEquipBag(): boolean {
  if (!boxSources.hasWaitingPieces()) return false;
  if (IsMainViewTop()) boxSources.showWaitingPieces();
  return true;
}

export function OnBoxClick(): void {
  const data = BoxData.Inst();
  const status = data.GetBoxStatus();
  const isAuto = data.getAutoStatus() === AUTO_STATUS.START;
  if (untouchable.has(status)) return;
  if (status === BOX_STATUS.OPENED && !isAuto) checkBoxOpened();
  else if (data.GetSaveEquipList().length > 0) {
    if (isAuto) sendOpen();
    else showEquip();
  } else if (!CheckEquipBag() && (status === BOX_STATUS.CLOSEED || status === BOX_STATUS.Init)) sendOpen();
}

/** Asks for the next box, or for several in automatic opening. A box that still holds a piece gives no other. */
export function sendOpen(): void {
  const data = BoxData.Inst();
  const held = data.GetBoxNumInfo();
  const isAuto = data.getAutoStatus() !== AUTO_STATUS.OVER;
  if (data.GetBoxEquip()) return;
  if (held === 0) {
    data.setAutoStatus(AUTO_STATUS.OVER);
    PublicPopupCtrl.Inst().Center(Language.Box.tip2);
    return;
  }
  const count = isAuto ? Math.max(data.GetBoxSettingInfo()?.boxSet?.openFiveMark ?? 1, 1) : 1;
  if (held >= count) SetBoxStatus(BOX_STATUS.UNCLICKABLE);
  else data.setAutoStatus(AUTO_STATUS.OVER);
  BoxCtrl.Inst().SendBoxReq(BoxReqType.OPEN_BOX, count);
}

/** The server tells what the box holds now. */
export function setBoxEquip(message: PB_SCBoxEquipInfo): void {
  const data = BoxData.Inst();
  data.GetboxResultData().equip_info = message;
  const piece = data.GetBoxEquip();
  const savedCount = message.saveEquipList.length;
  const isAuto = data.getAutoStatus() === AUTO_STATUS.START;
  const next = statusAfter(data.GetBoxStatus(), piece !== undefined, message.isNew === 1, isAuto);
  if (next !== undefined) SetBoxStatus(next);
  const isDone = savedCount === 0 && (isAuto || piece === undefined);
  if (isDone && ViewManager.Inst().IsOpen(BoxEquipView)) ViewManager.Inst().CloseView(BoxEquipView);
  if (savedCount >= BOX_SAVE_MAX) show(BoxEquipView);
}

/** Nothing when the message changes nothing about the box. */
function statusAfter(
  status: BOX_STATUS,
  hasPiece: boolean,
  isNew: boolean,
  isAuto: boolean,
): BOX_STATUS | undefined {
  const isFirst = status === BOX_STATUS.Init;
  if (!hasPiece) return isFirst ? BOX_STATUS.CLOSEED : BOX_STATUS.CLOSEING;
  if (isNew && !isFirst) return BOX_STATUS.OPENING;
  // A repeated piece says that a request or its answer was lost with the connection: the box opens for it again.
  const isLost = !showsPiece.has(status) || (status === BOX_STATUS.OPENED && isAuto);
  return isLost ? BOX_STATUS.OPENANI : undefined;
}

/** The lid is up, or the player taps the open box. */
export function checkBoxOpened(): void {
  const data = BoxData.Inst();
  SetBoxStatus(BOX_STATUS.OPENED);
  const costume = data.GetBoxShiZhuangId();
  if (costume !== 0) {
    show(costume === WELFARE_COINS ? FuliBiOpenView : BoxShiZhuangEffectView);
  } else if (data.getAutoStatus() === AUTO_STATUS.START) checkAuto();
  else showEquip();
  if (data.ShowArenaItem) showTicket();
}

function showTicket(): void {
  BoxData.Inst().ShowArenaItem = false;
  const ticket = Cfg.CfgArenaData?.arena_cfg[0]?.arena_challenge_id ?? 0;
  openRewards({ reward_data: [PB_ItemData.create({ itemId: ticket, num: Long.ONE })] });
}

/** The lid is down, or no answer came: the next box may be opened. */
export function checkBoxCloseed(): void {
  const data = BoxData.Inst();
  SetBoxStatus(BOX_STATUS.CLOSEED);
  if (CheckEquipBag() || data.getAutoStatus() === AUTO_STATUS.OVER) return;
  data.setAutoStatus(AUTO_STATUS.START);
  checkAuto();
}

/** A costume came out of the box: it is shown like a piece, with an effect of its own once the box is open. */
export function SetShiZhuang(itemId: number): void {
  putInBox(PB_EquipData.create({ itemId, equipType: BOX_SHI_ZHUANG_EQUIP_TYPE }), 1);
}

/** The player has seen the costume: the box closes. */
export function DelShiZhuang(): void {
  if (BoxData.Inst().GetBoxShiZhuangId() === 0) return;
  putInBox(PB_EquipData.create({ equipType: NO_EQUIP }), 0);
}

/** Only the client shows costumes in the box: the server tells nothing of it, and the kept pieces are still there. */
function putInBox(equipInfo: PB_EquipData, isNew: number): void {
  setBoxEquip(PB_SCBoxEquipInfo.create({ ...BoxData.Inst().GetBoxEquipInfo(), equipInfo, isNew }));
}
