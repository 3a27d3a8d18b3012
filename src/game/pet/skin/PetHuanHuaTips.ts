/*
 * Asks for a confirmation about one skin, whose id is handed over when the window opens. The
 * confirm button passes that id to wearCloth, but only while the check made by holdOffer from the
 * pet data and the skin's wearer still returns true.
 */
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { holdOffer, offerOf } from '#ui/popups/holdOffer';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetData } from '../PetData';
import { PetClothData } from './PetClothData';
import { wearCloth } from './wearCloth';

/** Asks whether a skin may be taken from the pet that wears it. */
@registView
export class PetHuanHuaTips extends BaseView<number> {
  protected override viewRegcfg = {
    UIPackName: 'PetHuanHuaTip',
    ViewName: 'PetHuanHuaTips',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = { Board: child<CommonBoard3>(), BtnAffirm: child<UIObject>() };

  override InitData(clothId: number): void {
    const { Board, BtnAffirm } = this.viewNode;
    Board.SetData(new BoardData(this));
    Board.SetTitleShow(false);
    // A function, so that each call looks up the wearer anew; it gives undefined when clothOf
    // finds nothing for the skin.
    const wearer = () => PetClothData.Inst().clothOf(clothId)?.petIndex;
    const holds = holdOffer(this, offerOf(PetData.Inst().ResultData, wearer));
    BtnAffirm.onClick(() => {
      // The check runs first, so nothing is sent once it fails. A false from either side leaves
      // the window open.
      if (holds() && wearCloth(clothId)) this.closeView();
    });
  }
}
