import { ObjectPool } from '#framework/ObjectPool';
import type { BaseView } from '#ui/BaseView';
import { UISpineShow } from '#ui/effects/UISpineShow';
import { ResPath } from '#ui/ResPath';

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
  const spirit = ObjectPool.Get(UISpineShow);
  spirit.reInit(ResPath.Spine(name), (node) => {
    node.setPosition(x, y);
    node.setScale(scaleX, scaleY);
    view.view?.content.insertChild(node, 1);
    arrival.complete = true;
  });
  spirit.play({ loop: true });
  return spirit;
}
