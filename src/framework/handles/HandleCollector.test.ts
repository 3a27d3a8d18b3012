/*
 * Checks how handles begin and end in a collector, and the object pool and per-frame loop beneath
 * them. `Probe` logs its own start and end, so one string shows the whole order. Pool and loop are
 * shared by the tests, so what a test begins in the loop must be stopped again.
 */
import { expect, test, vi } from 'vitest';
import { frames } from '#tests/fixtures/frames';
import { Looper } from '../Looper';
import { ObjectPool } from '../ObjectPool';
import { FrameTimerHandle } from './FrameTimerHandle';
import { HandleBase } from './HandleBase';
import { HandleCollector } from './HandleCollector';
import { LooperHandle } from './LooperHandle';

let log: string[] = [];

class Probe extends HandleBase<[name: string]> {
  static Create(name: string): Probe {
    return ObjectPool.Get(Probe).init(name);
  }
  register(): void {
    log.push(`+${this.values[0]}`);
  }
  unregister(): void {
    log.push(`-${this.values[0]}`);
  }
}

test('ends a handle before its successor begins, and keyed handles before the others', () => {
  log = [];
  const collector = HandleCollector.Create();
  collector.Add(Probe.Create('free'));
  collector.KeyAdd('a', Probe.Create('a1'));
  collector.KeyAdd('b', Probe.Create('b'));
  collector.KeyAdd('a', Probe.Create('a2'));
  collector.KeyRemove('unknown');
  const leaving = Probe.Create('leaving');
  collector.Add(leaving);
  leaving.removeSelfFromCollector();
  HandleCollector.Destory(collector);
  // Replacing `a1` takes the key `a` out of the map and puts it back behind `b`, so `b` ends
  // before `a2`.
  expect(log.join(' ')).toBe('+free +a1 +b -a1 +a2 +leaving -leaving -b -a2 -free');

  log = [];
  // The destroyed collector went into the pool and comes back as the same object, so it must be
  // empty by then.
  expect(HandleCollector.Create()).toBe(collector);
  collector.RemoveAll();
  expect(log).toEqual([]);
});

test('a handle whose first call ends its collector leaves nothing behind', () => {
  const callback = vi.fn();
  for (const isKeyed of [true, false]) {
    const collector = HandleCollector.Create();
    const handle = FrameTimerHandle.Create(() => {
      callback();
      HandleCollector.Destory(collector);
    }, 1);
    if (isKeyed) collector.KeyAdd('timer', handle);
    else collector.Add(handle);
  }
  // One call per turn of the loop above; a timer that outlived its collector would be called again
  // in these frames.
  frames(3);
  expect(callback).toHaveBeenCalledTimes(2);
});

test('a pooled object comes back initialised anew', () => {
  class Pooled {
    constructor(public value: number) {}
    reInit(value: number): void {
      this.value = value * 10;
    }
    onPoolReset(): void {}
  }
  const first = ObjectPool.Get(Pooled, 1);
  expect(first.value).toBe(1);
  ObjectPool.Push(first);
  // The second push must not count, or the pool would hand `first` to two owners.
  ObjectPool.Push(first);
  expect(ObjectPool.Get(Pooled, 2)).toBe(first);
  // 2 * 10: a reused object takes its arguments through `reInit`, not the constructor.
  expect(first.value).toBe(20);
  expect(ObjectPool.Get(Pooled, 3)).not.toBe(first);
});

test('per-frame functions may begin and stop others within the frame, and one that fails stops none', () => {
  const report = vi.spyOn(console, 'error').mockReturnValue();
  const calls: string[] = [];
  const late = () => void calls.push('late');
  const stopped = () => void calls.push('stopped');
  const first = () => {
    calls.push('first');
    Looper.BeginLoop(late);
    Looper.StopLoop(stopped);
    throw new Error('broken');
  };
  const collector = HandleCollector.Create();
  collector.Add(LooperHandle.Create(first));
  collector.Add(LooperHandle.Create(stopped));
  const count = Looper.FrameCount;
  frames();
  // `late` joins the running pass, while `stopped` drops out before its turn.
  expect(calls).toEqual(['first', 'late']);
  expect(Looper.FrameCount).toBe(count + 1);
  expect(report).toHaveBeenCalledOnce();
  collector.RemoveAll();
  // `late` was begun without a handle, so `RemoveAll` can't end it.
  Looper.StopLoop(late);
  frames();
  expect(calls).toHaveLength(2);
  report.mockRestore();
});
