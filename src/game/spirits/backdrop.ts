import { ObjectPool } from '#framework/ObjectPool';
import { clock } from '#platform/clock';
import type { BaseView } from '#ui/BaseView';
import { UISpineShow } from '#ui/effects/UISpineShow';
import { ResPath } from '#ui/ResPath';

/** Milliseconds that a window waits for a puppet at most. */
const patience = 3000;

/**
 * Puts a spirit between a window's background and its controls; the window shows with it. The window gives it back
 * to the pool when it closes. The place is with y upwards.
 */
export function awaitSpirit(
  view: BaseView,
  name: string,
  [x, y]: readonly [number, number],
  [scaleX, scaleY]: readonly [number, number] = [1, 1],
): UISpineShow {
  const arrival = view.createWaitHandle(name);
  view.AddWaitHandle(arrival);
  const arrive = () => {
    arrival.complete = true;
  };
  clock.setTimeout(arrive, patience);
  const spirit = ObjectPool.Get(UISpineShow);
  spirit.reInit(ResPath.Spine(name), (node) => {
    node.setPosition(x, y);
    node.setScale(scaleX, scaleY);
    view.view?.content.insertChild(node, 1);
    arrive();
  });
  spirit.play({ loop: true });
  return spirit;
}
