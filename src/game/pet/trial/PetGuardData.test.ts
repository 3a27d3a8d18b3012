/*
 * Checks how PetGuardData turns the highest passed level and the claim bits into stages, rewards
 * and the red count. The tests share one instance and depend on their order: the first needs it
 * before SetFbInfo has been called.
 */
import { beforeAll, expect, test } from 'vitest';
import { loadTables } from '#server/tables';
import { PetGuardData } from './PetGuardData';

const data = PetGuardData.Inst();

beforeAll(loadTables);

test('nothing waits before the server has told', () => {
  expect([data.GetRedNum(), data.IsFetch(0)]).toEqual([0, false]);
});

test('a stage is complete, open or closed by the highest level passed', () => {
  // Bits 1 to 4 are set, so the four passed levels are all claimed and no stage is red. Level 5
  // comes next, in the second stage.
  data.SetFbInfo({ passLevel: 4, fetchFlag: 0b11110 });
  const stages = data.GetViewDetail().slice(0, 3);
  expect(stages.map(({ is_complete, is_challenge, is_red }) => [is_complete, is_challenge, is_red])).toEqual([
    [true, false, false],
    [false, true, false],
    [false, false, false],
  ]);
  const { level, p_value, game_pass, rule_list } = data.GetDetailViewDetial(2)!;
  expect([level, p_value, game_pass, rule_list.length]).toEqual([5, 50, false, 1]);
  expect(data.GetDetailViewDetial(1)).toMatchObject({ level: 3, p_value: 100, game_pass: true });
});

test('a passed level shows its reward until it is claimed', () => {
  // 6 is binary 110: levels 1 and 2 are claimed, while level 3 is passed and still waits.
  data.SetFbInfo({ passLevel: 3, fetchFlag: 6 });
  const rewards = data.GetDetailViewDetial(1)!.reward_list;
  expect(
    rewards.map(({ name, show_oper, is_complete, is_last }) => [name, show_oper, is_complete, is_last]),
  ).toEqual([
    ['第一层', false, true, false],
    ['第二层', false, true, false],
    ['第三层', true, false, true],
  ]);
  expect(data.GetRedNum()).toBe(1);
  data.onSwitch();
  expect(data.GetRedNum()).toBe(0);
});
