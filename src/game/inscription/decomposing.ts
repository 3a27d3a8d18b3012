import { Item } from '#game/bag/Item';
import { InscriptionData, none } from './InscriptionData';
import { attrLine, attrsAt, inscriptionOther, rowsOf, skillLine } from './inscriptionRows';

/** An inscription, or all that the bag has of an item, that can be turned into material. */
export interface DecomposeEntry {
  /** -1 for an item. */
  index: number;
  id: number;
  name: string;
  color: number;
  /** 0 for an item. */
  level: number;
  attr_str: string;
  is_item: boolean;
}

/** What tells an entry from all others, also when the list has been made anew. */
export const keyOf = ({ index, id }: DecomposeEntry): string => `${index} ${id}`;

/** The items that stand for material, with how much of it. */
function experienceItems(): Map<number, number> {
  const other = inscriptionOther();
  if (other === undefined) return new Map();
  return new Map([
    [other.exp_id_0, other.exp_0],
    [other.exp_id_1, other.exp_1],
    [other.exp_id_2, other.exp_2],
    [other.exp_id_3, other.exp_3],
  ]);
}

/** Inscriptions that are not worn, then the items that the bag has. */
export function GetResolveList(): DecomposeEntry[] {
  const { rune_knapsack_list, rune_wear_list } = InscriptionData.Inst().RuneInfo();
  const inscriptions = rune_knapsack_list
    .filter(({ index }) => !rune_wear_list.includes(index))
    .flatMap(({ index, id, level }): DecomposeEntry[] => {
      const { core, normal, color } = rowsOf({ id, level });
      if (core === undefined && normal === undefined) return [];
      const attr_str = core === undefined ? attrLine(attrsAt(normal!, level), '+') : skillLine(core);
      return [{ index, id, name: Item.GetName(id), color, level, attr_str, is_item: false }];
    });
  const items = [...experienceItems().keys()].filter((id) => Item.GetNum(id) > 0);
  return [
    ...inscriptions,
    ...items.map((id) => ({
      index: none,
      id,
      name: Item.GetName(id),
      color: Item.GetColor(id),
      level: 0,
      attr_str: '',
      is_item: true,
    })),
  ];
}

/** The material that entries turn into. */
export function GetResolveBackList(entries: readonly DecomposeEntry[]): { id: number; num: number }[] {
  const worth = experienceItems();
  const num = entries.reduce((sum, entry) => {
    const { id, is_item } = entry;
    return sum + (is_item ? Item.GetNum(id) * (worth.get(id) ?? 0) : (rowsOf(entry).upgrade?.itemback ?? 0));
  }, 0);
  return num > 0 ? [{ id: inscriptionOther()?.up_item_id ?? 0, num }] : [];
}
