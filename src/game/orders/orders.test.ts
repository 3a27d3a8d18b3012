/*
 * Runs purchases through the real order code against a server inside the test, with windows,
 * messages and the payment channel replaced by spies. The tests follow the ways to pay: vouchers,
 * welfare coins and the channel, and check that none of them charges twice. The last two cover the
 * delivery of a paid order and the signed report. Each test starts from a fresh login, and the
 * callbacks given to the last window stand for the player's taps.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { MD5 } from '#framework/helpers/MD5';
import { FuLiBiData } from '#game/activity/coins/FuLiBiData';
import { BagCtrl } from '#game/bag/BagCtrl';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { LoginData } from '#game/login/LoginData';
import type { QueryData } from '#launch/QueryData';
import { clock } from '#platform/clock';
import { publishGlobal } from '#platform/env/globals';
import { PB_CSBuyCmdReq, PB_CSChongZhiConfigReq } from '#proto';
import { bagFeature, itemNum, pay } from '#server/features/bag';
import { payOrder, rechargeFeature } from '#server/features/recharge';
import { FakeNetwork } from '#tests/fixtures/fakeNetwork';
import { holdAnswers } from '#tests/fixtures/holdAnswers';
import { joined } from '#tests/fixtures/joined';
import { pass } from '#tests/fixtures/windows';
import { AnswerWait } from '#ui/popups/proofs';
import { ViewManager } from '#ui/ViewManager';
import { loadTables } from '../../../server/tables';
import { Order_Data } from './Order_Data';
import { OrderCtrl } from './OrderCtrl';
import { RechargeCtrl } from './RechargeCtrl';
import { RechargeData } from './RechargeData';
import { RechargeType } from './RechargeType';

const tier = RechargeType.BUY_TIME_TYPE_CHONGZHI;
/**
 * The amount is the inverse of `GoldToMoney`: a price of 5.5 gives 5500.
 */
const order = (seq: number, money: number) => Order_Data.initOrder(seq, tier, money, money * 1000, '');

let server: ReturnType<typeof joined>;
const open = vi.spyOn(ViewManager.prototype, 'OpenView').mockReturnValue(undefined);
const told = vi.spyOn(PublicPopupCtrl.prototype, 'Center').mockReturnValue();
const channel = vi.spyOn(ChannelAgent.prototype, 'Mai').mockReturnValue();
const validUse = vi.spyOn(FuLiBiData.prototype, 'ValidUse');

/** What the last window was opened with. */
const asked = () => open.mock.lastCall![1] as Record<'call_Func' | 'sure' | 'cancel', () => void>;
/**
 * Counts what reached the server, so a tap that was swallowed on the way leaves no trace here.
 */
const bought = () => server.requests.filter((request) => request instanceof PB_CSBuyCmdReq);

beforeEach(() => {
  AnswerWait.drop();
  loadTables();
  pass();
  // Forgets the recorded calls but keeps the replaced behaviour of the spies.
  vi.clearAllMocks();
  // Has to be set anew, since the `true` from the test of the welfare coins would outlast the
  // clearing above.
  validUse.mockReturnValue(false);
  server = joined([BagCtrl, RechargeCtrl], [bagFeature, rechargeFeature]);
  server.logIn();
  // `buyTier` reports only when this address is there; the last test depends on it.
  const param_list = { switch_list: { open_chongzhi: 1 }, pay_event_url: 'http://pay' };
  const query: QueryData = { server_info: { spid: 'abc', server_list: [] }, param_list, version_info: {} };
  LoginData.SetUrlParm(query);
});

/**
 * Takes all vouchers from the player, so that an order moves on to the other ways to pay.
 */
const spendVouchers = () => {
  pay(server.player, [{ item_id: CommonId.WanNengKa, num: itemNum(server.player, CommonId.WanNengKa) }]);
};

test('vouchers pay once, however often the player taps; a broken price takes a whole one more', () => {
  const held = itemNum(server.player, CommonId.WanNengKa);
  OrderCtrl.generateOrder(order(0, 5.5));
  const { call_Func } = asked();
  call_Func();
  call_Func();
  expect(bought()).toHaveLength(1);
  // Vouchers can't be split, so 5.5 is rounded up to 6, in the request as well as in the bag.
  expect(bought()[0]).toMatchObject({ num: 6, buyMoney: 6, itemId: CommonId.WanNengKa });
  expect(itemNum(server.player, CommonId.WanNengKa)).toBe(held - 6);
  expect(channel).not.toHaveBeenCalled();
});

test('vouchers do not pay the same purchase again before the first is answered', () => {
  // Holds the server's answers back until `answer()` is called, which keeps the first payment
  // pending.
  const answer = holdAnswers(server.player);
  OrderCtrl.generateOrder(order(0, 6));
  asked().call_Func();
  OrderCtrl.generateOrder(order(0, 6));
  // The repeated order opens no window while the first is pending, so both counts stay at 1.
  expect([open.mock.calls.length, bought().length]).toEqual([1, 1]);
  // Another tier is another purchase and isn't held up by the pending one.
  OrderCtrl.generateOrder(order(1, 30));
  asked().call_Func();
  expect(bought()).toHaveLength(2);
  answer();
  pass();
  OrderCtrl.generateOrder(order(0, 6));
  asked().call_Func();
  expect(bought()).toHaveLength(3);
});

