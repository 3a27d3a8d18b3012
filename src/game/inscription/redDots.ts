import { AdType } from '#framework/enums/AdType';
import { Mod } from '#framework/mod/Mod';
import { gameClock } from '#framework/time/gameClock';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { RoleData } from '#game/role/RoleData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { InscriptionData } from './InscriptionData';
import { rowsOf } from './inscriptionRows';
import { type Candidate, GetSelectList, isSlotOpen, levelCost, slotCount, wornIn } from './slotRules';
import { CfgTowerDayRewardIndex } from './tower/towerRows';

const mayWear = ({ is_equiped, with_same, is_lock }: Candidate) => !is_equiped && !with_same && is_lock;

/** The slot is open and empty, and something is there for it. */
export function GetEmptyRed(slot: number): number {
  return Number(isSlotOpen(slot) && wornIn(slot).id === 0 && GetSelectList(slot).some(mayWear));
}

/** Something better could be worn in the slot. */
export function GetExColorRed(slot: number): number {
  const worn = wornIn(slot);
  if (worn.id === 0) return 0;
  const { color } = rowsOf(worn);
  return Number(GetSelectList(slot).some((candidate) => candidate.color > color && mayWear(candidate)));
}

/** What the slot wears can rise. */
export function GetLevelRed(slot: number): number {
  const worn = wornIn(slot);
  const { maxLevel, upgrade } = rowsOf(worn);
  if (upgrade === undefined || worn.level >= maxLevel) return 0;
  const { need, held } = levelCost(slot);
  const isHeld = CoreCrisisData.Inst().CheckIsCoreLimiting(CoreCrisisType.Inscription, worn.level + 1);
  return Number(need <= held && !isHeld);
}

export const GetExchangeRed = (slot: number): number => GetExColorRed(slot) + GetEmptyRed(slot);

export const GetSlotRed = (slot: number): number => GetLevelRed(slot) + GetExchangeRed(slot);

/** Something can be done in any slot. */
export function GetCenterRed(): number {
  if (!FunOpen.Inst().GetFunIsOpen(Mod.Inscription.Main).is_open) return 0;
  if (CoreCrisisData.Inst().GetCoreRed(CoreCrisisType.Inscription) === 1) return 1;
  for (let slot = 0; slot < slotCount; slot++) if (isSlotOpen(slot) && GetSlotRed(slot) > 0) return 1;
  return 0;
}

/** A free draw counts too. */
export const GetRedNum = (): number =>
  Number(FunOpen.Inst().GetFunIsOpen(Mod.Inscription.Main).is_open && (GetCenterRed() || GetAdRed()));

/** A draw for an advert waits. */
export function GetAdRed(): number {
  const role = RoleData.Inst();
  const row = role.CfgAdTypeSeq(AdType.inscription_tower_draw);
  if (row === undefined || role.GetRoleLevel() < row.level) return 0;
  const advert = role.GetAdvertisementInfoBySeq(AdType.inscription_tower_draw);
  if (advert === undefined) return 1;
  return Number(advert.todayCount < Number(row.ad_param) && gameClock.server >= advert.nextFetchTime);
}

export function isChapterDue(): boolean {
  const { tower_level, pass_reward_index } = InscriptionData.Inst().RuneInfo();
  const row = CfgTowerDayRewardIndex(pass_reward_index);
  return row !== undefined && tower_level >= row.level_clear;
}

export function isDayRewardDue(): boolean {
  const { tower_level, daily_reward } = InscriptionData.Inst().RuneInfo();
  return tower_level > 0 && daily_reward === 0;
}

export function GetTowerRedPoint(): number {
  const { is_open } = FunOpen.Inst().GetFunIsOpen(Mod.InscriptionTower.Main);
  return Number(is_open && (isChapterDue() || isDayRewardDue() || GetAdRed() === 1));
}
