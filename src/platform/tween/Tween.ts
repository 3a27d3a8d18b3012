import { guard, type Listener } from '../events';
import { FramePhase, stage } from '../scene/Stage';
import { type Easing, easings } from './easings';

type NumberKeys<T> = { [K in keyof T]: T[K] extends number ? K : never }[keyof T];

interface Step {
  seconds: number;
  /** Called when the step begins; gives what follows its progress. */
  begin(): (share: number) => void;
}

/** Times are sums of frames; this keeps a rounding error from costing another frame. */
const tolerance = 1e-6;

/**
 * One chain of movements, pauses and calls on an object. Chains of the same object run side by side;
 * a stopped one never calls back.
 */
export class Tween<T extends object = object> {
  private static readonly running = new Set<Tween>();

  private readonly steps: Step[] = [];
  private current: ((share: number) => void) | undefined;
  private time = 0;
  private frameCallback: (() => void) | undefined;

  constructor(private readonly owner: T) {}

  /** Moves numbers of the object from what they are when the step begins. */
  to(values: Partial<Pick<T, NumberKeys<T>>>, seconds: number, easing: Easing = easings.linear!): this {
    const numbers = this.owner as Record<string, number>;
    const begin = () => {
      const ways = Object.entries(values as Record<string, number>).map(
        ([key, end]) => [key, numbers[key]!, end] as const,
      );
      return (share: number) => {
        for (const [key, start, end] of ways)
          numbers[key] = share === 1 ? end : start + (end - start) * easing(share);
      };
    };
    this.steps.push({ seconds, begin });
    return this;
  }

  /** Tells every value between two numbers, the end included. */
  count(
    from: number,
    to: number,
    seconds: number,
    onValue: (value: number) => void,
    easing: Easing = easings.linear!,
  ): this {
    const tell = (share: number) =>
      guard(this.owner, onValue, undefined, share === 1 ? to : from + (to - from) * easing(share));
    this.steps.push({ seconds, begin: () => tell });
    return this;
  }

  wait(seconds: number): this {
    this.steps.push({ seconds, begin: () => () => {} });
    return this;
  }

  call(callback: Listener): this {
    this.steps.push({ seconds: 0, begin: () => () => guard(this.owner, callback) });
    return this;
  }

  /** Called in every frame of the chain. */
  everyFrame(callback: () => void): this {
    this.frameCallback = callback;
    return this;
  }

  start(): this {
    if (Tween.running.size === 0) stage.onFrame(FramePhase.Animate, Tween.advanceAll);
    Tween.running.add(this);
    return this;
  }

  stop(): void {
    if (!Tween.running.delete(this)) return;
    if (Tween.running.size === 0) stage.offFrame(FramePhase.Animate, Tween.advanceAll);
  }

  get isRunning(): boolean {
    return Tween.running.has(this);
  }

  /** Stops every chain of the object. */
  static stopAll(owner: object): void {
    for (const tween of Tween.running) if (tween.owner === owner) tween.stop();
  }

  private static readonly advanceAll = (seconds: number): void => {
    for (const tween of [...Tween.running]) if (tween.isRunning) tween.advance(seconds);
  };

  private advance(seconds: number): void {
    this.time += seconds;
    while (this.isRunning) {
      const step = this.steps[0];
      if (step === undefined) break;
      this.current ??= step.begin();
      const left = this.time - step.seconds;
      if (left < -tolerance) {
        this.current(this.time / step.seconds);
        break;
      }
      const finish = this.current;
      this.steps.shift();
      this.current = undefined;
      this.time = Math.max(0, left);
      finish(1);
    }
    if (this.isRunning && this.frameCallback !== undefined) guard(this.owner, this.frameCallback);
    if (this.steps.length === 0) this.stop();
  }
}

/** Tells every value from one number to another, then the end. */
export function tweenNumber(
  from: number,
  to: number,
  seconds: number,
  onValue: (value: number) => void,
  onEnd: () => void = () => {},
  owner: object = {},
): Tween {
  return new Tween(owner).count(from, to, seconds, onValue).call(onEnd).start();
}

/** A call after a while, which `stop` cancels. */
export function delayCall(seconds: number, callback: () => void, owner: object = {}): Tween {
  return new Tween(owner).wait(seconds).call(callback).start();
}
