import type { Node } from '#platform/scene/Node';
import { NodePools } from './NodePools';

/** A place for one node of the pools. The latest request counts: what arrives for an older one goes back. */
export class PooledNode {
  node: Node | null = null;
  /** The template that is shown or on its way; empty when there is none, also after a failure. */
  path = '';
  private ticket = 0;

  get isLoading(): boolean {
    return this.path !== '' && this.node === null;
  }

  /** Gives the present node back and asks for a copy of the template. */
  request(path: string, onNode: (node: Node) => void): void {
    this.clear();
    const pools = NodePools.Inst();
    if (pools === undefined) return;
    this.path = path;
    const ticket = this.ticket;
    pools.Get(
      path,
      (node) => {
        if (ticket !== this.ticket) {
          pools.Put(node);
          return;
        }
        this.node = node;
        onNode(node);
      },
      () => {
        if (ticket === this.ticket) this.clear();
      },
      onNode,
    );
  }

  clear(): void {
    const { node } = this;
    this.ticket++;
    this.path = '';
    this.node = null;
    if (node !== null) NodePools.Inst()?.Put(node);
  }
}
