import type { AttrAmount } from '#config/tables/cells';
import { Item } from '#game/bag/Item';
import { InscriptionData, type OwnedInscription } from './InscriptionData';
import { attrLine, attrsAt, inscriptionOther, rowsOf, skillLine } from './inscriptionRows';
import { type SlotOffer, SlotOffers } from './SlotOffers';
import { wornIn } from './slots';

/** An inscription that a slot could take, or takes, as it is shown. */
export interface Candidate extends OwnedInscription, Pick<SlotOffer, 'with_same' | 'is_lock' | 'is_equiped'> {
  name: string;
  color: number;
  unlock_level: number;
  attr_str: string;
  is_ts: boolean;
  atts: AttrAmount[];
}

function candidate({ owned, rows, with_same, is_lock, is_equiped }: SlotOffer): Candidate {
  const { core, normal, color } = rows;
  const { index, id, level } = owned;
  const atts = core === undefined ? attrsAt(normal!, level) : [];
  return {
    index,
    id,
    level,
    name: Item.GetName(id),
    color,
    with_same,
    is_lock,
    is_equiped,
    unlock_level: core === undefined ? normal!.unlock : 0,
    attr_str: core === undefined ? attrLine(atts) : skillLine(core),
    is_ts: core !== undefined,
    atts,
  };
}

/** What the bag has for a slot, the highest quality first; without a slot, for the one on show. */
export function GetSelectList(slot = InscriptionData.Inst().GetOperPos()): Candidate[] {
  const offers = new SlotOffers().of(slot);
  return offers.sort((a, b) => b.rows.color - a.rows.color).map(candidate);
}

export const GetCurSelectItem = (slot?: number): Candidate | undefined =>
  GetSelectList(slot).find(({ is_equiped }) => is_equiped);

/** What a level more takes: material, or spare copies of a core inscription. */
export function levelCost(
  slot: number,
  offers = new SlotOffers(),
): { stuff: number; need: number; held: number } {
  const { core, upgrade } = rowsOf(wornIn(slot));
  if (core === undefined) {
    const stuff = inscriptionOther()?.up_item_id ?? 0;
    return { stuff, need: upgrade?.exp ?? 0, held: Item.GetNum(stuff) };
  }
  const spare = offers.of(slot).filter(({ owned, is_equiped }) => owned.id === core.id && !is_equiped);
  return { stuff: core.up_item_id, need: core.up_item_num, held: spare.length };
}
