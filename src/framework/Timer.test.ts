/*
 * Drives the shared `Timer` through simulated frames and compares what its callbacks wrote into
 * `calls`. `perFrame` turns that list into one string per frame, so the tests can tell a tick that
 * came late from one that never came. The timer outlives each test, so a timer must run out or be
 * cancelled before its test ends.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { frames } from '#tests/fixtures/frames';
import { FrameTimerHandle } from './handles/FrameTimerHandle';
import { HandleCollector } from './handles/HandleCollector';
import { Timer } from './Timer';
import { gameClock } from './time/gameClock';

const timer = Timer.Inst();
let calls: string[];
/**
 * Looks up `calls` when it runs, so it writes into whichever list was assigned last.
 */
const tick = () => void calls.push('tick');
const end = () => void calls.push('end');

beforeEach(() => {
  calls = [];
});

/** What each of the next frames called. */
function perFrame(count: number, seconds: number): string[] {
  // A fresh list per frame: a silent frame gives an empty string, and two calls in one frame share
  // an entry.
  return Array.from({ length: count }, () => {
    calls = [];
    frames(1, seconds);
    return calls.join(' ');
  });
}

test.each<[name: string, start: () => unknown, seconds: number, now: string, later: string[]]>([
  ['a delay', () => timer.AddRunTimer(tick, 1, 1, false), 0.6, '', ['', 'tick', '', '']],
  [
    'three ticks, one at once',
    () => timer.AddRunTimer(tick, 1, 3),
    1.01,
    'tick',
    ['tick', 'tick', 'tick', ''],
  ],
  ['a count-down', () => timer.AddCountDownTT(tick, end, 3), 1.001, 'tick', ['tick', 'tick', 'tick end', '']],
  ['a fraction', () => timer.AddCountDownTT(tick, end, 0.7, 1, false), 0.5, '', ['', 'end', '']],
  ['a server time gone by', () => timer.AddCountDownCT(tick, end, 1), 0.1, 'tick', ['end', '']],
  ['one frame', () => timer.AddRunFrameTimer(tick, 3, 1, false), 0.1, '', ['tick', '']],
  ['three frames', () => timer.AddRunFrameTimer(tick, 1, 3, false), 0.1, '', ['tick', 'tick', 'tick', '']],
  [
    'a budget of ten by steps of two',
    () => timer.AddRunFrameTimer(tick, 2, 10, false),
    0.1,
    '',
    ['tick', 'tick', 'tick', 'tick', '', 'tick', ''],
  ],
])('%s', (_name, start, seconds, now, later) => {
  start();
  // Only an immediate run can be here, as no frame has passed yet.
  expect(calls.join(' ')).toBe(now);
  expect(perFrame(later.length, seconds)).toEqual(later);
});

test('a late timer catches up by one tick per frame', () => {
  const handle = timer.AddRunTimer(tick, 1, -1, false);
  frames(1, 3.5);
  // The frame at 3.5 s made the first tick, which `perFrame` drops. The ticks due at 2 s and 3 s
  // follow one a frame; the next is due at 4 s.
  expect(perFrame(4, 0.01)).toEqual(['tick', 'tick', '', '']);
  timer.CancelTimer(handle);
  expect(perFrame(1, 5)).toEqual(['']);
});

test('makes no count-down without its callbacks, and cancels nothing quietly', () => {
  expect(timer.AddCountDownTT(tick, undefined, 1)).toBeUndefined();
  expect(timer.AddCountDownCT(undefined, end, gameClock.server)).toBeUndefined();
  timer.CancelTimer(undefined);
  expect(calls).toEqual([]);
});

test('runs all ticks before the ends, also when one fails or cancels another', () => {
  const report = vi.spyOn(console, 'error').mockReturnValue();
  const note = (name: string) => () => void calls.push(name);
  const failing = () => {
    calls.push('A tick');
    // B's tick and end were collected before any callback ran, so cancelling it here comes too
    // late to stop them.
    timer.CancelTimer(second);
    throw new Error('broken');
  };
  timer.AddCountDownTT(failing, note('A end'), 1, 1, false);
  const second = timer.AddCountDownTT(note('B tick'), note('B end'), 1, 1, false);
  expect(perFrame(2, 1.01)).toEqual(['A tick B tick A end B end', '']);
  expect(report).toHaveBeenCalledOnce();
  report.mockRestore();
});

test('a frame timer ends with its collector', () => {
  const collector = HandleCollector.Create();
  collector.KeyAdd('wait', FrameTimerHandle.Create(tick, 1, 100, false));
  expect(perFrame(2, 0.1)).toEqual(['tick', 'tick']);
  // 98 frames of the budget are left, so the silence comes from the removal.
  collector.KeyRemove('wait');
  expect(perFrame(1, 0.1)).toEqual(['']);
});
