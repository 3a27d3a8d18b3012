/*
 * Checks the basic services that the rest of the framework builds on: single instances, data
 * objects, events and console output. Instances are kept per class and outlast a test, so most
 * tests declare classes of their own. Tests that expect an error replace `console.error` and
 * restore it at the end.
 */
import { expect, test, vi } from 'vitest';
import { Node } from '#platform/scene/Node';
import { DataBase } from './DataBase';
import { DataManager } from './DataManager';
import { Debugger } from './Debugger';
import { EventCtrl } from './EventCtrl';
import { IsEmpty } from './IsEmpty';
import { Singleton } from './Singleton';
import { SingletonCom } from './SingletonCom';

test('each class has one instance of its own until it is destroyed', () => {
  class Base extends Singleton {
    /**
     * A field, so each instance has its own mock and the count below belongs to `base` alone.
     */
    override onDestroy = vi.fn();
  }
  class Derived extends Base {}
  const base = Base.Inst();
  expect(Base.Inst()).toBe(base);
  // `Base` already has an instance here, yet the subclass gets its own and not the inherited one.
  expect(Derived.Inst()).toBeInstanceOf(Derived);
  Base.Destroy();
  Base.Destroy();
  expect(base.onDestroy).toHaveBeenCalledOnce();
  expect(Base.Inst()).not.toBe(base);
});

test('a component is its class instance from load to end, and the first one stays', () => {
  class Service extends SingletonCom {}
  const report = vi.spyOn(console, 'error').mockReturnValue();
  const [first, second] = [new Service(), new Service()];
  first.node = second.node = new Node();
  // Construction alone registers nothing; `onLoad` does.
  expect(Service.Inst()).toBeUndefined();
  first.onLoad();
  second.onLoad();
  // The map still holds `first`, so the end of the rejected component must not remove it.
  second.onDestroy();
  expect(Service.Inst()).toBe(first);
  expect(report).toHaveBeenCalledExactlyOnceWith('Single Create Twice:Service');
  first.onDestroy();
  expect(Service.Inst()).toBeUndefined();
  report.mockRestore();
});

test('resets all data objects, also after one that fails, and tears them down', () => {
  const report = vi.spyOn(console, 'error').mockReturnValue();
  class Failing extends DataBase {
    override onSwitch(): void {
      throw new Error('broken');
    }
  }
  class Bag extends DataBase {
    items = 1;
    override onSwitch(): void {
      this.items = 0;
    }
  }
  // Made before `Bag`, so that the failure comes first and the reset has to get past it.
  Failing.Inst();
  const bag = Bag.Inst();
  DataManager.Inst().onSwitch();
  expect(bag.items).toBe(0);
  expect(report.mock.calls[0]?.[0]).toContain('[Failing]');

  DataManager.Inst().onDestroy();
  bag.items = 1;
  const next = Bag.Inst();
  DataManager.Inst().onSwitch();
  // The old bag keeps its 1 because the switch no longer reaches it; the 0 shows that `next` is
  // another object.
  expect([bag.items, next.items]).toEqual([1, 0]);
  report.mockRestore();
});

test('events reach their listeners in order, and once-listeners once', () => {
  const events = EventCtrl.Inst();
  const calls: unknown[] = [];
  const target = { name: 'target' };
  function listener(this: typeof target, value: number): void {
    calls.push([this.name, value]);
  }
  events.on('test', listener, target);
  events.on('test', () => void calls.push('once'), undefined, true);
  events.emit('test', 1);
  events.emit('test', 2);
  // Takes the same function and target as `on` did; 3 then reaches nobody.
  events.off('test', listener, target);
  events.emit('test', 3);
  expect(calls).toEqual([['target', 1], 'once', ['target', 2]]);
});

test('describes objects for the console', () => {
  const report = vi.spyOn(console, 'error').mockReturnValue();
  class Bag {
    size = 2;
    name = 'x';
  }
  const bag = new Bag();
  Debugger.LogError('full', bag);
  expect(report).toHaveBeenCalledWith('[Bag]ERROR:full', bag);
  expect(Debugger.ObjectToString(bag)).toBe('{\n\t[size] = 2\n\t[name] = x\n}');
  expect(Debugger.ObjectToString({})).toBe('{\n}');
  report.mockRestore();
});

// Not the same as falsy: `false` and `NaN` count as values, while an empty array is empty although
// it is truthy. An object without fields is not empty.
test.each<[value: unknown, isEmpty: boolean]>([
  [undefined, true],
  [null, true],
  [0, true],
  ['', true],
  [[], true],
  [false, false],
  [Number.NaN, false],
  [{}, false],
  [[0], false],
])('%j is empty: %s', (value, isEmpty) => {
  expect(IsEmpty(value)).toBe(isEmpty);
});
