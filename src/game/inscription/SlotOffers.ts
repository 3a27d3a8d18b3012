import { getOrMake } from '#framework/getOrMake';
import { InscriptionData, none, type OwnedInscription } from './InscriptionData';
import { InscriptionKind, type InscriptionRows, rowsOf } from './inscriptionRows';
import { kindOfSlot, wornInscriptions } from './slots';

/** Something worn that keeps others like it from being worn: only in its slot another quality may take its place. */
interface Rival {
  slot: number;
  color: number;
}

/** What inscriptions of the same id and level have in common. */
interface Sort {
  kind: InscriptionKind;
  rows: InscriptionRows;
  /** The tower has been climbed high enough to wear it. */
  is_lock: boolean;
  rivals: readonly Rival[];
}

/** An inscription of the bag, as a slot sees it. */
export interface SlotOffer extends Pick<Sort, 'rows' | 'is_lock'> {
  owned: OwnedInscription;
  /** One like it is worn already, so that it can't be worn here. */
  with_same: boolean;
  /** Worn in this slot. */
  is_equiped: boolean;
}

const hasSame = ({ rivals, rows }: Sort, slot: number): boolean =>
  rivals.some((rival) => rival.slot !== slot || rival.color === rows.color);

const keyOf = ({ id, level }: OwnedInscription): number => id * 1000 + level;

/**
 * What the bag has for the slots. It looks at the bag and at all that is worn once, for as many slots as are asked
 * about: a change shows in the next one.
 */
export class SlotOffers {
  private readonly bag = InscriptionData.Inst().RuneInfo().rune_knapsack_list;
  private readonly sorts = new Map<number, Sort | undefined>();

  constructor() {
    const rivalsOf = findRivals();
    for (const owned of this.bag) {
      const key = keyOf(owned);
      if (!this.sorts.has(key)) this.sorts.set(key, sortOf(owned, rivalsOf));
    }
  }

  /** In the order of the bag. */
  of(slot: number): SlotOffer[] {
    const worn = InscriptionData.Inst().GetWornIndex(slot);
    const kind = kindOfSlot(slot);
    return this.bag.flatMap((owned): SlotOffer[] => {
      const sort = this.sorts.get(keyOf(owned));
      if (sort?.kind !== kind) return [];
      const { rows, is_lock } = sort;
      return [{ owned, rows, is_lock, with_same: hasSame(sort, slot), is_equiped: owned.index === worn }];
    });
  }

  /** Whether the slot could wear something of a higher quality than what it wears. */
  hasBetter(slot: number, color = none): boolean {
    const kind = kindOfSlot(slot);
    for (const sort of this.sorts.values()) {
      const isBetter = sort?.kind === kind && sort.rows.color > color;
      if (isBetter && sort.is_lock && !hasSame(sort, slot)) return true;
    }
    return false;
  }
}

type RivalsOf = (owned: OwnedInscription, rows: InscriptionRows) => readonly Rival[];

/** None for what the tables don't know. */
function sortOf(owned: OwnedInscription, rivalsOf: RivalsOf): Sort | undefined {
  const rows = rowsOf(owned);
  const { core, normal } = rows;
  if (core !== undefined) {
    return { kind: InscriptionKind.Core, rows, is_lock: true, rivals: rivalsOf(owned, rows) };
  }
  if (normal === undefined) return undefined;
  const is_lock = InscriptionData.Inst().RuneInfo().tower_level >= normal.unlock;
  return { kind: normal.type as InscriptionKind, rows, is_lock, rivals: rivalsOf(owned, rows) };
}

/** Of core inscriptions with the same skill only one may be worn, of others one of each family. */
function findRivals(): RivalsOf {
  const cores = new Set<number>();
  const skills = new Set<number>();
  const families = new Map<string, Rival[]>();
  const familyOf = ({ type, att_type }: { type: number; att_type: number }) => `${type} ${att_type}`;
  for (const { slot, owned } of wornInscriptions()) {
    const { core, normal } = rowsOf(owned);
    cores.add(owned.id);
    if (core !== undefined) skills.add(core.skill_id);
    if (normal !== undefined) {
      getOrMake(families, familyOf(normal), () => []).push({ slot, color: normal.color });
    }
  }
  // None takes the place of a core inscription with its skill.
  const worn = [{ slot: none, color: none }];
  return ({ id }, { core, normal }) => {
    if (core === undefined) return families.get(familyOf(normal!)) ?? [];
    return cores.has(id) || skills.has(core.skill_id) ? worn : [];
  };
}
