import { guard } from '../events';
import type { UITouch } from '../ui/UIEvent';
import type { UIObject } from '../ui/UIObject';

/** The object and its parents, up to the topmost. */
export function ancestry(object: UIObject): UIObject[] {
  const path = [object];
  for (let { parent } = object; parent !== null; parent = parent.parent) path.push(parent);
  return path;
}

/** Delivers a touch to its target and then to the parents. */
export function rise(event: UITouch): void {
  for (const object of ancestry(event.target)) {
    if (object.isDisposed) continue;
    event.sender = object;
    guard(object, object.receive, object, event);
  }
}
