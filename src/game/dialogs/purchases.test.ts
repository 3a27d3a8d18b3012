/*
 * Plays the purchase and use dialogs as a player would: the bag is filled, a window is opened with
 * its data, buttons are tapped, and then the callback, the request, the labels or the floating
 * texts are checked. The confirm and use dialogs report to the shared mock `buy`, while the quick
 * purchase sends its request itself, so there `SendProtoBuf` is spied on. Bag, windows and
 * floating texts are singletons that outlive a test, which is why the hooks clear calls and texts
 * before each test and close the windows after it.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ShopRow } from '#config/tables/shops';
import { Common, FastBuy, FastUse } from '#config/texts/shared';
import { CommonId } from '#framework/enums/CommonId';
import { NetManager } from '#framework/net/NetManager';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { BagData } from '#game/bag/BagData';
import { ShopData } from '#game/offer/shop/ShopData';
import { touchInput } from '#platform/input/TouchInput';
import type { UILabel } from '#platform/ui/UILabel';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSShopBuyReq, PB_ItemData, PB_SCShopInfo, PB_ShopData } from '#proto';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part, pass, tap } from '#tests/fixtures/windows';
import { FloatingTextDate } from '#ui/popups/FloatingTextDate';
import { offerOf } from '#ui/popups/holdOffer';
import { ViewManager } from '#ui/ViewManager';
import { BuyConfirmView } from './BuyConfirmView';
import { FastBuyView } from './FastBuyView';
import { FastData } from './FastData';
import { FastUseView } from './FastUseView';
import { ShopBuyConfirmView } from './ShopBuyConfirmView';
import { ShopConfirmData } from './ShopConfirmData';

const views = ViewManager.Inst();
const hourglass = 40010;
const buy = vi.fn();

beforeAll(loadWidgets);
beforeEach(() => {
  buy.mockClear();
  // Called for its side effect: texts left by the test before would otherwise turn up in this
  // one's.
  told();
});
afterEach(() => {
  for (const view of [BuyConfirmView, ShopBuyConfirmView, FastUseView, FastBuyView]) views.CloseView(view);
  vi.restoreAllMocks();
});

/**
 * Sets the total that the bag holds and does not add to it, so a payment is played by setting the
 * lower number.
 */
const own = (itemId: number, num: number) =>
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: num as never }));
/**
 * Takes the texts out of the list while reading them, so a second call gives just what has come
 * since the first.
 */
const told = () =>
  FloatingTextDate.Inst()
    .resultData.result.splice(0)
    .map(({ desc }) => desc);
const count = (view: { name: string }, name: string) => part<UILabel>(view, name).title;

test('one purchase at a time, as often as the limit allows', () => {
  own(CommonId.Diamond, 1000);
  const data = new ShopConfirmData(CommonId.Box, 1, CommonId.Diamond, 100, buy, 2);
  openWindow(BuyConfirmView, data);
  tap(BuyConfirmView, 'BtnBuy');
  tap(BuyConfirmView, 'BtnBuy');
  expect(buy).toHaveBeenCalledTimes(1);
  // The payment arrives: 1000 less the price of 100. Until then the second tap was ignored; after
  // it the button buys again.
  own(CommonId.Diamond, 900);
  pass();
  tap(BuyConfirmView, 'BtnBuy');
  own(CommonId.Diamond, 800);
  pass();
  expect(told()).toEqual([]);
  // Two purchases have used up the limit of 2. This tap brings the text instead of a third call,
  // and the window stays open.
  tap(BuyConfirmView, 'BtnBuy');
  expect(buy).toHaveBeenCalledTimes(2);
  expect(told()).toEqual([Common.buy_limit]);
  expect(views.IsOpen(BuyConfirmView)).toBe(true);
});

class Goods {
  @smartdata price = 100;
}

test('what has changed while the player decides is not bought', () => {
  own(CommonId.Diamond, 1000);
  const goods = CreateSMD(Goods);
  const offer = () => {
    // The price is read once for the dialog, while `offerOf` is given a function that reads it
    // anew. The two differ as soon as the goods change.
    const { price } = goods;
    const same = offerOf(goods, () => goods.price);
    openWindow(BuyConfirmView, new ShopConfirmData(CommonId.Box, 1, CommonId.Diamond, price, buy, 2, same));
  };
  offer();
  goods.price = 120;
  pass();
  expect(views.IsOpen(BuyConfirmView)).toBe(false);
  // The tap may come before the change is told.
  offer();
  // No `pass()` here on purpose: the tap itself has to notice that 120 has become 150, close the
  // window and buy nothing.
  goods.price = 150;
  tap(BuyConfirmView, 'BtnBuy');
  expect([views.IsOpen(BuyConfirmView), buy.mock.calls]).toEqual([false, []]);
  offer();
  tap(BuyConfirmView, 'BtnBuy');
  expect(buy).toHaveBeenCalledTimes(1);
});

