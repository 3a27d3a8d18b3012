type Corner = readonly [topLeft: number, topRight: number, bottomRight: number, bottomLeft: number];

/** Methods that the client uses and that phones and web views of the last years lack. */
const lists = {
  at<T>(this: readonly T[], index: number): T | undefined {
    return this[index < 0 ? this.length + index : index];
  },
  findLast<T>(this: readonly T[], test: (value: T, index: number, all: readonly T[]) => unknown) {
    return this[this.findLastIndex(test)];
  },
  findLastIndex<T>(this: readonly T[], test: (value: T, index: number, all: readonly T[]) => unknown) {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index]!, index, this)) index--;
    return index;
  },
  toReversed<T>(this: readonly T[]): T[] {
    return this.slice().reverse();
  },
  toSorted<T>(this: readonly T[], compare?: (a: T, b: T) => number): T[] {
    return this.slice().sort(compare);
  },
};

const paths = {
  roundRect(
    this: CanvasPath,
    x: number,
    y: number,
    width: number,
    height: number,
    radius: number | Corner,
  ): void {
    const wanted = typeof radius === 'number' ? ([radius, radius, radius, radius] as const) : radius;
    const most = Math.min(width, height) / 2;
    const [topLeft, topRight, bottomRight, bottomLeft] = wanted.map((one) =>
      Math.min(one, most),
    ) as unknown as Corner;
    const [right, bottom] = [x + width, y + height];
    this.moveTo(x + topLeft, y);
    this.arcTo(right, y, right, bottom, topRight);
    this.arcTo(right, bottom, x, bottom, bottomRight);
    this.arcTo(x, bottom, x, y, bottomLeft);
    this.arcTo(x, y, right, y, topLeft);
    this.closePath();
  },
};

/** Gives older browsers what they lack, before the client's code loads. */
export function helpOlderBrowsers(): void {
  provide(Array.prototype, lists);
  provide(String.prototype, { at: lists.at });
  provide(Object, { hasOwn: (owner: object, key: PropertyKey) => Object.hasOwn(owner, key) });
  if (typeof CanvasRenderingContext2D !== 'undefined') provide(CanvasRenderingContext2D.prototype, paths);
}

function provide(target: object, methods: object): void {
  for (const [name, value] of Object.entries(methods)) {
    if (!(name in target)) Object.defineProperty(target, name, { value, configurable: true, writable: true });
  }
}
