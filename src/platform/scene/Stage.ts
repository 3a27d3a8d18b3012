import { clock } from '../clock';
import { guard } from '../events';
import { Node } from './Node';
import { running } from './running';

/** What happens in a frame after the components' updates, in this order. */
export enum FramePhase {
  Animate,
  Layout,
  Render,
}

type FrameTask = (seconds: number) => void;

/** The running scene and its frames. */
class Stage {
  readonly root = new Node('Stage');
  /** By the device's clock: what has to share the frame's time asks it. */
  frameBegin = 0;
  private readonly tasks: Record<FramePhase, Set<FrameTask>> = {
    [FramePhase.Animate]: new Set(),
    [FramePhase.Layout]: new Set(),
    [FramePhase.Render]: new Set(),
  };

  constructor() {
    this.root.enterScene(true);
  }

  onFrame(phase: FramePhase, task: FrameTask): void {
    this.tasks[phase].add(task);
  }

  offFrame(phase: FramePhase, task: FrameTask): void {
    this.tasks[phase].delete(task);
  }

  /** Lets the time of one frame pass, timers included, and runs exactly one frame. */
  step(seconds: number): void {
    clock.advance(seconds * 1000);
    this.frame(seconds);
  }

  /** One frame, for a loop that moves the clock itself. */
  frame(seconds: number): void {
    this.frameBegin = performance.now();
    running.update(seconds);
    for (const phase of [FramePhase.Animate, FramePhase.Layout, FramePhase.Render]) {
      for (const task of this.tasks[phase]) guard(task, task, undefined, seconds);
    }
  }
}

export const stage = new Stage();
