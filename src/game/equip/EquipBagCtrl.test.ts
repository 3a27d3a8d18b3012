/*
 * Runs the bag, equipment bag and enchanting controllers against the server's features in one
 * process and checks what the client data holds after each request. Most tests act through `ask`
 * and `give` and read the result back from the data singletons. The tests on the order of pieces
 * feed `EquipBagData` directly, without the server. Each test starts from emptied data and a fresh
 * login.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonEvent } from '#framework/CommonEvent';
import { DataManager } from '#framework/DataManager';
import { EventCtrl } from '#framework/EventCtrl';
import { CommonId } from '#framework/enums/CommonId';
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { BagCtrl } from '#game/bag/BagCtrl';
import { BagData } from '#game/bag/BagData';
import { boxSources } from '#game/box/boxSources';
import { EnChantData } from '#game/enchant/EnChantData';
import { EnchantCost } from '#game/enchant/EnchantCost';
import { EnchantCtrl } from '#game/enchant/EnchantCtrl';
import { PB_EquipBagData, PB_EquipData } from '#proto';
import { addItems, bagFeature, itemNum } from '#server/features/bag';
import { enchantFeature } from '#server/features/enchant';
import { equipFeature, putOn } from '#server/features/equip';
import { equipBagFeature } from '#server/features/equipBag';
import { joined } from '#tests/fixtures/joined';
import { ViewManager } from '#ui/ViewManager';
import { loadTables } from '../../../server/tables';
import { EQUIP_OP_TYPE } from './EQUIP_OP_TYPE';
import { EquipBagCtrl } from './EquipBagCtrl';
import { EQUIP_BAG_MAX, EquipBagData } from './EquipBagData';

/**
 * The first two fit the same slot, so wearing one after the other makes a replacement; the boots
 * go elsewhere.
 */
const [weapon, betterWeapon, boots] = [1081, 1083, 1101];
const { WEAR, SELL, Enchant, CancelEnchant, CHange } = EQUIP_OP_TYPE;

let server: ReturnType<typeof joined>;
const bag = () => EquipBagData.Inst();
const enchants = () => EnChantData.Inst();
const ask = (operation: EQUIP_OP_TYPE, ...params: number[]) =>
  EquipBagCtrl.Inst().SendEquipReq(operation, ...params);
const logIn = () => {
  // The event has to come before the server's messages: it makes the next whole list replace the
  // waiting pieces instead of adding to them.
  EventCtrl.Inst().emit(CommonEvent.LOGIN_SUCC);
  server.logIn();
};

beforeEach(() => {
  loadTables();
  // Opening a window does nothing here, so the controllers can run without a user interface.
  vi.spyOn(ViewManager.prototype, 'OpenView').mockReturnValue(undefined);
  // The singletons outlive a test, so what the last one left is dropped before the new login.
  DataManager.Inst().onSwitch();
  const features = [bagFeature, equipFeature, equipBagFeature, enchantFeature];
  server = joined([BagCtrl, EquipBagCtrl, EnchantCtrl], features);
  logIn();
});

const give = (item_id: number) => addItems(server.player, [{ item_id, num: 1 }]);
/**
 * Builds a waiting piece as the server would send it, for tests that choose index and slot
 * themselves.
 */
const entry = (index: number, equipType: number, itemId = weapon) =>
  PB_EquipBagData.create({ index, bagData: PB_EquipData.create({ itemId, equipType }) });

test('equipment from rewards waits until it is worn or sold; what it replaces waits in its place', () => {
  for (const id of [weapon, boots, betterWeapon]) give(id);
  expect(boxSources.hasWaitingPieces()).toBe(true);
  // Pieces get their indexes from 1 in the order given, so 3 is the better weapon. Both are kept
  // before wearing, as the entries change afterwards.
  const [first, second] = [bag().GetEquipByIndex(1), bag().GetEquipByIndex(3)];
  ask(WEAR, 1);
  expect([BagData.Inst().GetEquipItemInfo(EQUIP_TYPE.WU_QI), bag().GetEquipByIndex(1)]).toEqual([
    first!.bagData,
    undefined,
  ]);
  // The slot is taken this time, so the first weapon comes back under index 3, where the better
  // one waited.
  ask(WEAR, 3);
  expect(BagData.Inst().GetEquipItemInfo(EQUIP_TYPE.WU_QI)).toEqual(second!.bagData);
  expect(bag().GetEquipData(EQUIP_TYPE.WU_QI)).toEqual({ index: 3, bagData: first!.bagData });
  const gold = BagData.Inst().getItemNum(CommonId.Gold);
  ask(SELL, 3);
  // The second sale finds nothing under the index and must not pay again: the gold grows by one
  // price only.
  ask(SELL, 3);
  expect(BagData.Inst().getItemNum(CommonId.Gold) - gold).toBe(Cfg.CfgEquipData![weapon]!.sellprice);
  expect(bag().GetEquipData(EQUIP_TYPE.INVALID)?.bagData.itemId).toBe(boots);
});

