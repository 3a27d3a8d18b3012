import type { BagTable } from '#config/tables/bag';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { BagData } from './BagData';
import { CfgItem } from './CfgItem';

/** What the tabs of the bag window show. */
export class BagViewData extends DataBase {
  GetConfig(): BagTable | null {
    return Cfg.CfgBagData;
  }

  /** What the player holds of the tab's kinds, kind by kind. */
  GetItemsByBagIndex(index: number): CfgItem[] {
    const kinds = String(this.GetConfig()?.bag[index]?.item_type ?? '').split('|');
    const held = kinds.flatMap((kind) => [...BagData.Inst().getItemMap(Number(kind))]);
    return held.map(([id, num]) => new CfgItem(id, num));
  }
}
