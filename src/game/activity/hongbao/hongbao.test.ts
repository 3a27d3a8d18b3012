import Long from 'long';
import { beforeAll, expect, test } from 'vitest';
import { PB_SCRaHongBaoInfo } from '#proto';
import { longFlag } from '#server/longFlag';
import { loadTables } from '#server/tables';
import { HongBaoData } from './HongBaoData';

const data = HongBaoData.Inst();
const claimed = (levels: Iterable<number>, days: Iterable<number>, loginDay = 60) =>
  data.SetActInfo(
    PB_SCRaHongBaoInfo.create({ loginDay, levelFetchFlag: longFlag(levels), loginFetchFlag: longFlag(days) }),
  );
const upTo = (count: number) => Array.from({ length: count }, (_, seq) => seq);

beforeAll(loadTables);

test('claimed packets stand last and are summed up', () => {
  claimed([0, 2], []);
  expect(
    data.Level.GetItemList()
      .map(({ seq }) => seq)
      .slice(-3),
  ).toEqual([19, 0, 2]);
  expect([data.Level.FetchNum, data.Level.TotalNum]).toEqual([400, 4000]);
});

test('the sixtieth day has a bit of its own', () => {
  claimed([], [59]);
  expect([58, 59].map((seq) => data.Day.IsFetched(seq))).toEqual([false, true]);
  claimed([], upTo(59));
  expect(data.ActInfo.loginFetchFlag).toEqual(Long.UONE.shiftLeft(59).sub(1));
  expect([data.Day.IsFetched(59), data.Day.red()]).toEqual([false, 1]);
  claimed([], upTo(59), 59);
  expect(data.Day.red()).toBe(0);
});

test('each kind stays in the hub until all of its packets are claimed', () => {
  claimed(upTo(20), upTo(59));
  expect([data.Level.isOpen(), data.Day.isOpen()]).toEqual([false, true]);
  data.onSwitch();
  expect([data.Level.isOpen(), data.Day.red()]).toEqual([true, 0]);
});