test('the last piece counts; a changed one keeps its place', () => {
  // Indexes 0 to 254 make 255 pieces, one short of the limit of 256.
  const pieces = Array.from({ length: EQUIP_BAG_MAX - 1 }, (_, index) => entry(index, EQUIP_TYPE.WU_QI));
  bag().SetEquipBagListInfo({ bagList: pieces });
  expect(bag().IsEquipBagMax()).toBe(false);
  bag().SetEquipBagOneInfo({ bagData: entry(999, EQUIP_TYPE.XIE_ZI) });
  // Index 0 is in use, so this replaces a piece and the count stays at 256. The map keeps the old
  // position of a key, which is why 999 is still the last piece.
  bag().SetEquipBagOneInfo({ bagData: entry(0, EQUIP_TYPE.KAI_JIA) });
  expect(bag().IsEquipBagMax()).toBe(true);
  const indexes = [EQUIP_TYPE.INVALID, EQUIP_TYPE.KAI_JIA, EQUIP_TYPE.HU_WAN].map(
    (slot) => bag().GetEquipData(slot)?.index,
  );
  expect(indexes).toEqual([999, 0, undefined]);
});

test('a login replaces the pieces, and a switch leaves none that would keep the box closed', () => {
  // This piece is unknown to the server, so it can only go if the login clears the list.
  bag().SetEquipBagListInfo({ bagList: [entry(7, EQUIP_TYPE.WU_QI)] });
  logIn();
  expect(bag().IsEquipToDetail()).toBe(false);
  give(weapon);
  DataManager.Inst().onSwitch();
  expect(bag().IsEquipToDetail()).toBe(false);
});

test('three slots are enchanted at a time; a fourth one gets experience only', () => {
  for (const equipType of [0, 3, 5, 8]) {
    putOn(server.player, PB_EquipData.create({ itemId: weapon, equipType }));
    // The slots are asked in order, so the first three take the places and slot 8 comes too late.
    ask(Enchant, equipType);
  }
  const states = [0, 3, 5, 8].map((slot) => enchants().GetEquipEnchantLevel(slot));
  expect(states.map(({ endTime }) => endTime > 0)).toEqual([true, true, true, false]);
  expect(states[3]!.exp).toBeGreaterThan(0);
  expect([enchants().GetHasEnchantNum(), enchants().ChangeEqipType]).toEqual([3, 8]);
  expect(enchants().GetShortTime()).toBeGreaterThan(0);
  expect([3, 8].map((slot) => enchants().GetIsForthEnchant(slot))).toEqual([false, true]);
  // Cancelling frees a place: two still run, and slot 3 would again be a newcomer.
  ask(CancelEnchant, 3);
  expect([enchants().GetHasEnchantNum(), enchants().GetIsForthEnchant(3)]).toEqual([2, true]);
});

test('an enchantment takes its materials, and none when one is missing', () => {
  putOn(server.player, PB_EquipData.create({ itemId: weapon, equipType: EQUIP_TYPE.WU_QI }));
  // The costs are those of level 0, read before the request, because the level may rise with it.
  const costs = enchants().GetEnchantCost(EQUIP_TYPE.WU_QI, 0);
  const held = () => costs.map(({ item }) => itemNum(server.player, item));
  const before = held();
  ask(Enchant, EQUIP_TYPE.WU_QI);
  expect(held()).toEqual(costs.map(({ num }, index) => before[index]! - num));
  // The third parameter stands for MOHE. Converting 3 brings it to 2003.
  ask(CHange, 0, 0, 3);
  expect(itemNum(server.player, EnchantCost.MOHE)).toBe(2003);
  const { exp } = enchants().GetEquipEnchantLevel(EQUIP_TYPE.WU_QI);
  const left = held();
  ask(Enchant, EQUIP_TYPE.WU_QI);
  // The refused request may change neither the materials nor the experience.
  expect([held(), enchants().GetEquipEnchantLevel(EQUIP_TYPE.WU_QI).exp]).toEqual([left, exp]);
});
