/*
 * Shows all of the player's pets, locks those that `isTwin` refuses for the pet that awakens, and
 * hands the chosen index back to the caller. Taps only change `selected` inside the window; the
 * caller learns of the choice when the button is pressed, just before the window closes. Changes
 * in `PetData` rebuild the rows while the window is open.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { PetAvatarCell } from '#game/widgets/PetAvatarCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCRolePetData } from '#proto';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetData } from './PetData';
import { isTwin } from './petFight';

export interface PetAdvenceSelParam {
  /** The pet that awakens. */
  pet: PB_SCRolePetData;
  /** The pet that was chosen before, 0 for none. */
  selected: number;
  select: (petIndex: number) => void;
}

interface TwinRow {
  pet: PB_SCRolePetData;
  /**
   * True if the pet can't go into the one that awakens; it is shown all the same.
   */
  isLocked: boolean;
}

class PetAdvenceSelectCell extends BaseItemGB<TwinRow> {
  override viewNode = { Head: child<PetAvatarCell>(), TxtLevel: child<UIText>(), GpLock: child<UIObject>() };

  override SetData(row: TwinRow): void {
    super.SetData(row);
    const { Head, TxtLevel, GpLock } = this.viewNode;
    const { petId, petOrder, petIndex, petLevel } = row.pet;
    // The level is left out here because it has its own text beside the head.
    Head.SetData({ petId, petOrder, petIndex });
    UH.SetText(TxtLevel, Format(Language.Pet.grade_level, petLevel));
    GpLock.visible = row.isLocked;
  }
}

/** Lets the player choose the pet that goes into another one of its kind. */
@registView
export class PetAdvenceSelView extends BaseView<PetAdvenceSelParam> {
  protected override viewRegcfg = {
    UIPackName: 'PetAdvenceSelect,Pet',
    ViewName: 'PetAdvenceSelView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'PetAdvenceSelectCell', ExtendsClass: PetAdvenceSelectCell }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    List: child<UIList>(),
    BtnSelect: child<UIObject>(),
  };
  private selected = 0;

  override InitData({ selected }: PetAdvenceSelParam): void {
    const { Board, BtnSelect } = this.viewNode;
    // Taken over before the first `showPets`, which marks the earlier choice in the list.
    this.selected = selected;
    Board.SetData(new BoardData(this));
    BtnSelect.onClick(this.OnClickSelect, this);
    this.AddSmartDataCare(
      PetData.Inst().ResultData,
      () => this.showPets(),
      'is_pet_list_change',
      'is_pet_change',
    );
    this.showPets();
  }

  private showPets(): void {
    const { pet: target } = this.ViewParams!;
    // No pet is filtered out, so a row's place equals its place in `PetData`; `tap` relies on this
    // when it sets the mark back.
    const rows = PetData.Inst().pets.map((pet): TwinRow => ({ pet, isLocked: !isTwin(pet, target) }));
    const { List } = this.viewNode;
    // Gives -1 when nothing is chosen or the chosen pet is gone, so no row is marked.
    const place = () => rows.findIndex(({ pet }) => pet.petIndex === this.selected);
    List.SetData(rows, (row) => this.tap((row as PetAdvenceSelectCell).GetData()), place());
    List.selectedIndex = place();
  }

  /** A locked pet can't be chosen: the choice stays where it was. */
  private tap({ pet, isLocked }: TwinRow): void {
    const { List } = this.viewNode;
    // The tap may already have marked the locked row, so the mark is moved back to the pet that is
    // still chosen.
    if (!isLocked) this.selected = pet.petIndex;
    else List.selectedIndex = PetData.Inst().pets.findIndex(({ petIndex }) => petIndex === this.selected);
  }

  private OnClickSelect(): void {
    // Covers both an empty choice and a pet that vanished while the window was open; the window
    // stays open for another try.
    if (PetData.Inst().GetPetInfo(this.selected) === undefined) {
      PublicPopupCtrl.Inst().Center(Language.Pet.select_pet_tip);
      return;
    }
    // Only the index is passed on; the panel's `twin` tests again whether that pet fits.
    this.ViewParams!.select(this.selected);
    this.closeView();
  }
}
