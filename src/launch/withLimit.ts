import type { HttpCallback } from '#framework/net/HTTP';
import { clock } from '#platform/clock';

const patience = 10_000;

/** Hears of a network failure when no answer comes in time, so that nobody waits for ever; a late one is dropped. */
export function withLimit(callback: HttpCallback<unknown>): HttpCallback<unknown> {
  let isHeard = false;
  const heard: HttpCallback<unknown> = (status, answer, text) => {
    clock.clear(limit);
    if (isHeard) return;
    isHeard = true;
    callback(status, answer, text);
  };
  const limit = clock.setTimeout(() => heard(-1, null, 'Network error'), patience);
  return heard;
}
