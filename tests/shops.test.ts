import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { ItemRecyclingCtrl } from '#game/offer/recycling/ItemRecyclingCtrl';
import { ItemRecyclingData } from '#game/offer/recycling/ItemRecyclingData';
import { ClothShopData } from '#game/offer/shop/ClothShopData';
import { MysteryShopeData } from '#game/offer/shop/MysteryShopeData';
import { ShopData } from '#game/offer/shop/ShopData';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import {
  PB_CSClothShopBuyReq,
  PB_CSItemRecycleLevelUpReq,
  PB_CSMysteryShopReq,
  PB_CSShopBuyReq,
  PB_SCShopInfo,
} from '#proto';
import { change, itemNum } from '#server/features/bag';
import { setLevel } from '#server/features/roleGrowth';
import { ViewManager } from '#ui/ViewManager';
import { holdAnswers } from './fixtures/holdAnswers';
import { TestClient } from './TestClient';

let client: TestClient;
const text = (view: string, path: string) => (client.find(view, path) as UIText).text;
const tab = (view: string) => (client.find(view, 'ListTab') as UIList).selectedIndex;

beforeAll(async () => {
  client = await TestClient.start();
  // The welcome letter would come between the windows.
  vi.spyOn(GuideCtrl.Inst(), 'CheckNoviceGuide').mockReturnValue();
  await client.logIn();
});
beforeEach(() => {
  client.texts.length = 0;
});
afterAll(() => client.world.close());

test('each key opens its tab of the shop, also while the shop is open', async () => {
  const tabs: number[] = [];
  for (const key of [Mod.Shop.GoldShop, Mod.Shop.DiamondShop]) {
    ViewManager.Inst().OpenViewByKey(key);
    await client.shows('ShopView');
    await client.frames(3);
    tabs.push(tab('ShopView'));
  }
  expect(tabs).toEqual([1, 2]);
  client.close('ShopView');
});

test('goods of the mall are bought, and sold-out ones leave the decision to the server', async () => {
  await client.open('ShopView');
  const first = 'List/1/List/0';
  const id = 40010;
  const before = Item.GetNum(id);
  await client.tap('ShopView', first);
  await client.shows('ShopBuyConfirmView');
  await client.tap('ShopBuyConfirmView', 'BtnBuy');
  await client.until('the goods arrive', () => Item.GetNum(id) > before);

  client.close('ShopBuyConfirmView');
  const shop = ShopData.Inst();
  shop.SetSCShopInfo(PB_SCShopInfo.create({ dataList: [{ index: 31, buyNum: 1 }] }));
  shop.sendBuy(Cfg.CfgShopData!.shop[31]!);
  await client.frames(3);
  expect(client.sent(PB_CSShopBuyReq).at(-1)).toMatchObject({ index: 31, num: 1 });
  expect(client.isOpen('ShopBuyConfirmView')).toBe(false);
  client.close('ShopView');
});

test.each([
  ['ShopView', 'List/1/List/0', PB_CSShopBuyReq],
  ['ShopView', 'List/3/List/0', PB_CSShopBuyReq],
  ['BlockShopView', 'ShowList/1/ShowList/0', PB_CSShopBuyReq],
  ['ClothShopView', 'List/1/List/1/BtnBuy', PB_CSClothShopBuyReq],
])('who hears nothing of a purchase in %s %s yet does not buy again', async (view, goods, request) => {
  await client.open(view);
  await client.wait(1);
  const answer = holdAnswers(client.world.games[0]!.playerOf('player'));
  const before = client.sent<object>(request).length;
  await client.tap(view, goods);
  await client.shows('ShopBuyConfirmView');
  await client.tap('ShopBuyConfirmView', 'BtnBuy');
  await client.tap(view, goods);
  await client.frames(5);
  expect([client.isOpen('ShopBuyConfirmView'), client.sent<object>(request).length - before]).toEqual([
    false,
    1,
  ]);
  answer();
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  client.close(view);
});

