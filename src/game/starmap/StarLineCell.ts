import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { direction, type Place } from './starDrawing';

/** A line between two points: it shines a little when one of them is activated, and fully when both are. */
export class StarLineCell extends BaseItem {
  override viewNode = {
    rot: child<UIObject>(),
    bg: child<UIObject>(),
    ready: child<UIObject>(),
    acted: child<UIObject>(),
  };

  Join(from: Place, to: Place): void {
    this.setPosition(from.x, from.y);
    this.width = Math.hypot(to.x - from.x, to.y - from.y);
    const { bg, ready, acted } = this.viewNode;
    for (const part of [bg, ready, acted]) part.rotation = direction(from, to);
  }

  Light(isFirstActive: boolean, isSecondActive: boolean): void {
    this.viewNode.ready.visible = isFirstActive || isSecondActive;
    this.viewNode.acted.visible = isFirstActive && isSecondActive;
  }
}
