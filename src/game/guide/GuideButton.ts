import { Timer, type TimerHandle } from '#framework/Timer';
import type { UIObject } from '#platform/ui/UIObject';
import { GuideCtrl } from './GuideCtrl';

/** Frames in which a button may still appear. */
const patience = 800;
/** Frames that a button gets to find its place. */
const settleFrames = 20;

/** The step that points at a button and passes the player's tap on to it. */
export class GuideButton {
  private target: UIObject | undefined;
  private check_count = 0;
  private timer: TimerHandle | undefined;

  Start(): void {
    this.Stop();
    this.timer = Timer.Inst().AddRunFrameTimer(() => this.poll(), 1, patience, false);
  }

  Stop(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.target = undefined;
    this.check_count = 0;
  }

  private poll(): void {
    const anchor = GuideCtrl.Inst().GetGuideUi(GuideCtrl.Inst().CurStepCfg()?.step_param_1 ?? '');
    if (!anchor?.isShown) return;
    this.check_count++;
    if (this.check_count <= settleFrames) return;
    Timer.Inst().CancelTimer(this.timer);
    this.target = anchor;
    this.PointAt();
  }

  /** Lays the finger on the button, also when the button has moved. */
  PointAt(): void {
    const { target } = this;
    const step = GuideCtrl.Inst().CurStepCfg();
    if (target === undefined || target.isDisposed || step === undefined) return;
    const x = target.width / 2 + step.offset_x;
    const y = target.height / 2 + step.offset_y;
    GuideCtrl.Inst().Show({ finger: target.localToRoot({ x, y }) });
  }

  /** The player has tapped the finger. */
  OnClick(): void {
    const ctrl = GuideCtrl.Inst();
    const { target } = this;
    const step = ctrl.CurStepCfg();
    if (target === undefined || target.isDisposed || step === undefined) {
      ctrl.ForceStop();
      console.log('指引操作步骤出错, 指引按钮被销毁过');
      return;
    }
    if (ctrl.IsEndStep()) ctrl.Stop();
    target.fireClick();
    ctrl.Continue(step.step_id);
  }
}
