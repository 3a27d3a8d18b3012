/*
 * Checks the pet rules against the real tables: food, order, skill cells, evolution and the
 * results of requests. The tests share one `PetData`, which is emptied before each of them, and
 * feed it through the same methods that take server messages. The bag is not emptied in between,
 * so a test that counts items has to set them itself.
 */
import Long from 'long';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { BagData } from '#game/bag/BagData';
import { PB_ItemData, PB_SCRolePetData, PB_SCRolePetRetInfo } from '#proto';
import { loadTables } from '#server/tables';
import { PET_RET_TYPE } from './PET_RET_TYPE';
import { PetData } from './PetData';
import { evolutionOf } from './petEvolution';
import { fightingCapability } from './petFight';
import { levelFood } from './petFood';
import { sortedPets } from './petOrder';
import { applyPetResult } from './petResults';
import { buildSkillCells, lockCost, maySkillBeLearnt, PetSkillCellState } from './petSkills';

const data = PetData.Inst();
const foods = [40019, 40020, 40032];

/**
 * Kind, level and order are 1 unless a test says otherwise, so a test names just the values it is
 * about.
 */
const pet = (petIndex: number, values: Partial<PB_SCRolePetData> = {}) =>
  PB_SCRolePetData.create({ petIndex, petId: 1, petLevel: 1, petOrder: 1, ...values });
/**
 * Replaces everything known of the pets; both battle positions start at 0, which is no test pet's
 * index.
 */
const keep = (...petList: PB_SCRolePetData[]) =>
  data.SetRolePetAllInfo({ petList, tsGemList: [], fightPetIndex: [0, 0], clothList: [] });
const hold = (itemId: number, num: number) =>
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: Long.fromNumber(num) }));
const result = (retType: PET_RET_TYPE, retP1: number, retP2 = 0) =>
  applyPetResult(PB_SCRolePetRetInfo.create({ retType, retP1, retP2 }));

beforeAll(loadTables);
// Leaves `PetAllInfo` undefined, which the last test relies on at its start.
beforeEach(() => data.onSwitch());

// Three of the first food cover 250 experience. With two held, both are taken and the second food
// is not touched, since one call uses a single slot. Infinite experience takes all that is held of
// the chosen food.
test.each([
  { held: [3, 0, 0], exp: 250, food: { slot: 0, num: 3 } },
  { held: [1000, 0, 0], exp: 250, food: { slot: 0, num: 3 } },
  { held: [2, 50, 0], exp: 250, food: { slot: 0, num: 2 } },
  { held: [0, 10, 0], exp: 501, food: { slot: 1, num: 2 } },
  { held: [0, 7, 9], exp: Number.POSITIVE_INFINITY, food: { slot: 1, num: 7 } },
  { held: [0, 0, 0], exp: 250, food: undefined },
  { held: [5, 5, 5], exp: 0, food: undefined },
])('with $held of the foods, $exp experience takes $food', ({ held, exp, food }) => {
  // Zeros are set as well, or the counts of the case before would remain.
  held.forEach((num, slot) => {
    hold(foods[slot]!, num);
  });
  expect(levelFood(exp)).toEqual(food);
});

test('pets are listed by level, order, quality and age', () => {
  // Given in reverse, and each neighbouring pair is settled by another key: level, order, quality,
  // then the lower index.
  keep(pet(5), pet(4), pet(3, { petId: 3 }), pet(2, { petOrder: 2 }), pet(1, { petLevel: 9 }));
  expect(sortedPets().map(({ petIndex }) => petIndex)).toEqual([1, 2, 3, 4, 5]);
});

