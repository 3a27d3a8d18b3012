import { defineConfig } from 'vitest/config';

/** Measures on an otherwise idle machine, one file after the other. */
export default defineConfig({
  test: { include: ['tests/bench/**/*.test.ts'], fileParallelism: false, testTimeout: 60_000 },
});
