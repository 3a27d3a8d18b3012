import type { RelationKind } from './Relations';
import type { UIComponent } from './UIComponent';
import { ROWS_RESIZED, SETDATA } from './UIEvent';
import type { UIList } from './UIList';
import type { UIObject } from './UIObject';

/** Room for the word that there is nothing. */
const leastLength = 220;

/**
 * Keeps a component only as tall as its list needs, up to the height that its package gives: what lies below the list
 * moves with its end, what lies behind it shrinks. The component's middle stays where it is.
 */
export function hug(component: UIComponent, list: UIList): void {
  const { height: longest } = list;
  const rest = component.height - longest;
  for (const child of component.children) {
    if (child.y + child.height > list.y) child.relations.add(component, [relationOf(child, list)]);
  }
  const fit = () => {
    const length = Math.min(longest, Math.max(leastLength, list.scrollPane.contentHeight));
    const growth = rest + length - component.height;
    component.y -= growth / 2;
    // Last, since whoever hears of the new size may place the component anew.
    component.height += growth;
  };
  for (const event of [SETDATA, ROWS_RESIZED]) list.node.events.on(event, fit);
}

function relationOf({ y, height }: UIObject, list: UIList): RelationKind {
  const end = list.y + list.height;
  if (y >= end) return 'bottom';
  return y <= list.y && y + height >= end ? 'height' : 'middle';
}
