import type { BoneDef, BoneValue } from './SkeletonData';

const RADIANS = Math.PI / 180;

/** One bone: how it stands at rest, how an animation moves it, and where that puts it in the skeleton's space. */
export class Bone {
  parent: Bone | null = null;
  readonly x: number;
  readonly y: number;
  private readonly angle: number;
  private readonly scaleX: number;
  private readonly scaleY: number;
  /** What animations add (growth: by which they multiply). */
  readonly pose: Record<BoneValue, number> = { x: 0, y: 0, angle: 0, scaleX: 1, scaleY: 1 };
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;

  constructor({ at = [0, 0], angle = 0, scale = [1, 1] }: BoneDef) {
    [this.x, this.y] = at;
    this.angle = angle;
    [this.scaleX, this.scaleY] = scale;
  }

  /** Places the bone; its parent must have been placed before. */
  place(): void {
    const { pose, parent } = this;
    const angle = (this.angle + pose.angle) * RADIANS;
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    const sx = this.scaleX * pose.scaleX;
    const sy = this.scaleY * pose.scaleY;
    const x = this.x + pose.x;
    const y = this.y + pose.y;
    const [a, b, c, d] = [cos * sx, sin * sx, -sin * sy, cos * sy];
    if (parent === null) {
      [this.a, this.b, this.c, this.d, this.tx, this.ty] = [a, b, c, d, x, y];
      return;
    }
    this.a = parent.a * a + parent.c * b;
    this.b = parent.b * a + parent.d * b;
    this.c = parent.a * c + parent.c * d;
    this.d = parent.b * c + parent.d * d;
    this.tx = parent.a * x + parent.c * y + parent.tx;
    this.ty = parent.b * x + parent.d * y + parent.ty;
  }
}
