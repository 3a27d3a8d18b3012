import { afterAll, beforeEach, expect, test } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { Mod } from '#framework/mod/Mod';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { BagView } from '#game/bag/BagView';
import { Item } from '#game/bag/Item';
import { useItem } from '#game/bag/useItem';
import { EnChantData } from '#game/enchant/EnChantData';
import { EnchantConversView } from '#game/enchant/EnchantConversView';
import { EnchantCost } from '#game/enchant/EnchantCost';
import { EnchantView } from '#game/enchant/EnchantView';
import { BagEquipConpareView } from '#game/equip/BagEquipConpareView';
import { EQUIP_OP_TYPE } from '#game/equip/EQUIP_OP_TYPE';
import { EquipBagCtrl } from '#game/equip/EquipBagCtrl';
import { EquipInfoView } from '#game/equip/EquipInfoView';
import { RoleData } from '#game/role/RoleData';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSEquipReq, PB_EquipData, PB_EquipFuMoData, PB_ItemData, PB_SCEquipFuMoListInfo } from '#proto';
import { addItems, itemNum } from '#server/features/bag';
import { putOn } from '#server/features/equip';
import { holdAnswers } from './fixtures/holdAnswers';
import { TestClient } from './TestClient';

const [weapon, betterWeapon] = [1081, 1083];
const chest = 60001;

let client: TestClient;
const player = () => client.world.games[0]!.playerOf('player');
const text = (view: { name: string }, path: string) => client.find<UIText>(view, path).text;
const requests = () => client.sent(PB_CSEquipReq).map(({ reqType, param1 }) => [reqType, param1]);

beforeEach(async () => {
  client = await TestClient.playAnew();
  await client.logIn();
});
beforeEach(() => {
  client.errors.length = 0;
});
afterAll(() => client.world.close());

test('the bag lists what the player has, follows it and leads to where it is used', async () => {
  expect(client.program.ViewManager.Inst().OpenViewByKey(Mod.Bag.View)).toBe(true);
  await client.shows(BagView);
  expect(text(BagView, 'ItemsList/0/TxtName')).toBe(Item.GetName(CommonId.Gold));
  const { scrollPane } = client.find<UIList>(BagView, 'ItemsList');
  scrollPane.posY = 300;
  await client.tap(BagView, 'TabList/1');
  expect([text(BagView, 'ItemsList/0/TxtName'), scrollPane.posY]).toEqual([Item.GetName(chest), 0]);
  await client.tap(BagView, 'ItemsList/0/BtnUse');
  await client.shows('ItemInfoUseView');
  client.close('ItemInfoUseView');
  const shown = client.find(BagView, 'ItemsList').numChildren;
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId: chest }));
  await client.frames(2);
  expect(client.find(BagView, 'ItemsList').numChildren).toBe(shown - 1);
  client.close(BagView);
  expect(client.errors).toEqual([]);
});

test('waiting pieces are worn and sold one after the other', async () => {
  addItems(player(), [
    { item_id: weapon, num: 1 },
    { item_id: betterWeapon, num: 1 },
  ]);
  await client.frames(5);
  client.close('CommonRewardView');
  await client.open(BagEquipConpareView);
  await client.tap(BagEquipConpareView, 'BtnEquip');
  await client.wait(0.3);
  expect(BagData.Inst().GetEquipItemInfo(EQUIP_TYPE.WU_QI)?.itemId).toBe(betterWeapon);
  // The other one is put on: what is taken off changes places with it and can be sold then.
  await client.tap(BagEquipConpareView, 'BtnEquip');
  await client.tap(BagEquipConpareView, 'BtnSale');
  await client.wait(1);
  expect(requests()).toEqual([
    [EQUIP_OP_TYPE.WEAR, 2],
    [EQUIP_OP_TYPE.WEAR, 1],
  ]);
  await client.tap(BagEquipConpareView, 'BtnSale');
  await client.frames(5);
  if (client.isOpen('DialogTipsView')) await client.tap('DialogTipsView', 'BtnConfirm');
  await client.until('nothing waits', () => !client.isOpen(BagEquipConpareView));
  expect(requests().at(-1)).toEqual([EQUIP_OP_TYPE.SELL, 1]);
  expect(client.errors).toEqual([]);
});

