import { Cfg } from '#config/tables/index';
import type { ItemRow, ItemsTables } from '#config/tables/items';
import { DataBase } from '#framework/DataBase';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';

/** The table of each kind, in the order in which an id is looked up. */
const tables: readonly (readonly [kind: ITEM_BIG_TYPE, table: keyof ItemsTables])[] = [
  [ITEM_BIG_TYPE.OTHER, 'CfgOtherData'],
  [ITEM_BIG_TYPE.EQUIP, 'CfgEquipData'],
  [ITEM_BIG_TYPE.EQUIP_SHILIAN, 'CfgEquipShiLianData'],
  [ITEM_BIG_TYPE.EQUIP_ANGEL, 'CfgEquipAngleData'],
  [ITEM_BIG_TYPE.WA_BAO, 'CfgWaBaoData'],
  [ITEM_BIG_TYPE.PET, 'CfgPetItemData'],
  [ITEM_BIG_TYPE.GEM, 'CfgGemData'],
  [ITEM_BIG_TYPE.GEMDRAW, 'CfgGemDrawData'],
  [ITEM_BIG_TYPE.DEBRIS, 'CfgDebrisData'],
  [ITEM_BIG_TYPE.TITLE_ITEM, 'CfgTitleItemData'],
  [ITEM_BIG_TYPE.Gift, 'CfgGiftData'],
  [ITEM_BIG_TYPE.Inscription, 'CfgInscriptionItemData'],
  [ITEM_BIG_TYPE.Harness, 'CfgHarnessData'],
  [ITEM_BIG_TYPE.Scroll, 'CfgScrollItemData'],
  [ITEM_BIG_TYPE.BlockModel, 'CfgBlockModelItemData'],
  [ITEM_BIG_TYPE.Block, 'CfgBlockItemData'],
  [ITEM_BIG_TYPE.LingShi, 'CfgLingShiItemData'],
];

/** Finds an item's row, and thereby its kind, in the item tables; the first table that holds the id counts. */
export class ItemData extends DataBase {
  GetConfig(id: number | string): ItemRow | null {
    for (const [, table] of tables) {
      const row = Cfg[table]?.[id];
      if (row !== undefined) return row;
    }
    return null;
  }

  GetBigType(id: number | string): ITEM_BIG_TYPE | null {
    return tables.find(([, table]) => Cfg[table]?.[id] !== undefined)?.[0] ?? null;
  }
}
