/*
 * Measures three attributes by what they add to the harm of a whole simulated fight. The random
 * rolls are pinned, so the same fight runs with and without the attribute and the two totals can
 * be compared exactly.
 */
import { beforeAll, expect, test } from 'vitest';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ENUM_BATTLE_CHARACTER } from '#game/battle/bodies/SceneObjVoSpine';
import { chance } from '../chance';
import { loadTables } from '../tables';
import { Battle } from './Battle';
import type { Fighter } from './Fighter';

const { HP, ATTACK, CRITICAL, COMBO, COUNTER } = BATTLE_ATTR;
const certain = 10_000;

beforeAll(() => {
  loadTables();
  // Only what is certain happens.
  chance.next = () => 0.9999;
});

/** Lives longer than a fight lasts. */
const fighter = (add: number, luck?: BATTLE_ATTR): Fighter => ({
  kind: ENUM_BATTLE_CHARACTER.ROLE,
  id: 1,
  attrs: [
    { type: HP, add: 10_000_000 },
    { type: ATTACK, add },
    { type: luck ?? 0, add: certain },
  ],
});

test.each([
  ['a critical blow', CRITICAL],
  ['another blow', COMBO],
  ['a counter-attack', COUNTER],
])('with a chance of 100%%, %s doubles all harm', (_, luck) => {
  const harm = (attr?: BATTLE_ATTR) => new Battle([fighter(10_000, attr)], [fighter(1)]).damage;
  // A plain blow takes round(10000 × 1.09998) = 11000, so 20 rounds give 220000 and the lucky
  // fighter reaches 440000.
  expect(harm(luck)).toBe(2 * harm());
});
