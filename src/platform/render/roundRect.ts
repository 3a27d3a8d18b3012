/**
 * Adds a rounded rectangle to the current path as one closed outline, leaving beginPath and fill
 * to the caller.
 */
type Corners = readonly [topLeft: number, topRight: number, bottomRight: number, bottomLeft: number];

/** The path of the name, for canvases that lack it. */
export function roundRect(
  this: CanvasPath,
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number | Corners,
): void {
  const wanted = typeof radius === 'number' ? ([radius, radius, radius, radius] as const) : radius;
  // Neighbouring corners can't overlap this way: in a 40 by 10 box, a radius of 8 becomes 5.
  const most = Math.min(width, height) / 2;
  const [topLeft, topRight, bottomRight, bottomLeft] = wanted.map((one) =>
    Math.min(one, most),
  ) as unknown as Corners;
  const [right, bottom] = [x + width, y + height];
  this.moveTo(x + topLeft, y);
  // Each arcTo also draws the straight edge leading to its curve.
  this.arcTo(right, y, right, bottom, topRight);
  this.arcTo(right, bottom, x, bottom, bottomRight);
  this.arcTo(x, bottom, x, y, bottomLeft);
  this.arcTo(x, y, right, y, topLeft);
  this.closePath();
}