test('only a worn piece can be enchanted from its window', async () => {
  const worn = PB_EquipData.create({ itemId: betterWeapon, equipType: EQUIP_TYPE.WU_QI, hp: 10 });
  putOn(player(), worn);
  await client.frames(5);
  const found = PB_EquipData.create({ ...worn, itemId: weapon });
  const locked = 1;
  const unlocked = 12;
  for (const [level, piece, height] of [
    [locked, worn, 676],
    [unlocked, found, 676],
    [unlocked, worn, 934],
  ] as const) {
    RoleData.Inst().SetRoleLevel(level);
    client.close(EquipInfoView);
    await client.open(EquipInfoView, Item.Create(piece));
    expect(client.find(EquipInfoView, 'bg').height).toBe(height);
  }
  await client.tap(EquipInfoView, 'EnchantShow/BtnOpen');
  await client.shows(EnchantView);
  await client.tap(EnchantView, 'BtnFuMo');
  await client.until('the slot is enchanted', () => text(EnchantView, 'ActiveNum') === '已激活1/3');
  expect(client.find<UIText>(EquipInfoView, 'EnchantShow/active').visible).toBe(true);
  client.close(EnchantView);
  client.close(EquipInfoView);
  expect(client.errors).toEqual([]);
});

// Seconds until the enchantments of slots 0, 3, 5 and of the weapon end; 0 for none.
test.each([
  ['a free place', [60, 60, 0, 0], false],
  ['an enchantment that goes on', [60, 60, 0, 60], false],
  ['no free place', [60, 60, 60, 0], true],
  ['no free place for one that has ended', [60, 60, 60, -5], true],
])('enchanting with %s', async (_, ends, asks) => {
  const worn = PB_EquipData.create({ itemId: betterWeapon, equipType: EQUIP_TYPE.WU_QI });
  const fumoList = Array.from({ length: EQUIP_TYPE.Max }, () => PB_EquipFuMoData.create());
  [0, 3, 5, EQUIP_TYPE.WU_QI].forEach((slot, index) => {
    const seconds = ends[index]!;
    fumoList[slot]!.endTime = seconds === 0 ? 0 : Math.round(gameClock.server) + seconds;
  });
  EnChantData.Inst().SetEquipFuMoListInfo(PB_SCEquipFuMoListInfo.create({ fumoList }));
  const before = requests().length;
  await client.open(EnchantView, Item.Create(worn));
  await client.tap(EnchantView, 'BtnFuMo');
  await client.frames(5);
  expect([client.isOpen('DialogTipsView'), requests().length - before]).toEqual([asks, asks ? 0 : 1]);
  client.close('DialogTipsView');
  client.close(EnchantView);
});

test('who enchants two pieces on a slow line is warned when the first takes the last place', async () => {
  const pieces = [EQUIP_TYPE.KAI_JIA, EQUIP_TYPE.WU_QI].map((equipType) =>
    PB_EquipData.create({ itemId: betterWeapon, equipType }),
  );
  const fumoList = Array.from({ length: EQUIP_TYPE.Max }, (_, slot) =>
    PB_EquipFuMoData.create({ endTime: slot < 2 ? Math.round(gameClock.server) + 60 : 0 }),
  );
  EnChantData.Inst().SetEquipFuMoListInfo(PB_SCEquipFuMoListInfo.create({ fumoList }));
  const answer = holdAnswers(player());
  const asks: boolean[] = [];
  for (const piece of pieces) {
    await client.open(EnchantView, Item.Create(piece));
    await client.tap(EnchantView, 'BtnFuMo');
    await client.frames(5);
    asks.push(client.isOpen('DialogTipsView'));
    client.close('DialogTipsView');
    client.close(EnchantView);
  }
  answer();
  expect(asks).toEqual([false, true]);
});

