/*
 * Checks the trials' balance, their special rules and the skills of skins by running whole battles
 * on the loaded tables. Fighters are built by hand, passed through trialRules or given traits, and
 * the outcome or the battle's text is then examined. Chance is seeded again before each test, and
 * two tests fix it at 0.5 so that fights can be compared number by number.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ENUM_BATTLE_CHARACTER } from '#game/battle/bodies/SceneObjVoSpine';
import { ENUM_BATTLE_END, ENUM_BATTLE_EVENT as Line } from '#game/battle/report/BattleEvents';
import { PB_SCRoleClothData } from '#proto';
import { seededChance } from '#tests/fixtures/seededChance';
import { Battle } from '../battle/Battle';
import { type Fighter, monstersOf, type Traits } from '../battle/Fighter';
import { chance } from '../chance';
import { loadTables } from '../tables';
import { skinSkills } from './skinSkills';
import { trialRules } from './trialRules';

const roleLevel = 80;
const { ROLE, PET } = ENUM_BATTLE_CHARACTER;

beforeAll(loadTables);
beforeEach(() => {
  chance.next = seededChance(1);
});

/** A role without anything but its four attributes, of the power. */
function roleOf(power: number): Fighter {
  const { base_att } = Cfg.CfgRoleExpData!.base_att[roleLevel - 1]!;
  // All attributes grow by one factor: if the base is worth 2000 and 5000 is asked for, each is
  // multiplied by 2.5. This relies on GetPower growing in proportion to them.
  const factor = power / AttrHelper.GetPower(base_att, false, roleLevel);
  return { kind: ROLE, id: 1, attrs: base_att.map(({ type, add }) => ({ type, add: add * factor })) };
}

test('who has the power that a level asks for wins it; with half of that nobody does', () => {
  // Counts the wins in nine fights, so more than 4 means a majority. Chance runs on from fight to
  // fight, which lets the nine differ.
  const wins = (power: number, row: (typeof rows)[number]) => {
    const rule = trialRules(row);
    const fights = Array.from({ length: 9 }, () => {
      const enemies = monstersOf(row.monster_id).map((one) => rule(one, true));
      return new Battle([rule(roleOf(power), false)], enemies).outcome === ENUM_BATTLE_END.WIN;
    });
    return fights.filter(Boolean).length;
  };
  const rows = Cfg.CfgPetClothFB!.pet_game;
  for (const row of rows) {
    // The level stands in the compared list so that a failure shows which trial is out of balance.
    expect([row.level, wins(row.score * 1.05, row) > 4, wins(row.score / 2, row)]).toEqual([
      row.level,
      true,
      0,
    ]);
  }
  const scores = rows.map(({ score }) => score);
  // The power asked for must not fall from one level to the next. The copy keeps sort from
  // reordering the very list it is compared with.
  expect(scores).toEqual([...scores].sort((a, b) => a - b));
});

/** Somebody without luck, who takes a hundredth of an equal's life with each blow. */
const fighter = (kind: ENUM_BATTLE_CHARACTER, traits?: Traits): Fighter => {
  const attrs = [
    { type: BATTLE_ATTR.HP, add: 1_000_000 },
    { type: BATTLE_ATTR.ATTACK, add: 10_000 },
  ];
  return { kind, id: 1, attrs, traits };
};

/** What the lines of a type tell of the fighter in a position, round by round. */
function told({ text }: Battle, type: Line, position: number): number[][] {
  // Each ROUND_BEGIN line opens a new list, and index 0 is the first round. Matching lines before
  // any round are dropped, since there is no list to take them.
  const rounds: number[][] = [];
  for (const line of text.split('\n')) {
    // A line holds numbers parted by spaces: its type, a position and perhaps a value, which
    // counts as 0 when absent.
    const [kind, where, value = 0] = line.split(' ').map(Number);
    if (kind === Line.ROUND_BEGIN) rounds.push([]);
    else if (kind === type && where === position) rounds.at(-1)?.push(value);
  }
  return rounds;
}
const sum = (values: readonly number[]) => values.reduce((all, value) => all + value, 0);

test('the rules of the trials hold in their fights', () => {
  const under = (rule_id: number) => {
    // Keeps the first trial's row and swaps its rule alone, so that differences between the fights
    // come from the rule.
    const rule = trialRules({ ...Cfg.CfgPetClothFB!.pet_game[0]!, rule_id });
    chance.next = () => 0.5;
    return new Battle([rule(fighter(PET), false)], [rule(fighter(ROLE), true)]);
  };
  const [pet, enemy] = [0, 3];
  // Rule 0 gives the enemy's loss per round that the other rules are measured against. A negative
  // INJURED value below is life coming back.
  const blows = told(under(0), Line.INJURED, enemy).map(sum);
  expect(told(under(1), Line.INJURED, enemy)[0]).toEqual([blows[0]! * 1.2]);
  // What it has lost comes back before the next blow.
  expect(told(under(2), Line.INJURED, enemy)[1]).toEqual([-blows[0]!, blows[1]]);
  // Under rule 3 the enemy uses no skill in the first round and one in each of the next two.
  expect(
    told(under(3), Line.SKILL, enemy)
      .map(({ length }) => length)
      .slice(0, 3),
  ).toEqual([0, 1, 1]);
  // Rule 6 shows late: index 10 is the eleventh round, in which the pet loses twice as much as in
  // the tenth.
  const harm = told(under(6), Line.INJURED, pet).map(sum);
  expect(harm[10]).toBe(harm[9]! * 2);
});

test('a pet fights with the skills of its skin', () => {
  const traits = skinSkills(PB_SCRoleClothData.create({ itemId: 40238, level: 10 }));
  expect(traits).toEqual({ force: 0.29, guard: 0.17, care: 0.4, rage: 0.42 });
  const fight = (own?: Traits) => {
    chance.next = () => 0.5;
    return new Battle([fighter(PET, own)], [fighter(ROLE)]);
  };
  const [plain, skilled] = [fight(), fight(traits)];
  // Force 0.29 makes the enemy at position 3 lose 1.29 times as much; guard 0.17 leaves the pet at
  // position 0 with 1 - 0.17 = 0.83 of its loss.
  for (const [position, factor] of [
    [3, 1.29],
    [0, 0.83],
  ] as const) {
    // Compares the first round alone, adding up all its injuries at the position.
    const [before, after] = [plain, skilled].map((one) => sum(told(one, Line.INJURED, position)[0]!));
    expect(after! / before!).toBeCloseTo(factor, 3);
  }
});
