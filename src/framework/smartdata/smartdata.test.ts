import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { frames } from '#tests/fixtures/frames';
import { HandleCollector } from '../handles/HandleCollector';
import { SMDHandle } from '../handles/SMDHandle';
import { hooks } from '../hooks';
import { SMDMap } from './SMDMap';
import { SmartDatRouter } from './SmartDatRouter';
import { CreateSMD, ReleaseSMD, ResetSMD, SMDTriggerNotify, smartdata } from './smartdata';

class Record {
  @smartdata level?: number;
  @smartdata isOpen = false;
  @smartdata list: number[] = [];
  plain = 'start';
}

let calls: string[];
let owner: HandleCollector;
const note = (name: string) => () => void calls.push(name);

beforeEach(() => {
  calls = [];
  owner = HandleCollector.Create();
});
afterEach(() => HandleCollector.Destory(owner));

function delivered(): string {
  calls = [];
  frames();
  return calls.join(' ');
}

test('tells subscribers of changed values once, in the next frame', () => {
  const record = CreateSMD(Record);
  owner.Add(SMDHandle.Create(record, note('level+open'), 'level', 'isOpen'));
  owner.Add(SMDHandle.Create(record, note('list'), 'list'));
  owner.Add(SMDHandle.Create(record, note('any')));
  expect(delivered()).toBe('');

  record.level = 0;
  record.isOpen = true;
  record.isOpen = false;
  expect(calls).toEqual([]);
  expect(delivered()).toBe('any level+open');

  record.level = 0;
  record.list.push(1);
  expect(delivered()).toBe('');
  SMDTriggerNotify(record, 'list');
  expect(delivered()).toBe('any list');
  record.list = [1];
  expect(delivered()).toBe('any list');
  SMDTriggerNotify(record);
  expect(delivered()).toBe('level+open list any');
});

test('never shares start values between records', () => {
  expect(CreateSMD(Record).list).not.toBe(CreateSMD(Record).list);
});

test('delivers changes made by a callback in the same pass, but runs no subscription twice', () => {
  const [first, second] = [CreateSMD(Record), CreateSMD(Record)];
  const change = () => {
    calls.push('second');
    first.level = 2;
    third.level = 2;
  };
  const third = CreateSMD(Record);
  owner.Add(SMDHandle.Create(first, note('first')));
  owner.Add(SMDHandle.Create(second, change));
  owner.Add(SMDHandle.Create(third, note('third')));
  first.level = 1;
  second.level = 1;
  expect(delivered()).toBe('first second third');
  expect(delivered()).toBe('');
});

test('drops the pending delivery of an ended subscription, except when it leaves by itself', () => {
  const record = CreateSMD(Record);
  const leaving = SMDHandle.Create(record, note('leaving'));
  const displaced = SMDHandle.Create(record, note('displaced'));
  owner.KeyAdd('removed', SMDHandle.Create(record, note('removed')));
  owner.Add(leaving);
  owner.Add(displaced);
  record.level = 1;
  owner.KeyRemove('removed');
  displaced.BindFunc();
  displaced.removeSelfFromCollector();
  leaving.removeSelfFromCollector();
  expect(delivered()).toBe('leaving');
  record.level = 2;
  expect(delivered()).toBe('');
});

test('goes on after a callback that fails, and names the record', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const record = CreateSMD(Record);
  owner.Add(
    SMDHandle.Create(record, () => {
      throw new Error('broken');
    }),
  );
  owner.Add(SMDHandle.Create(record, note('next')));
  record.level = 1;
  expect(delivered()).toBe('next');
  expect(log.mock.calls[0]?.[0]).toContain('[Record]');
  expect(delivered()).toBe('');
  log.mockRestore();
});

test('a debug package shows the developer what failed', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const ask = vi.spyOn(hooks, 'askDeveloper');
  const check = vi.spyOn(hooks, 'isSmartDataChecked').mockReturnValue(true);
  SmartDatRouter.Init();
  const record = CreateSMD(Record);
  const failing = () => {
    throw new Error('broken');
  };
  owner.Add(SMDHandle.Create(record, failing));
  owner.Add(SMDHandle.Create(record, note('next')));
  record.level = 1;
  expect(delivered()).toBe('next');
  expect(ask).toHaveBeenCalledOnce();
  expect(log.mock.calls[0]).toContain(failing);
  for (const spy of [log, ask, check]) spy.mockRestore();
  SmartDatRouter.Init();
});

test('resets a record for its subscribers, and releases it from them', () => {
  const record = CreateSMD(Record);
  owner.Add(SMDHandle.Create(record, note('level'), 'level'));
  owner.Add(SMDHandle.Create(record, note('isOpen'), 'isOpen'));
  record.level = 5;
  record.plain = 'changed';
  frames();
  ResetSMD(record);
  expect(record).toMatchObject({ level: undefined, isOpen: false, list: [], plain: 'start' });
  expect(delivered()).toBe('level');
  record.level = 1;
  ReleaseSMD(record);
  expect(delivered()).toBe('');
});

test('a smart map tells of changed entries only', () => {
  const map = CreateSMD(SMDMap<number, number>);
  owner.Add(SMDHandle.Create(map, note('map')));
  const cases: [change: () => unknown, told: string][] = [
    [() => map.delete(1), ''],
    [() => map.clear(), ''],
    [() => map.set(1, 0), 'map'],
    [() => map.set(1, 0), ''],
    [() => map.set(1, 5), 'map'],
    [() => map.delete(1), 'map'],
    [() => map.set(2, 2).clear(), 'map'],
  ];
  for (const [change, told] of cases) {
    change();
    expect(delivered(), String(change)).toBe(told);
  }
  expect(map.size).toBe(0);
});
