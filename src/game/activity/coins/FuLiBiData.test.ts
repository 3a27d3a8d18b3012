/*
 * Checks how FuLiBiData shows, sorts and flags tasks, and how the server counts days of payment in
 * a row. The client tests feed one shared data object with handmade messages and a faked ticket
 * count. The last test runs the server's feature with a player whose clock it moves itself.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Item } from '#game/bag/Item';
import { PB_SCActivityStatus, PB_SCRaFiLiBi } from '#proto';
import { complete } from '#server/features/recharge';
import { welfareCoinsFeature } from '#server/features/welfareCoins';
import { Player } from '#server/Player';
import { loadTables } from '#server/tables';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityData } from '../ActivityData';
import { ActStatusType } from '../ActStatusType';
import { allTasks, FuLiBiData } from './FuLiBiData';

const data = FuLiBiData.Inst();
/**
 * Replaces the count of every item, not just of the wheel's tickets.
 */
const tickets = vi.spyOn(Item, 'GetNum');
const tell = (info: Partial<PB_SCRaFiLiBi>) => data.SetActInfo(PB_SCRaFiLiBi.create(info));
const setStatus = (status: ActStatusType) =>
  ActivityData.Inst().SetActivityStatus(
    PB_SCActivityStatus.create({ activityType: ACTIVITY_TYPE.FuLiBi, status }),
  );

beforeAll(loadTables);
// The data object outlives each test, so tickets, status and info go back to a known start;
// SetActInfo overwrites all four fields.
beforeEach(() => {
  tickets.mockReturnValue(0);
  setStatus(ActStatusType.Open);
  tell({});
});

// 1799 seconds are 29 whole minutes, since the rest is dropped, and 3600 show as 60 although the
// goal is 30: progress is not capped. 6500 thousandths become 6.5, and other kinds of task keep
// their number.
test.each([
  { type: 1, progress: 1799, shown: [29, 30] },
  { type: 1, progress: 3600, shown: [60, 30] },
  { type: 3, progress: 6500, shown: [6.5, 30] },
  { type: 16, progress: 4, shown: [4, 10] },
])('the progress $progress of task $type shows as $shown', ({ type, progress, shown }) => {
  const task = data.GetTaskList().find((row) => row.type === type)!;
  // The method returns the goal first; reversing the values puts progress before goal, as in the
  // table.
  expect(Object.values(data.GetTaskShowProg(task, progress)).reverse()).toEqual(shown);
});

test('tasks to claim stand first, claimed ones last', () => {
  // Type 2 is ready and gets place 2, the open types 1 and 3 get 1001 and 1003, and the claimed
  // type 0 gets 2000. Type 3 is missing from both arrays and counts as 0 and unclaimed.
  tell({ taskProgress: [1, 0, 1], taskFetch: [true] });
  expect(data.GetTaskList(0, true).map(({ type }) => type)).toEqual([2, 1, 3, 0]);
  expect(data.GetTaskList(allTasks, true)).toHaveLength(17);
  expect([data.GetTaskRemindNum(0), data.GetTaskRemindNum(1), data.GetTaskRemindNum()]).toEqual([1, 0, 1]);
});

test.each([
  { name: 'nothing to do', info: {}, held: 0, red: 0 },
  { name: 'a task to claim', info: { taskProgress: [1] }, held: 0, red: 1 },
  { name: 'a ticket for the wheel', info: {}, held: 1, red: 1 },
  { name: 'the free turn', info: { firstDraw: true }, held: 0, red: 1 },
  {
    name: 'all of it after the end',
    info: { taskProgress: [1] },
    held: 1,
    status: ActStatusType.Close,
    red: 0,
  },
])('the red dot with $name: $red', ({ info, held, status, red }) => {
  tickets.mockReturnValue(held);
  tell(info);
  // Rows without a status keep the open event from beforeEach.
  if (status !== undefined) setStatus(status);
  expect(data.GetRemindNum()).toBe(red);
});

// A reached goal stays: after days 1 to 3, the row of 3 still has 3 on day 5. The row of 7
// survives day 4, which can still be paid, but falls to 0 on day 5 because day 4 was missed. A
// payment on day 5 starts it again at 1.
test.each([
  { paid: [1, 2, 3], today: 3, rows: [3, 3] },
  { paid: [1, 2, 3], today: 4, rows: [3, 3] },
  { paid: [1, 2, 3], today: 5, rows: [3, 0] },
  { paid: [1, 2, 3, 5], today: 5, rows: [3, 1] },
  { paid: [1, 2], today: 4, rows: [0, 0] },
])('who paid on the days $paid has $rows of 3 and 7 in a row on day $today', ({ paid, today, rows }) => {
  // The player's clock reads this variable at each call, so assigning it moves the time; the loop
  // below does so for each day of payment.
  let day = 0;
  const player = new Player('player', 1, 0x10001, () => new Date(2026, 2, day, 12).getTime() / 1000);
  let progress: number[] = [];
  player.send = (message) => {
    if (message instanceof PB_SCRaFiLiBi) progress = message.taskProgress;
  };
  for (day of paid) complete(player, { price: 6000, deliver() {} });
  day = today;
  // Runs the change of day by hand, so that missed days count even without a payment today.
  welfareCoinsFeature.onDay!(player);
  const [three, seven] = data.GetTaskList().filter(({ task_type }) => task_type === 5);
  expect([progress[three!.type], progress[seven!.type]]).toEqual(rows);
});
