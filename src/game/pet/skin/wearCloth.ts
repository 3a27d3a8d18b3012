import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { askOnce } from '#ui/popups/askOnce';
import { PET_OP_TYPE } from '../PET_OP_TYPE';
import { PetCtrl } from '../PetCtrl';
import { PetData } from '../PetData';
import { PetClothData } from './PetClothData';

/** Dresses the pet that the pet window shows; whoever wears the skin now loses it. Tells whether it was asked. */
export function wearCloth(clothId: number): boolean {
  const { CurShowPetIndex, ResultData } = PetData.Inst();
  const isWorn = () => PetClothData.Inst().clothOf(clothId)?.petIndex === CurShowPetIndex;
  return askOnce(
    `wear pet skin ${clothId}`,
    ResultData,
    isWorn,
    () => PetCtrl.Inst().SendPetReq(PET_OP_TYPE.CLOTH_WEAR, CurShowPetIndex, clothId),
    (isDone) => isDone && PublicPopupCtrl.Inst().Center(Language.PetHuanHua.repTips),
  );
}
