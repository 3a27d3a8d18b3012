import { publishGlobal, readGlobal } from '#platform/env/globals';
import { CameraManager } from './CameraManager';

const pageHook = 'firstSceneEnd';

/** There is something to see: the launch page takes its own picture away, and the interface shows. */
export function showScene(): void {
  const firstSceneEnd = readGlobal<() => void>(pageHook);
  publishGlobal(pageHook, undefined);
  firstSceneEnd?.();
  CameraManager.Inst()?.CameraShow();
}
