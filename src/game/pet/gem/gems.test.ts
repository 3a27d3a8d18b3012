/*
 * Checks gem lists, composing, quality colours, wash locks, gain messages and skill texts against
 * the real config tables. The data objects are singletons shared by the tests, so each test starts
 * from one pet, no special gems and a reset bag, then gives what it needs. Requests and popups are
 * replaced by spies where a test looks at what is sent or told.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { COLORS } from '#framework/enums/COLORS';
import { BagData } from '#game/bag/BagData';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PB_ItemData, PB_SCRolePetData, PB_SCRoleTSGemData } from '#proto';
import { loadTables } from '#server/tables';
import { PET_OP_TYPE } from '../PET_OP_TYPE';
import { PetCtrl } from '../PetCtrl';
import { PetData } from '../PetData';
import { PetClothData } from '../skin/PetClothData';
import { composeGems, GetGemComposeTreeList } from './gemCompose';
import { GetAllGemInfo, GetAllPetGemLevel, GetGemByType, SortGem } from './gemLists';
import { GetSingleGemComposeRed } from './gemReds';
import { GetGemQualityByTypeAndValue, GetWashLockCost } from './gemRows';
import { CheckPetGemAttrChange, GetMaxGemByType, gemSlotsOf } from './gemSlots';
import { PetGemWashData } from './PetGemWashData';

const data = PetData.Inst();

/** Special gems as index, level, number of affixes and wearer. */
function giveTsGems(...gems: [index: number, level: number, affixes?: number, pet?: number][]): void {
  // Replaces the whole list rather than adding to it, so one call must name all the special gems
  // that a test needs.
  data.PetAllInfo!.tsGemList = gems.map(([gemIndex, gemLevel, affixes = 0, petIndex = 0]) =>
    PB_SCRoleTSGemData.create({
      gemIndex,
      gemLevel,
      petIndex,
      attrType: new Array(affixes).fill(6),
      attrValue: new Array(affixes).fill(100),
    }),
  );
}

const give = (itemId: number, num: number) =>
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: num as never }));

/**
 * Wears a normal gem in slot 0 and special gem 3 in the first special place. That place counts as
 * empty until a test gives a gem with index 3.
 */
const pet = PB_SCRolePetData.create({
  petIndex: 1,
  petId: 1,
  gemItemId: [40142, 0, 0, 0],
  tsGemIndex: [3, 0],
});

beforeAll(loadTables);
beforeEach(() => {
  // Spies from an earlier test would otherwise still swallow calls and keep their records.
  vi.restoreAllMocks();
  BagData.Inst().onSwitch();
  data.SetRolePetAllInfo({ petList: [pet], tsGemList: [], fightPetIndex: [0, 0], clothList: [] });
  data.CurShowPetIndex = 1;
});

test('a slot offers its gems but for the one that it would not change, the best first', () => {
  giveTsGems([9, 4], [3, 5, 2, 1], [2, 4], [8, 1]);
  give(40141, 2);
  give(40142, 1);
  give(40151, 1);
  const [first] = gemSlotsOf(pet);
  // The pet wears 40142 and the bag holds one more, so 1 - 1 = 0 of them are offered and only the
  // two 40141 remain. Slot 4 gets the three special gems that nobody wears.
  const ids = (slot: number) => GetGemByType(first!.gem_data, slot).map(({ item_id }) => item_id);
  expect([ids(0), ids(1), ids(4).length]).toEqual([[40141, 40141], [40151], 3]);
  // For an empty slot nothing is subtracted, so 40142 counts here. Special gems 2 and 9 are both
  // level 4, and the lower index wins.
  expect([GetMaxGemByType(0)?.item_id, GetMaxGemByType(2), GetMaxGemByType(5)?.bag_index]).toEqual([
    40142,
    undefined,
    2,
  ]);
  const all = GetAllGemInfo().sort(SortGem);
  expect(all.map(({ level, pet_index }) => `${level}${pet_index > 0 ? ' worn' : ''}`)).toEqual([
    ...['5 worn', '4', '4', '1'],
    ...['3 worn', '3', '2', '2', '2'],
  ]);
  expect(GetAllPetGemLevel()).toBe(3 + 5);
});

