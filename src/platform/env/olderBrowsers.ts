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

/** Gives older browsers what they lack, before the client's code loads. */
export function helpOlderBrowsers(): void {
  provide(Array.prototype, lists);
  provide(String.prototype, { at: lists.at });
  provide(Object, {
    hasOwn: (owner: object, key: PropertyKey) => Object.getOwnPropertyDescriptor(owner, key) !== undefined,
  });
}

function provide(target: object, methods: object): void {
  for (const [name, value] of Object.entries(methods)) {
    if (!(name in target)) Object.defineProperty(target, name, { value, configurable: true, writable: true });
  }
}
