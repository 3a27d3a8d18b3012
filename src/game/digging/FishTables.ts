/*
 * Answers what the tables say about digging, and `FishState` extends it to weigh these rows
 * against what the server told. No row is kept here: each lookup goes through `Cfg.CfgOrbData`
 * again, and when the tables or the wanted row are missing it gives undefined, 0 or an empty list.
 * Callers therefore choose their own fallback.
 */
import type {
  OrbAdvanceRow,
  OrbAttTxtRow,
  OrbCollectibleHandbookRow,
  OrbGatherRow,
  OrbMapCfgRow,
  OrbMapUnlockRow,
  OrbOtherRow,
  OrbPictureRow,
  OrbTaskRow,
  OrbUpgradeRow,
} from '#config/tables/collections';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';

type SlotColumn = 'num_1' | 'num_2' | 'num_3' | 'num_4';

/** Later maps are announced, but not made yet. */
const lastMap = 3;

/** What the tables say about digging. */
export abstract class FishTables extends DataBase {
  /**
   * Only the first row of this table is read; 0 stands for a missing value.
   */
  private other(column: keyof OrbOtherRow): number {
    return Cfg.CfgOrbData?.other[0]?.[column] ?? 0;
  }

  CfgOtherTiLiItem(): number {
    return this.other('tili_item');
  }
  CfgOtherShuaXinItem(): number {
    return this.other('shuaxin_item');
  }
  CfgOtherUpTimeItem(): number {
    return this.other('up_time_item');
  }
  CfgOtherBoxUpItem(): number {
    return this.other('box_up_item');
  }
  CfgOtherUpItemId(): number {
    return this.other('up_item_id');
  }

  CfgMapNum(): number {
    return Cfg.CfgOrbData?.map_cfg.length ?? 0;
  }

  CfgMap(map: number): OrbMapCfgRow | undefined {
    return Cfg.CfgOrbData?.map_cfg.find((row) => row.orb_map === map);
  }

  /**
   * Map 0, the page of the collectibles, passes as well, so it stays in the handbook; map 4 is the
   * first to be refused.
   */
  IsMapMade(map: number): boolean {
    return map <= lastMap;
  }

  /**
   * The group is a map's `condition_id`, not the map itself. Keep the table's order:
   * `GetMapIsLock` pairs each row with the server's count at the same index.
   */
  CfgMapConditions(group: number): OrbMapUnlockRow[] {
    return Cfg.CfgOrbData?.map_unlock.filter((row) => row.orb_map === group) ?? [];
  }

  CfgTask(seq: number): OrbTaskRow | undefined {
    return Cfg.CfgOrbData?.task.find((row) => row.seq === seq);
  }

  /** One picture for each page of the handbook. */
  CfgPictureTypeShow(): OrbPictureRow[] {
    return (
      Cfg.CfgOrbData?.picture.filter((row) => row.handbook_type === 1 && this.IsMapMade(row.orb_map)) ?? []
    );
  }

  CfgPictureInfo(map: number): OrbPictureRow[] {
    return Cfg.CfgOrbData?.picture.filter((row) => row.orb_map === map) ?? [];
  }

  CfgGatherInfo(level: number): OrbGatherRow | undefined {
    return Cfg.CfgOrbData?.gather.find((row) => row.level === level);
  }

  /** The first showcase level with so many slots in a row, which counts from 1 here. */
  CfgGatherInfoNext(row: number, count: number): OrbGatherRow | undefined {
    // The count must match exactly: row 3 with count 2 finds the first level whose `num_3` is 2,
    // not more.
    return Cfg.CfgOrbData?.gather.find((entry) => entry[`num_${row}` as SlotColumn] === count);
  }

  CfgUpgradInfo(seq: number, level: number): OrbUpgradeRow | undefined {
    return Cfg.CfgOrbData?.upgrade.find((row) => row.item_seq === seq && row.item_level === level);
  }

  CfgAdvanceInfo(seq: number, grade: number): OrbAdvanceRow | undefined {
    return Cfg.CfgOrbData?.advance.find((row) => row.item_seq === seq && row.advance === grade);
  }

  CfgCollectibleHandbookInfo(type: number, level: number): OrbCollectibleHandbookRow | undefined {
    return Cfg.CfgOrbData?.collectible_handbook.find(
      (row) => row.handbook_type === type && row.level === level,
    );
  }

  CfgAttTxt(type: number): OrbAttTxtRow | undefined {
    return Cfg.CfgOrbData?.att_txt.find((row) => row.att_type === type);
  }

  /** The finds that a picture asks for. */
  PictureItems({ handbook_treasure }: OrbPictureRow): number[] {
    // `String` lets a cell with a single number pass too; '20101|20102' becomes [20101, 20102].
    return String(handbook_treasure).split('|').map(Number);
  }

  /** The open slots of a showcase row, which counts from 0. */
  OpenSlots(level: number, type: number): number {
    // Row 0 reads `num_1`, so the last row is 3. An unknown level opens nothing.
    return this.CfgGatherInfo(level)?.[`num_${type + 1}` as SlotColumn] ?? 0;
  }
}
