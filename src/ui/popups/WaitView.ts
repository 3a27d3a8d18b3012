import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '../BaseView';
import { child } from '../nodes';
import { UH } from '../UH';
import { ViewLayer, ViewMask } from '../ViewLayer';
import { registView } from '../ViewRegistry';
import { FloatingTextDate } from './FloatingTextDate';

/** Keeps the player from tapping while the client waits for something. */
@registView
export class WaitView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Wait',
    ViewName: 'WaitView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = { DescShow: child<UIText>() };

  override InitData(): void {
    this.AddSmartDataCare(FloatingTextDate.Inst().WaitData, () => this.flushDesc(), 'desc');
    this.flushDesc();
  }

  private flushDesc(): void {
    UH.SetText(this.viewNode.DescShow, FloatingTextDate.Inst().WaitDesc);
  }
}
