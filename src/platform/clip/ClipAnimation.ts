import { guard } from '../events';
import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { type Key, valueAt } from '../tween/keys';

/** Movements of the nodes below the component's own, by their path ("" is the node itself). */
export interface ClipDef {
  duration: number;
  loop?: boolean;
  nodes: Record<string, Partial<Record<keyof typeof setters, Key[]>>>;
}

const setters = {
  x: (node: Node, value: number) => node.setPosition(value, node.y),
  y: (node: Node, value: number) => node.setPosition(node.x, value),
  scale: (node: Node, value: number) => node.setScale(value),
  scaleX: (node: Node, value: number) => node.setScale(value, node.scaleY),
  scaleY: (node: Node, value: number) => node.setScale(node.scaleX, value),
  angle: (node: Node, value: number) => {
    node.angle = value;
  },
  alpha: (node: Node, value: number) => {
    node.alpha = value;
  },
  /** Shown from 1 on. */
  visible: (node: Node, value: number) => {
    node.visible = value >= 1;
  },
};

type Movement = [node: Node, set: (node: Node, value: number) => void, keys: Key[]];

/** Plays prepared movements of nodes. */
export class ClipAnimation extends Component {
  clips: Record<string, ClipDef> = {};
  /** What plays when no clip is named; the first one when not set. */
  defaultClip = '';
  playOnLoad = false;
  private clip: ClipDef | null = null;
  private movements: Movement[] = [];
  private time = 0;
  private moving = false;
  private finishListener: (() => void) | null = null;

  override onLoad(): void {
    if (this.playOnLoad) this.play();
  }

  get isPlaying(): boolean {
    return this.moving;
  }

  /** Plays from the start; a clip that was paused goes on. */
  play(name = this.defaultClip || (Object.keys(this.clips)[0] ?? '')): void {
    const clip = this.clips[name];
    if (clip === undefined) return;
    if (clip !== this.clip || this.time >= clip.duration) this.rewind(clip);
    this.moving = true;
    this.apply();
  }

  pause(): void {
    this.moving = false;
  }

  /** Ends the clip; the next play starts anew. */
  stop(): void {
    this.moving = false;
    this.clip = null;
  }

  /** Told when a clip that does not loop has reached its end. */
  setFinishListener(listener: (() => void) | null): void {
    this.finishListener = listener;
  }

  override update(seconds: number): void {
    if (!this.moving || this.clip === null) return;
    const { duration, loop } = this.clip;
    this.time += seconds;
    if (loop) this.time %= duration;
    this.apply();
    if (loop || this.time < duration) return;
    this.moving = false;
    if (this.finishListener !== null) guard(this, this.finishListener);
  }

  private rewind(clip: ClipDef): void {
    this.clip = clip;
    this.time = 0;
    this.movements = Object.entries(clip.nodes).flatMap(([path, values]) => {
      const node = path === '' ? this.node : this.node.find(path);
      if (node === null) return [];
      return Object.entries(values).map(
        ([key, keys]): Movement => [node, setters[key as keyof typeof setters], keys],
      );
    });
  }

  private apply(): void {
    for (const [node, set, keys] of this.movements) set(node, valueAt(keys, this.time));
  }
}