test('a costume is sold once, at its lower price', async () => {
  await client.open('ClothShopView');
  const cell = 'List/1/List/0';
  const price = Number(text('ClothShopView', `${cell}/TextDiscountCost`));
  expect(price).toBeLessThan(Number(text('ClothShopView', `${cell}/TextOriginalCost`)));
  const before = Item.GetNum(40001);
  await client.tap('ClothShopView', `${cell}/BtnBuy`);
  await client.shows('ShopBuyConfirmView');
  await client.tap('ShopBuyConfirmView', 'BtnBuy');
  await client.until('it is bought', () => ClothShopData.Inst().GetIsBuySeq(0));
  await client.frames(3);
  expect(Item.GetNum(40001)).toBe(before - price);
  expect(text('ClothShopView', `${cell}/LimitShow`)).toBe('限购1/1');
  client.close('ClothShopView');
});

test('a ticket brings the mystery shop other goods', async () => {
  const { mystery_shop_result_info: shop } = MysteryShopeData.Inst();
  await client.open('MysteryShopView');
  await client.until('the offer arrives', () => shop.shop_info);
  const before = { rows: shop.shop_info?.indexList, tickets: MysteryShopeData.Inst().getReFreshTime() };
  await client.tap('MysteryShopView', 'List/0');
  await client.shows('BuyConfirmView');
  const answer = holdAnswers(client.world.games[0]!.playerOf('player'));
  client.find('MysteryShopView', 'BtnRefresh').fireClick();
  // Something else will lie there.
  client.find('BuyConfirmView', 'BtnBuy').fireClick();
  await client.frames(3);
  answer();
  await client.until('other goods arrive', () => shop.shop_info?.indexList !== before.rows);
  expect(MysteryShopeData.Inst().getReFreshTime()).toBe(before.tickets - 1);
  expect(client.sent(PB_CSMysteryShopReq).map(({ opType }) => opType)).toEqual([2, 0]);
  await client.frames(2);
  expect(client.isOpen('BuyConfirmView')).toBe(false);
  client.close('MysteryShopView');
});

test('the statue grows with all that is offered', async () => {
  const data = ItemRecyclingData.Inst();
  await client.open('ItemRecycling');
  await client.tap('ItemRecycling', 'BtnOpen');
  await client.shows('ItemRecyclingBag');
  await client.tap('ItemRecyclingBag', 'BtnSend');
  expect(client.texts).toContain('暂未选择任何物品');
  expect(client.sent(PB_CSItemRecycleLevelUpReq)).toEqual([]);
  await client.tap('ItemRecyclingBag', 'BtnSelect');
  await client.tap('ItemRecyclingBag', 'BtnSend');
  await client.until('the statue grows', () => data.level > 0);
  expect(data.bag_list).toEqual([]);
});

test('the statue takes nothing any more at its highest level', async () => {
  const data = ItemRecyclingData.Inst();
  const player = client.world.games[0]!.playerOf('player');
  const item = Cfg.CfgItemRetrieve!.retrieve[0]!.seq;
  setLevel(player, 120);
  change(player, item, 100_000_000);
  await client.wait(1);
  ItemRecyclingCtrl.Inst().SendItemRecycleLevelUpReq([item]);
  await client.until('the statue is at the top', () => data.GetNeed() === 0);
  change(player, item, 1000);
  await client.wait(1);
  const held = itemNum(player, item);
  expect([data.bag_list.length > 0, data.GetRedPoint()]).toEqual([true, 0]);
  await client.open('ItemRecyclingBag');
  client.texts.length = 0;
  await client.tap('ItemRecyclingBag', 'BtnSelect');
  await client.tap('ItemRecyclingBag', 'BtnSend');
  expect(client.texts.splice(0)).toEqual(['已满级']);
  ItemRecyclingCtrl.Inst().SendItemRecycleLevelUpReq([item]);
  await client.wait(1);
  expect([client.texts, itemNum(player, item)]).toEqual([['已达到最大等级'], held]);
});
