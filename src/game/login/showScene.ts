import { publishGlobal, readGlobal } from '#platform/env/globals';
import { CameraManager } from './CameraManager';

const pageHook = 'firstSceneEnd';

/** Nothing can be seen before the line is back: the launch page tells the player. */
export function tellWaiting(): void {
  readGlobal<() => void>('firstSceneWaits')?.();
}

/** There is something to see: the launch page takes its own picture away, and the interface shows. */
export function showScene(): void {
  const firstSceneEnd = readGlobal<() => void>(pageHook);
  publishGlobal(pageHook, undefined);
  firstSceneEnd?.();
  CameraManager.Inst()?.CameraShow();
}
