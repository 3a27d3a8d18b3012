import { Timer, type TimerHandle } from '#framework/Timer';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { showRedPacket } from './keptRewards';

const opening = 4163008;
/** Seconds. */
const showTime = 2;

/** A red packet opens; what was in it shows afterwards, or at a tap. */
@registView
export class FuLiBiHongBaoEffectView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FuLiBiHongBao',
    ViewName: 'FuLiBiHongBaoEffectView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = { Effect: child<UIEffectShow>() };
  private timer: TimerHandle | undefined;

  override OpenCallBack(): void {
    this.viewNode.Effect.PlayEff(opening);
    this.timer = Timer.Inst().AddRunTimer(() => this.closeView(), showTime, 1, false);
  }

  /** The packet on show stands for all that come meanwhile. */
  override TakeMore(): void {}

  override CloseCallBack(): void {
    Timer.Inst().CancelTimer(this.timer);
    showRedPacket();
  }
}
