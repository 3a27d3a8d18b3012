import type { Reporter, TestModule } from 'vitest/node';

/** Ends the run with one table of all figures. */
export class FigureTable implements Reporter {
  onTestRunEnd(modules: readonly TestModule[]): void {
    const tests = modules.flatMap((module) => [...module.children.allTests()]);
    const rows = tests
      .flatMap((test) => test.meta().figures ?? [])
      .map(
        ({ name, most, measured, unit }) =>
          [name, `${most}${unit}`, `${measured.toPrecision(3)}${unit}`] as const,
      );
    const width = Math.max(...rows.map(([name]) => name.length));
    console.log();
    for (const [name, most, measured] of [['Figure', 'at most', 'measured'] as const, ...rows]) {
      console.log(`${name.padEnd(width)} ${most.padStart(10)} ${measured.padStart(12)}`);
    }
  }
}
