import type { Node } from './Node';

type Preparer = (branch: Node, ready: () => void) => void;

/** Without anybody who draws there is nothing to prepare. */
let preparer: Preparer = (_branch, ready) => ready();

export function usePreparer(next: Preparer): void {
  preparer = next;
}

/** Gets what lies beneath a node ready to be drawn, over as many frames as it takes, and calls back then. */
export const prepareDrawing: Preparer = (branch, ready) => preparer(branch, ready);
