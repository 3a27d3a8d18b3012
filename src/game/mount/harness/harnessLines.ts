import type { MountHarnessAddRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import { ItemColor } from '#framework/enums/ItemColor';

/** The ranges into which a line's value falls, from poor to precious. */
const bands = [1, 2, 3, 4, 5, 6, 7] as const;

const qualities = [
  ItemColor.None,
  ItemColor.Green,
  ItemColor.Blue,
  ItemColor.Purple,
  ItemColor.Yellow,
  ItemColor.Orange,
  ItemColor.Red,
] as const;

/** The frames of lines and the strips behind their texts, by colour: pictures of "MountMain". */
export const MountEquipAttrColor = [
  '',
  'CiTiaoLv',
  'CiTiaoLan',
  'CiTiaoZi',
  'CiTiaoJin',
  'CiTiaoHong',
  'CiTiaoHong',
] as const;
export const attrStrips = [
  '',
  'attr_bg_green',
  'attr_bg_blue',
  'attr_bg_purple',
  'attr_bg_yellow',
  'attr_bg_red',
  'attr_bg_red',
] as const;

/** Lines from this colour on are not given up without a question. */
export const preciousColor = 5;

export interface Band {
  /** How likely it is; 0 is never rolled. */
  rate: number;
  low: number;
  high: number;
}

export function bandsOf(row: MountHarnessAddRow): Band[] {
  return bands.map((band) => {
    const [low = 0, high = 0] = row[`range_${band}`].split(':').map(Number);
    return { rate: row[`rate_${band}`], low, high };
  });
}

function rowsOf(itemId: number): MountHarnessAddRow[] {
  return Cfg.CfgMountData?.harness_add.filter(({ harness_id }) => harness_id === itemId) ?? [];
}

/** The colour of a line by its value, from 0 on; none for a value that the piece can't have. */
export function GetEquipExColor(itemId: number, type: number, value: number): number | undefined {
  for (const row of rowsOf(itemId)) {
    if (row.add_type !== type) continue;
    const last = bands.length - 1;
    const color = bandsOf(row).findIndex(
      ({ low, high }, band) => low <= value && (value < high || (band === last && value === high)),
    );
    if (color >= 0) return color;
  }
  return undefined;
}

/** What a line of an attribute can hold, with the qualities of both ends. */
export interface LineRange {
  type: number;
  min: number;
  min_color: ItemColor;
  max: number;
  max_color: ItemColor;
}

export function GetEquipExColorRange(itemId: number): LineRange[] {
  return rowsOf(itemId).map((row) => {
    const ranges = bandsOf(row);
    const isRolled = ({ rate }: Band) => rate > 0;
    const first = ranges.findIndex(isRolled);
    const last = ranges.findLastIndex(isRolled);
    return {
      type: row.add_type,
      min: ranges[first]?.low ?? 0,
      min_color: qualities[first] ?? ItemColor.None,
      max: ranges[last]?.high ?? 0,
      max_color: qualities[last] ?? ItemColor.None,
    };
  });
}
