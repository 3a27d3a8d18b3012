import { beforeAll, expect, test } from 'vitest';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { Item } from '#game/bag/Item';
import { loadTables } from '#server/tables';

beforeAll(loadTables);

const ids = (lists: readonly (readonly ItemAmount[])[]) => lists.flat().map(({ item_id }) => item_id);

test('whatever companions grow with can be had again and again, or is won from chiefs', () => {
  const given = new Set([
    ...Cfg.CfgShopData!.shop.map(({ item_id }) => item_id),
    ...ids(Cfg.CfgEscortData!.ship.map(({ escort_reward }) => escort_reward)),
    ...ids(Cfg.CfgLingZhuData!.clearance.flatMap(({ win, saodang }) => [win, saodang])),
    ...ids(Cfg.CfgPetData!.pet_treasure.map(({ win }) => win)),
  ]);
  const needed = new Set([
    ...Cfg.CfgPetClothData!.pet_cloth_up.map(({ id }) => id),
    ...ids(Cfg.CfgLingShiData!.lingshi_up.map(({ up_order }) => up_order)),
    ...Cfg.CfgAngelData!.angel_up.map(({ stage_item_id }) => stage_item_id),
    ...Object.keys(Cfg.CfgPetItemData!).map(Number),
  ]);
  expect([...needed].filter((id) => !given.has(id)).map((id) => Item.GetName(id))).toEqual([]);
});