// In the first row 40000 diamonds pay for two at 15000, since three would cost 45000. In the
// second the limit of 3 comes first. Without a limit the count still ends at 100, though the
// diamonds would pay for 40000.
test.each([
  // The bag, the price, the limit; how far the count goes and what stops it.
  [40000, 15000, 999, '2', '钻石不足'],
  [40000, 1, 3, '3', FastUse.tip1],
  [40000, 1, undefined, '100', FastUse.tip1],
])(
  'with %i diamonds at %i each and the limit %s the count stops at %s',
  (owned, price, limit, most, reason) => {
    own(CommonId.Diamond, owned);
    openWindow(ShopBuyConfirmView, new ShopConfirmData(CommonId.Box, 1, CommonId.Diamond, price, buy, limit));
    // A hundred taps overshoot the bound in each row, so at least one is refused and leaves its
    // text; `told()[0]` is the first of them.
    for (let taps = 0; taps < 100; taps++) part(ShopBuyConfirmView, 'BtnZengJia').fireClick();
    expect(count(ShopBuyConfirmView, 'TxtBuyNum')).toBe(most);
    expect(part<UIText>(ShopBuyConfirmView, 'TxtCost').text).toBe(String(Number(most) * price));
    expect(told()[0]).toBe(reason);
    tap(ShopBuyConfirmView, 'BtnBuy');
    expect(buy).toHaveBeenCalledExactlyOnceWith(Number(most));
    expect(views.IsOpen(ShopBuyConfirmView)).toBe(false);
  },
);

// The count begins at the smaller of the two numbers. Each hourglass is worth five minutes: 13
// give 65 minutes, shown as 01:05:00, and 5 give 25.
test.each([
  [30, 13, '13/13', '加速时间一共：01:05:00'],
  [5, 12, '5/5', '加速时间一共：00:25:00'],
])('with %i hourglasses, %i of them useful, the window offers %s', (owned, useful, shown, desc) => {
  own(hourglass, owned);
  openWindow(FastUseView, new FastData(useful, hourglass, buy));
  expect(count(FastUseView, 'TxtNum')).toBe(shown);
  expect(part<UIText>(FastUseView, 'TxtDesc').text).toBe(desc);
  // One step down from the full count, so the callback gets 12 in the first row and 4 in the
  // second.
  tap(FastUseView, 'BtnReduce');
  tap(FastUseView, 'BtnUse');
  expect(buy).toHaveBeenCalledExactlyOnceWith(Math.min(owned, useful) - 1);
});

/**
 * At 10 diamonds each, the 60 in the bag pay for six, hence the `/6` in the counts below.
 */
const row = { index: 4, item_id: hourglass, exchange_item_id: CommonId.Diamond, exchange_item_num: 10 };

test('the quick purchase counts up while the button is held', () => {
  const sent = vi.spyOn(NetManager.prototype, 'SendProtoBuf').mockReturnValue();
  own(CommonId.Diamond, 60);
  openWindow(FastBuyView, { ...row, quota_type: 0, param: 0 } as ShopRow);
  const counts = [count(FastBuyView, 'TxtNum')];
  // Touches are given in root coordinates, so a point within the button is converted first.
  const { x, y } = part(FastBuyView, 'BtnAdd').localToRoot({ x: 40, y: 40 });
  touchInput.begin(1, x, y);
  // Each count is read before time passes: 2 right at the touch, still 2 after 0.9 seconds, 3
  // after 1.1. The last 0.5 seconds lead to 4.
  for (const seconds of [0.9, 0.2, 0.5]) {
    counts.push(count(FastBuyView, 'TxtNum'));
    pass(seconds);
  }
  touchInput.end(1, x, y);
  // Two more seconds after the release would show a count that kept running.
  pass(2);
  counts.push(count(FastBuyView, 'TxtNum'));
  expect(counts).toEqual(['1/6', '2/6', '2/6', '3/6', '4/6']);
  tap(FastBuyView, 'BtnUse');
  // The second tap must not send the request again.
  tap(FastBuyView, 'BtnUse');
  expect(sent).toHaveBeenCalledExactlyOnceWith(PB_CSShopBuyReq.create({ index: 4, num: 4 }));
});

test('goods whose quota is used up are not bought', () => {
  const sent = vi.spyOn(NetManager.prototype, 'SendProtoBuf').mockReturnValue();
  own(CommonId.Diamond, 60);
  // The shop's record is tied to the row by `index`. One bought of a quota of one leaves nothing,
  // so the window shows 0/0 although the diamonds would pay for six.
  const dataList = [PB_ShopData.create({ index: row.index, buyNum: 1 })];
  ShopData.Inst().SetSCShopInfo(PB_SCShopInfo.create({ dataList }));
  openWindow(FastBuyView, { ...row, quota_type: 1, param: 1 } as ShopRow);
  expect(count(FastBuyView, 'TxtNum')).toBe('0/0');
  tap(FastBuyView, 'BtnUse');
  expect(told()).toEqual([FastBuy.tip]);
  expect(sent).not.toHaveBeenCalled();
});
