/*
 * Checks how cards add up, how they are sold and how their gifts arrive. The first and last tests
 * feed PrivilegeData by hand through tell; the middle one runs the controller against the server's
 * privilege feature. All share one PrivilegeData instance, which is reset before each test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { RechargeType } from '#game/orders/RechargeType';
import { useEnvironment } from '#platform/env/Environment';
import { itemNum } from '#server/features/bag';
import { privilegeFeature } from '#server/features/privilege';
import { isForSale, offers } from '#server/features/recharge';
import { joined } from '#tests/fixtures/joined';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { ViewManager } from '#ui/ViewManager';
import { loadTables } from '../../../../server/tables';
import { PRIVILEGE_TYPE } from './PRIVILEGE_TYPE';
import { PrivilegeCtrl } from './PrivilegeCtrl';
import { PrivilegeData } from './PrivilegeData';

const data = PrivilegeData.Inst();
/**
 * Plays the server's message: bit n of activeFlag means card n is held, bit n of fetchFlag that
 * its gift of today is taken.
 */
const tell = (activeFlag: number, fetchFlag = 0) =>
  data.SetPrivilegeInfo({ activeFlag, fetchFlag, diWangLevel: 0 });

beforeAll(loadTables);
beforeEach(() => {
  useEnvironment(new NodeEnvironment());
  // Without the reset, cards left by one test would be the earlier state that the next one is
  // compared with.
  data.onSwitch();
});

test('each card adds to what the ones before it grant', () => {
  const row = (card_type: number, privilege_type: PRIVILEGE_TYPE, parameter: number) => ({
    card_type,
    privilege_type,
    parameter,
    describe: '',
  });
  // Within a type the rows go up by card, because adding stops at the first card after the first
  // row that is not held.
  vi.spyOn(Cfg.CfgPrivilegeCard!, 'card_configuration', 'get').mockReturnValue([
    row(0, PRIVILEGE_TYPE.FULI_TURNTABLE_0, 5),
    row(1, PRIVILEGE_TYPE.FULI_TURNTABLE_0, 10),
    row(2, PRIVILEGE_TYPE.FULI_TURNTABLE_0, 20),
    row(1, PRIVILEGE_TYPE.GUAJI, 10),
    row(2, PRIVILEGE_TYPE.GUAJI, 20),
    row(0, PRIVILEGE_TYPE.FISH_SPEED, 2),
    row(1, PRIVILEGE_TYPE.FISH_SPEED, 3),
    row(1, PRIVILEGE_TYPE.BOX_TEN, 1),
  ]);
  const [knight, duke] = [0b1, 0b11];
  // Cards 0 and 1 give 5 + 10 = 15 at the wheel and stop before card 2. Digging speed takes the
  // larger of 2 and 3 instead of their sum. With no card the idle income still names card 1 and
  // its 10, but grants 0. A type without rows gives card -1.
  const cases: [cards: number, type: PRIVILEGE_TYPE, card: number, param: number, granted: number][] = [
    [duke, PRIVILEGE_TYPE.FULI_TURNTABLE_0, 1, 15, 15],
    [0, PRIVILEGE_TYPE.GUAJI, 1, 10, 0],
    [duke, PRIVILEGE_TYPE.FISH_SPEED, 1, 3, 3],
    [knight, PRIVILEGE_TYPE.BOX_TEN, 1, 1, 0],
    [duke, PRIVILEGE_TYPE.BOX_TEN, 1, 1, 1],
    [duke, PRIVILEGE_TYPE.FULIZHUANPAN, -1, 0, 0],
  ];
  for (const [cards, type, card_type, param, granted] of cases) {
    tell(cards);
    expect(data.GetPrivilegeParamByType(type)).toEqual({ card_type, param });
    expect(data.ActiveParam(type)).toBe(granted);
  }
});

test('a card is bought after the one before it, and brings its gifts once and every day', () => {
  const { player, logIn } = joined([PrivilegeCtrl], [privilegeFeature]);
  const open = vi.spyOn(ViewManager.Inst(), 'OpenView').mockReturnValue(undefined);
  const offer = (card: number) => offers.get(RechargeType.TE_QUAN)!(player, card, 0);
  logIn();
  const forSale = () => [0, 1].map((card) => isForSale(offer(card)));
  expect(forSale()).toEqual([true, false]);
  const before = itemNum(player, CommonId.Diamond);
  // The reward view opens only for cards gained after a first message, so the log-in has to come
  // before this.
  offer(0)!.deliver();
  expect(forSale()).toEqual([false, true]);
  const { buy_reward_item, day_reward_item } = Cfg.CfgPrivilegeCard!.reward[0]!;
  expect(open.mock.calls).toEqual([
    ['CommonRewardView', expect.objectContaining({ reward_data: buy_reward_item })],
  ]);
  expect(data.IsCanBoxSpeed).toBe(true);

  PrivilegeCtrl.Inst().SendTeQuanReq(0);
  // The second request must bring nothing: the sum below counts the daily gift once.
  PrivilegeCtrl.Inst().SendTeQuanReq(0);
  expect(data.IsPrivilegeRewardFetch(0)).toBe(true);
  const diamonds = [...buy_reward_item, ...day_reward_item].filter(
    ({ item_id }) => item_id === CommonId.Diamond,
  );
  expect(itemNum(player, CommonId.Diamond) - before).toBe(diamonds.reduce((sum, { num }) => sum + num, 0));
});

test('the cards of another role are not gifts', () => {
  const open = vi.spyOn(ViewManager.Inst(), 'OpenView').mockReturnValue(undefined);
  // The method may still carry the spy of the test before, with its calls counted.
  open.mockClear();
  tell(0);
  // Without the switch, going from no cards to three would look like three purchases. After it the
  // next message is only a starting point.
  data.onSwitch();
  tell(0b111);
  expect(open).not.toHaveBeenCalled();
});
