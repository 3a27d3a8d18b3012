import { Cfg } from '#config/tables/index';
import type { GemItemRow } from '#config/tables/items';
import { Item } from '#game/bag/Item';
import { GetGemDetail } from './drawings';

/** No gem rises beyond it. */
const highestGem = 6;

/** A gem in a list. */
export interface GemEntry {
  item_id: number;
  /** How many the player holds. */
  num: number;
  /** Its type. */
  gem_id: number;
  level: number;
}

function listGems(isListed: (row: GemItemRow) => boolean): GemEntry[] {
  const rows = Object.values(Cfg.CfgGemData ?? {}).filter(isListed);
  return rows.map(({ id, param, gem_level }) => ({
    item_id: id,
    num: Item.GetNum(id),
    gem_id: Number(param),
    level: gem_level,
  }));
}

const held = (entries: readonly GemEntry[]) => entries.filter(({ num }) => num > 0);
const byLevelAndCount = (one: GemEntry, other: GemEntry) => one.level - other.level || other.num - one.num;

/** The gems that suit a drawing, most held first. */
export function GetGemsList(drawingId: number): GemEntry[] {
  const { level, is_ts } = GetGemDetail(drawingId);
  const suits = ({ gem_level, ts_gem }: GemItemRow) => gem_level === level && ts_gem === is_ts;
  return held(listGems(suits)).sort((one, other) => other.num - one.num);
}

/** The gems that can rise, lowest first. */
export function GetGemUpList(): GemEntry[] {
  return held(listGems(({ gem_level }) => gem_level < highestGem)).sort(byLevelAndCount);
}

/** Each single gem of a kind that can be composed. */
export function GetUpGradeGemsList(kind: number): GemEntry[] {
  const isListed = ({ gem_level, ts_gem }: GemItemRow) => gem_level < highestGem && ts_gem === kind;
  const entries = held(listGems(isListed)).sort(byLevelAndCount);
  return entries.flatMap((entry) => Array.from({ length: entry.num }, () => ({ ...entry })));
}

/** What a gem can be turned into: the others of its level and kind, fewest held first. */
export function GetChangeSelectList(itemId: number): GemEntry[] {
  const gem = Cfg.CfgGemData?.[itemId];
  const isListed = ({ id, gem_level, ts_gem }: GemItemRow) =>
    id !== itemId && gem_level === gem?.gem_level && ts_gem === gem.ts_gem;
  return listGems(isListed).sort((one, other) => one.num - other.num);
}
