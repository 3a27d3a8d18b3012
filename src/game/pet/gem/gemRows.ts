import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { PetGemRow, PetGemUseRow, PetTsGemRow } from '#config/tables/pets';
import { COLORS } from '#framework/enums/COLORS';
import type { PetGemData } from './PetGemData';

/** The item id that stands for every special gem. */
export function GetTsGemId(): number {
  return Cfg.CfgPetData?.other[0]?.ts_gem_id ?? 0;
}

export function isTsGem({ item_id }: PetGemData): boolean {
  return item_id !== 0 && item_id === GetTsGemId();
}

export function gemRows(): readonly PetGemRow[] {
  return Cfg.CfgPetData?.pet_gem ?? [];
}

/** A normal gem's row. */
export function GetPetGemCfg(gemId: number): PetGemRow | undefined {
  return gemRows().find(({ gem_id }) => gem_id === gemId);
}

export function GetGemCfgByLevel(type: number, level: number): PetGemRow | undefined {
  return gemRows().find((row) => row.gem_type === type && row.level === level);
}

/** What special gems of a level are. */
export function tsGemRow(level: number): PetTsGemRow | undefined {
  return Cfg.CfgPetData?.pet_ts_gem[level - 1];
}

/** The item that names a gem: special gems have one for each level. */
export function gemItemId(gem: PetGemData): number {
  return (isTsGem(gem) ? tsGemRow(gem.level)?.to_item_id : undefined) ?? gem.item_id;
}

/** What every gem of the kind and level adds. */
export function gemAttrs(gem: PetGemData): readonly AttrAmount[] {
  return (isTsGem(gem) ? tsGemRow(gem.level) : GetPetGemCfg(gem.item_id))?.up_att ?? [];
}

/** What a wash costs with so many affixes locked. */
export function GetWashLockCost(locks: number): PetGemUseRow | undefined {
  const rows = Cfg.CfgPetData?.pet_gem_use ?? [];
  return rows[locks] ?? rows.at(-1);
}

/** The colour that says how good an affix's value is; none for a value that is in no band. */
export function GetGemQualityByTypeAndValue(type: number, value: number): number | undefined {
  const row = Cfg.CfgPetData?.add_min_max.find(({ add_type }) => add_type === type);
  if (row === undefined) return undefined;
  const bands = [
    [row.range_a, COLORS.White],
    [row.range_b, COLORS.Green4],
    [row.range_c, COLORS.Blue4],
    [row.range_d, COLORS.Purple3],
    [row.range_e, COLORS.Yellow9],
  ] as const;
  const found = bands.find(([[band]]) => {
    if (band === undefined) return false;
    const highest = Number(band.add);
    return value >= Number(band.type) && (value < highest || (band === row.range_e[0] && value === highest));
  });
  return found?.[1];
}
