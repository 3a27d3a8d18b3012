/*
 * Draws a picture or plate at a fixed offset from a bone. The offset is computed once in the
 * constructor; after the bones are placed, each move combines it with the bone's matrix and splits
 * the result into position, angle and scale for the node.
 */
import type { Frame } from '../assets/Frame';
import { pictureFrame } from '../assets/pictures';
import { Affine } from '../scene/Affine';
import { Node } from '../scene/Node';
import type { Bone } from './Bone';
import type { SlotDef } from './SkeletonData';

const DEGREES = 180 / Math.PI;

/** Puts a node where a bone stands. */
export function placeAt(node: Node, { a, b, c, d, tx, ty }: Affine | Bone): void {
  // A mirrored bone has a negative determinant and so gets a negative vertical scale; shear is
  // lost. For a = 0, b = 2, c = -3, d = 0 this gives 90 degrees and scales 2 and 3.
  const scaleX = Math.hypot(a, b);
  node.setPosition(tx, ty);
  node.angle = Math.atan2(b, a) * DEGREES;
  node.setScale(scaleX, scaleX === 0 ? 0 : (a * d - b * c) / scaleX);
}

/** What a slot shows, moving with its bone. */
export class SlotNode extends Node {
  /** From the slot to its bone. */
  private readonly place: Affine;

  constructor(
    name: string,
    private readonly bone: Bone,
    private readonly def: SlotDef,
  ) {
    super(name);
    const { at = [0, 0], angle = 0, scale = [1, 1] } = def;
    const own = new Node();
    own.setPosition(...at);
    own.angle = angle;
    own.setScale(...scale);
    this.place = own.matrix;
    this.setAlpha();
    const [width, height] = def.size ?? [0, 0];
    if (def.picture !== undefined) this.showFrame(pictureFrame(def.picture), width, height);
    else if (def.plate !== undefined) {
      this.visual = { kind: 'shape', style: def.plate, ...this.placing(width, height) };
    }
  }

  /** How opaque an animation makes the slot; without one it is as its description says. */
  setAlpha(alpha = this.def.alpha ?? 1): void {
    this.alpha = alpha;
  }

  showFrame(frame: Frame, width = 0, height = 0): void {
    // A size of 0 falls back to the frame's own, so a picture swapped in without a size ignores
    // the one in the description.
    this.visual = { kind: 'picture', frame, ...this.placing(width || frame.width, height || frame.height) };
  }

  move(): void {
    const { a, b, c, d, tx, ty } = this.bone;
    placeAt(this, new Affine(a, b, c, d, tx, ty).after(this.place));
  }

  private placing(width: number, height: number) {
    const tint = this.def.color === undefined ? 0xffffff : Number.parseInt(this.def.color.slice(1), 16);
    // Centres the drawing on the slot's origin: 10 by 20 gives left -5 and top 10.
    return { width, height, left: -width / 2, top: height / 2, tint };
  }
}
