import { getOrMake } from '#framework/getOrMake';
import { SingletonCom } from '#framework/SingletonCom';
import type { Node } from '#platform/scene/Node';
import { ResPath } from '../ResPath';
import { NodePool } from './NodePool';

const sweepSeconds = 10;

/** Hands out copies of the bundle's templates, takes them back, and lets go of those that are not used. */
export class NodePools extends SingletonCom {
  /** Templates that must be there before the game starts. */
  readonly ResidentRes: readonly string[] = [ResPath.Actors('root_node_spine')];
  private readonly pools = new Map<string, NodePool>();
  /** Where each node belongs that is out. */
  private readonly objToPool = new Map<Node, NodePool>();
  private initCom: (() => void) | null = null;

  override onLoad(): void {
    super.onLoad();
    this.schedule(() => this.sweep(), sweepSeconds);
  }

  /** Calls back once the resident templates are loaded, or known to be missing. */
  Init(ready: () => void): void {
    this.initCom = ready;
    for (const path of this.ResidentRes) this.poolOf(path).load();
  }

  override update(): void {
    if (this.initCom === null || this.ResidentRes.some((path) => this.poolOf(path).isLoading)) return;
    const ready = this.initCom;
    this.initCom = null;
    ready();
  }

  /**
   * Gives a copy of the template: at once when it is loaded, else later. The node belongs to the caller until `Put`.
   * The log names the requester when there is none.
   */
  Get(path: string, onNode: (node: Node) => void, onFailure?: () => void, requester: unknown = onNode): void {
    const pool = this.poolOf(path);
    pool.request((node) => {
      if (node !== null) {
        this.objToPool.set(node, pool);
        onNode(node);
        return;
      }
      console.error(`！！！注意！！！无法找到资源：${path}\n位置：${requester}`);
      onFailure?.();
    });
  }

  /** A copy at once, when the template happens to be loaded. */
  GetSync(path: string, parent?: Node): Node | null {
    if (!this.pools.get(path)?.isReady) return null;
    let copy: Node | null = null;
    this.Get(path, (node) => {
      copy = node;
      parent?.addChild(node);
    });
    return copy;
  }

  /** Takes a node back. One that came from no pool is destroyed, or left alone when the caller says so. */
  Put(node: Node, destroyUnknown = true): void {
    const pool = this.objToPool.get(node);
    if (pool !== undefined) {
      this.objToPool.delete(node);
      pool.put(node);
    } else if (destroyUnknown) {
      console.error(`Cant find put pool|obj=${node.name}`);
      node.destroy();
    }
  }

  override onDestroy(): void {
    super.onDestroy();
    for (const pool of this.pools.values()) pool.release();
    this.pools.clear();
  }

  private poolOf(path: string): NodePool {
    return getOrMake(this.pools, path, () => new NodePool(path));
  }

  /** Resident templates stay until the start has seen them. */
  private sweep(): void {
    for (const [path, pool] of this.pools) {
      if (this.initCom !== null && this.ResidentRes.includes(path)) continue;
      if (pool.sweep()) this.pools.delete(path);
    }
  }
}
