import { beforeAll, expect, test } from 'vitest';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { PB_BoxSet, PB_EquipData } from '#proto';
import { loadTables } from '#server/tables';
import { isKept } from './keepRule';

beforeAll(loadTables);

const worn = PB_EquipData.create({ hp: 100, attack: 10, defend: 10, speed: 10 });
/** Strengthens its field's pieces by a fiftieth of their life. */
const spirit = { field: 3, attrs: [{ type: BATTLE_ATTR.HP, add: 200 }] };
const twins = { attrType1: 6, attrType2: 12 };

// The rules, the piece, its quality, and whether it is kept. A wrong "false" sells what the player wanted.
const cases: [rules: Partial<PB_BoxSet>, piece: Partial<PB_EquipData>, quality: number, isKept: boolean][] = [
  // Without a rule the quality decides.
  [{}, {}, 1, true],
  [{ equipEqality: 3 }, {}, 3, true],
  [{ equipEqality: 3 }, {}, 2, false],
  // Rare pieces are kept whatever else is asked for.
  [{ equipEqality: 8, retainMark: 1 }, {}, 7, true],
  [{ equipEqality: 8 }, {}, 7, false],
  [{ retainMark: 1 }, {}, 6, false],
  [{ retainMark: 1, conditionFirstMark: 1, conditionFirst1: 6 }, {}, 7, true],
  // Better than the worn piece in three stats; equal is not better.
  [{ condition_4_1: 1 }, { hp: 101, attack: 11, defend: 11, speed: 1 }, 2, true],
  [{ condition_4_1: 1 }, { hp: 101, attack: 11, defend: 10, speed: 1 }, 2, false],
  // Stronger than the worn piece, however many stats it wins in; just as strong is not stronger.
  [{ equipCapMark: 1, equipEqality: 9 }, { hp: 261 }, 1, true],
  [{ equipCapMark: 1, equipEqality: 9 }, { hp: 260 }, 1, false],
  [{ equipEqality: 9 }, { hp: 999 }, 1, false],
  // With what the spirit adds to a piece of its field, and to no other.
  [{ equipCapMark: 1, equipEqality: 9 }, { hp: 260, scrollEqBuff: 3 }, 1, true],
  [{ equipCapMark: 1, equipEqality: 9 }, { hp: 260, scrollEqBuff: 2 }, 1, false],
  // One wished attribute may stand anywhere, two must both be there.
  [{ conditionFirstMark: 1, conditionFirst2: 12 }, twins, 2, true],
  [{ conditionFirstMark: 1, conditionFirst1: 7 }, twins, 2, false],
  [{ conditionFirstMark: 1, conditionFirst1: 12, conditionFirst2: 6 }, twins, 2, true],
  [{ conditionFirstMark: 1, conditionFirst1: 6, conditionFirst2: 13 }, twins, 2, false],
  [{ conditionFirstMark: 1, conditionFirst1: 6, conditionFirst2: 6 }, twins, 2, false],
  // Another field spoils the first wish, not the second.
  [{ conditionFirstMark: 1, conditionFirst1: 6, condition_3_1: 2 }, { ...twins, scrollEqBuff: 3 }, 2, false],
  [{ conditionFirstMark: 1, condition_3_1: 3 }, { scrollEqBuff: 3 }, 2, true],
  [
    { conditionFirstMark: 1, condition_3_1: 2, conditionSecondMark: 1, conditionSecond1: 6 },
    { ...twins, scrollEqBuff: 3 },
    2,
    true,
  ],
  // A wish that is switched off asks for nothing; one for anything takes everything.
  [{ conditionFirst1: 7 }, twins, 2, true],
  [{ condition_4_1: 1, conditionFirstMark: 1 }, {}, 2, true],
  [{ conditionFirstMark: 1, conditionFirst1: 6, equipEqality: 3 }, twins, 2, false],
];

test.each(cases)('rules %o, piece %o of quality %i: kept %s', (rules, piece, quality, isKeptThen) => {
  const answer = isKept(PB_EquipData.create(piece), quality, worn, PB_BoxSet.create(rules), spirit, 1);
  expect(answer).toBe(isKeptThen);
});

test('an empty slot takes any piece that is wanted better than the worn one', () => {
  const rules = PB_BoxSet.create({ condition_4_1: 1 });
  expect(isKept(PB_EquipData.create(), 1, undefined, rules, undefined)).toBe(true);
});
