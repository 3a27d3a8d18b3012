/*
 * Confirms a level up that spends universal shards in place of missing ones. The opener passes the
 * artifact and the number missing, and the text keeps that number while the view is open.
 * Confirming therefore checks first that the offer still stands, and then raises the artifact with
 * universal shards allowed.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { holdOffer, offerOf } from '#ui/popups/holdOffer';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { nextStep } from './artifacts';
import { raiseArtifact } from './raiseArtifact';
import { ShenQiData } from './ShenQiData';

/** Asks whether universal shards may make up for the missing ones. */
@registView
export class ShenQiEnergyView extends BaseView<{ id: number; num: number }> {
  protected override viewRegcfg = {
    UIPackName: 'ShenQiEnergy',
    ViewName: 'ShenQiEnergyView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnConfirm: child<UIObject>(),
    BtnCancel: child<UIObject>(),
    DescShow: child<UIText>(),
  };

  override InitData(): void {
    const { Board, BtnConfirm, BtnCancel, DescShow } = this.viewNode;
    const { id = 0, num = 0 } = this.ViewParams ?? {};
    Board.SetData(new BoardData(this));
    Board.SetTitleShow(false);
    UH.SetText(DescShow, Format(Language.ShenQi.ShenQiEnergy.DescShow, num));
    BtnCancel.onClick(this.closeView, this);
    // Level and missing count together make up the offer. They are read anew at each call, so a
    // step from level 3 to 4 with 7 missing no longer matches once either number has moved.
    const step = () => [nextStep(id)?.row.level, nextStep(id)?.missing];
    const holds = holdOffer(this, offerOf(ShenQiData.Inst().ResultData, step));
    BtnConfirm.onClick(() => {
      // The check has to come first, or the player could pay for a step other than the one
      // described. The view closes only if raiseArtifact reports success; otherwise it stays open.
      if (holds() && raiseArtifact(id, true)) this.closeView();
    });
  }
}
