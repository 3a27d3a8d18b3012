/*
 * Plays the main quest through the strip and its controller against the server feature, then
 * checks the display on told numbers alone. The strip and the TaskData singleton are shared by
 * both tests, so the second goes on from where the first left them. Since the strip does not
 * redraw itself, the tests call FlushData before they read it.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { CommonId } from '#framework/enums/CommonId';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { commonBindings } from '#platform/ui/Bindings';
import type { UIObject } from '#platform/ui/UIObject';
import { UIPackage } from '#platform/ui/UIPackage';
import { PB_EquipData } from '#proto';
import { itemNum } from '#server/features/bag';
import { putOn } from '#server/features/equip';
import { taskFeature } from '#server/features/task';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { loadWidgets, makeWidget } from '#tests/fixtures/widgets';
import { ResPath } from '#ui/ResPath';
import { tellProgress } from '../../../server/progress';
import { MainTaskItem, TaskIconItem } from './MainTaskItem';
import { TaskCtrl } from './TaskCtrl';
import { TaskData } from './TaskData';

const data = TaskData.Inst();
let strip: MainTaskItem;
const textOf = (name: 'ProgressShow2' | 'ProgressShow3' | 'TxtRewardNum') => strip.viewNode[name].text;
const shown = (id: number, progress: number) => {
  data.setTaskInfo({ id, progress });
  strip.FlushData();
  return [strip.viewNode.ProgressShow1.visible, textOf('ProgressShow2'), textOf('ProgressShow3')];
};

beforeAll(() => {
  loadWidgets();
  UIPackage.load(ResPath.UIPackage('MainTask'), () => {});
  frames(20);
  // The classes have to be bound before makeWidget, or the strip would not be built as a
  // MainTaskItem.
  commonBindings.bind('MainTask', 'TaskItem', MainTaskItem);
  commonBindings.bind('MainTask', 'TaskIconItem', TaskIconItem);
  strip = makeWidget<MainTaskItem>('MainTask/TaskItem');
});

test('the player opens boxes and wears equipment, and takes each reward once', () => {
  const { player, requests, logIn } = joined([TaskCtrl], [taskFeature]);
  // Only records the guide's starts; those made through StartOnMain end up here too.
  const start = vi.spyOn(GuideCtrl.Inst(), 'Start').mockReturnValue();
  const tap = () => (strip.viewNode.Block as UIObject).fireClick();
  logIn();
  strip.FlushData();
  expect([textOf('ProgressShow2'), textOf('ProgressShow3'), textOf('TxtRewardNum')]).toEqual([
    '0',
    '/3',
    'x20',
  ]);
  // At 0 of 3 the tap leads to the guide and sends no claim.
  tap();
  expect(start.mock.calls).toEqual([[1]]);
  expect(requests).toEqual([]);

  tellProgress(player, TaskCondition.SellEquipment, 5);
  tellProgress(player, TaskCondition.OpenBoxes, 3);
  strip.FlushData();
  expect(strip.viewNode.ProgressShow1.visible).toBe(true);
  const boxes = itemNum(player, CommonId.Box);
  tap();
  tap();
  // Drops what the taps recorded, so that the call with 2 can come only from the flush.
  start.mockClear();
  strip.FlushData();
  expect(itemNum(player, CommonId.Box)).toBe(boxes + 20);
  // The next task leads the player by itself.
  expect(start.mock.calls).toEqual([[2]]);
  // Task 0 counts as done since the current id is already 1.
  expect(data.IsTaskFinish(0)).toBe(true);

  const [helmet, ...others] = Object.values(Cfg.CfgEquipData!).filter(({ quality }) => quality === 1);
  for (const [slot, { id }] of [helmet!, ...others].slice(0, 3).entries()) {
    putOn(player, PB_EquipData.create({ itemId: id, equipType: slot }));
    tellProgress(player, TaskCondition.WearEquipment);
    // Slots count from 0, so the first piece brings the progress to 1.
    expect(data.GetCurTaskInfo()).toMatchObject({ cfg: { task_id: 1 }, pro: slot + 1 });
  }
});

test('stages are shown as one step; a task is done by its own goal', () => {
  // The goal must exceed 1, so that param - 1 is real progress and the 0 shown proves that it is
  // kept back.
  const { task_id: stage, param } = Cfg.CfgTaskData!.task_list.find(
    ({ condition, param }) => condition === TaskCondition.AdventureStage && param > 1,
  )!;
  expect(shown(stage, param - 1)).toEqual([false, '0', '/1']);
  expect(data.IsTaskFinish(stage)).toBe(false);
  expect(data.IsTaskFinish(stage - 1)).toBe(true);
  expect(shown(stage, param)).toEqual([true, '', '']);
  expect([stage, stage + 1].map((id) => data.IsTaskFinish(id))).toEqual([true, false]);
  // No row has this id, just as behind the end of the chain, so the strip hides.
  shown(99_999, 0);
  expect(strip.visible).toBe(false);
});
