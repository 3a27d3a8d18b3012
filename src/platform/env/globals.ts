const page = globalThis as Record<string, unknown>;

/** Puts an object where the host program finds it by name, to call it at any time. */
export function publishGlobal(name: string, value: unknown): void {
  page[name] = value;
}

/** What the launch page or the host left under the name. */
export function readGlobal<T>(name: string): T | undefined {
  return page[name] as T | undefined;
}
