/*
 * Checks the order of the tasks, the dropping of entries without a table row, and the block on
 * unknown price types, using the real tables.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { ActivityData } from '#game/activity/ActivityData';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { PB_SCRaShenqiDuobao } from '#proto';
import { loadTables } from '#server/tables';
import { ShenQiDrawData } from './ShenQiDrawData';

beforeAll(loadTables);

/**
 * Both tests share this instance: the second one buys from the record that the first one sets, so
 * their order matters.
 */
const data = ShenQiDrawData.Inst();

test('claimable tasks stand first, claimed ones last; what the table lacks is left out', () => {
  data.SetInfo(
    PB_SCRaShenqiDuobao.create({
      roleLevel: 30,
      tasks: [
        { taskSeq: 0, progress: 9, hasFetched: true },
        { taskSeq: 1, progress: 9, hasFetched: false },
        { taskSeq: 99, progress: 9, hasFetched: false },
        { taskSeq: 4, progress: 10, hasFetched: false },
      ],
      gifts: [99, 3].map((giftSeq) => ({ giftSeq, buyTimes: 0 })),
    }),
  );
  // The colour tags around the count are removed to compare plain text. Task 0 has progress 9 but
  // shows 5/5, because the count is capped.
  const words = data.GetTaskList().map(({ title_show }) => title_show.replaceAll(/<[^>]*>/g, ''));
  expect([...words, ...data.GetPackList().map(({ id }) => id)]).toEqual([
    '神器总等级达到10级( 10/10 )',
    '抽取神器20次( 9/20 )',
    '抽取神器5次( 5/5 )',
    3,
  ]);
});

test('a pack with an unknown kind of price is not for sale', () => {
  const pay = vi.spyOn(OrderCtrl, 'generateOrder').mockReturnValue();
  vi.spyOn(ActivityRandData.Inst(), 'IsACtOpen').mockReturnValue(true);
  vi.spyOn(ActivityData.Inst(), 'GetEndStampTime').mockReturnValue(0);
  const buy = () => {
    data.Buy(data.GetPackList()[0]!);
    return pay.mock.calls.length;
  };
  // The spy's calls add up, so a second result of 1 means that the second purchase placed no
  // order.
  expect(buy()).toBe(1);
  Cfg.CfgShenQiDuoBao!.gift_configuration[3]!.price_type = 4;
  expect(buy()).toBe(1);
});
