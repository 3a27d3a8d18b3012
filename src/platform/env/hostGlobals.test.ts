/*
 * Checks the fallback `performance.now` of `hostGlobals`, which is imported only after the real
 * one is hidden.
 */
import { expect, test, vi } from 'vitest';

test("time goes on where the device's clock is set back and the host has no other", async () => {
  const clock = vi.spyOn(Date, 'now').mockReturnValue(1_000_000);
  vi.stubGlobal('performance', undefined);
  await import('./hostGlobals');
  const { now } = performance;
  vi.unstubAllGlobals();
  const passed = [0, 20, -60_000, 16].map((step) => {
    clock.mockReturnValue(Date.now() + step);
    return now();
  });
  // The minute back counts as 0, so 20 stays 20 and the next 16 make 36.
  expect(passed).toEqual([0, 20, 20, 36]);
});
