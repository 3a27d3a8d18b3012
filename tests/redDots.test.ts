import { expect, test } from 'vitest';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import type { RemindRecord } from '#framework/remind/RemindVo';
import { FunOpen } from '#game/unlocks/FunOpen';
import { setLevel } from '#server/features/roleGrowth';
import { playVeteran } from './fixtures/veteran';

type Count = readonly [modKey: number, record: RemindRecord];

/** Every registered count, by its module key. */
function counts(): Count[] {
  const keys: Map<number, { records: Set<RemindRecord> }> = Reflect.get(RemindCtrl.Inst(), 'remind_vo_list');
  return [...keys].flatMap(([key, { records }]) => [...records].map((record) => [key, record] as const));
}

test('the red dots of a role that grows are right, and only on what it can open', async () => {
  const { client, player } = await playVeteran();
  for (const level of [1, 30, 80, 130]) {
    setLevel(player, level);
    await client.wait(1);
    const right = ([key, { check_func }]: Count) =>
      FunOpen.Inst().GetFunIsOpen(key).is_open ? check_func() : 0;
    expect(counts().filter((count) => count[1].num !== right(count))).toEqual([]);
  }
  expect(counts().filter(([, { num }]) => num > 0).length).toBeGreaterThan(10);
});
