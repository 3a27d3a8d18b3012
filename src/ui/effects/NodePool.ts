import { resources } from '#platform/assets/Resources';
import type { Template } from '#platform/assets/Template';
import { clock } from '#platform/clock';
import { guard } from '#platform/events';
import type { Node } from '#platform/scene/Node';

/** Takes the node that was asked for, or nothing when its template can't be loaded. */
export type Receiver = (node: Node | null) => void;

const defaultStrategy = {
  /** Waiting copies that trimming leaves. */
  cacheMinCount: 10,
  /** Milliseconds for which an idle pool is kept. */
  poolReleaseTime: 40_000,
};

/** The copies of one template. */
export class NodePool {
  private template: Template | null = null;
  private readonly cache: Node[] = [];
  private waiting: Receiver[] = [];
  private nodesOut = 0;
  /** When it became idle or was trimmed last; a pool that nobody has used is not worth keeping. */
  private idleSince = Number.NEGATIVE_INFINITY;
  isLoading = false;

  constructor(private readonly path: string) {}

  /** Copies handed out and not returned, and requests that wait for the template. */
  get refCount(): number {
    return this.nodesOut + this.waiting.length;
  }

  get isReady(): boolean {
    return this.template !== null;
  }

  /** At once when the template is there. After a failure the next request tries again. */
  request(receiver: Receiver): void {
    if (this.template !== null) {
      receiver(this.take(this.template));
      return;
    }
    this.waiting.push(receiver);
    this.load();
  }

  load(): void {
    if (this.isLoading || this.template !== null) return;
    this.isLoading = true;
    resources.load(this.path, 'template', (_error, template) => {
      this.isLoading = false;
      this.template = template;
      const { waiting } = this;
      this.waiting = [];
      for (const receiver of waiting) {
        guard(receiver, receiver, undefined, template === null ? null : this.take(template));
      }
    });
  }

  /** A copy comes back; one that was destroyed on the way only counts. */
  put(node: Node): void {
    node.detach();
    if (node.isValid) this.cache.push(node);
    this.nodesOut--;
    if (this.refCount === 0) this.idleSince = clock.sinceStart;
  }

  /** Lets go of what is not needed; true when that is the whole pool. */
  sweep(): boolean {
    const { cacheMinCount, poolReleaseTime } = defaultStrategy;
    if (this.isLoading) return false;
    if (this.refCount === 0 && clock.sinceStart - this.idleSince >= poolReleaseTime) {
      this.release();
      return true;
    }
    if (this.cache.length > cacheMinCount) {
      this.cache.pop()!.destroy();
      this.idleSince = clock.sinceStart;
    }
    return false;
  }

  release(): void {
    for (const node of this.cache) node.destroy();
    this.cache.length = 0;
    if (this.template !== null) resources.decRef(this.template);
    this.template = null;
  }

  /** Whoever had the copy before may have moved or hidden it. */
  private take(template: Template): Node {
    const node = this.cache.pop() ?? template.instantiate();
    node.active = true;
    node.setPosition(0, 0);
    this.nodesOut++;
    return node;
  }
}
