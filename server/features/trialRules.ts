/*
 * Turns the rule ids of a trial level into one function that changes a fighter for the fight. Each
 * chosen table row looks up its rule by id, takes the amount from its own text and passes the
 * fighter on to the next row. The rules leave the fighter they get untouched and return either it
 * or a changed copy, so effects add up from row to row.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import type { PetGameRow } from '#config/tables/advance';
import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ENUM_BATTLE_CHARACTER } from '#game/battle/bodies/SceneObjVoSpine';
import type { Fighter, Traits } from '../battle/Fighter';

type Rule = (one: Fighter, isEnemy: boolean, amount: number) => Fighter;

const have = (one: Fighter, traits: Traits): Fighter => ({ ...one, traits: { ...one.traits, ...traits } });
const gain = (one: Fighter, type: BATTLE_ATTR, add: number): Fighter => ({
  ...one,
  attrs: [...one.attrs, { type, add }],
});

const strongPets: Rule = (one, _, percent) => {
  if (one.kind !== ENUM_BATTLE_CHARACTER.PET) return one;
  return have(one, { force: (one.traits?.force ?? 0) + percent / 100 });
};

/** What the rules of the pets' trials make of who fights, by their ids; their texts say how much. */
const rules: Readonly<Record<number, Rule>> = {
  1: strongPets,
  2: (one, isEnemy, percent) => (isEnemy ? have(one, { recovery: percent / 100 }) : one),
  3: (one, isEnemy) => (isEnemy ? have(one, { idleRounds: 1 }) : one),
  4: (one, isEnemy, percent) => (isEnemy ? one : gain(one, BATTLE_ATTR.COMBO, percent * 100)),
  5: (one, isEnemy) => (isEnemy ? gain(one, BATTLE_ATTR.STUN_IMMUNITY, Number.POSITIVE_INFINITY) : one),
  6: (one, isEnemy, calmRounds) => (isEnemy ? have(one, { calmRounds }) : one),
};

/** All rules of a level, for its fight. */
export function trialRules({ rule_id: ids }: PetGameRow): (one: Fighter, isEnemy: boolean) => Fighter {
  const chosen = DataHelper.SplitList(ids, '|').map(Number);
  // Rules run in the order of the table, not in that of the ids.
  const rows = Cfg.CfgPetClothFB!.challenge_rule.filter(({ rule_id }) => chosen.includes(rule_id));
  return (fighter, isEnemy) =>
    rows.reduce((one, { rule_id, rule_desc }) => {
      // The first run of digits is the amount: a text with "20%" gives 20, which `strongPets`
      // makes 0.2 of force. A text without digits gives NaN, which rules 3 and 5 ignore.
      const [amount] = /\d+/.exec(rule_desc) ?? [];
      return rules[rule_id]?.(one, isEnemy, Number(amount)) ?? one;
    }, fighter);
}
