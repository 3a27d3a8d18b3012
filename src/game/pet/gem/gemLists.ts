import { Item } from '#game/bag/Item';
import type { PB_SCRoleTSGemData } from '#proto';
import { isUnanswered } from '#ui/popups/askOnce';
import { PetData } from '../PetData';
import { GetPetGemCfg, GetTsGemId, gemRows, isTsGem } from './gemRows';
import { firstTsSlot, PetGemData } from './PetGemData';

/** The special gems, the oldest first. */
export function tsGemRecords(): PB_SCRoleTSGemData[] {
  return [...PetData.Inst().tsGems].sort((a, b) => a.gemIndex - b.gemIndex);
}

/** What putting a special gem on a pet is asked by. */
export const tsGemRequest = (gemIndex: number): string => `special gem ${gemIndex}`;

/** The special gems that no pet wears, nor is about to wear. */
export function freeTsGems(): PB_SCRoleTSGemData[] {
  return tsGemRecords().filter(
    ({ petIndex, gemIndex }) => petIndex === 0 && !isUnanswered(tsGemRequest(gemIndex)),
  );
}

export function GetWearableTsGemByLevel(level: number): PB_SCRoleTSGemData[] {
  return freeTsGems().filter(({ gemLevel }) => gemLevel === level);
}

export function tsGemData({ gemIndex, gemLevel, petIndex }: PB_SCRoleTSGemData): PetGemData {
  return new PetGemData(GetTsGemId(), gemLevel, petIndex, gemIndex);
}

/** What can take the place of a slot's gem: the same gem needs a second one in the bag. -1 asks for every slot. */
export function GetGemByType(current: PetGemData, slot: number): PetGemData[] {
  const specials = slot >= firstTsSlot || slot < 0 ? freeTsGems().map(tsGemData) : [];
  const normals = gemRows()
    .filter(({ gem_type }) => gem_type === slot || slot < 0)
    .flatMap(({ gem_id, level }) => {
      const count = Item.GetNum(gem_id) - Number(gem_id === current.item_id);
      return Array.from({ length: Math.max(0, count) }, () => new PetGemData(gem_id, level));
    });
  return [...normals, ...specials];
}

/** Every normal gem, on pets and in the bag. */
export function GetAllGem(): PetGemData[] {
  const worn = PetData.Inst().pets.flatMap(({ gemItemId, petIndex }) =>
    gemItemId.filter((id) => id !== 0).map((id) => ({ id, petIndex })),
  );
  const held = gemRows().flatMap(({ gem_id }) =>
    Array.from({ length: Item.GetNum(gem_id) }, () => ({ id: gem_id, petIndex: 0 })),
  );
  return [...worn, ...held].map(
    ({ id, petIndex }, position) => new PetGemData(id, GetPetGemCfg(id)?.level ?? 0, petIndex, position),
  );
}

/** Every gem that the player has. */
export function GetAllGemInfo(): PetGemData[] {
  return [...tsGemRecords().map(tsGemData), ...GetAllGem()];
}

/** The order of gem lists: special gems, then by quality, then by level. */
export function SortGem(a: PetGemData, b: PetGemData): number {
  return (
    Number(isTsGem(b)) - Number(isTsGem(a)) ||
    Item.GetColor(b.item_id) - Item.GetColor(a.item_id) ||
    b.level - a.level
  );
}

/** The levels of all gems on all pets together. */
export function GetAllPetGemLevel(): number {
  const data = PetData.Inst();
  const levels = data.pets.flatMap(({ gemItemId, tsGemIndex }) => [
    ...gemItemId.map((id) => GetPetGemCfg(id)?.level ?? 0),
    ...tsGemIndex.map((index) => data.GetGemInfo(index)?.gemLevel ?? 0),
  ]);
  return levels.reduce((sum, level) => sum + level, 0);
}
