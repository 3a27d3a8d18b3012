import { afterAll, beforeAll, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { ItemColor } from '#framework/enums/ItemColor';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { GuideTypeToId } from '#game/guide/GuideTypeToId';
import { StepType } from '#game/guide/StepType';
import { putOn, rollEquip } from '#server/features/equip';
import { ViewManager } from '#ui/ViewManager';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
beforeAll(async () => {
  const { client: played, player } = await playVeteran(130);
  client = played;
  // Something to enchant.
  putOn(player, rollEquip(player, ItemColor.Grey));
  await client.open('GuideView');
});
afterAll(() => client.world.close());

const isPointing = () => client.find('GuideView', 'Finger').isShown;

test('no finger that points to the box lies over the piece that has come out of it', async () => {
  ViewManager.Inst().ShowMain();
  client.find('MainView', 'BottomInfo/BtnBoxOpen').fireClick();
  await client.frames(10);
  GuideCtrl.Inst().Start(2);
  await client.shows('BoxEquipView');
  await client.wait(1);
  expect(isPointing()).toBe(false);
  client.close('BoxEquipView');
  await client.until('the finger shows the box', isPointing);
});

test('every guide that players get runs to its end when they follow the finger', async () => {
  const ctrl = GuideCtrl.Inst();
  const guides = new Set(Cfg.CfgTaskData!.task_list.map(({ guide_id }) => guide_id));
  for (const guide of [GuideTypeToId.AtuoBox, ...guides]) {
    ViewManager.Inst().ShowMain();
    await client.frames(2);
    ctrl.Start(guide);
    for (let step = ctrl.CurStepCfg(); step !== undefined; step = ctrl.CurStepCfg()) {
      const part = step.step_type === StepType.LeaderDialog ? 'Block' : 'Finger/ClickFrame';
      const what = `guide ${guide} shows ${step.step_param_1}`;
      await client.until(what, () => client.find('GuideView', part).isShown);
      const isLast = ctrl.IsEndStep();
      await client.tap('GuideView', part);
      await client.frames(30);
      expect([what, ctrl.CurStepCfg() === undefined]).toEqual([what, isLast]);
    }
  }
  expect(client.errors).toEqual([]);
});

test('the finger goes with its button', async () => {
  const button = client.find('MainView', 'BottomInfo/BtnBoxUp');
  ViewManager.Inst().ShowMain();
  GuideCtrl.Inst().Start(3);
  for (const isShown of [true, false, true]) {
    button.visible = isShown;
    await client.until('the finger follows', () => isPointing() === isShown);
  }
});

test('the hint for idle players does not take the place of a guide that shows something', async () => {
  const ctrl = GuideCtrl.Inst();
  ViewManager.Inst().ShowMain();
  ctrl.Start(GuideTypeToId.AtuoBox);
  ctrl.HintTask();
  expect(ctrl.CurGuide()?.id).toBe(GuideTypeToId.AtuoBox);
  ctrl.ForceStop();
  ctrl.HintTask();
  expect(ctrl.CurGuide()?.id).toBe(GuideTypeToId.Task);
});
