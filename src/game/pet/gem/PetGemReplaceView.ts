/*
 * Puts the worn gem and its possible successor next to each other and waits for the player's
 * consent. It changes no gem itself: confirming runs the caller's call_back, and the window closes
 * only when that returns true.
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
import type { PetGemData } from './PetGemData';
import { gemCell, type PetGemLvItem } from './PetGemLvItem';

export interface PetGemReplaceParam {
  /** The gem in the slot. */
  cur_data: PetGemData;
  /**
   * The gem that would take the slot.
   */
  change_data: PetGemData;
  /** Tells whether the server was asked. */
  call_back(): boolean;
}

/** Asks whether a gem may take the place of another. */
@registView
export class PetGemReplaceView extends BaseView<PetGemReplaceParam> {
  protected override viewRegcfg = {
    UIPackName: 'PetGemReplace,PetGem',
    ViewName: 'PetGemReplaceView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [gemCell];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Item1: child<PetGemLvItem>(),
    Item2: child<PetGemLvItem>(),
    BtnConfirm: child<UIObject>(),
  };

  override InitData({ cur_data, change_data, call_back }: PetGemReplaceParam): void {
    const { Board, Item1, Item2, BtnConfirm } = this.viewNode;
    Board.SetData(new BoardData(this));
    Item1.SetData(cur_data);
    Item2.SetData(change_data);
    // Gives the gem fields of the pet that wears the present gem, read anew on each call. Without
    // such a pet both values are undefined.
    const worn = () => {
      const { gemItemId, tsGemIndex } = PetData.Inst().GetPetInfo(cur_data.pet_index) ?? {};
      return [gemItemId, tsGemIndex];
    };
    const holds = holdOffer(this, offerOf(PetData.Inst().ResultData, worn));
    BtnConfirm.onClick(() => {
      // The order matters: call_back, which may send the request, runs only while the offer still
      // holds. If either gives false, the window stays open.
      if (holds() && call_back()) this.closeView();
    });
  }
}
