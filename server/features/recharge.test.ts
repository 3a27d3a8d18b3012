/*
 * Checks the two ways of buying an offer: by an order paid with money, and by items used in its
 * place. The first test runs through the registered offers with three players of different levels
 * and days, and expects the same rows, prices and items for all of them, and something for a
 * repeated payment too. The second sends purchases to the handler and compares the refusals and
 * the vouchers spent. Both replace the player's `send` to catch the messages, and need the tables
 * that are loaded beforehand.
 */
import { beforeAll, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PriceType } from '#game/offer/PriceType';
import { RechargeType } from '#game/orders/RechargeType';
import { PB_CSBuyCmdReq, PB_SCGetItemNotice, PB_SCNoticeNum } from '#proto';
import { secondsOfDay } from '../calendar';
import { chance } from '../chance';
import { features } from '../features';
import { Player } from '../Player';
import { loadTables } from '../tables';
import { change, itemNum } from './bag';
import { offers, payOrder, rechargeFeature } from './recharge';
import { setLevel } from './roleGrowth';

/**
 * Months count from 0, so 2 is March. The division turns milliseconds into the seconds that the
 * players' clocks use.
 */
const monday = new Date(2026, 2, 2, 12).getTime() / 1000;

beforeAll(() => {
  loadTables();
  // With chance fixed, random rewards come out the same for each buyer and can be compared.
  chance.next = () => 0;
  // The market shop can sell for money, too.
  for (const good of Cfg.CfgNeoShopData!.item_group) good.price_type = PriceType.Money;
});

/** Who came on a Monday, so many days later. */
function playerAt(level: number, days: number): Player {
  // The player's clock reads this variable, so raising it after the login moves the player on in
  // time without any `onDay` being called.
  let now = monday;
  const player = new Player('player', 1, 1, () => now);
  for (const { onLogin } of features) onLogin?.(player);
  now += days * secondsOfDay;
  setLevel(player, level);
  return player;
}

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index);
/**
 * Goes into each order's id, because `payOrder` delivers an id only once and would answer false to
 * a repeated one.
 */
let paid = 0;

/** What comes of an order that was made on that Monday and is paid now. */
function payFor(player: Player, point: string): unknown[] {
  const brought: unknown[] = [];
  player.send = (message) => {
    if (message instanceof PB_SCGetItemNotice)
      brought.push(...message.itemList.map(({ itemId, num }) => [itemId, Number(num)]));
  };
  // `payOrder` reads the id from its end: the point comes first, the resources' version is
  // skipped, and the third part is the time, here a minute after the players' login.
  expect(payOrder(player, `1_1_dev_${paid++}_${monday + 60}_1.0.0_${point}`)).toBe(true);
  return brought;
}

test.each(
  [...offers].map(([type, find]) => [ACTIVITY_TYPE[type] ?? RechargeType[type], type, find] as const),
)('what an order names comes whenever it is paid, and something for each payment: %s', (_, type, find) => {
  // Between an order and its payment levels, days and events pass, and limits are reached.
  const buyers = [playerAt(1, 0), playerAt(80, 9), playerAt(300, 20)];
  // 60 values of the first parameter with 10 of the second make 600 pairs to try for each type;
  // pairs that name no row are dropped below.
  const params = numbers(60).flatMap((param1) => numbers(10).map((param2) => [param1, param2] as const));
  const [rows = [], ...others] = buyers.map((buyer) =>
    params.flatMap(([param1, param2]) => {
      const offer = find(buyer, param1, param2);
      return offer === undefined ? [] : { point: `${type}-${param1}-${param2}`, price: offer.price };
    }),
  );
  // The first buyer's rows are the measure: a row that depended on level or day would be missing
  // or priced differently for another buyer.
  for (const other of others) expect(other).toEqual(rows);
  for (const { point } of rows) {
    // The buyers pay for the same points in the same order, so what earlier payments changed, such
    // as a first purchase that counts double, is alike for all of them.
    const [first, ...later] = buyers.map((buyer) => payFor(buyer, point));
    for (const brought of later) expect([point, brought]).toEqual([point, first]);
    // By now each buyer has paid for this point once, so an offer that can't be had twice takes
    // the path that brings diamonds.
    for (const buyer of buyers) expect([point, payFor(buyer, point)]).not.toEqual([point, []]);
  }
});

test('vouchers buy what is for sale, and items that are no money nothing', () => {
  const player = playerAt(80, 0);
  change(player, CommonId.WanNengKa, 1000);
  const held = itemNum(player, CommonId.WanNengKa);
  // Takes the function out of the first handler pair, so the purchase request has to stay first in
  // the feature's list.
  const [[, buy]] = rechargeFeature.handlers as [(typeof rechargeFeature.handlers)[number]];
  const refusals: number[] = [];
  player.send = (message) => {
    if (message instanceof PB_SCNoticeNum) refusals.push(message.noticeNum);
  };
  const pay = (buyType: number, buyParam_1: number, itemId = CommonId.WanNengKa) =>
    buy(player, PB_CSBuyCmdReq.create({ buyType, buyParam_1, itemId }) as never);
  pay(ACTIVITY_TYPE.ForeverCard, 0, CommonId.Gold);
  // The first purchase succeeds and the second finds the card no longer for sale, which gives the
  // first 100_038.
  for (const _again of [1, 2]) pay(ACTIVITY_TYPE.ForeverCard, 0);
  // A row whose highest level is below the player's 80 exists but is over, which gives the second
  // 100_038.
  const ofOtherLevels = Cfg.CfgNeoServerData!.reward.find(
    ({ price_type, level_max }) => price_type === PriceType.Money && level_max < 80,
  )!;
  pay(RechargeType.NEW_AREA_PREFERENTIAL, ofOtherLevels.seq);
  expect(refusals).toEqual([102, 100_038, 100_038]);
  // Only the one successful purchase may cost anything. Prices are in thousandths, so a
  // `buy_money` of 30000 would take 30 vouchers.
  expect(held - itemNum(player, CommonId.WanNengKa)).toBe(Cfg.CfgForeverCard!.reward[0]!.buy_money / 1000);
});
