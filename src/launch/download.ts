/** Pauses in milliseconds before a file that did not arrive is asked for again. */
const pauses = [500, 1500];
/** A line that has brought nothing for so many milliseconds is given up; for what nobody needs sooner. */
const patience = 10_000;
const sparePatience = 5_000;

/** What has arrived since the launch, and how much has to, for the page to show. */
export const arrival = { bytes: 0, total: 1, onChange: () => {}, onRetry: () => {} };

/** The server has no such file, so a further try would not find it either. */
export class MissingFile extends Error {}

/** Fetches a file whole; one that is needed again and again when the line fails or `check` throws. */
export async function download<T>(
  address: string,
  check: (bytes: Uint8Array) => T | Promise<T>,
  isNeeded: boolean,
): Promise<T> {
  const silence = isNeeded ? patience : sparePatience;
  for (let tries = 0; ; tries++) {
    const before = arrival.bytes;
    try {
      // What is wrong once may lie in a cache.
      return await check(await fetchBytes(address, tries === 0 ? 'default' : 'reload', silence));
    } catch (error) {
      const pause = pauses[tries];
      if (!isNeeded || pause === undefined || error instanceof MissingFile) throw error;
      console.warn(`${address} is asked for again:`, error);
      arrival.bytes = before;
      arrival.onRetry();
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
  }
}

async function fetchBytes(address: string, cache: RequestCache, silence: number): Promise<Uint8Array> {
  const abort = new AbortController();
  let limit = setTimeout(() => abort.abort(), silence);
  try {
    const response = await fetch(address, { cache, signal: abort.signal });
    if (response.status === 404) throw new MissingFile(address);
    if (!response.ok || response.body === null) throw new Error(`Status ${response.status}`);
    const parts: Uint8Array[] = [];
    for (const reader = response.body.getReader(); ; ) {
      const { done, value } = await reader.read();
      if (done) return joined(parts);
      clearTimeout(limit);
      limit = setTimeout(() => abort.abort(), silence);
      parts.push(value);
      arrival.bytes += value.length;
      arrival.onChange();
    }
  } finally {
    clearTimeout(limit);
  }
}

function joined(parts: readonly Uint8Array[]): Uint8Array {
  const bytes = new Uint8Array(parts.reduce((sum, { length }) => sum + length, 0));
  let at = 0;
  for (const part of parts) {
    bytes.set(part, at);
    at += part.length;
  }
  return bytes;
}
