import { clock } from '../clock';
import type { Node } from '../scene/Node';
import type { Painter, Painting } from './Painter';

/** Milliseconds for which the pictures stay in use until the nodes show them. */
const patience = 1000;

/** Paints what will show soon into the shared pictures, one node after the other, and calls back then. */
export function prepareWith({ chores, paint, discard }: Painter, branch: Node, ready: () => void): void {
  const paintings: Painting[] = [];
  const finish = () => {
    ready();
    clock.setTimeout(() => paintings.forEach(discard), patience);
  };
  // The layout of this frame comes first.
  chores.add(() => {
    for (const node of shownBeneath(branch)) {
      chores.add(() => {
        if (node.visual !== null) paintings.push(paint(node, node.visual));
      });
    }
    chores.add(() => clock.setTimeout(finish, 0));
  });
}

function* shownBeneath(branch: Node): Generator<Node> {
  for (const child of branch.children) {
    if (!child.visible || !child.active) continue;
    yield child;
    yield* shownBeneath(child);
  }
}