test('special gems are made of those with the fewest affixes, and only of enough', () => {
  const send = vi.spyOn(PetCtrl.Inst(), 'SendPetReq').mockReturnValue();
  const tell = vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockReturnValue();
  // Gem 4 is worn, which leaves four free gems of level 2. One gem of level 3 takes two of them.
  giveTsGems([7, 2, 0], [3, 2, 2], [9, 2, 0], [5, 2, 1], [4, 2, 0, 1]);
  const [level2, level3] = GetGemComposeTreeList()[4]!.children;
  expect([GetSingleGemComposeRed(level3!.id, 3), GetSingleGemComposeRed(level2!.id, 2)]).toEqual([1, 0]);
  // Three gems would need 3 * 2 = 6 of the four, so the player is told and no request goes out.
  composeGems(level3!, 3);
  expect([send.mock.calls, tell.mock.calls]).toEqual([[], [['合成材料数量不足']]]);
  composeGems(level3!, 1);
  // The same request is still unanswered, as gem 7 has not left PetData, so this call sends
  // nothing. Gems 7 and 9 are given because they have no affixes.
  composeGems(level3!, 1);
  expect(send.mock.calls).toEqual([[PET_OP_TYPE.TS_GEM_LEVEL_UP, 40203, 1, 0, [7, 9]]]);
});

test.each([
  [49, undefined],
  [50, COLORS.White],
  [150, COLORS.Green4],
  [449, COLORS.Purple3],
  [550, COLORS.Yellow9],
  [551, undefined],
])('an affix of %i has its quality colour', (value, color) => {
  // A band includes its lower end but not its upper one, except for the highest, which is why 550
  // still has a colour and 551 has none.
  expect(GetGemQualityByTypeAndValue(6, value)).toBe(color);
});

test('locks last while their gem is washed, cost more each, and never lock all', () => {
  const wash = PetGemWashData.Inst();
  giveTsGems([1, 4, 3], [2, 4, 4]);
  wash.SetPetGemWahInfo(1);
  wash.changeWashFlag(0);
  wash.changeWashFlag(2);
  // Choosing the same gem again must keep its locks. Affixes 0 and 2 give the mask 1 + 4 = 5, and
  // the third one is still free.
  wash.SetPetGemWahInfo(1);
  expect([wash.lock_num, wash.lockMask, wash.isAllLocked]).toEqual([2, 5, false]);
  wash.SetPetGemWahInfo(2);
  // The flags toggle, so the mask 15 also proves that the locks of gem 1 were dropped: had 0 and 2
  // stayed locked, this loop would have opened them and left 2 + 8 = 10.
  for (const index of [0, 1, 2, 3]) wash.changeWashFlag(index);
  expect([wash.lockMask, wash.isAllLocked]).toEqual([15, true]);
  wash.changeWashFlag(3);
  expect(wash.isAllLocked).toBe(false);
  // A number of locks without a row of its own costs what the last row says.
  expect([2, 5, 9].map((locks) => GetWashLockCost(locks)!.use_item_num)).toEqual([4, 32, 32]);
});

test('of several new gems the last one tells what it adds', () => {
  const tell = vi.spyOn(PublicPopupCtrl.Inst(), 'CenterAttr2').mockReturnValue();
  giveTsGems([3, 5], [6, 1]);
  CheckPetGemAttrChange(pet, PB_SCRolePetData.create({ ...pet, gemItemId: [40142, 40150, 0, 0] }));
  // Slot 0 is emptied while slot 1 and the first special place get new gems. The special place
  // comes last, so only gem 6 speaks, with its three attributes.
  CheckPetGemAttrChange(
    pet,
    PB_SCRolePetData.create({ ...pet, gemItemId: [0, 40150, 0, 0], tsGemIndex: [6, 0] }),
  );
  // Nothing changed, so this call must add no message.
  CheckPetGemAttrChange(pet, pet);
  expect(tell.mock.calls.map(([{ type, add }]) => [type, add])).toEqual([
    [2, 120],
    ...[
      [1, 400],
      [2, 100],
      [3, 40],
    ],
  ]);
});

test('numbers in skill texts stand out', () => {
  const text = (value: string) => PetClothData.Inst().GetText(value, '2a8d13');
  // The pair of hyphens marks what to colour and is itself removed; a text without them stays as
  // it is.
  expect([text('提高-15%-（'), text('无')]).toEqual(['提高<color=#2a8d13>15%</color>（', '无']);
});
