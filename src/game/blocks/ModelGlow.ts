import { clock, type TimerId } from '#platform/clock';
import { BlockConfig } from './BlockConfig';

/** Milliseconds between two steps of a pattern, and after all cells at once. */
const stepPause = 300;
const allPause = 3000;

const oneOf = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)]!;
const allCells = Array.from({ length: BlockConfig.MODEL_POS_MAX }, (_, cell) => cell);

/** The cells that light up together, step after step. */
const patterns: readonly (() => readonly (readonly number[])[])[] = [
  () => [allCells],
  () => oneOf(BlockConfig.EffectPaths1).map((cell) => [cell]),
  () => oneOf(BlockConfig.EffectPaths2),
];

/** The lights that run over a model as long as it is full. */
export class ModelGlow {
  private isOn = false;
  private timer: TimerId | undefined;

  constructor(private readonly light: (cell: number, isOn: boolean) => void) {}

  show(isOn: boolean): void {
    if (isOn === this.isOn) return;
    this.stop();
    this.isOn = isOn;
    if (isOn) this.begin();
    else for (const cell of allCells) this.light(cell, false);
  }

  /** The cells are gone. */
  stop(): void {
    this.isOn = false;
    clock.clear(this.timer);
  }

  private begin(): void {
    this.step(oneOf(patterns)());
  }

  private step([cells = [], ...others]: readonly (readonly number[])[]): void {
    for (const cell of cells) this.light(cell, true);
    const pause = cells.length === allCells.length ? allPause : stepPause;
    this.timer = clock.setTimeout(() => (others.length > 0 ? this.step(others) : this.begin()), pause);
  }
}
