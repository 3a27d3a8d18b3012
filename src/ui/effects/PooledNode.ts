import { clock } from '#platform/clock';
import type { Node } from '#platform/scene/Node';
import { NodePools } from './NodePools';

/** Pauses in milliseconds before a template that did not load is asked for again. */
const retryPauses = [500, 2000];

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
    if (NodePools.Inst() === undefined) return;
    this.path = path;
    this.ask(path, onNode, this.ticket, retryPauses);
  }

  private ask(
    path: string,
    onNode: (node: Node) => void,
    ticket: number,
    [pause, ...later]: readonly number[],
  ): void {
    const pools = NodePools.Inst()!;
    const again = () => {
      if (ticket === this.ticket) this.ask(path, onNode, ticket, later);
    };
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
        if (ticket !== this.ticket) return;
        if (pause === undefined) this.clear();
        else clock.setTimeout(again, pause);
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
