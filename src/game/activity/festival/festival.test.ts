/*
 * Checks the festivals' data against small tables and made-up server messages, without any window.
 * Both festivals get the same table, status and message each time, so a difference in the results
 * can only come from how each finds a task's progress. The data objects are shared by all tests,
 * so status and message are set anew rather than carried over.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import type { FestivalTaskRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { gameClock } from '#framework/time/gameClock';
import { PB_SCActivityStatus, PB_SCRaFaZhenGalaInfo } from '#proto';
import { longFlag } from '#server/longFlag';
import { loadTables } from '#server/tables';
import { ActivityData } from '../ActivityData';
import { ActStatusType } from '../ActStatusType';
import type { FestivalData } from './FestivalData';
import { AngelFesData, StarMapFesData } from './festivals';

const festivals = [AngelFesData.Inst(), StarMapFesData.Inst()] as const;
const [angel, starMap] = festivals;

const row = (task_id: number, more: Partial<FestivalTaskRow> = {}): FestivalTaskRow => ({
  start_level: 1,
  end_level: 50,
  task_show: 1,
  task_id,
  task_type: 0,
  parameter: 10,
  reward_item: { item_id: 40001, num: 1 },
  describe: '',
  ...more,
});

function setStatus(status: ActStatusType): void {
  for (const { type: activityType } of festivals)
    ActivityData.Inst().SetActivityStatus(PB_SCActivityStatus.create({ activityType, status }));
}

/**
 * Gives both festivals the same message; `claimed` lists the task ids whose bits are set, and a
 * negative `secondsLeft` puts the end into the past.
 */
function tell(taskNum: number[], claimed: number[] = [], secondsLeft = 60): void {
  const endTimestamp = gameClock.server + secondsLeft;
  const message = { level: 50, endTimestamp, taskNum, fetchFlag: longFlag(claimed) };
  for (const festival of festivals) festival.SetInfo(PB_SCRaFaZhenGalaInfo.create(message));
}

beforeAll(() => {
  loadTables();
  // Functions without a row are open.
  Cfg.CfgFunOpen!.funopen = [];
  // Row 3 is out of reach at level 50, and row 4 belongs to neither tab. Row 40 needs a flag
  // beyond the lower 32 bits, so it shows whether the claimed flags are read in full.
  const task_configuration = [
    row(0),
    row(1, { parameter: 20 }),
    row(2, { task_show: 2, task_type: 1 }),
    row(3, { start_level: 51, end_level: 99 }),
    row(4, { task_show: 0 }),
    row(40, { task_type: 1 }),
  ];
  Cfg.CfgAngelFesData = { task_configuration };
  Cfg.CfgStarMapFesData = { task_configuration };
});
// The case with the closed activity would otherwise leave both festivals closed for the tests
// after it.
beforeEach(() => setStatus(ActStatusType.Open));

test('tasks of the level stand in their lists, what is claimed last, with their progress up to the target', () => {
  // The angel's festival reads by task id: task 0 gets 12, cut to its target 10, task 1 gets 3,
  // and task 40 finds no entry and gets 0. The other reads by `task_type`: tasks 0 and 1 both get
  // 12, and task 40 gets 3.
  tell([12, 3], [0, 40]);
  const list = (festival: FestivalData) =>
    festival.GetTaskList(1).map(({ task_id, task_num, is_done }) => [task_id, task_num, is_done]);
  expect([angel.GetTaskList(2).length, starMap.GetTaskList(2)[0]!.task_num]).toEqual([1, 3]);
  // The one is told the progress by task, the other by what the tasks count.
  expect(list(angel)).toEqual([
    [1, 3, false],
    [0, 10, true],
    [40, 0, true],
  ]);
  expect(list(starMap)).toEqual([
    [1, 12, false],
    [0, 10, true],
    [40, 3, true],
  ]);
});

test.each([
  { name: 'a reward waits', dot: 1 },
  { name: 'all rewards are claimed', claimed: [0], dot: 0 },
  { name: 'the activity is closed', status: ActStatusType.Close, dot: 0 },
  { name: 'the end has passed', secondsLeft: -1, dot: 0 },
])('the red dot when $name: $dot', ({ claimed, status, secondsLeft, dot }) => {
  if (status !== undefined) setStatus(status);
  // A count of 10 completes task 0 alone: task 1 needs 20, and task 2 finds no second entry in
  // either festival. Claiming task 0 therefore puts out the dot.
  tell([10], claimed, secondsLeft);
  expect(festivals.map((festival) => festival.GetRedNum())).toEqual([dot, dot]);
});

test('another role begins without a festival', () => {
  tell([10]);
  angel.onSwitch();
  expect([angel.GetTaskList(1), angel.GetEndTime(), angel.IsShown()]).toEqual([[], 0, false]);
});
