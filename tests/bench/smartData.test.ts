import { effect, endBatch, signal, startBatch } from 'alien-signals';
import { test } from 'vitest';
import { SmartDatRouter } from '#framework/smartdata/SmartDatRouter';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { figure } from './figure';
import { sideBySide } from './sideBySide';

class Counter {
  @smartdata value = 0;
}

test('smart data', () => {
  let calls = 0;
  const callbacks = Array.from({ length: 10_000 }, () => () => void calls++);

  const records = callbacks.map((callback) => {
    const record = CreateSMD(Counter);
    SmartDatRouter.AddDataCare(record, callback, 'value');
    return record;
  });
  const change = () => {
    for (const record of records) record.value++;
  };
  const pass = () => SmartDatRouter.Update();
  const loop = () => {
    for (const callback of callbacks) callback();
  };
  figure(
    'Pass over 10,000 marked subscriptions : plain loop',
    sideBySide({ prepare: change, run: pass }, { run: loop }),
    3,
  );

  const signals = callbacks.map((callback) => {
    const value = signal(0);
    effect(() => {
      value();
      callback();
    });
    return value;
  });
  const changeAndPass = () => {
    change();
    pass();
  };
  const changeSignals = () => {
    startBatch();
    for (const value of signals) value(value() + 1);
    endBatch();
  };
  figure(
    'Changing 10,000 fields and the pass : the same with signals',
    sideBySide({ run: changeAndPass }, { run: changeSignals }),
    1,
  );
});
