/*
 * Runs the carnival's shop with client and server joined in one process, through refreshing,
 * buying, paying with money and the end of the event. Spies collect the popup texts, the orders
 * and the server's timers, which a test then runs by hand. The player, the clock and the config
 * tables are shared by all tests, and several tests overwrite prices, so a test sets the prices it
 * relies on. Tests after the first begin by asking for INFO, which brings the current goods.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { BagCtrl } from '#game/bag/BagCtrl';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PriceType } from '#game/offer/PriceType';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { RechargeType } from '#game/orders/RechargeType';
import { RoleData } from '#game/role/RoleData';
import { clock } from '#platform/clock';
import { PB_SCMarketShopInfo } from '#proto';
import { addItems, bagFeature, itemNum, pay } from '#server/features/bag';
import { carnivalEnd } from '#server/features/carnival';
import { marketShopFeature } from '#server/features/marketShop';
import { payOrder } from '#server/features/recharge';
import { time } from '#server/time';
import { joined } from '#tests/fixtures/joined';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part, pass } from '#tests/fixtures/windows';
import { ViewManager } from '#ui/ViewManager';
import { OpenServerCtrl } from './OpenServerCtrl';
import { OpenServerData } from './OpenServerData';
import { OpenServerNeoShopConfirmView } from './OpenServerNeoShopConfirmView';
import { NEO_SHOP_REQ_TYPE } from './requestTypes';

const data = OpenServerData.Inst();
const texts: string[] = [];
const orders: string[] = [];
const due: (() => void)[] = [];
let server: ReturnType<typeof joined>;

const diamonds = () => Number(Item.GetNum(CommonId.Diamond));
const goods = () => data.GetNeoShopParam().shop_list;
/**
 * The 0 is the slot, so a purchase made this way concerns the first good.
 */
const ask = (operation: NEO_SHOP_REQ_TYPE) => OpenServerCtrl.Inst().SendCSMarketShopReq(operation, 0);

beforeAll(() => {
  loadWidgets();
  vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockImplementation((text) => texts.push(text));
  // Keeps the part after the last underscore, such as 3-0-0, because the parts before it can
  // change with the time.
  vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(
    ({ orderId }) => void orders.push(orderId.slice(orderId.lastIndexOf('_') + 1)),
  );
  // Timers are stored instead of started, so a test decides when they fire or leaves them unfired.
  vi.spyOn(time, 'later').mockImplementation((_seconds, run) => void due.push(run));
  server = joined([BagCtrl, OpenServerCtrl], [bagFeature, marketShopFeature]);
  RoleData.Inst().SetRoleLevel(1);
  server.logIn();
});
// The arrays are emptied in place, since the spies and the server keep pushing into these same
// objects.
afterEach(() => {
  server.requests.length = 0;
  texts.length = 0;
  orders.length = 0;
});

test('other goods come for free every few hours, and for diamonds three times a day', () => {
  const left = () => data.GetNeoShopParam().day_flush_show;
  const before = diamonds();
  ask(NEO_SHOP_REQ_TYPE.REFRESH);
  // The first refresh costs nothing and leaves the three paid ones of the day untouched.
  expect([diamonds(), left(), goods().length]).toEqual([before, 3, 6]);
  for (const _again of [1, 2, 3, 4]) ask(NEO_SHOP_REQ_TYPE.REFRESH);
  // Of the four further requests three are paid, 90 diamonds together, and the fourth is refused.
  expect([before - diamonds(), left()]).toEqual([90, 0]);
  // Four hours later a refresh is free again, so the sum stays at 90 although no paid one is left.
  clock.advance(4 * 3_600_000);
  ask(NEO_SHOP_REQ_TYPE.REFRESH);
  expect(before - diamonds()).toBe(90);
  // After another day the three paid refreshes are back.
  clock.advance(86_400_000);
  ask(NEO_SHOP_REQ_TYPE.INFO);
  expect(left()).toBe(3);
});

/**
 * What is left out falls back to a price of 100 in diamonds.
 */
interface Purchase {
  name: string;
  price?: number;
  type?: PriceType;
  /** Happens while the window is open. */
  change?: () => void;
  /** The requests, the orders, the texts and whether the window stays. */
  outcome: [number, string[], string[], boolean];
}

/** The server puts another good into the first slot. */
const replace = () =>
  data.SetNeoShopInfo(
    PB_SCMarketShopInfo.create({
      curShopGroup: 1,
      shopGoodsSeq: [(data.neo_shop_info!.shop_goods_seq[0]! + 1) % 28],
      shopBuyTimes: [0],
    }),
  );

