/*
 * Decides where red dots show. The slot checks compare what a slot wears with what SlotOffers has
 * for it, and GetCenterRed joins them over the open slots; the tower checks look at rewards and
 * the free draw. Nothing is stored here, so each call counts anew. A SlotOffers is a picture of
 * the bag at one moment: share it within one round of checks, but don't keep it over a change.
 */
import { AdType } from '#framework/enums/AdType';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { advertState } from '#game/role/adverts';
import { FunOpen } from '#game/unlocks/FunOpen';
import { InscriptionData } from './InscriptionData';
import { rowsOf } from './inscriptionRows';
import { SlotOffers } from './SlotOffers';
import { levelCost } from './slotRules';
import { isSlotOpen, slotCount, wornIn } from './slots';
import { CfgTowerDayRewardIndex } from './tower/towerRows';

/** The slot is open and empty, and something is there for it. */
export function GetEmptyRed(slot: number, offers = new SlotOffers()): number {
  // Without a colour hasBetter compares with none, which is -1, so any quality from 0 up will do.
  return Number(isSlotOpen(slot) && wornIn(slot).id === 0 && offers.hasBetter(slot));
}

/** Something better could be worn in the slot. */
export function GetExColorRed(slot: number, offers = new SlotOffers()): number {
  const worn = wornIn(slot);
  if (worn.id === 0) return 0;
  return Number(offers.hasBetter(slot, rowsOf(worn).color));
}

/** What the slot wears can rise. */
export function GetLevelRed(slot: number, offers = new SlotOffers()): number {
  const worn = wornIn(slot);
  const { maxLevel, upgrade } = rowsOf(worn);
  if (upgrade === undefined || worn.level >= maxLevel) return 0;
  const { need, held } = levelCost(slot, offers);
  // The limit is asked about the next level: at level 9 it is level 10 that must be allowed.
  const isHeld = CoreCrisisData.Inst().CheckIsCoreLimiting(CoreCrisisType.Inscription, worn.level + 1);
  return Number(need <= held && !isHeld);
}

/**
 * One needs a filled slot and the other an empty one, so the sum is 0 or 1.
 */
export const GetExchangeRed = (slot: number, offers = new SlotOffers()): number =>
  GetExColorRed(slot, offers) + GetEmptyRed(slot, offers);

export const GetSlotRed = (slot: number, offers = new SlotOffers()): number =>
  GetLevelRed(slot, offers) + GetExchangeRed(slot, offers);

/** Something can be done in any slot. */
export function GetCenterRed(): number {
  if (!FunOpen.Inst().GetFunIsOpen(Mod.Inscription.Main).is_open) return 0;
  if (CoreCrisisData.Inst().GetCoreRed(CoreCrisisType.Inscription) === 1) return 1;
  // Made once for all slots; left to the default, the checks would go through the bag again for
  // each slot.
  const offers = new SlotOffers();
  for (let slot = 0; slot < slotCount; slot++) {
    // The level and colour checks don't ask whether a slot is open, so it is asked here.
    if (isSlotOpen(slot) && GetSlotRed(slot, offers) > 0) return 1;
  }
  return 0;
}

/** A free draw counts too. What the slots have was counted just before. */
export const GetRedNum = (): number =>
  Number(RemindCtrl.Inst().GetRemindNum(Mod.Inscription.Center) > 0 || GetAdRed() > 0);

/** A draw for an advert waits. */
export const GetAdRed = (): number => Number(advertState(AdType.inscription_tower_draw).isReady);

export function isChapterDue(): boolean {
  const { tower_level, pass_reward_index } = InscriptionData.Inst().RuneInfo();
  const row = CfgTowerDayRewardIndex(pass_reward_index);
  // Without a row for the index no reward is due. A row with level_clear 20 is due from
  // tower_level 20 on.
  return row !== undefined && tower_level >= row.level_clear;
}

export function isDayRewardDue(): boolean {
  const { tower_level, daily_reward } = InscriptionData.Inst().RuneInfo();
  // At tower_level 0 nothing is due, whatever daily_reward says.
  return tower_level > 0 && daily_reward === 0;
}

export function GetTowerRedPoint(): number {
  const { is_open } = FunOpen.Inst().GetFunIsOpen(Mod.InscriptionTower.Main);
  return Number(is_open && (isChapterDue() || isDayRewardDue() || GetAdRed() === 1));
}
