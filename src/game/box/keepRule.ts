import { AttrHelper } from '#config/helpers/AttrHelper';
import { addedBySpirit } from '#config/helpers/fieldBonus';
import type { FieldBonus } from '#framework/hooks';
import type { PB_BoxSet, PB_EquipData } from '#proto';

/** Pieces from this quality on are kept by the wish for the rarest ones. */
const RARE_QUALITY = 7;
/** A piece is better than the worn one when it wins in this many of the four base stats. */
const BETTER_STATS = 3;

const baseStats = ['hp', 'attack', 'defend', 'speed'] as const;

/** A wish for extra attributes and a spirit's field; 0 stands for any. */
interface Wish {
  attrs: readonly number[];
  field: number;
}

/** The wishes that are switched on, also those that ask for nothing in particular: they keep every piece. */
function wishesOf(rules: PB_BoxSet): Wish[] {
  const wish = (isOn: number, first: number, second: number, field: number): Wish[] =>
    isOn ? [{ attrs: [first, second].filter((type) => type !== 0), field }] : [];
  return [
    ...wish(rules.conditionFirstMark, rules.conditionFirst1, rules.conditionFirst2, rules.condition_3_1),
    ...wish(rules.conditionSecondMark, rules.conditionSecond1, rules.conditionSecond2, rules.condition_3_2),
  ];
}

const asksForSomething = ({ attrs, field }: Wish) => attrs.length > 0 || field !== 0;

function fulfils({ attrType1, attrType2, scrollEqBuff }: PB_EquipData, { attrs, field }: Wish): boolean {
  if (field !== 0 && field !== scrollEqBuff) return false;
  const [first, second] = attrs;
  if (first === undefined) return true;
  if (second === undefined) return first === attrType1 || first === attrType2;
  return (first === attrType1 && second === attrType2) || (first === attrType2 && second === attrType1);
}

function isBetter(piece: PB_EquipData, worn: PB_EquipData | undefined): boolean {
  if (worn === undefined) return true;
  return baseStats.filter((stat) => piece[stat] > worn[stat]).length >= BETTER_STATS;
}

function isStronger(
  piece: PB_EquipData,
  worn: PB_EquipData | undefined,
  spirit: FieldBonus | undefined,
  level?: number,
): boolean {
  const powerOf = (one: PB_EquipData) => {
    const attrs = AttrHelper.EquipAttrToAttrUp(one);
    return AttrHelper.GetPower([...attrs, ...addedBySpirit(spirit, one.scrollEqBuff, attrs)], false, level);
  };
  return worn === undefined || powerOf(piece) > powerOf(worn);
}

/**
 * Whether automatic opening keeps a piece. All others are sold or decomposed without a question.
 * `worn` is the piece in its slot, `spirit` the one that rules the field, `level` the role's, which the client knows by
 * itself.
 */
export function isKept(
  piece: PB_EquipData,
  quality: number,
  worn: PB_EquipData | undefined,
  rules: PB_BoxSet,
  spirit: FieldBonus | undefined,
  level?: number,
): boolean {
  const isRareKept = Boolean(rules.retainMark) && quality >= RARE_QUALITY;
  if (isRareKept || (rules.equipCapMark === 1 && isStronger(piece, worn, spirit, level))) return true;
  if (quality < rules.equipEqality) return false;
  const wishes = wishesOf(rules);
  const hasRule = rules.retainMark || rules.condition_4_1 || wishes.some(asksForSomething);
  if (!hasRule) return true;
  return (rules.condition_4_1 === 1 && isBetter(piece, worn)) || wishes.some((wish) => fulfils(piece, wish));
}
