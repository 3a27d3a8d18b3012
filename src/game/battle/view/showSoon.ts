import { FrameTimerHandle } from '#framework/handles/FrameTimerHandle';
import type { HandleCollector } from '#framework/handles/HandleCollector';
import type { UIObject } from '#platform/ui/UIObject';

/** Hides a newly filled list until the next frame, when its rows have found their places. */
export function showSoon(collector: HandleCollector, list: UIObject): void {
  list.visible = false;
  const show = () => {
    list.visible = true;
  };
  collector.KeyAdd(`show ${list.name}`, FrameTimerHandle.Create(show, undefined, 1, false));
}
