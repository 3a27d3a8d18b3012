/*
 * Shows the slots and the bag of spoils in one window and asks the server to put a selected spoil
 * into a selected slot. SpoilSlots fills both lists, follows the data and keeps the selection.
 * This view reads that selection at a tap on the button and turns it into either a tip or a
 * request.
 */
import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { SpoilCell, SpoilSlots } from './SpoilSlots';
import { TrialSlotState } from './TrialConfig';
import { TrialCtrl } from './TrialCtrl';
import { TrialData } from './TrialData';

/** The spoils in the bag, and the slots to wear them in. */
@registView
export class TrialBagView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TrialBag',
    ViewName: 'TrialBagView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ PkgName: 'CommonItem', ResName: 'SpoilCell', ExtendsClass: SpoilCell }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    CurrencyIcon: child<UILoader>(),
    CurrencyNum: child<UIText>(),
    SpoilList: child<UIList>(),
    BagList: child<UIList>(),
    BtnSpoil: child<UIObject>(),
  };

  override InitData(): void {
    // SpoilList is taken out because SpoilSlots expects it under the name slots; the remaining
    // nodes already have the names it needs.
    const { Board, BtnSpoil, SpoilList, ...nodes } = this.viewNode;
    Board.SetData(new BoardData(this));
    const spoils = new SpoilSlots(this, { slots: SpoilList, ...nodes });
    // The getter is read inside the callback, so a tap works with the selection of that moment and
    // not with the one at opening.
    BtnSpoil.onClick(() => this.OnClickSpoil(spoils.selected));
  }

  private OnClickSpoil(selected: SpoilSlots['selected']): void {
    if (selected === undefined) return;
    const { slot, worn, itemId } = selected;
    const { UseLockTips, BagEmptyTips } = Language.Trial.TrialTower;
    const { ResultData } = TrialData.Inst();
    // The slot is tested before the spoil, so a locked slot gives its tip even when a free place
    // of the bag is selected.
    if (worn === TrialSlotState.Locked) PublicPopupCtrl.Inst().Center(UseLockTips);
    else if (itemId === TrialSlotState.Empty) PublicPopupCtrl.Inst().Center(BagEmptyTips);
    else {
      // A slot that already holds another spoil gets through to here as well. For slot 2 and item
      // 501 the condition becomes true once useItem[2] is 501.
      askOnce(
        `trial spoil ${slot}`,
        ResultData,
        () => ResultData.TrialInfo.useItem[slot] === itemId,
        () => TrialCtrl.Inst().SendShiLianPagodaReqUse(slot, itemId),
      );
    }
  }
}
