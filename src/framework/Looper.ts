import { guard } from '#platform/events';
import { registerClass } from '#platform/scene/classNames';
import { SingletonCom } from './SingletonCom';
import { SmartDatRouter } from './smartdata/SmartDatRouter';

/** Drives each frame: first the smart data's deliveries, then the per-frame functions, game timers among them. */
export class Looper extends SingletonCom {
  private static readonly loopFuncs = new Set<() => void>();
  private static deltaTime = 0;
  private static frameCount = 0;

  /** The current frame's seconds. */
  static get DeltaTime(): number {
    return Looper.deltaTime;
  }

  /** 1 in the first frame. */
  static get FrameCount(): number {
    return Looper.frameCount;
  }

  /** Calls the function in every frame, from the current one on when called by a per-frame function. */
  static BeginLoop(func: () => void): void {
    Looper.loopFuncs.add(func);
  }

  static StopLoop(func: () => void): void {
    Looper.loopFuncs.delete(func);
  }

  constructor() {
    super();
    SmartDatRouter.Init();
  }

  override update(seconds: number): void {
    Looper.frameCount++;
    Looper.deltaTime = seconds;
    SmartDatRouter.Update();
    for (const func of Looper.loopFuncs) guard(func, func);
  }
}

registerClass('Looper', Looper);
