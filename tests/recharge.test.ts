import { beforeEach, expect, test } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { FuLiBiOrderView } from '#game/activity/coins/FuLiBiOrderView';
import { Item } from '#game/bag/Item';
import { WanNengKaView } from '#game/dialogs/WanNengKaView';
import { RechargeData } from '#game/orders/RechargeData';
import { PB_CSBuyCmdReq } from '#proto';
import { TestClient } from './TestClient';

let client: TestClient;
const data = () => RechargeData.Inst();
const vouchers = () => Item.GetNum(CommonId.WanNengKa);

/** Buys the tier of the price and answers how many diamonds came. */
async function buy(money: number, pay?: () => Promise<void>): Promise<number> {
  const before = Item.GetNum(CommonId.Diamond);
  data().DoRecharge(
    data()
      .GetChargeInfoList()
      .find(({ info }) => info.moneyShow === money * 100)!,
  );
  await pay?.();
  await client.until('the diamonds are there', () => Item.GetNum(CommonId.Diamond) > before);
  return Item.GetNum(CommonId.Diamond) - before;
}

beforeEach(async () => {
  client = await TestClient.playAnew();
  await client.logIn();
  data().AskTiers();
  await client.until('the tiers are there', () => data().GetChargeInfoList().length > 0);
});

test('a purchase with vouchers: the player is asked, and pays once', async () => {
  const held = vouchers();
  const diamonds = await buy(30, async () => {
    await client.shows(WanNengKaView);
    await client.tap(WanNengKaView, 'BtnConfirm');
  });
  expect([diamonds, held - vouchers()]).toEqual([60_000, 30]);
  expect(client.sent(PB_CSBuyCmdReq)).toHaveLength(1);
});

test('a purchase that the vouchers do not cover goes to the channel; the second one brings no bonus', async () => {
  const held = vouchers();
  const withMoney = async () => {
    await client.shows(FuLiBiOrderView);
    await client.tap(FuLiBiOrderView, 'BtnCancel');
  };
  expect(await buy(68, withMoney)).toBe(136_000);
  await client.wait(11);
  expect(await buy(68, withMoney)).toBe(68_000);
  expect([vouchers(), data().GetHistoryChongzhi()]).toEqual([held, 136_000]);
});
