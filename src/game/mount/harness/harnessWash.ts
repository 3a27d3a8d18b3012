import { Language } from '#config/Language';
import type { MountHarnessGemUseRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { bit } from '#framework/helpers/bit';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { tellLack } from '#game/bag/lacks';
import type { DialogTipsParam } from '#game/dialogs/DialogTipsView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { askChange } from '#ui/popups/askOnce';
import { CommonConfirmTipData, CommonConfirmTipView } from '#ui/popups/CommonConfirmTipView';
import { whenProved } from '#ui/popups/proofs';
import { ViewManager } from '#ui/ViewManager';
import { MOUNR_REQ_TYPE } from '../MOUNR_REQ_TYPE';
import { MountCtrl } from '../MountCtrl';
import { MountData } from '../MountData';
import { GetEquipExColor, preciousColor } from './harnessLines';
import { GetDetailHarnessInfo, type HarnessDetail } from './harnessPieces';

// New values for a piece's lines. What is locked stays and makes the rest dearer.

const marks = () => MountData.Inst().flush_info.wash_mark;
const isMarked = (line: number) => bit.hasflag(marks(), line);

/** The piece whose locks are marked, with the taps on them that the server has not answered yet. */
let marked = { index: -1, taps: 0 };

/** The server's locks count from now on, once it has answered all taps on them. */
export function takeLocks({ piece: { index, lockFlag } }: Pick<HarnessDetail, 'piece'>): void {
  if (marked.index !== index) marked = { index, taps: 0 };
  if (marked.taps === 0) MountData.Inst().flush_info.wash_mark = lockFlag;
}

/** Locks a line or frees it. The price follows at once, the piece with the server's answer. */
export function toggleLock({ piece: { index } }: HarnessDetail, line: number): void {
  const data = MountData.Inst();
  const mine = marked;
  data.flush_info.wash_mark = marks() ^ (1 << line);
  mine.taps++;
  const isAnswered = () => mine !== marked || data.harness_list.get(index)?.lockFlag === marks();
  whenProved(data.flush_info, isAnswered, () => {
    mine.taps--;
    const piece = data.harness_list.get(index);
    if (mine === marked && piece !== undefined) takeLocks({ piece });
  });
  MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.SET_LOCK_FLAG, index, marks());
}

/** The open lines that the next re-roll keeps. */
function CheckWashLockMark({ ex_attr }: HarnessDetail): number {
  return ex_attr.filter((_, line) => isMarked(line)).length;
}

export function washCost(detail: HarnessDetail): MountHarnessGemUseRow | undefined {
  const locked = CheckWashLockMark(detail);
  return Cfg.CfgMountData?.harness_gem_use.findLast(({ seq }) => seq === locked);
}

/** A precious line would be lost. */
export function WashWarning({ row, ex_attr }: HarnessDetail): boolean {
  return ex_attr.some(({ type, add }, line) => {
    return !isMarked(line) && (GetEquipExColor(row.id, type, add) ?? 0) >= preciousColor;
  });
}

/** Rolls the lines that are not locked, for one of the two prices; `done` hears of the new values. */
export function wash(detail: HarnessDetail, itemId: number, done: () => void): void {
  const { WashLimit, WashTitle, WashContent } = Language.Mount;
  if (CheckWashLockMark(detail) >= detail.ex_attr.length) {
    PublicPopupCtrl.Inst().Center(WashLimit);
    return;
  }
  const { index } = detail.piece;
  const request = `wash harness ${index}`;
  const data = MountData.Inst();
  // Taps on locks and a new line bring the piece anew, too.
  const values = () => GetDetailHarnessInfo(index)?.ex_attr.filter(({ add }) => add > 0);
  const send = () => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.ENTRY_REFRESH, index, marks(), itemId);
  const roll = () => askChange(request, data.flush_info, values, send, (isDone) => isDone && done());
  if (WashWarning(detail)) askForPiece(request, WashTitle, () => ({ desc: WashContent, cb: roll }));
  else roll();
}

/** Opens the piece's next line, after a question. */
export function unlockLine({ piece: { index } }: HarnessDetail): void {
  const { unlock_item_id = CommonId.Diamond, unlock_item_num = 0 } = Cfg.CfgMountData?.other[0] ?? {};
  if (Item.GetNum(unlock_item_id) < unlock_item_num) {
    tellLack(unlock_item_id);
    return;
  }
  const { UnlockTitle, UnlockContent, UnlockSuccess } = Language.Mount;
  const request = `unlock harness ${index}`;
  const data = MountData.Inst();
  const lines = () => data.harness_list.get(index)?.attrNum;
  const send = () => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.UNLOCK, index);
  const tell = (isDone: boolean) => isDone && PublicPopupCtrl.Inst().Center(UnlockSuccess);
  const cb = () => askChange(request, data.flush_info, lines, send, tell);
  askForPiece(request, UnlockTitle, () => ({ desc: Format(UnlockContent, unlock_item_num), cb }));
}

/** Asks before the request of that name, under a title. */
export function askForPiece(request: string, title: string, question: () => DialogTipsParam): void {
  PublicPopupCtrl.Inst().AskFirst(request, question, ({ desc, cb }) => {
    ViewManager.Inst().OpenView(CommonConfirmTipView, new CommonConfirmTipData(title, desc, cb));
  });
}
