/*
 * Plays a long sleep of the device to the shared clock by passing `follow` large spans.
 */
import { expect, test } from 'vitest';
import { clock } from './clock';

test('after a sleep of the device a repeating timer runs once and keeps its beat', () => {
  const start = clock.sinceStart;
  const turns: number[] = [];
  const timer = clock.setInterval(() => turns.push(clock.sinceStart - start), 100);
  // The timer runs at 100, then skips 36,000 turns at once and is next due at 3,600,100.
  clock.follow(5000, 3_600_050);
  clock.follow(6000, 60);
  clock.clear(timer);
  expect(turns).toEqual([100, 3_600_100]);
  expect(clock.now).toBe(6000);
});

test('after a sleep what a late timer begins still has its time', () => {
  const events: string[] = [];
  clock.setTimeout(() => {
    events.push('asked');
    clock.setTimeout(() => events.push('given up'), 10_000);
  }, 2000);
  // The inner timer counts from 3,600,000, not from 2000, so it is due only after 10,000 more.
  clock.follow(7000, 3_600_000);
  expect(events).toEqual(['asked']);
  clock.follow(8000, 10_000);
  expect(events).toEqual(['asked', 'given up']);
});
