import { Looper } from '#framework/Looper';
import { BOX_STATUS } from '#game/box/BOX_STATUS';
import { BoxData } from '#game/box/BoxData';
import { clock } from '#platform/clock';
import type { Point } from '#platform/scene/Affine';
import type { UIObject } from '#platform/ui/UIObject';
import { ViewManager } from '#ui/ViewManager';
import { GuideCtrl } from './GuideCtrl';

/** Milliseconds that a button gets to find its place. */
const settling = 350;

/** From a tap until its lid is down again the box takes no other, which lasts on a slow device. */
const busyBox: ReadonlySet<BOX_STATUS> = new Set([
  BOX_STATUS.UNCLICKABLE,
  BOX_STATUS.OPENING,
  BOX_STATUS.OPENANI,
  BOX_STATUS.CLOSEING,
]);
const isReady = (button: string): boolean =>
  button !== 'BtnBoxOpen' || !busyBox.has(BoxData.Inst().GetBoxStatus());

/**
 * The step that points at a button, wherever it moves and however late it comes, and passes the player's tap on to it.
 * The step is over once the button was used, under the finger or before the finger came, or has gone with its window.
 */
export class GuideButton {
  /** The button while it is on show and takes taps. */
  private target: UIObject | undefined;
  private finger: Point | undefined;
  /** When the button was last missing. */
  private missed = 0;
  private wasShown = false;
  private isUsed = false;

  get isOnShow(): boolean {
    return this.target !== undefined;
  }

  Start(): void {
    this.missed = clock.sinceStart;
    Looper.BeginLoop(this.follow);
  }

  /** Also takes the finger from the screen. */
  Stop(): void {
    Looper.StopLoop(this.follow);
    this.release();
    this.wasShown = false;
    this.isUsed = false;
  }

  private readonly follow = (): void => {
    const step = GuideCtrl.Inst().CurStepCfg();
    const name = step?.step_param_1 ?? '';
    const anchor = GuideCtrl.Inst().GetGuideUi(name);
    if (this.isUsed) {
      this.Check();
      return;
    }
    const takesTaps = anchor?.isShown && isReady(name) && !ViewManager.Inst().IsCovered(anchor);
    if (step === undefined || !takesTaps) {
      this.release();
      this.missed = clock.sinceStart;
      return;
    }
    if (anchor !== this.target) this.take(anchor);
    if (clock.sinceStart - this.missed < settling) return;
    const x = anchor.width / 2 + step.offset_x;
    const y = anchor.height / 2 + step.offset_y;
    const finger = anchor.localToRoot({ x, y });
    if (finger.x === this.finger?.x && finger.y === this.finger.y) return;
    this.finger = finger;
    GuideCtrl.Inst().Show({ finger });
  };

  private take(button: UIObject): void {
    this.target?.offClick(this.onUsed);
    this.target = button;
    this.wasShown = true;
    button.onClick(this.onUsed);
  }

  private release(): void {
    this.target?.offClick(this.onUsed);
    this.target = undefined;
    if (this.finger !== undefined) GuideCtrl.Inst().Hide();
    this.finger = undefined;
  }

  /** The guide goes on when the tap has done all that it does. */
  private readonly onUsed = (): void => {
    this.isUsed = true;
  };

  /** Goes on when the step is over. */
  Check(): void {
    const ctrl = GuideCtrl.Inst();
    const step = ctrl.CurStepCfg();
    if (this.isUsed) ctrl.Continue(step?.step_id);
    else if (this.wasShown && ctrl.GetGuideUi(step?.step_param_1 ?? '') === undefined) ctrl.Continue();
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
    this.isUsed = true;
    target.fireClick();
    // The window that the button opens or closes may have moved the guide on.
    if (ctrl.CurStepCfg() === step) this.Check();
  }
}
