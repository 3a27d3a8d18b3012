import { Component } from '#platform/scene/Component';
import { registerClass } from '#platform/scene/classNames';
import type { Node } from '#platform/scene/Node';
import { Tween } from '#platform/tween/Tween';

/** Seconds between a move's end and its callback. */
const pauseAfterMove = 0.1;

/** Stands on the root of a scene character: moves, turns and tilts it, and holds the node for its body. */
export class SceneObjRootCom extends Component {
  attachNode!: Node;
  rotNode!: Node;
  posNode!: Node;
  rotOffNode!: Node;

  /** Where it stands, or goes to. */
  private x = 0;
  private y = 0;

  get AttachNode(): Node {
    return this.attachNode;
  }

  get PosNode(): Node {
    return this.posNode;
  }

  get Pos(): { x: number; y: number } {
    return { x: this.posNode.x, y: this.posNode.y };
  }

  /** Puts it there at once; a missing coordinate stays. */
  SetPos(x = this.x, y = this.y): void {
    this.x = x;
    this.y = y;
    this.Stop();
    this.posNode.setPosition(x, y);
  }

  /** Moves the character, or a node inside it. The callback runs a moment after the arrival, at once when it is there. */
  Move(x?: number, y?: number, node?: Node, duration = 1, callback?: () => void): void {
    const from = node ?? { x: this.x, y: this.y };
    const target = { x: x ?? from.x, y: y ?? from.y };
    if (target.x === from.x && target.y === from.y) {
      callback?.();
      return;
    }
    if (node === undefined) {
      this.x = target.x;
      this.y = target.y;
    }
    const moved = node ?? this.posNode;
    Tween.stopAll(moved);
    const tween = new Tween(moved).to(target, duration);
    if (callback !== undefined) tween.wait(pauseAfterMove).call(callback);
    tween.start();
  }

  /** Its place among its siblings; the last one, drawn on top, when none is given. */
  setIndex(index = Number.POSITIVE_INFINITY): void {
    this.node.siblingIndex = index;
  }

  /** Ends the way that it is on; nobody is called back. */
  Stop(): void {
    Tween.stopAll(this.posNode);
  }

  override onDestroy(): void {
    this.Stop();
  }
}

registerClass('SceneObjRootCom', SceneObjRootCom);
