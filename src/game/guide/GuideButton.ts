import { Looper } from '#framework/Looper';
import { BOX_STATUS } from '#game/box/BOX_STATUS';
import { BoxData } from '#game/box/BoxData';
import { clock } from '#platform/clock';
import type { Point } from '#platform/scene/Affine';
import type { UIObject } from '#platform/ui/UIObject';
import { GuideCtrl } from './GuideCtrl';

/** Milliseconds in which a button may still appear. */
const patience = 13_000;
/** Milliseconds that a button gets to find its place. */
const settling = 350;

/** The box takes no tap while its lid goes down, which lasts on a slow device. */
const isReady = (button: string): boolean =>
  button !== 'BtnBoxOpen' || BoxData.Inst().GetBoxStatus() !== BOX_STATUS.CLOSEING;

/** The step that points at a button, wherever it moves, and passes the player's tap on to it. */
export class GuideButton {
  private target: UIObject | undefined;
  private finger: Point | undefined;
  /** When the button was last missing. */
  private missed = 0;
  private giveUpAt = 0;

  Start(): void {
    this.missed = clock.sinceStart;
    this.giveUpAt = clock.sinceStart + patience;
    Looper.BeginLoop(this.follow);
  }

  /** Also takes the finger from the screen. */
  Stop(): void {
    Looper.StopLoop(this.follow);
    this.release();
  }

  private readonly follow = (): void => {
    const step = GuideCtrl.Inst().CurStepCfg();
    const name = step?.step_param_1 ?? '';
    const anchor = GuideCtrl.Inst().GetGuideUi(name);
    if (step === undefined || !anchor?.isShown || !isReady(name)) {
      this.release();
      this.missed = clock.sinceStart;
      if (clock.sinceStart > this.giveUpAt) Looper.StopLoop(this.follow);
      return;
    }
    if (clock.sinceStart - this.missed < settling) return;
    this.target = anchor;
    const x = anchor.width / 2 + step.offset_x;
    const y = anchor.height / 2 + step.offset_y;
    const finger = anchor.localToRoot({ x, y });
    if (finger.x === this.finger?.x && finger.y === this.finger.y) return;
    this.finger = finger;
    GuideCtrl.Inst().Show({ finger });
  };

  private release(): void {
    this.target = undefined;
    if (this.finger !== undefined) GuideCtrl.Inst().Hide();
    this.finger = undefined;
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
