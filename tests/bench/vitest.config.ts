import { defineConfig } from 'vitest/config';
import { FigureTable } from './FigureTable.ts';

/** Measures one file after the other. */
export default defineConfig({
  test: {
    include: ['tests/bench/**/*.test.ts'],
    fileParallelism: false,
    testTimeout: 300_000,
    hookTimeout: 120_000,
    reporters: ['default', new FigureTable()],
  },
});
