/*
 * Moves a component or its children through timed steps, forwards or backwards. Building a
 * transition ties the steps to their targets and notes where those stand. Both ways of playing
 * share one setup, which puts the clock at one end, shows that state and joins the stage's Animate
 * phase. A tick then advances the clock, applies the steps and runs the label hooks; at the far
 * end it begins another round or leaves the stage and calls back.
 */
import { guard } from '../events';
import { FramePhase, stage } from '../scene/Stage';
import { easings } from '../tween/easings';
import type { TransitionDef, TransitionStep } from './definitions';
import type { UIComponent } from './UIComponent';
import type { UIObject } from './UIObject';

interface Step extends TransitionStep {
  target: UIObject;
  /** Where the target stood when the transition was built; moves are relative to it. */
  x: number;
  y: number;
}

/** A named, prepared movement of a component's children. */
export class Transition {
  private readonly steps: Step[] = [];
  private readonly hooks = new Map<string, () => void>();
  private readonly duration: number;
  private time = 0;
  private direction = 1;
  /**
   * Rounds still to play; a negative count is never lowered, so it repeats until stopped.
   */
  private timesLeft = 0;
  private onEnd: (() => void) | undefined;
  private isPlaying = false;

  constructor(
    readonly name: string,
    owner: UIComponent,
    private readonly def: TransitionDef,
  ) {
    for (const step of def.steps) {
      const target = step.child === undefined ? owner : owner.getChild(step.child);
      if (target === null)
        console.error(`[${owner.resourceName}] transition ${name} moves a missing child: ${step.child}`);
      else this.steps.push({ ...step, target, x: target.x, y: target.y });
    }
    // Steps at 0 for 0.3 and at 0.5 for 0.2 give 0.7; those of missing children count too.
    this.duration = Math.max(0, ...def.steps.map((step) => (step.at ?? 0) + (step.for ?? 0)));
  }

  get playing(): boolean {
    return this.isPlaying;
  }

  /** Plays from the start; a second play starts anew and drops the first one's callback. */
  play(onEnd?: () => void, times = this.def.repeat ?? 1): void {
    this.begin(1, times, onEnd);
  }

  playReverse(onEnd?: () => void): void {
    this.begin(-1, 1, onEnd);
  }

  /** Stops where it stands; no callback. */
  stop(): void {
    if (!this.isPlaying) return;
    this.isPlaying = false;
    this.onEnd = undefined;
    stage.offFrame(FramePhase.Animate, this.tick);
  }

  /** Calls back whenever the playing transition passes the label. */
  setHook(label: string, callback: () => void): void {
    this.hooks.set(label, callback);
  }

  private begin(direction: number, times: number, onEnd: (() => void) | undefined): void {
    this.direction = direction;
    this.timesLeft = times;
    this.onEnd = onEnd;
    this.time = direction > 0 ? 0 : this.duration;
    if (!this.isPlaying) stage.onFrame(FramePhase.Animate, this.tick);
    this.isPlaying = true;
    this.apply(this.time);
  }

  /**
   * An arrow field, so that onFrame and offFrame get the same function, bound to this object.
   */
  private readonly tick = (seconds: number): void => {
    const from = this.time;
    this.time = Math.max(0, Math.min(this.duration, from + seconds * this.direction));
    this.apply(this.time);
    this.runHooks(from, this.time);
    if (!this.isPlaying || (this.time > 0 && this.time < this.duration)) return;
    // Standing at the near end, as after a restart from a hook, does not end a round.
    if (this.direction > 0 ? this.time < this.duration : this.time > 0) return;
    if (this.timesLeft > 0) this.timesLeft -= 1;
    if (this.timesLeft !== 0) {
      // The end state stays for this frame; the next tick goes on from the other end.
      this.time = this.direction > 0 ? 0 : this.duration;
      return;
    }
    // Copied because stop clears it; stopping comes first so that the callback can play the
    // transition again.
    const { onEnd } = this;
    this.stop();
    if (onEnd !== undefined) guard(this, onEnd);
  };

  private runHooks(from: number, to: number): void {
    if (this.hooks.size === 0) return;
    const [low, high] = from < to ? [from, to] : [to, from];
    for (const { label, at = 0 } of this.def.steps) {
      const hook = label === undefined ? undefined : this.hooks.get(label);
      if (hook !== undefined && at >= low && (at < high || at === this.duration)) guard(this, hook);
    }
  }

  private apply(time: number): void {
    // Finished steps are applied again with a share of 1, so where two begun steps set the same
    // property, the later one in the list wins.
    for (const step of this.steps) {
      const start = step.at ?? 0;
      if (time < start && start > 0) continue;
      const length = step.for ?? 0;
      // At 0.2 for 0.4, a time of 0.3 gives 0.25; a step without length jumps to its end, which
      // avoids dividing by zero.
      const share = length === 0 ? 1 : Math.min(1, (time - start) / length);
      applyStep(step, (easings[step.ease ?? 'linear'] ?? easings.linear!)(share));
    }
  }
}

const between = ([from, to]: readonly [number, number], share: number): number => from + (to - from) * share;

function applyStep(step: Step, share: number): void {
  const { target } = step;
  if (step.move !== undefined) {
    const [[fromX, fromY], [toX, toY]] = step.move;
    target.setPosition(step.x + between([fromX, toX], share), step.y + between([fromY, toY], share));
  }
  if (step.alpha !== undefined) target.alpha = between(step.alpha, share);
  if (step.scale !== undefined) target.setScale(between(step.scale, share));
  if (step.rotate !== undefined) target.rotation = between(step.rotate, share);
  if (step.visible !== undefined) target.visible = step.visible;
}