// Every row starts with 100 diamonds and no gold. A price of 100 therefore just succeeds, 101
// fails with the window left open, and any gold price fails. A good for money makes an order
// instead of a request to the shop.
test.each<Purchase>([
  { name: 'for diamonds', outcome: [1, [], [], false] },
  { name: 'for more diamonds than there are', price: 101, outcome: [0, [], ['钻石不足，请前往充值'], true] },
  { name: 'for too much gold', type: PriceType.Gold, outcome: [0, [], ['金币不足'], true] },
  { name: 'for money', type: PriceType.Money, price: 6000, outcome: [0, ['3-0-0'], [], false] },
  { name: 'that is gone', type: PriceType.Money, change: replace, outcome: [0, [], [], false] },
])('a good $name', ({ price = 100, type = PriceType.Diamond, change, outcome }) => {
  const { player } = server;
  // Takes away all diamonds and gold first, so that the 100 added below are the exact balance.
  pay(player, [{ item_id: CommonId.Diamond, num: diamonds() }]);
  pay(player, [{ item_id: CommonId.Gold, num: Number(Item.GetNum(CommonId.Gold)) }]);
  addItems(player, [{ item_id: CommonId.Diamond, num: 100 }], GET_TYPE.PUT_REASON_NO_NOTICE);
  ask(NEO_SHOP_REQ_TYPE.INFO);
  const row = Cfg.CfgNeoShopData!.item_group[data.neo_shop_info!.shop_goods_seq[0]!]!;
  // Client and server read the same row, so both see the new price. The limit of 99 keeps earlier
  // purchases from blocking this one. The change outlasts the test.
  Object.assign(row, { price, price_type: type, limit_convert_count: 99 });
  // Drops the INFO request, so that only requests caused by the tap are counted.
  server.requests.length = 0;

  openWindow(OpenServerNeoShopConfirmView, goods()[0]!);
  // The tap comes before the window can have heard of the change.
  change?.();
  part(OpenServerNeoShopConfirmView, 'BtnBuy').fireClick();
  const isOpen = ViewManager.Inst().IsOpened('OpenServerNeoShopConfirmView');
  expect([server.requests.length, orders, texts, isOpen]).toEqual(outcome);
  ViewManager.Inst().CloseView(OpenServerNeoShopConfirmView);
  pass(6);
});

test('the window closes by itself when its good is gone', () => {
  ask(NEO_SHOP_REQ_TYPE.INFO);
  openWindow(OpenServerNeoShopConfirmView, goods()[0]!);
  // A flush with unchanged goods must leave the window open. Only the replacement further down may
  // close it.
  data.ForceFlushNeoShop();
  pass(0.1);
  expect(ViewManager.Inst().IsOpened('OpenServerNeoShopConfirmView')).toBe(true);
  replace();
  pass(0.1);
  expect(ViewManager.Inst().IsOpened('OpenServerNeoShopConfirmView')).toBe(false);
});

test('a day later other goods come unasked, and nobody buys them for those that were shown', () => {
  // Former tests have priced some of them.
  for (const good of Cfg.CfgNeoShopData!.item_group) good.price_type = PriceType.Diamond;
  addItems(server.player, [{ item_id: CommonId.Diamond, num: 1_000_000 }], GET_TYPE.PUT_REASON_NO_NOTICE);
  const next = () => data.neo_shop_info!.next_auto_refresh_timestamp;
  // Moves the clock to the very second of the next change of goods.
  const nextDay = () => clock.advance((next() - server.player.now()) * 1000);
  ask(NEO_SHOP_REQ_TYPE.INFO);
  const first = next();
  nextDay();
  // The list is emptied before the timers run, so a timer that one of them sets anew waits for a
  // later round.
  for (const run of due.splice(0)) run();
  expect(next() - first).toBe(86_400);
  // The server's timers may come late.
  nextDay();
  const before = diamonds();
  // The timer has not run, so this request itself finds the goods outdated. It brings the new
  // ones, two days after the first date (172,800 seconds), and buys nothing.
  ask(NEO_SHOP_REQ_TYPE.BUY_GIFT);
  expect([next() - first, diamonds(), data.neo_shop_info!.shop_buy_times[0]]).toEqual([172_800, before, 0]);
  // The same request now meets the goods that the client has been shown, and the purchase goes
  // through.
  ask(NEO_SHOP_REQ_TYPE.BUY_GIFT);
  expect([diamonds() < before, data.neo_shop_info!.shop_buy_times[0]]).toEqual([true, 1]);
});

test('an order brings what lay in its slot when it was made', () => {
  const { player } = server;
  ask(NEO_SHOP_REQ_TYPE.INFO);
  const row = Cfg.CfgNeoShopData!.item_group[data.neo_shop_info!.shop_goods_seq[0]!]!;
  Object.assign(row, { price: 6000, price_type: PriceType.Money });
  clock.advance(1000);
  // The order holds the second in which it was made, and its end names the kind of recharge and
  // the slot.
  const order = `1_1_dev_7_${player.now()}_1.0.0_${RechargeType.MARKET_SHOP}-0-0`;
  // A refresh can bring the same good into the slot again, so it is repeated until another one
  // lies there. The four hours make each refresh free.
  do {
    clock.advance(4 * 3_600_000);
    ask(NEO_SHOP_REQ_TYPE.REFRESH);
  } while (data.neo_shop_info!.shop_goods_seq[0] === row.seq);
  const { item_id, num } = row.item;
  const before = itemNum(player, item_id);
  // The payment comes after the change, yet the player must get the former good in its full
  // number.
  expect([payOrder(player, order), itemNum(player, item_id) - before]).toEqual([true, num]);
});

test('nothing is sold or refreshed when the carnival is over', () => {
  ask(NEO_SHOP_REQ_TYPE.INFO);
  const [good] = goods();
  openWindow(OpenServerNeoShopConfirmView, good!);
  // The window is already open when the end comes, and no time passes for it to react before the
  // tap.
  clock.advance((carnivalEnd(server.player) - server.player.now()) * 1000);
  const before = diamonds();
  part(OpenServerNeoShopConfirmView, 'BtnBuy').fireClick();
  // The one request is the INFO from the start, so the tap has sent nothing and made no order.
  expect([server.requests.length, orders]).toEqual([1, []]);
  ask(NEO_SHOP_REQ_TYPE.REFRESH);
  expect(diamonds()).toBe(before);
});
