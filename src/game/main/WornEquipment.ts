/*
 * Draws the worn pieces into a list by comparing them with those of the last flush. The first
 * flush has nothing to compare with, so it lays out the empty slots and takes them as the former
 * state. One index serves the pieces, the former pieces and the list's cells alike.
 */
import { ITEM_BIG_TYPE_SORT } from '#framework/enums/EQUIP_TYPE';
import { hooks } from '#framework/hooks';
import { BagData } from '#game/bag/BagData';
import { sameEquip } from '#game/box/compareEquip';
import { EnChantData } from '#game/enchant/EnChantData';
import type { ItemCellEquip } from '#game/widgets/ItemCellEquip';
import type { UIList } from '#platform/ui/UIList';
import type { PB_EquipData } from '#proto';

type Pieces = readonly (PB_EquipData | undefined)[];

/** The worn pieces on the hub; only slots that have changed are drawn anew. */
export class WornEquipment {
  private shown: Pieces | undefined;

  constructor(private readonly list: UIList) {}

  flush(isForced = false): void {
    const { shown = this.showAll() } = this;
    const pieces = BagData.Inst().GetEquipmentItemList();
    this.shown = pieces;
    // Slot 0 stays in the result, as only an empty array drops out: a new piece in slot 2 alone
    // gives [2].
    const changed = pieces.flatMap((piece, slot) => (isForced || hasChanged(piece, shown[slot]) ? slot : []));
    for (const slot of changed) this.cell(slot).SetData(pieces[slot]);
    // Without a worn piece among the changed slots the anchor stays where it was.
    const worn = changed.find((slot) => pieces[slot] !== undefined);
    if (worn !== undefined) hooks.guideAnchor('MainEnchantEquip', this.cell(worn).viewNode.ItemCell);
  }

  /** Empty slots show what belongs into them. */
  private showAll(): Pieces {
    const empty = ITEM_BIG_TYPE_SORT.map(() => undefined);
    this.list.SetData(empty);
    for (const [index, slot] of ITEM_BIG_TYPE_SORT.entries()) {
      this.cell(index).icon = `ui://CommonItem/Slot${slot}`;
    }
    return empty;
  }

  private cell(slot: number): ItemCellEquip {
    return this.list.getChildAt<ItemCellEquip>(slot)!;
  }
}

function hasChanged(piece: PB_EquipData | undefined, before: PB_EquipData | undefined): boolean {
  // Two empty slots are equal; filling or emptying one is a change.
  if (piece === undefined || before === undefined) return piece !== before;
  return !sameEquip(piece, before) || piece.equipType === EnChantData.Inst().ChangeEqipType;
}
