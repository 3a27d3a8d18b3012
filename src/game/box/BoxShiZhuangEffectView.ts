import { Timer, type TimerHandle } from '#framework/Timer';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { showCostume } from '#game/fashion/showCostume';
import { effectPlayer } from '#game/widgets/EffectPlayer';
import { BaseView } from '#ui/BaseView';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { BoxData } from './BoxData';
import { DelShiZhuang } from './boxMachine';

const burstEffect = 4164114;
const showSeconds = 2;

/** A costume bursts out of the box; then it is shown on the role. */
@registView
export class BoxShiZhuangEffectView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BoxShiZhuangEffect',
    ViewName: 'BoxShiZhuangEffectView',
    LayerType: ViewLayer.BgBlockClose,
    ViewMask: ViewMask.None,
  };
  private timer: TimerHandle | undefined;
  private isOver = false;

  override InitData(): void {
    effectPlayer(this.view!, 'EffectBaoJi')?.PlayEff(burstEffect);
    AudioManager.Inst()?.Play(AudioTag.JiHuo);
    this.timer = Timer.Inst().AddRunTimer(() => this.showCostume(), showSeconds, 1, false);
  }

  /** Whoever closes it early has seen enough: nothing may keep the box waiting. */
  override CloseCallBack(): void {
    Timer.Inst().CancelTimer(this.timer);
    if (!this.isOver) DelShiZhuang();
  }

  /** The player may have left for another server in the meantime. */
  private showCostume(): void {
    const data = BoxData.Inst();
    const costume = data.GetBoxShiZhuangId();
    this.isOver = true;
    this.closeView();
    if (costume === 0) return;
    showCostume(costume, DelShiZhuang);
    const record = data.GetboxResultData();
    record.flush_shizhuang++;
  }
}
