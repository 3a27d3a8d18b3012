import { PooledNode } from './PooledNode';
import { UIEffectConf } from './UIEffectConf';

/** A place for one effect of the pools, which leaves it still and in its first state. */
export class PooledEffect extends PooledNode {
  /** What plays the effect; none while it loads, or when its template lacks the component. */
  get conf(): UIEffectConf | null {
    return this.node?.getComponent(UIEffectConf) ?? null;
  }

  override clear(): void {
    this.conf?.clean();
    super.clear();
  }
}
