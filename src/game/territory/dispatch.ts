import { Cfg } from '#config/tables/index';
import { BoxData } from '#game/box/BoxData';
import { RoleData } from '#game/role/RoleData';
import type { PB_SCTerritoryItemNode } from '#proto';
import { TerritoryData } from './TerritoryData';

/** The player's bots on a slot of the territory on screen. */
export function ownBots({ attackerNum, defenderNum, attackerInfo }: PB_SCTerritoryItemNode): number {
  if (TerritoryData.Inst().show_mine) return defenderNum;
  return attackerInfo?.roleId === RoleData.Inst().GetRoleId() ? attackerNum : 0;
}

/** So many bots the player has on the slot already; 1 to begin with. */
export function firstCount(slot: PB_SCTerritoryItemNode): number {
  return ownBots(slot) || 1;
}

/** The bots that the player can have on the slot: those without work and those that are there. */
export function usableBots(slot: PB_SCTerritoryItemNode): number {
  return TerritoryData.Inst().freeBots + ownBots(slot);
}

/** Who holds too many boxes gathers no more of them. */
export function isBoxLimited(seq: number): boolean {
  const { own_box } = Cfg.CfgTerritoryData?.other[0] ?? {};
  const box = BoxData.Inst();
  const isBox = TerritoryData.Inst().GetItemCfg(seq)?.item_id === box.GetBoxId();
  return isBox && own_box !== undefined && box.GetBoxNumInfo() >= own_box;
}

/** The seconds that so many bots need to bring the item to the player's end of the track. */
export function gatherSeconds({ seq, pos }: PB_SCTerritoryItemNode, bots: number): number {
  const data = TerritoryData.Inst();
  const row = data.GetItemCfg(seq);
  const { efficiency = 0 } = data.GetEfficiency(data.my_territory?.rewardCount ?? 0) ?? {};
  const { grid_max = 0 } = data.GetOtherCfg() ?? {};
  if (row === undefined || efficiency === 0) return 0;
  const more = data.show_mine ? row.myself_decrease_time : row.enemy_decrease_time;
  const speed = ((row.speed + (bots - 1) * more) * efficiency) / 100;
  return (data.show_mine ? pos : grid_max - pos) / speed;
}
