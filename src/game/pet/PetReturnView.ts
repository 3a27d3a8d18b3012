/*
 * Shows what comes back when a pet is released and sends the release once the player confirms. The
 * name, level and refund are worked out once at opening, while the offer handed to holdOffer reads
 * the same id and level live from PetData. Confirming goes through changePet, and its callback
 * gives the window back to the player.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { holdOffer, offerOf } from '#ui/popups/holdOffer';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { changePet } from './changePet';
import { PET_OP_TYPE } from './PET_OP_TYPE';
import { PetData } from './PetData';
import { releaseReturn } from './petConfig';
import { petLook } from './petLook';

/** Releases a pet, by its index; what was spent on it comes back in part. */
@registView
export class PetReturnView extends BaseView<number> {
  protected override viewRegcfg = {
    UIPackName: 'PetReturn',
    ViewName: 'PetReturnView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TxtPet: child<UIRichText>(),
    List: child<UIList>(),
    NoTip: child<UIObject>(),
    BtnConfirm: child<UIObject>(),
  };

  override InitData(petIndex: number): void {
    const { Board, TxtPet, List, NoTip, BtnConfirm } = this.viewNode;
    const pet = () => PetData.Inst().GetPetInfo(petIndex);
    // An index without a pet yields id 0 and level 0, so the destructuring can't throw.
    const { petId = 0, petLevel = 0 } = pet() ?? {};
    const refund = releaseReturn(petId, petLevel);
    Board.SetData(new BoardData(this));
    UH.SetText(TxtPet, Format(Language.Pet.UpTip, petLook({ petId, petIndex }).name, petLevel));
    List.SetData(Item.DefaultCreateListItem(refund));
    NoTip.visible = refund.length === 0;
    BtnConfirm.onClick(this.OnClickConfirm, this);
    // The getter looks the pet up on every call instead of using the values above, so a new level
    // or a vanished pet shows up as a difference.
    holdOffer(
      this,
      offerOf(PetData.Inst().ResultData, () => [pet()?.petId, pet()?.petLevel]),
    );
  }

  /** The window waits for the answer and stays when the pet may not go. */
  private OnClickConfirm(): void {
    const pet = PetData.Inst().GetPetInfo(this.ViewParams!);
    if (pet === undefined) return;
    const isAsked = changePet(pet, PET_OP_TYPE.DISCARD, {}, () => {
      this.Touchable = true;
      // The callback also runs after a refusal or a missing answer, so success is judged by
      // whether the index still has a pet.
      const isGone = PetData.Inst().GetPetInfo(pet.petIndex) === undefined;
      if (isGone) PublicPopupCtrl.Inst().Center(Language.Pet.return_tip);
    });
    // Blocked only if the request went out, since the callback above is what lifts the block.
    if (isAsked) this.Touchable = false;
  }
}
