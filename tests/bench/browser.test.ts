import { afterAll, beforeAll, describe, test } from 'vitest';
import { BenchPage } from './BenchPage';
import { callTimes } from './callTimes';
import { figure } from './figure';
import { median, medianRatio } from './sideBySide';

const warmUpFrames = 100;
const passes = 3;

describe.skipIf(process.env.CHROMIUM === undefined)('in the browser', () => {
  let bench: BenchPage;

  beforeAll(async () => {
    bench = await BenchPage.open();
  });
  afterAll(() => bench.close());

  test('a moving scene', async () => {
    const times = await callTimes(bench.page, () => bench.run('scene', 'animate'));
    const [ours = [], theirs = []] = ['throughOurTree', 'straight'].map((name) =>
      times.get(name)?.slice(warmUpFrames),
    );
    figure('Frame of 2,000 moving objects : the same straight in pixi.js', medianRatio(ours, theirs), 1.5);
  });

  test('a resting scene', async () => {
    await bench.reload();
    const times = await callTimes(bench.page, () => bench.run('scene', 'rest'));
    const resting = median(times.get('restingFrame') ?? []);
    figure('Screen of 3,000 objects at rest, script per frame', resting, 1, ' ms');
  });

  test('a scrolled list', async () => {
    await bench.reload();
    await bench.run('scrolledCells', 'show');
    const frames: number[][] = [];
    for (let pass = 0; pass < passes; pass++) {
      const times = await callTimes(bench.page, () => bench.run('scrolledCells', 'scroll'));
      times.get('scrolledFrame')?.forEach((time, frame) => {
        frames[frame] = [...(frames[frame] ?? []), time];
      });
    }
    // Other programs disturb single frames: what a frame costs is the least that it took.
    const slowest = Math.max(...frames.map((times) => Math.min(...times)));
    figure('Scrolling 10,000 item cells, script of the slowest frame', slowest, 8, ' ms');
  });
});
