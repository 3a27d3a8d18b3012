import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['**/*.test.ts'],
    // Whole-client tests load every module first.
    testTimeout: 30_000,
    hookTimeout: 60_000,
    exclude: ['node_modules/**', 'dist/**', 'tests/browser/**', 'tests/bench/**'],
  },
});