test('the next closed cell can be opened; a new skill is noticed once', () => {
  const { Show, Study, Unlock, Lock } = PetSkillCellState;
  // Each call also stores its cells as the state that the next call compares with, so the order of
  // the calls matters.
  const cells = (skillList: number[], skillLockFlag = 0) =>
    buildSkillCells(pet(1, { skillList, skillLockFlag }));
  expect(cells([1, 0]).skill_list.map(({ state }) => state)).toEqual([
    Show,
    Study,
    Unlock,
    ...new Array(5).fill(Lock),
  ]);
  // Flag 1 has just bit 0 set, which locks the first cell.
  expect(cells([1, 2], 1)).toMatchObject({ lock_num: 1 });
  // Skill 3 took the place of 1 in the first cell; the second still holds 2, with the same lock.
  expect(
    cells([3, 2], 1)
      .skill_list.map(({ is_effect }) => is_effect)
      .slice(0, 2),
  ).toEqual([true, false]);
  // The first lock costs 1 and the second 3 more; further locks add nothing.
  expect([0, 1, 2, 3].map(lockCost)).toEqual([0, 1, 4, 4]);
});

// The kind has eight cells. Two skills leave six closed and none open, so nothing can be learnt;
// with all eight filled a skill can be replaced.
test.each([
  [[1, 0], true],
  [[1, 2], false],
  [[1, 2, 3, 4, 5, 6, 7, 8], true],
])('a pet with the cells %j may learn: %s', (skillList, mayLearn) => {
  expect(maySkillBeLearnt(pet(1, { skillList }))).toBe(mayLearn);
});

test('an evolution is estimated until the server tells its values', () => {
  const values = { petLevel: 98, attrList: [0, 40_000, 9000, 3000, 500] };
  keep(pet(1, values), pet(2, { petId: 6 }));
  const show = () => evolutionOf(data.GetPetInfo(1)!)!;
  // The highest level is 100.
  expect(show().next_name).toContain('100级');
  const [health] = show().attr_list;
  expect(health!.add).toBe(40_000);
  expect(health!.next_add).toBeGreaterThan(40_000);
  // Values for another pet must not touch the estimate for pet 1.
  data.RecvPetEvoAttr({ petIndex: 2, attrList: [7, 7, 7, 7] });
  expect(show().attr_list[0]).toEqual(health);
  // This list starts with attribute type 1 at index 0.
  data.RecvPetEvoAttr({ petIndex: 1, attrList: [50_000, 4, 3, 2] });
  expect(show().attr_list.map(({ next_add }) => next_add)).toEqual([50_000, 4, 3, 2]);
  // Kind 6 has no evolution in the tables.
  expect(evolutionOf(data.GetPetInfo(2)!)).toBeUndefined();
});

test('results change what they name, and nothing before the pets are known', () => {
  // No pets are stored yet, and none of these results may create the record.
  for (const type of [PET_RET_TYPE.FIGHT, PET_RET_TYPE.SKILL_UNLOCK, PET_RET_TYPE.CLOTH_UP])
    result(type, 1, 1);
  expect(data.PetAllInfo).toBeUndefined();

  keep(
    pet(1, { capability: Long.fromNumber(100), skillList: [1] }),
    pet(2, { capability: Long.fromNumber(20) }),
  );
  result(PET_RET_TYPE.FIGHT, 1, 0);
  result(PET_RET_TYPE.FIGHT, 2, 1);
  expect(fightingCapability()).toBe(120);
  // With the first position cleared, only the 20 of pet 2 counts.
  result(PET_RET_TYPE.FIGHT, -1, 0);
  expect([fightingCapability(), data.PetAllInfo!.fightPetIndex]).toEqual([20, [-1, 2]]);
  result(PET_RET_TYPE.SKILL_UNLOCK, 1, 1);
  expect(data.GetPetInfo(1)!.skillList).toEqual([1, 0]);

  result(PET_RET_TYPE.CLOTH_UP, 40226, 1);
  result(PET_RET_TYPE.CLOTH_UP, 40227, 1);
  result(PET_RET_TYPE.CLOTH_WEAR, 40226, 1);
  result(PET_RET_TYPE.CLOTH_WEAR, 40227, 1);
  expect(data.cloths.map(({ itemId, petIndex }) => [itemId, petIndex])).toEqual([
    [40226, 0],
    [40227, 1],
  ]);
  // Discarding a pet also takes off the skin it wore.
  result(PET_RET_TYPE.DISCARD, 1);
  expect(data.pets.map(({ petIndex }) => petIndex)).toEqual([2]);
  expect(data.cloths.map(({ petIndex }) => petIndex)).toEqual([0, 0]);
});
