import { expect, TestRunner } from 'vitest';

export interface Figure {
  name: string;
  measured: number;
  most: number;
  unit: string;
}

declare module 'vitest' {
  interface TaskMeta {
    figures?: Figure[];
  }
}

/**
 * Puts a figure into the table that ends the run; ratios have no unit. One that is larger than it should be,
 * or that measured nothing, fails its test.
 */
export function figure(name: string, measured: number, most: number, unit = ''): void {
  const { meta } = TestRunner.getCurrentTest()!;
  meta.figures = [...(meta.figures ?? []), { name, measured, most, unit }];
  expect.soft(measured, name).toBeGreaterThan(0);
  expect.soft(measured, name).toBeLessThanOrEqual(most);
}
