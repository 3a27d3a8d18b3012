/*
 * Makes widgets through the fixture and checks the texts and icons they end up with. Time moves
 * only through `frames`, which the tests call after a bag change or while a meter runs, before
 * they read the text again.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { TimeFormatType } from '#config/time/TimeFormat';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIText } from '#platform/ui/UIText';
import { PB_ItemData } from '#proto';
import { frames } from '#tests/fixtures/frames';
import { loadWidgets, makeWidget } from '#tests/fixtures/widgets';
import { ViewManager } from '#ui/ViewManager';
import type { AttrItem } from './AttrItem';
import { attrValueText } from './AttrItemCell';
import type { AvatarCell } from './AvatarCell';
import type { Currency } from './Currency';
import type { TimeMeter } from './TimeMeter';

beforeAll(loadWidgets);

test('a currency follows the bag and leads to its shop', () => {
  const currency = makeWidget<Currency>('CommonCurrency/Currency');
  currency.SetCurrencyId(CommonId.Gold);
  // 25000 is 2.5 times 万, hence the short text below.
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId: CommonId.Gold, num: 25_000 as never }));
  frames(2);
  expect(currency.viewNode.NumShow.text).toBe('2.5万');
  const shop = vi.spyOn(ViewManager.prototype, 'OpenViewByKey').mockReturnValue(true);
  currency.viewNode.BtnAdd.fireClick();
  expect(shop).toHaveBeenCalledWith(Mod.Shop.GoldShop);
  currency.dispose();
  // The widget is disposed by now, so the old text must survive this change; a listener left
  // behind would overwrite it.
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId: CommonId.Gold, num: 1 as never }));
  frames(2);
  expect(currency.viewNode.NumShow.text).toBe('2.5万');
});

test('a row that is used again shows no head of the player who stood there before', () => {
  const head = makeWidget<AvatarCell>('CommonItem/AvatarCell');
  head.SetData({ headPicId: 3 });
  // The address gives no picture, so the icon must already be that of head 2 and not the 3 from
  // before.
  head.SetData({ headPicId: 2, avatarUrl: 'https://example.com/does-not-answer' });
  expect(head.viewNode.HeadShow.icon).toBe('loader/icon/role/2');
});

test('attributes stand in order, the additional ones under their title; the given list stays as it is', () => {
  const attrs = makeWidget<AttrItem>('CommonItem/AttrItem');
  const list = [3, 1, 7, 2].map((type) => ({ type, add: 100 }));
  attrs.SetData(list);
  const rows = attrs.viewNode.List.children.map((row) => {
    const name = (row as UIComponent).getChild<UIText>('TxtName');
    return name?.text ?? 'title';
  });
  expect(rows).toEqual(['生命:', '攻击:', '防御:', 'title', '反击:']);
  // Sorting in place would have moved type 1 to the front of the caller's list.
  expect(list[0]!.type).toBe(3);
});

// The bonus counts in ten-thousandths of the value: 5000 * 2000 / 10000 is 1000. Type 7 reads as a
// percentage, so 350 * -1000 / 10000 is -35, shown as -0.35%.
test.each([
  [1, 5000, 2000, '+1000'],
  [1, 5000, -2000, '>-1000<'],
  [7, 350, -1000, '>-0.35%<'],
])('attribute %d of %d with a bonus of %d', (type, add, bonus, text) => {
  expect(attrValueText({ type, add, lingshi_attrs: new Map([[type, bonus]]) })).toContain(text);
});

test('a count-down ends with its last text, a count upwards at its end', () => {
  const meter = makeWidget<TimeMeter>('CommonWidgets/TimeMeter');
  const text = () => meter.viewNode.title.text;
  const done = vi.fn();
  meter.SetCallBack(done);
  meter.TotalTime(3, TimeFormatType.TYPE_TIME_2, '剩余{0}秒', '到期');
  // A set keeps the order of first appearance and drops repeats, so it lists each text once.
  const seen = new Set([text()]);
  for (let half = 0; half < 10; half++) {
    frames(30);
    seen.add(text());
  }
  expect([...seen]).toEqual(['剩余3秒', '剩余2秒', '剩余1秒', '到期']);
  expect(done).toHaveBeenCalledOnce();
  meter.CreateRunTime(0, 2, TimeFormatType.TYPE_TIME_2);
  frames(300);
  // The callback set at the start still serves this second run, hence two calls.
  expect([text(), done.mock.calls.length]).toEqual(['2', 2]);
  meter.TotalTime(3600, TimeFormatType.TYPE_TIME_2, '', '到期');
  // One long frame leaves 1799.9 seconds, which reads 1800: a started second counts as whole.
  frames(1, 1800.1);
  expect(text()).toBe('1800');
  // Overshooting the end by far still finishes the count just once.
  frames(1, 7200);
  expect([text(), done.mock.calls.length]).toEqual(['到期', 3]);
  meter.TotalTime(9);
  meter.dispose();
  // Far more than the 9 seconds pass, yet a disposed meter must not call back.
  frames(1000);
  expect(done).toHaveBeenCalledTimes(3);
});
