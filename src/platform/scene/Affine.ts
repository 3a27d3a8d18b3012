/** A point in any of the client's spaces. */
export interface Point {
  x: number;
  y: number;
}

/** A flat transform: x' = a·x + c·y + tx, y' = b·x + d·y + ty. */
export class Affine {
  constructor(
    readonly a = 1,
    readonly b = 0,
    readonly c = 0,
    readonly d = 1,
    readonly tx = 0,
    readonly ty = 0,
  ) {}

  apply({ x, y }: Point): Point {
    return { x: this.a * x + this.c * y + this.tx, y: this.b * x + this.d * y + this.ty };
  }

  /** This transform after the given one. */
  after(first: Affine): Affine {
    return new Affine(
      this.a * first.a + this.c * first.b,
      this.b * first.a + this.d * first.b,
      this.a * first.c + this.c * first.d,
      this.b * first.c + this.d * first.d,
      this.a * first.tx + this.c * first.ty + this.tx,
      this.b * first.tx + this.d * first.ty + this.ty,
    );
  }

  /** The way back; a transform that squeezes everything flat leads to a point that nothing hits. */
  inverse(): Affine {
    const size = this.a * this.d - this.b * this.c;
    if (size === 0) return new Affine(0, 0, 0, 0, Number.NaN, Number.NaN);
    return new Affine(
      this.d / size,
      -this.b / size,
      -this.c / size,
      this.a / size,
      (this.c * this.ty - this.d * this.tx) / size,
      (this.b * this.tx - this.a * this.ty) / size,
    );
  }
}
