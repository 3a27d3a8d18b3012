import type { ItemAmount } from '#config/tables/cells';
import { AdType } from '#framework/enums/AdType';
import { Item } from '#game/bag/Item';
import { advertState } from '#game/role/adverts';
import { LingShiData } from './LingShiData';

/** Whether the bag covers the costs, with a material that stands in for any of them. */
function isCovered(costs: readonly ItemAmount[], standIn: number): boolean {
  return costs.every(({ item_id, num }) => Item.GetNum(item_id) + Item.GetNum(standIn) >= num);
}

/** The spirit is worn and can be made stronger; gold is not counted. */
export function GetLingShiUpStrengthenRed(id: number): boolean {
  const data = LingShiData.Inst();
  const info = data.GetLingShiInfo(id);
  if (info === undefined || !data.GetLingShiIsWearing(id)) return false;
  if (data.GetLingShiUpStarInfoByColorStar(id, info.star + 1) === undefined) return false;
  const level = data.GetLingShiUpInfoByColorLevel(id, info.level);
  const star = data.GetLingShiUpStarInfoByColorLevel(id, info.level);
  return (
    isCovered(level?.up_order ?? [], data.CfgOtherLvItemId) &&
    isCovered(star?.star_up ?? [], data.CfgOtherStarItemId)
  );
}

/** The spirit is worn and its skill can rise. */
export function GetLingShiUpSkillRed(id: number): boolean {
  const data = LingShiData.Inst();
  const info = data.GetLingShiInfo(id);
  if (info === undefined || !data.GetLingShiIsWearing(id)) return false;
  const [cost] = data.GetLingShiSkillInfoByIdLevel(id, info.skillLevel)?.up_skill ?? [];
  const next = data.GetLingShiSkillInfoByIdLevel(id, info.skillLevel + 1);
  return next !== undefined && cost !== undefined && Item.GetNum(cost.item_id) >= cost.num;
}

/** Something can be done for the spirit, or for any. */
export function GetLingShiAllRed(id?: number): boolean {
  // Only worn ones have red dots.
  const ids = id === undefined ? LingShiData.Inst().InfoWearId : [id];
  return ids.some((one) => GetLingShiUpStrengthenRed(one) || GetLingShiUpSkillRed(one));
}

/** A free draw waits. */
export const GetLingShiDrawRed = (): boolean => advertState(AdType.lingshi_draw).isReady;

/** A slot is empty, and a spirit is there for it. */
export function GetLingShiWearRedPoint(): boolean {
  const data = LingShiData.Inst();
  const worn = data.InfoWearId.filter((id) => id > 0).length;
  return data.LingShiOpen && worn < data.InfoWearId.length && data.InfoLingShiList.size > worn;
}
