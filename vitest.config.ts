import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['**/*.test.ts'],
    // Whole-client tests wait by the client's own clock; these limits only end what hangs, on busy machines too.
    testTimeout: 180_000,
    hookTimeout: 180_000,
    // Half of a test file's time would go into translating the client's modules once more.
    experimental: { fsModuleCache: true },
    exclude: ['node_modules/**', 'dist/**', 'tests/browser/**', 'tests/bench/**'],
  },
});