test('a slot at its highest level costs nothing while three others are active', async () => {
  const materials = [CommonId.Gold, ...Object.values(EnchantCost).filter((id) => typeof id === 'number')];
  const held = () => materials.map((id) => itemNum(player(), id));
  const [highest, ...others] = [EQUIP_TYPE.WU_QI, 0, 3, 5] as const;
  for (const equipType of [highest, ...others]) {
    putOn(player(), PB_EquipData.create({ itemId: betterWeapon, equipType }));
  }
  addItems(
    player(),
    materials.map((item_id) => ({ item_id, num: 10_000_000 })),
  );
  const send = async (operation: EQUIP_OP_TYPE, slot: EQUIP_TYPE) => {
    EquipBagCtrl.Inst().SendEquipReq(operation, slot);
    await client.frames(2);
  };
  for (let times = 0; times < 50; times++) await send(EQUIP_OP_TYPE.Enchant, highest);
  await send(EQUIP_OP_TYPE.CancelEnchant, highest);
  for (const slot of others) await send(EQUIP_OP_TYPE.Enchant, slot);
  const before = held();
  await send(EQUIP_OP_TYPE.Enchant, highest);
  expect([client.texts.at(-1), held()]).toEqual(['已达到最大等级', before]);
  await send(EQUIP_OP_TYPE.CancelEnchant, others[0]!);
  await send(EQUIP_OP_TYPE.Enchant, highest);
  const { level, endTime } = EnChantData.Inst().GetEquipEnchantLevel(highest);
  expect([level, endTime > gameClock.server]).toEqual([25, true]);
});

test('materials of enchanting lead to the enchantment of a worn piece', async () => {
  RoleData.Inst().SetRoleLevel(12);
  putOn(player(), PB_EquipData.create({ itemId: betterWeapon, equipType: EQUIP_TYPE.WU_QI }));
  await client.frames(5);
  useItem(EnchantCost.MOFEN);
  await client.shows(EnchantView);
  expect(text(EnchantView, 'level')).toBe('附魔等级0/25');
  client.close(EnchantView);
});

test.each([
  ['BtnFuMo', EnchantView, Item.Create(PB_EquipData.create({ itemId: weapon, equipType: EQUIP_TYPE.WU_QI }))],
  ['BtnEquip', BagEquipConpareView, undefined],
] as const)('%s waits for its answer, also in the window opened anew', async (button, view, param) => {
  putOn(player(), PB_EquipData.create({ itemId: weapon, equipType: EQUIP_TYPE.WU_QI }));
  addItems(player(), [{ item_id: betterWeapon, num: 1 }]);
  await client.frames(5);
  client.close('CommonRewardView');
  const release = holdAnswers(player());
  for (const _ of [1, 2]) {
    await client.open(view, param);
    await client.tap(view, button);
    client.close(view);
  }
  expect(requests()).toHaveLength(1);
  release();
  await client.frames(5);
  await client.open(view, param);
  await client.tap(view, button);
  expect(requests()).toHaveLength(2);
  client.close(view);
});

test('what is converted is what was typed, up to what a field holds', async () => {
  await client.open(EnchantConversView);
  client.type(EnchantConversView, 'ChangeItem1/Num', '12345678');
  await client.tap(EnchantConversView, 'ChangeItem3/btn_reduce');
  await client.tap(EnchantConversView, 'ChangeItem3/btn_add');
  expect(text(EnchantConversView, 'cost_num')).toBe(String(123_456 * 50 + 500));
  client.type(EnchantConversView, 'ChangeItem1/Num', '');
  const before = itemNum(player(), EnchantCost.MOHE);
  await client.tap(EnchantConversView, 'BtnZhuanHua');
  await client.shows('CommonRewardView');
  expect(itemNum(player(), EnchantCost.MOHE)).toBe(before + 1);
  client.close('CommonRewardView');
  await client.frames(2);
  await client.tap(EnchantConversView, 'BtnZhuanHua');
  expect([client.texts.at(-1), text(EnchantConversView, 'cost_num')]).toEqual(['未选择附魔材料。', '0']);
  client.close(EnchantConversView);
});
