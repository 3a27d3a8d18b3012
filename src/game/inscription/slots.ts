import { Cfg } from '#config/tables/index';
import { InscriptionData, none, type OwnedInscription } from './InscriptionData';
import { InscriptionKind } from './inscriptionRows';

/** The slots from this one on take core inscriptions. */
export const firstCoreSlot = 18;
export const slotCount = 20;

export const kindOfSlot = (slot: number): InscriptionKind =>
  slot >= firstCoreSlot ? InscriptionKind.Core : InscriptionKind.Normal;

/** The floor that opens the slot. */
export const unlockOfSlot = (slot: number): number =>
  Cfg.CfgInscriptionData?.hole.find(({ hole }) => hole === slot)?.unlock ?? 0;

export const isSlotOpen = (slot: number): boolean =>
  InscriptionData.Inst().RuneInfo().tower_level >= unlockOfSlot(slot);

export function wornIn(slot: number): OwnedInscription {
  const data = InscriptionData.Inst();
  return data.GetKnapsackItem(data.GetWornIndex(slot));
}

/** All that is worn, with its slot. */
export function wornInscriptions(): { slot: number; owned: OwnedInscription }[] {
  const { rune_wear_list } = InscriptionData.Inst().RuneInfo();
  return rune_wear_list.flatMap((index, slot) =>
    index > none ? [{ slot, owned: InscriptionData.Inst().GetKnapsackItem(index) }] : [],
  );
}
