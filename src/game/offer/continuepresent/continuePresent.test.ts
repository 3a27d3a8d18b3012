/*
 * Checks the order of the days, the progress text, the red dot and the shown item for four states
 * of a run. Each case goes into the one shared ContinuePresentData as a message, and the results
 * are compared together.
 */
import { beforeAll, expect, test } from 'vitest';
import { PB_SCRaLianChongZengLiInfo } from '#proto';
import { loadTables } from '#server/tables';
import { ContinuePresentData } from './ContinuePresentData';

// The days come from Cfg; without the tables GetGiftList() would be empty.
beforeAll(loadTables);

const data = ContinuePresentData.Inst();
/**
 * Cuts out the colour tags, so that the expected texts hold words and numbers alone.
 */
const words = (text: string) => text.replaceAll(/<[^>]*>/g, '');

// Days 3 and 5 of a run bring a big reward; the lists go by the day, which counts from 1.
test.each([
  ['nothing yet', {}, [1, 2, 3, 4, 5], '0天任务已完成，再完成3天即可领取大奖', 0, 61023],
  [
    'the first day done and claimed',
    { curTaskDay: 1, todayTaskFinish: 1, friendTaskProceed: [0, 1], receiveRewardsFlag: [0, 1, 0, 0, 0, 0] },
    [2, 3, 4, 5, 1],
    '1天任务已完成，再完成2天即可领取大奖',
    0,
    61023,
  ],
  [
    'the big day done and open, a later one begun',
    {
      curTaskDay: 4,
      friendTaskProceed: [0, 1, 2, 3],
      receiveRewardsFlag: [0, 1, 1, 0, 0, 0],
    },
    [3, 4, 5, 1, 2],
    '3天任务已完成，再完成0天即可领取大奖',
    1,
    61023,
  ],
  [
    'all big days claimed: the last day ends the run',
    { curTaskDay: 5, todayTaskFinish: 1, receiveRewardsFlag: [0, 1, 1, 1, 0, 1] },
    [4, 1, 2, 3, 5],
    '5天任务已完成，再完成0天即可领取大奖',
    0,
    40326,
  ],
])('%s', (_name, info, days, count, red, item) => {
  // A case's own fields come last and win over the common ones. The message replaces the whole
  // info, so nothing is carried over from the case before.
  const message = { level: 30, receiveRewardsFlag: [0, 0, 0, 0, 0, 0], ...info };
  data.SetContinuePresentInfo(PB_SCRaLianChongZengLiInfo.create(message));
  const shown = data.GetCountShow();
  expect([
    data.GetGiftList().map(({ row }) => row.day),
    words(shown.count),
    data.GetRedNum(),
    shown.item?.item_id,
  ]).toEqual([days, count, red, item]);
});
