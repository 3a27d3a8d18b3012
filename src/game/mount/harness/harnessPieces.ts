import { sumAttrs } from '#config/helpers/sumAttrs';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { HarnessItemRow } from '#config/tables/items';
import { Item } from '#game/bag/Item';
import { tellAttrs } from '#game/dialogs/tellAttrs';
import type { PB_HarnessData } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { MOUNR_REQ_TYPE } from '../MOUNR_REQ_TYPE';
import { MountCtrl } from '../MountCtrl';
import { MountData } from '../MountData';

/** Helmet, armour, saddle, hooves. */
export const slotTypes = [0, 1, 2, 3] as const;
/** The pictures of the slots in "MountMain". */
export const MountEquipTypeIcon = ['MaKui', 'MaKai', 'MaAn', 'MaTi'] as const;

/** A piece with its row and its open lines; those without a value yet are of no attribute. */
export interface HarnessDetail {
  piece: PB_HarnessData;
  row: HarnessItemRow;
  ex_attr: AttrAmount[];
}

function detailOf(piece: PB_HarnessData | undefined): HarnessDetail | undefined {
  const row = piece && Cfg.CfgHarnessData?.[piece.itemId];
  if (piece === undefined || row === undefined) return undefined;
  const lines = Math.min(piece.attrNum, row.harness_att_num_max);
  const ex_attr = Array.from({ length: lines }, (_, line) => {
    return { type: piece.attrType[line] ?? 0, add: piece.attrVaule[line] ?? 0 };
  });
  return { piece, row, ex_attr };
}

export function GetDetailHarnessInfo(index: number): HarnessDetail | undefined {
  return detailOf(MountData.Inst().harness_list.get(index));
}

/** The worn piece of a slot. */
export function wornPiece(slot: number): HarnessDetail | undefined {
  return GetDetailHarnessInfo(MountData.Inst().wornHarness(slot));
}

/** The pieces for a slot that lie in the harness bag. */
export function GetHarnessList(slot: number): HarnessDetail[] {
  const data = MountData.Inst();
  if (data.harness_info === undefined) return [];
  return [...data.harness_list.values()]
    .sort((a, b) => a.index - b.index)
    .flatMap((piece) => detailOf(piece) ?? [])
    .filter(({ piece, row }) => piece.wearingMark === 0 && row.harness_type === slot);
}

/** What a piece gives: its own attributes, then its lines. */
export function pieceAttrs({ row, ex_attr }: HarnessDetail): AttrAmount[] {
  return [...row.att, ...ex_attr].filter(({ add }) => add > 0);
}

/** What the worn pieces give together. */
export function wornAttrs(): AttrAmount[] {
  return sumAttrs(slotTypes.flatMap((slot) => wornPiece(slot) ?? []).flatMap(pieceAttrs));
}

// ---- red dots

/** The slot is empty, and there is a piece for it. */
export function GetTypeEquipRed(slot: number): number {
  return Number(MountData.Inst().wornHarness(slot) === 0 && GetHarnessList(slot).length > 0);
}

/** The worn piece was never rolled, and its first roll can be paid. */
export function GetTypeWashRed(slot: number): number {
  const worn = wornPiece(slot);
  const cost = Cfg.CfgMountData?.harness_gem_use[0];
  if (worn === undefined || cost === undefined || worn.ex_attr.some(({ add }) => add > 0)) return 0;
  return Number(Item.GetNum(cost.use_item_id) >= cost.use_item_num);
}

export function GetEquipRed(): number {
  return Number(slotTypes.some((slot) => GetTypeEquipRed(slot) + GetTypeWashRed(slot) > 0));
}

// ---- requests

/** Puts a piece on; what that changes is told once it is worn. Tells whether the server was asked. */
export function wear({ piece, row }: HarnessDetail): boolean {
  const data = MountData.Inst();
  const slot = row.harness_type;
  const former = wornPiece(slot);
  return askOnce(
    `wear harness ${slot}`,
    data.flush_info,
    () => data.wornHarness(slot) === piece.index,
    () => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.WEAR, piece.index),
    (isWorn) => {
      const now = wornPiece(slot);
      if (!isWorn || now === undefined) return;
      if (former !== undefined) tellAttrs(pieceAttrs(former), false);
      tellAttrs(pieceAttrs(now), true);
      data.flush_info.equiped++;
    },
  );
}
