import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { FunOpen } from '#game/unlocks/FunOpen';
import { ViewManager } from '#ui/ViewManager';
import { PetData } from './PetData';
import { PetView } from './PetView';

/** Opens the pet window, or tells why it can't be opened. */
export function openPets(): void {
  const { is_open, content } = FunOpen.Inst().GetFunIsOpen(Mod.Pet.View);
  if (!is_open) PublicPopupCtrl.Inst().Center(content);
  else if (PetData.Inst().IsHavePet()) ViewManager.Inst().OpenView(PetView);
  else PublicPopupCtrl.Inst().Center(Language.Pet.no_pet_tip);
}
