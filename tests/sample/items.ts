import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { Item, type ItemShow, type ItemSource } from '#game/bag/Item';
import { EnChantData } from '#game/enchant/EnChantData';
import type { ChildDef } from '#platform/ui/definitions';
import type { UIComponent } from '#platform/ui/UIComponent';
import { PB_EquipData, PB_EquipFuMoData, PB_SCEquipFuMoListInfo } from '#proto';
import type { Group } from './Group';

type Filled = UIComponent & { SetData(...data: unknown[]): void };

const cells: readonly (readonly [source: ItemSource, show?: ItemShow])[] = [
  [{ item_id: 40000, num: 128_000 }, { is_num: true }],
  [{ item_id: 40001, num: 60 }, { is_num: true }],
  [
    { item_id: 40004, num: 0 },
    { is_num: true, is_num_zero: true },
  ],
  [{ item_id: 55000, num: 37 }, { is_num: true }],
  [{ item_id: 40205, num: 1 }],
  [{ item_id: 59002 }],
  [
    { item_id: 57024, num: 12 },
    { is_num: true, is_gray: true },
  ],
  [{ item_id: 20105 }, { black_icon: true, mask_icon: true }],
  ...[1001, 1002, 1003, 1004, 1005, 1006, 1007, 1008].map((item_id): [ItemSource] => [{ item_id }]),
];

const piece = PB_EquipData.create({ itemId: 12085, equipType: EQUIP_TYPE.WU_QI, hp: 9, scrollEqBuff: 2 });

/** What the other cells show, by the name of their component. */
const others: readonly (readonly [name: string, component: string, ...data: unknown[]])[] = [
  ['Empty', 'ItemCell', null],
  ['Equip', 'ItemCellEquip', piece],
  ['Worn', 'ItemCellEquip', PB_EquipData.create({ itemId: 12056, equipType: EQUIP_TYPE.KAI_JIA })],
  ['NoEquip', 'ItemCellEquip', null],
  ['Locked', 'ItemCellEquip', { notOpen: true, name: '30级开启' }],
  ['Holy', 'ItemCellAngel', { item_id: 31012 }],
  ['NotHoly', 'ItemCellAngel', null],
  ['Spoil', 'ItemCellShiLian', { itemId: 30005, num: 4 }],
  ['SpoilLock', 'ItemCellShiLian', { itemId: -1 }],
  ['Tool', 'ItemCellFishEquip', { item_icon: 40088, item_color: 5, item_level: 12 }],
  ['Block', 'ItemCellBlock', { blockId: 68030, color: 120_300_456 }],
  ['Skill', 'SkillCell', 3],
  ['Find', 'ItemCellFishCollect', { itemId: 20105 }],
  ['NoFind', 'ItemCellFishCollect', { itemId: 20104, is_gray: true }],
  ['Named', 'ActItemCellName', { item_id: 40301 }],
];

const children: Record<string, string | ChildDef> = {};
cells.forEach((_, index) => {
  children[`Cell${index}`] = 'CommonItem/ItemCell';
});
for (const [name, component] of others) children[name] = `CommonItem/${component}`;

export const items: Group = {
  name: 'Items',
  title: '物品',
  package: { components: { Sample: { children } } },
  fill(sample) {
    const fumoList = Array.from({ length: 12 }, (_, slot) =>
      PB_EquipFuMoData.create({ level: slot * 3, endTime: Math.round(gameClock.server) + 3600 }),
    );
    EnChantData.Inst().SetEquipFuMoListInfo(PB_SCEquipFuMoListInfo.create({ fumoList }));
    BagData.Inst().SetEquipListInfo(EQUIP_TYPE.WU_QI, piece);
    cells.forEach(([source, show], index) => {
      sample.getChild<Filled>(`Cell${index}`)!.SetData(Item.Create(source, show));
    });
    for (const [name, component, ...data] of others) {
      const isNamed = component === 'ActItemCellName';
      sample.getChild<Filled>(name)!.SetData(...(isNamed ? [Item.Create(data[0] as ItemSource)] : data));
    }
  },
};
