import { beforeAll, expect, test } from 'vitest';
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Cfg } from '#config/tables/index';
import type { EquipItemRow } from '#config/tables/items';
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { PB_EquipData, PB_ItemData } from '#proto';
import { loadTables } from '../../../server/tables';
import { BagData } from './BagData';
import { Equip, EquipShiLian, Item, ItemCache } from './Item';

beforeAll(loadTables);

const special = () =>
  Object.values(Cfg.CfgEquipData!).find(({ is_special, second_att }) => is_special && second_att)!;

test('a record is of the class of its kind, whatever names the item', () => {
  expect(Item.Create({ item_id: 1001 })).toBeInstanceOf(Equip);
  const holy = Item.Create({ item_id: 31001, num: 1 }) as Equip;
  expect(holy.GetAttrList()).toBe(Cfg.CfgEquipAngleData![31001]!.stage_att);
  const spoil = Item.Create({ itemId: 30001, itemNum: 4 });
  expect(spoil).toBeInstanceOf(EquipShiLian);
  expect(spoil.Level()).toBe(4);
  const unknown = Item.Create({ itemId: 999_999 });
  expect([unknown.Name(), unknown.IconId(), unknown.Color(), unknown.BigType()]).toEqual(['', 0, 0, null]);
  const newPiece = Item.Create(PB_EquipData.create({ itemId: 999_999, attack: 500 })) as Equip;
  expect(newPiece.GetAttrList()).toContainEqual(expect.objectContaining({ add: 500 }));
});

test('a special piece is shown with its highest stats, and one without an attribute group lacks that attribute', () => {
  const row = special();
  const last = Cfg.CfgBoxData!.color_att.findLast(({ att_group }) => att_group === row.second_att)!;
  const piece = (Item.Create({ item_id: row.id, num: 1 }) as Equip).vo as PB_EquipData;
  expect(piece).toMatchObject({ hp: row.hp_max, speed: row.speed_max, equipType: row.part });
  expect([piece.attrType2, piece.attrValue2]).toEqual([last.att_type, last.att_num_max]);
  const table = Cfg.CfgEquipData as Record<string, EquipItemRow>;
  table[row.id] = { ...row, second_att: 9999 };
  expect((Equip.CreateEquipData({ item_id: row.id }) as PB_EquipData).attrType2).toBe(0);
  table[row.id] = row;
  const worn = PB_EquipData.create({ itemId: row.id, hp: 5 });
  expect(Item.Create(worn).vo).toBe(worn);
});

test('the comparison key tells pieces apart by every value', () => {
  const key = (piece: PB_EquipData.$Properties) =>
    (Item.Create(PB_EquipData.create({ itemId: 1001, ...piece })) as Equip).ItemCompare();
  expect(key({ attrValue2: 1 })).not.toBe(key({ attrValue2: 2 }));
  expect(key({ hp: 3 })).toBe(key({ hp: 3 }));
});

test('a record that is used again shows nothing of its last use', () => {
  const first = Item.Create({ item_id: 40000, num: 5 }, { is_gray: true, eff: 3, is_click: false });
  ItemCache.Destory(first);
  ItemCache.Destory(first);
  const [second, third] = [Item.Create({ item_id: 40001 }), Item.Create({ item_id: 40004 })];
  expect(second).toBe(first);
  expect(third).not.toBe(second);
  expect(second).toMatchObject({ item_id: 40001, num: 0, is_gray: false, eff: 0, is_click: true });
});

test('lists show counts unless told otherwise', () => {
  const sources = [PB_ItemData.create({ itemId: 40000 })];
  expect(Item.DefaultCreateListItem(sources)[0]!.IsNum()).toBe(true);
  expect(Item.DefaultCreateListItem(sources, {})[0]!.IsNum()).toBe(false);
});

test.each([
  [40000, 2999, '40000'],
  [40000, 3000, '40000_2'],
  [40000, 150_000, '40000_6'],
  [40001, 600, '40001_6'],
  [40004, 5, null],
])('a pile of %d × %d has the icon %s', (id, amount, icon) => {
  expect(Item.CheckIconByIdNum(id, amount)).toBe(icon);
});

test('names, frames and texts of single kinds', () => {
  const sword = Object.values(Cfg.CfgEquipData!).find(
    ({ part, quality }) => part === EQUIP_TYPE.WU_QI && quality === 5,
  )!;
  expect(Item.GetName(sword.id)).toBe('【史诗】百战之剑');
  expect([40200, 40201, 40213, 40214].map((id) => Item.GetKuang(id) !== undefined)).toEqual([
    false,
    true,
    true,
    false,
  ]);
  BagData.Inst().ItemData.set(30001, 3);
  const spoil = Item.Create({ item_id: 30001 }) as EquipShiLian;
  const { type, add } = spoil.GetAttrList()[0]!;
  expect(spoil.GetDescShow2()).toContain(`3级共提高${AttrHelper.Percent(type, add * 3)}`);
  expect(Item.GetBigType(68001)).toBe(ITEM_BIG_TYPE.Block);
});
