import { beforeEach, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { FightAccountFailView } from '#game/battle/result/FightAccountFailView';
import { FightAccountWinView } from '#game/battle/result/FightAccountWinView';
import { AdventureView } from '#game/battle/stages/AdventureView';
import { idleBoxes, stageRow } from '#game/battle/stages/idleIncome';
import { MingXiangFastFetchView } from '#game/battle/stages/MingXiangFastFetchView';
import { MingXiangView } from '#game/battle/stages/MingXiangView';
import { BattleView } from '#game/battle/view/BattleView';
import { CommonRewardView } from '#game/dialogs/CommonRewardView';
import { FishData } from '#game/digging/FishData';
import { TaskData } from '#game/task/TaskData';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSMainFbReq } from '#proto';
import { itemNum } from '#server/features/bag';
import { putOn, rollEquip, slots } from '#server/features/equip';
import { stages, stagesFeature } from '#server/features/stages';
import { beginTask } from '#server/features/task';
import type { Player } from '#server/Player';
import { TestClient } from './TestClient';

const halfDay = 43_200;
let client: TestClient;

/** Logs a role in whose past the test has made up. */
async function play(account: string, prepare: (player: Player) => void): Promise<Player> {
  const player = client.world.games[0]!.playerOf(account);
  prepare(player);
  await client.logIn(account);
  await client.wait(1);
  for (const view of ['LetterView', 'GuideView']) client.close(view);
  client.errors.length = 0;
  return player;
}

const textIn = (view: { name: string }, path: string) => client.find<UIText>(view, path).text;
const boxes = (player: Player) => itemNum(player, CommonId.Box);

beforeEach(async () => {
  client = await TestClient.playAnew();
});

test('a victory brings its rewards once, the next stage, the quest and the next digging map on', async () => {
  const player = await play('strong', (player) => {
    for (let slot = 0; slot < slots; slot++) putOn(player, rollEquip(player, 5, slot));
    const quest = Cfg.CfgTaskData!.task_list.find(
      ({ condition }) => condition === TaskCondition.AdventureStage,
    );
    beginTask(player, quest!.task_id);
  });
  const before = boxes(player);
  client.program.ViewManager.Inst().OpenViewByKey(Mod.Adventure.View);
  await client.shows(AdventureView);
  expect(textIn(AdventureView, 'TxtLvTitle')).toContain('1-1');
  await client.tap(AdventureView, 'BtnChallenge');
  await client.until('the fight shows', () => client.isOpen(BattleView));
  await client.until('the result shows', () => client.isOpen(FightAccountWinView), 60);
  const [reward] = stageRow(1)!.win;
  expect(boxes(player) - before).toBe(reward!.num);
  expect(client.find(FightAccountWinView, 'ListReward').children).toHaveLength(stageRow(1)!.win.length);
  client.close(FightAccountWinView);
  await client.frames(2);
  // After the very first fight the quest on the main screen goes on.
  expect([BattleView, AdventureView].some((view) => client.isOpen(view))).toBe(false);
  expect(TaskData.Inst().GetCurTaskInfo()).toMatchObject({ cfg: { param: 1 }, pro: 1 });
  expect(FishData.Inst().GetWaBaoMapInfoMapConditionNum(1)).toBe(1);
  await client.open(AdventureView);
  expect(textIn(AdventureView, 'TxtLvTitle')).toContain('1-2');
  expect(client.sent(PB_CSMainFbReq)).toHaveLength(1);
  expect(client.errors).toEqual([]);
});

test('a defeat brings advice and leaves the player before the same stage', async () => {
  const player = await play('weak', (player) => {
    stages.of(player).level = 30;
  });
  const before = boxes(player);
  await client.open(AdventureView);
  await client.tap(AdventureView, 'BtnChallenge');
  await client.until('the result shows', () => client.isOpen(FightAccountFailView), 60);
  expect(textIn(FightAccountFailView, 'List/0/TxtName')).toBe('开箱获得更好的装备');
  client.close(FightAccountFailView);
  await client.wait(1.5);
  expect([client.isOpen(BattleView), boxes(player) - before, stages.of(player).level]).toEqual([
    false,
    0,
    30,
  ]);
  await client.tap(AdventureView, 'BtnChallenge');
  await client.until('the next fight shows', () => client.isOpen(BattleView));
  await client.wait(1);
  await client.tap(BattleView, 'BtnSpeed');
  expect([client.texts.at(-1), textIn(BattleView, 'BtnSpeed/title')]).toEqual(['40级开启2倍速', 'x1']);
  expect(client.errors).toEqual([]);
});

test('idle boxes arrive once, and those of a day as often as the day allows', async () => {
  const player = await play('idle', (player) => {
    Object.assign(stages.of(player), { level: 4, lastFetch: player.now() - 2 * halfDay });
  });
  const before = boxes(player);
  const gained = async (view: { name: string }) => {
    const had = boxes(player);
    await client.tap(view, 'BtnFetch');
    await client.wait(0.5);
    client.close(CommonRewardView);
    await client.frames(2);
    return boxes(player) - had;
  };
  await client.open(MingXiangView);
  expect(textIn(MingXiangView, 'TxtNum')).toBe('15');
  expect([await gained(MingXiangView), await gained(MingXiangView)]).toEqual([15, 0]);
  expect(client.texts).toContain('暂无可领取挂机奖励');
  // At 30 a day a box comes every 48 minutes; the rest of the time counts for the next one.
  const since = player.now() - 90 * 60;
  stages.of(player).lastFetch = since;
  stagesFeature.onLogin?.(player);
  await client.frames(2);
  expect([await gained(MingXiangView), stages.of(player).lastFetch]).toEqual([1, since + 48 * 60]);

  await client.open(MingXiangFastFetchView);
  const diamonds = itemNum(player, CommonId.Diamond);
  const gains: number[] = [];
  for (let time = 0; time < 7; time++) gains.push(await gained(MingXiangFastFetchView));
  expect(gains).toEqual([30, 30, 30, 30, 30, 30, 0]);
  expect(diamonds - itemNum(player, CommonId.Diamond)).toBe(3 + 6 + 12 + 24 + 30);
  expect(client.texts).toContain('今日快速领取次数已达上限');
  expect(boxes(player) - before).toBe(15 + 1 + 6 * 30);
  // A card's bonus counts by whole boxes a day.
  expect(idleBoxes(stageRow(5)!, 20, halfDay)).toBe(18);
  expect(client.errors).toEqual([]);
});
