/** Methods that the client uses and that phones and web views of the last years lack. */
interface Lists<T> {
  at(index: number): T | undefined;
  findLast(test: (value: T, index: number, all: readonly T[]) => unknown): T | undefined;
  findLastIndex(test: (value: T, index: number, all: readonly T[]) => unknown): number;
  toReversed(): T[];
  toSorted(compare?: (a: T, b: T) => number): T[];
}

// `tsconfig.client.json` knows no newer methods but these.
declare global {
  interface ReadonlyArray<T> extends Lists<T> {}
  interface Array<T> extends Lists<T> {}
  interface String {
    at(index: number): string | undefined;
  }
  interface ObjectConstructor {
    hasOwn(owner: object, key: PropertyKey): boolean;
  }
}

const lists: Lists<unknown> & ThisType<readonly unknown[]> = {
  at(index) {
    return this[index < 0 ? this.length + index : index];
  },
  findLast(test) {
    return this[this.findLastIndex(test)];
  },
  findLastIndex(test) {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index], index, this)) index--;
    return index;
  },
  toReversed() {
    return this.slice().reverse();
  },
  toSorted(compare) {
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
