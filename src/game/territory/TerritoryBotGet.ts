import { Timer, type TimerHandle } from '#framework/Timer';
import { BaseView } from '#ui/BaseView';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** Seconds after the bot has arrived. */
const closeAfter = 2;

/** A new bot arrives; the popup goes away by itself. */
@registView
export class TerritoryBotGet extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TerritoryBotGet',
    ViewName: 'TerritoryBotGet',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  private timer: TimerHandle | undefined;

  override OpenCallBack(): void {
    const arrival = this.view!.getTransition('t0')!;
    arrival.setHook('run_dis_end', () => {
      this.timer = Timer.Inst().AddRunTimer(() => this.closeView(), closeAfter, 1, false);
    });
    arrival.play();
  }

  override CloseCallBack(): void {
    Timer.Inst().CancelTimer(this.timer);
  }
}
