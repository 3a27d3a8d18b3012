/*
 * Sends the reset of the climb after a confirmation, tied to the climb that the window was opened
 * for. The passed floor and the end of the season together stand for that climb, and both helpers
 * get them.
 */
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askChange } from '#ui/popups/askOnce';
import { holdOffer, offerOf } from '#ui/popups/holdOffer';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { TrialCtrl } from './TrialCtrl';
import { TrialData } from './TrialData';

/** Asks whether the climb is to begin anew. */
@registView
export class TrialResetView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TrialReset',
    ViewName: 'TrialResetView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = { Board: child<CommonBoard3>(), BtnConfirm: child<UIObject>() };

  override InitData(): void {
    const { ResultData } = TrialData.Inst();
    // A function, so that each call reads the present values. The season's end is included because
    // two seasons can have the same passLevel.
    const climb = () => [ResultData.TrialInfo.passLevel, ResultData.TrialInfo.seasonEndTime];
    const holds = holdOffer(this, offerOf(ResultData, climb));
    this.viewNode.Board.SetData(new BoardData(this));
    this.viewNode.BtnConfirm.onClick(() => {
      const send = () => TrialCtrl.Inst().SendShiLianPagodaReqReset();
      // When holds gives false, askChange is not called. The window closes only if both give true.
      if (holds() && askChange('trial reset', ResultData, climb, send)) this.closeView();
    });
  }
}
