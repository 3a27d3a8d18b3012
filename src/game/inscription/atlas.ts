/*
 * Groups the ids from the inscription tables under titles; a missing table counts as empty and
 * gives no groups.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { getOrMake } from '#framework/getOrMake';
import { Format } from '#framework/helpers/Format';
import { InscriptionKind } from './inscriptionRows';

export interface AtlasGroup {
  title: string;
  ids: number[];
}

/** Every inscription that there is: the core ones, then the others by the floor that allows them. */
export function GetAtlasList(): AtlasGroup[] {
  const { AtlasCoreItemTitle, AtlasNomalDefaultTitle, AtlasNomalTowerTitle } = Language.Inscription;
  const { collect = [], ts_mingwen = [] } = Cfg.CfgInscriptionData ?? {};
  const core = collect.filter(({ type }) => type === InscriptionKind.Core);
  // Rows of ts_mingwen are told apart by id and level, so an id can come several times; the set
  // keeps its first place.
  const coreIds = [...new Set([...core, ...ts_mingwen].map(({ id }) => id))];
  const floors = new Map<number, number[]>();
  for (const { id, type, unlock } of collect) {
    if (type === InscriptionKind.Normal) getOrMake(floors, unlock, () => []).push(id);
  }
  // The map holds the floors in table order, so they are sorted by number here; floor 0 gets the
  // default title.
  const groups = [...floors].sort(([a], [b]) => a - b);
  return [
    ...(coreIds.length === 0 ? [] : [{ title: AtlasCoreItemTitle, ids: coreIds }]),
    ...groups.map(([floor, ids]) => ({
      title: floor === 0 ? AtlasNomalDefaultTitle : Format(AtlasNomalTowerTitle, floor),
      ids,
    })),
  ];
}
