/*
 * Checks what slots are offered, how a partial update changes the bag, what the boxes hold and how
 * an exchange of attributes is counted. The tables are loaded once for all tests, while the shared
 * InscriptionData is reset before each one, so that no test sees another's bag. Tests that need a
 * bag fill it through own.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { PB_RuneData, PB_SCRuneInfo } from '#proto';
import { loadTables } from '#server/tables';
import { exchangedAttrs } from './exchangedAttrs';
import { InscriptionData } from './InscriptionData';
import { RUNE_RET_INFO_TYPE } from './RUNE_RET_INFO_TYPE';
import { GetSelectList } from './slotRules';
import { GetBoxDrawRateShow } from './tower/towerRows';

const data = InscriptionData.Inst();
const life = [70000, 70000, 70004];
const attack = 70006;
const revival = [70080, 70080, 70081];
const coreSlot = 18;

/** A bag with one of each, at the places 0, 1, 2...; `worn` says which of them stand in which slots. */
function own(ids: readonly number[], worn: Record<number, number>, towerLevel: number): void {
  const runeKnapsackList = ids.map((id, index) => PB_RuneData.create({ index, id, level: 1 }));
  // -1 stands for an empty slot.
  const runeWearList = Array.from({ length: 20 }, (_, slot) => worn[slot] ?? -1);
  data.SetInscriptionInfo(PB_SCRuneInfo.create({ towerLevel, runeWearList, runeKnapsackList }));
}

beforeAll(loadTables);
beforeEach(() => data.onSwitch());

test('a slot is offered what it may wear: one of a family, one of a skill, as high as the tower allows', () => {
  // The offers are bag places: 0 to 2 are life, 3 is attack, 4 to 6 are revival. With 0 worn in
  // slot 0, place 1 has the same id and so the same quality, and is barred there, while 2 may take
  // over. Slot 1 gets none of the family, which leaves 3.
  const cases: [worn: Record<number, number>, slot: number, floor: number, offered: number[]][] = [
    [{}, 0, 0, [0, 1]],
    [{}, 0, 100, [2, 3, 0, 1]],
    // In the slot itself another quality may take the place of what is worn.
    [{ 0: 0 }, 0, 100, [2, 3]],
    [{ 0: 0 }, 1, 100, [3]],
    [{}, coreSlot, 0, [6, 4, 5]],
    [{ [coreSlot]: 4 }, coreSlot + 1, 0, []],
  ];
  for (const [worn, slot, floor, offered] of cases) {
    own([...life, attack, ...revival], worn, floor);
    const free = GetSelectList(slot).filter(({ with_same, is_lock }) => !with_same && is_lock);
    expect(free.map(({ index }) => index)).toEqual(offered);
  }
});

test('a change in the bag keeps its order; another role sees nothing of it', () => {
  own([70000, 70005], {}, 0);
  const change = (...param: number[]) =>
    data.SetInscriptionRetInfo({ retType: RUNE_RET_INFO_TYPE.RUNE_CHANGE, param });
  // The numbers are index, id and level: 7 is new and goes to the end, while 0 is known and
  // changes its level in place.
  change(7, 70010, 1);
  change(0, 70000, 2);
  expect(data.RuneInfo().rune_knapsack_list).toEqual([
    { index: 0, id: 70000, level: 2 },
    { index: 1, id: 70005, level: 1 },
    { index: 7, id: 70010, level: 1 },
  ]);
  data.onSwitch();
  // Asking for an index that the bag doesn't have gives something with id 0, not undefined.
  expect([data.RuneInfo().rune_knapsack_list, data.GetKnapsackItem(0).id]).toEqual([[], 0]);
});

test('the boxes hold every inscription, with chances that make a whole', () => {
  const { box } = Cfg.CfgInscriptionTowerData!;
  const held = new Set(box.map(({ win }) => win[0]!.item_id));
  expect(Cfg.CfgInscriptionData!.collect.filter(({ id }) => !held.has(id))).toEqual([]);
  const sums = [0, 1, 2].map((type) => GetBoxDrawRateShow(type).reduce((sum, { rate }) => sum + rate, 0));
  // Chances are counted in parts of 10,000, for each box type by itself.
  expect(sums).toEqual([10_000, 10_000, 10_000]);
});

test('what replacing an inscription gains and costs', () => {
  const life = (add: number) => ({ type: 1, add });
  const attack = (add: number) => ({ type: 2, add });
  expect(exchangedAttrs([], [life(5)])).toEqual([life(5)]);
  expect(exchangedAttrs([life(5)], [])).toEqual([life(-5)]);
  // Life gives 8 - 5 = 3; attack is missing afterwards, so its 2 is lost.
  expect(exchangedAttrs([life(5), attack(2)], [life(8)])).toEqual([life(3), attack(-2)]);
  expect(exchangedAttrs([life(5)], [life(5)])).toEqual([]);
});
