import Long from 'long';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { BagView } from '#game/bag/BagView';
import { Item } from '#game/bag/Item';
import { EnChantData } from '#game/enchant/EnChantData';
import { EnchantConversView } from '#game/enchant/EnchantConversView';
import { EnchantView } from '#game/enchant/EnchantView';
import { BagEquipConpareView } from '#game/equip/BagEquipConpareView';
import { EquipBagData } from '#game/equip/EquipBagData';
import { EquipInfoView } from '#game/equip/EquipInfoView';
import { EquipShiLianInfoView } from '#game/equip/EquipShiLianInfoView';
import { PB_EquipBagData, PB_EquipData, PB_EquipFuMoData, PB_ItemData, PB_SCEquipFuMoListInfo } from '#proto';
import { sampleItems } from '#server/features/sampleItems';
import { ViewManager } from '#ui/ViewManager';
import type { Group } from './Group';

const worn = PB_EquipData.create({
  itemId: 12085,
  equipType: 8,
  hp: 2100,
  attack: 1200,
  defend: 180,
  speed: 140,
  attrType1: 6,
  attrValue1: 900,
  attrType2: 8,
  attrValue2: 450,
  scrollEqBuff: 3,
});
const other = PB_EquipData.create({ ...worn, itemId: 12086, attack: 1600, defend: 90 });

/** The windows about equipment and the bag, with what each is opened with. */
const windows = {
  Bag: [BagView],
  WornEquip: [EquipInfoView, () => Item.Create(worn)],
  OtherEquip: [EquipInfoView, () => Item.Create(other)],
  HolyAttire: [EquipInfoView, () => Item.Create({ item_id: 31012 })],
  TrialEquip: [EquipShiLianInfoView, () => Item.Create({ item_id: 30002, num: 2 })],
  Enchant: [EnchantView, () => Item.Create(worn)],
  Conversion: [EnchantConversView],
  EquipBag: [BagEquipConpareView],
} as const;

export const equipment: Group = {
  name: 'Equipment',
  title: '装备与背包',
  package: {
    components: {
      Sample: {
        children: Object.fromEntries(
          Object.keys(windows).map((name) => [name, `CommonButton/ButtonMidGreen ${name}`]),
        ),
      },
    },
  },
  fill(sample) {
    for (const [itemId, num] of sampleItems()) {
      BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: Long.fromNumber(num) }));
    }
    BagData.Inst().SetEquipListInfo(worn.equipType, worn);
    EquipBagData.Inst().SetEquipBagListInfo({
      bagList: [PB_EquipBagData.create({ index: 1, bagData: other })],
    });
    const endTime = Math.round(gameClock.server) + 40_000;
    const fumoList = Array.from({ length: 12 }, (_, slot) =>
      PB_EquipFuMoData.create({ level: slot, exp: 10, endTime: slot % 4 === 0 ? endTime : 0 }),
    );
    EnChantData.Inst().SetEquipFuMoListInfo(PB_SCEquipFuMoListInfo.create({ fumoList }));
    for (const [name, [view, param]] of Object.entries(windows)) {
      sample.getChild(name)!.onClick(() => ViewManager.Inst().OpenView(view, param?.()));
    }
  },
};
