import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ViewManager } from '#ui/ViewManager';
import { PetData } from './PetData';
import { PetView } from './PetView';

/** Opens the pet window at the key's tab, or tells that there is no pet yet. */
export function openPets(modKey: number): void {
  if (PetData.Inst().IsHavePet()) ViewManager.Inst().OpenTab(PetView, modKey);
  else PublicPopupCtrl.Inst().Center(Language.Pet.no_pet_tip);
}