test('the answer to one payment with vouchers does not free another', () => {
  const { player } = server;
  const { send } = player;
  const late: object[] = [];
  const payWithVouchers = (seq: number, money: number) => {
    // The server's messages are collected in `late` and don't reach the client yet.
    player.send = (message) => late.push(message);
    OrderCtrl.generateOrder(order(seq, money));
    asked().call_Func();
    // Hands over the messages of this payment and empties the list for the next one.
    return late.splice(0);
  };
  const [first, second] = [payWithVouchers(1, 30), payWithVouchers(0, 6)];
  // Delivers one set of answers, then tries tier 0 again: 1 window means that it is free, 0 that
  // it is still pending.
  const takeIn = (answers: object[]) => {
    for (const message of answers) send(message);
    pass();
    open.mockClear();
    OrderCtrl.generateOrder(order(0, 6));
    return open.mock.calls.length;
  };
  // The first answers belong to tier 1 and leave tier 0 pending; only its own answers free it.
  expect([takeIn(first), takeIn(second)]).toEqual([0, 1]);
  player.send = send;
});

test('welfare coins pay, or money in their place, but never both', () => {
  spendVouchers();
  validUse.mockReturnValue(true);
  OrderCtrl.generateOrder(order(1, 30));
  const first = asked();
  first.cancel();
  first.sure();
  // Declining the coins leads to the channel, and the late `sure` of the same window does nothing.
  expect([bought().length, channel.mock.calls.length]).toEqual([0, 1]);
  OrderCtrl.generateOrder(order(2, 68));
  const second = asked();
  second.sure();
  second.cancel();
  // The other way round, `sure` sends the one request, and the late `cancel` adds no call to the
  // channel.
  expect([bought().length, channel.mock.calls.length]).toEqual([1, 1]);
});

test('the channel is asked once in ten seconds for a purchase, at once for another one', () => {
  spendVouchers();
  OrderCtrl.generateOrder(order(3, 128));
  OrderCtrl.generateOrder(order(3, 128));
  expect(channel).toHaveBeenCalledTimes(1);
  expect(told.mock.lastCall![0]).toMatch(/^订单处理中，\d+秒后可操作$/);
  OrderCtrl.generateOrder(order(4, 198));
  clock.advance(10_001);
  OrderCtrl.generateOrder(order(3, 128));
  // Three calls: tier 3, tier 4, and tier 3 again after its ten seconds. The early repeat was
  // answered with a message instead.
  expect(channel).toHaveBeenCalledTimes(3);
});

test('the top-up list needs the tiers and what was bought; a paid order is delivered once, with a fragment for each unit of money', () => {
  const data = RechargeData.Inst();
  data.AskTiers();
  expect(server.requests.some((request) => request instanceof PB_CSChongZhiConfigReq)).toBe(true);
  const times = () => data.GetChargeInfoList().map(({ recharge_times }) => recharge_times);
  // The id ends in the purchase itself, here `1-1-0`: the type, the tier and the second parameter.
  const { orderId } = order(1, 30);
  const fragment = 40040;
  const held = () => [CommonId.Diamond, fragment].map((id) => itemNum(server.player, id));
  const [diamonds = 0, fragments = 0] = held();
  expect([payOrder(server.player, orderId), payOrder(server.player, orderId)]).toEqual([true, false]);
  // The first purchase of a tier is rewarded twice: 30 × 1000 × 2 = 60,000 diamonds. The fragments
  // aren't doubled.
  expect(held()).toEqual([diamonds + 60_000, fragments + 30]);
  expect(times().slice(0, 3)).toEqual([0, 1, 0]);
  // The total is kept in units of the tables, so 30 units of money count as 30,000.
  expect(data.GetHistoryChongzhi()).toBe(30_000);
  data.onSwitch();
  expect(data.GetChargeInfoList()).toEqual([]);
});

test('a purchase from the list is reported with a signature over the plain values', () => {
  const network = new FakeNetwork();
  publishGlobal('launchSettings', { reportSalt: 'salt' });
  RechargeData.Inst().DoRecharge({
    info: { seq: 5, moneyShow: 648, addGold: 6480 },
    recharge_times: 0,
  });
  // Reading the values through `searchParams` decodes them, and the signature is made over this
  // plain form.
  const values = new URL(network.requests[0]!.request.url).searchParams;
  expect(values.get('data')).toBe('6.48');
  const signed = ['type', 'spid', 'user_id', 'role_id', 'server_id', 'data', 'time'].map((key) =>
    values.get(key),
  );
  // The values are joined without separators in the order of the keys above, with the salt at the
  // end.
  expect(values.get('sign')).toBe(MD5.encode(`${signed.join('')}salt`));
  publishGlobal('launchSettings', undefined);
});
