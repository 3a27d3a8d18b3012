import type { Pooled } from '#framework/ObjectPool';
import type { Node } from '#platform/scene/Node';
import { Skeleton } from '#platform/skeleton/Skeleton';
import { PooledNode } from './PooledNode';
import type { UIEffectShow } from './UIEffectShow';

/** How a puppet plays one of its animations. */
export interface UISpinePlayData {
  /** "ani1" when none is named. */
  name?: string;
  loop?: boolean;
  /** Called at each end of the animation. */
  comp?: () => void;
  /** Seconds to which the animation is cut. */
  start?: number;
  end?: number;
  /** Leaves the animation alone when it plays already. */
  check?: boolean;
  speed?: number;
}

/** Holds one puppet, which its owner places anywhere. Taken from the `ObjectPool` and given back there. */
export class UISpineShow implements Pooled<[path?: string, onLoadNode?: (node: Node) => void]> {
  private readonly holder = new PooledNode();
  private skeleton: Skeleton | null = null;
  private playData: UISpinePlayData | null = null;
  private compFunc: ((animation: string) => void) | null = null;
  private guest: UIEffectShow | null = null;
  private isActive = true;

  constructor(path?: string, onLoadNode?: (node: Node) => void) {
    this.reInit(path, onLoadNode);
  }

  /** Shows another puppet; the callback places it once it has loaded. */
  reInit(path = '', onLoadNode: (node: Node) => void = () => {}): void {
    if (path === '' || path === this.holder.path) return;
    this.leave();
    this.holder.request(path, (node) => {
      node.active = this.isActive;
      this.skeleton = node.getComponent(Skeleton);
      onLoadNode(node);
      this.skeleton?.setCompleteListener((animation) => this.onComplete(animation));
      this.skeleton?.setOnPreLoad(() => {
        if (this.isActive) this.start();
      });
    });
  }

  get node(): Node | null {
    return this.holder.node;
  }

  /** Off: the puppet is hidden and stands still. */
  get active(): boolean {
    return this.isActive;
  }
  set active(value: boolean) {
    this.isActive = value;
    if (this.node !== null) this.node.active = value;
  }

  /** Plays at once, or as soon as the puppet is ready. */
  play(data: UISpinePlayData = {}): void {
    this.playData = data;
    this.start();
  }

  /** Called at every end of any animation. */
  setCompFunc(callback: ((animation: string) => void) | null): void {
    this.compFunc = callback;
  }

  /** Lets effects move with a part of the puppet, or with the whole. */
  addEffect(effectShow: UIEffectShow, childName?: string): void {
    const parent = childName === undefined ? this.node : this.node?.find(childName);
    if (!parent) return;
    this.guest = effectShow;
    parent.addChild(effectShow.content);
  }

  onPoolReset(): void {
    this.leave();
    this.playData = null;
    this.compFunc = null;
    this.isActive = true;
  }

  private start(): void {
    if (this.skeleton === null || this.playData === null) return;
    const { name = 'ani1', loop = false, start, end, check = false, speed = 1 } = this.playData;
    if (check && this.skeleton.getCurrent(0)?.name === name) return;
    this.skeleton.timeScale = speed;
    const entry = this.skeleton.setAnimation(0, name, loop);
    if (entry === null) return;
    entry.start = start ?? entry.start;
    entry.end = Math.min(end ?? entry.end, entry.end);
  }

  private onComplete(animation: string): void {
    if (animation === (this.playData?.name ?? 'ani1')) this.playData?.comp?.();
    this.compFunc?.(animation);
  }

  private leave(): void {
    if (this.guest?.isDisposed === false) this.guest.node.addChild(this.guest.content);
    this.guest = null;
    this.skeleton?.clearTracks();
    this.skeleton?.setCompleteListener(null);
    this.skeleton?.setOnPreLoad(null);
    this.skeleton = null;
    this.holder.clear();
  }
}
