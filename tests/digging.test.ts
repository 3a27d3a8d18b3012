import { beforeEach, expect, test, vi } from 'vitest';
import { Language } from '#config/Language';
import { Item } from '#game/bag/Item';
import { FishCtrl } from '#game/digging/FishCtrl';
import { FishData } from '#game/digging/FishData';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSWaBaoReq, PB_SCWaBaoItemInfo, PB_WaBaoItemData, PB_WaBaoSet } from '#proto';
import { chance } from '#server/chance';
import { change, itemNum } from '#server/features/bag';
import { diggingFeature, orders } from '#server/features/digging';
import { digging, sendDiggingInfo } from '#server/features/diggingState';
import type { Player } from '#server/Player';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;
const data = FishData.Inst();
const coins = () => Item.GetNum(data.CfgOtherBoxUpItem());
const start = () => client.find('FishView', 'BtnStart').fireClick();
const fossil = 20101;
/** The gloves add a tenth to its price. */
const fossilPrice = 22;
/** The server's luck: nothing, or the plainest fossil. */
const lucks = { nothing: 0.01, fossil: 0.1 };

beforeEach(async () => {
  ({ client, player } = await playVeteran(100));
  await client.open('FishView');
});

beforeEach(() => {
  client.texts.length = 0;
});

/** Digs until the outcome is there. */
async function dig(luck: number): Promise<void> {
  const random = vi.spyOn(chance, 'next').mockReturnValue(luck);
  const before = data.ResultData.WaBaoItemInfo;
  if (data.ResultData.WaBaoState === 0) start();
  await client.until('the dig ends', () => data.ResultData.WaBaoItemInfo !== before);
  random.mockRestore();
}

test('three swings are one dig; its find goes into the showcase, the next one is sold', async () => {
  const stamina = Item.GetNum(data.CfgOtherTiLiItem());
  start();
  const swings = [data.ResultData.WaBaoState];
  for (let second = 1; second < 3; second++) {
    await client.wait(1.1);
    swings.push(data.ResultData.WaBaoState);
  }
  expect([swings, client.sent(PB_CSWaBaoReq)]).toEqual([[1, 2, 3], []]);
  await dig(lucks.fossil);
  await client.shows('FishGetView');
  expect(Item.GetNum(data.CfgOtherTiLiItem())).toBe(stamina - 1);
  expect(client.find('FishGetView', 'NewObj').visible).toBe(true);
  client.find('FishGetView', 'ShowList/0/BtnBox').fireClick();
  await client.until('the slot takes it', () => !client.isOpen('FishGetView'));
  expect(data.GetWaBaoCollectionListInfoItem(0, 0)?.itemData?.itemId).toBe(fossil);

  await dig(lucks.fossil);
  await client.shows('FishGetView');
  const before = coins();
  expect(client.find<UIText>('FishGetView', 'SellNum').text).toBe(String(fossilPrice));
  await client.tap('FishGetView', 'BtnSell');
  await client.wait(1);
  expect([client.isOpen('FishGetView'), coins() - before]).toEqual([false, fossilPrice]);

  await dig(lucks.nothing);
  expect(client.texts).toContain(Language.Fish.WaBaoFailReason[-3]);
});

test('the largest find of each kind stays known when others are dug up', async () => {
  const found: number[] = [];
  for (const luck of [lucks.fossil, 0.6]) {
    await dig(luck);
    found.push(data.ResultData.WaBaoItemInfo.itemData!.itemId);
    await client.shows('FishGetView');
    await client.tap('FishGetView', 'BtnSell');
    await client.wait(1);
  }
  const known = found.map((id) => data.GetWaBaoIntegrityInfoItem(id)?.itemId);
  expect([new Set(found).size, known]).toEqual([2, found]);
});

test('what lay in the slot comes back to be sold, the next slot keeps its own', async () => {
  digging.of(player).showcase.level = 2;
  sendDiggingInfo(player);
  await client.frames(3);
  const shown = () => [0, 1].map((slot) => data.GetWaBaoCollectionListInfoItem(0, slot));
  for (const slot of [0, 1]) {
    await dig(lucks.fossil);
    await client.shows('FishGetView');
    client.find('FishGetView', `ShowList/${slot}/BtnBox`).fireClick();
    await client.until('the slot takes it', () => !client.isOpen('FishGetView'));
  }
  await dig(lucks.fossil);
  await client.shows('FishGetView');
  const [first, second] = shown();
  client.find('FishGetView', 'ShowList/1/BtnBox').fireClick();
  await client.until('they change places', () => shown()[1] !== second);
  await client.wait(1);
  expect(shown()[0]).toBe(first);
  expect(client.find('FishGetView', 'ShowList').touchable).toBe(true);
  const before = coins();
  await client.tap('FishGetView', 'BtnSell');
  await client.wait(1);
  expect(coins() - before).toBe(fossilPrice);
});

test('a find that was on its way when the connection broke still waits', async () => {
  await dig(lucks.fossil);
  await client.shows('FishGetView');
  client.find('FishGetView', 'ShowList/0/BtnBox').fireClick();
  client.cut();
  const canChoose = () => client.find('FishGetView', 'ShowList').touchable;
  await client.until('it flies', () => !canChoose());
  await client.until('it is back', canChoose);
  expect(data.GetWaBaoCollectionListInfoItem(0, 0)).toBeUndefined();
  client.find('FishGetView', 'ShowList/0/BtnBox').fireClick();
  await client.until('the slot takes it', () => !client.isOpen('FishGetView'));
  expect(data.GetWaBaoCollectionListInfoItem(0, 0)?.itemData?.itemId).toBe(fossil);
});

test('a find whose window another page has closed comes back before the next dig', async () => {
  await dig(lucks.fossil);
  await client.shows('FishGetView');
  const stamina = Item.GetNum(data.CfgOtherTiLiItem());
  await client.open('ShopView');
  expect(client.isOpen('FishGetView')).toBe(false);
  client.close('ShopView');
  await client.open('FishView');
  start();
  await client.shows('FishGetView');
  // Another device knows nothing of the find: there the server tells of it again.
  client.close('FishGetView');
  data.settleFind();
  await dig(lucks.nothing);
  await client.shows('FishGetView');
  await client.tap('FishGetView', 'BtnSell');
  await client.wait(1);
  expect([Item.GetNum(data.CfgOtherTiLiItem()), data.ResultData.WaBaoItemInfo.itemData?.itemId]).toEqual([
    stamina,
    fossil,
  ]);
});

test('a find waits through a lost connection; the windows follow what the server offers', async () => {
  await dig(lucks.fossil);
  await client.shows('FishGetView');
  const waiting = data.ResultData.WaBaoItemInfo;
  client.cut();
  await client.until('the find is told again', () => data.ResultData.WaBaoItemInfo !== waiting);
  expect(data.ResultData.WaBaoItemInfo).toEqual(waiting);
  // Another find takes the place of the one on show, and the other window that of this one.
  const name = () => client.find<UIText>('FishGetView', 'NameShow').text;
  const tell = (itemId: number) =>
    player.send(PB_SCWaBaoItemInfo.create({ itemData: PB_WaBaoItemData.create({ itemId }) }));
  const former = name();
  tell(20115);
  await client.until('the window shows the other find', () => name() !== former);
  tell(20901);
  await client.shows('FishGetMonoView');
  expect(client.isOpen('FishGetView')).toBe(false);
  const before = coins();
  await client.tap('FishGetMonoView', 'BtnSell');
  await client.wait(1);
  expect(coins() - before).toBe(fossilPrice);
});

test('automatic digging sells and goes on until the stamina is used up', async () => {
  FishCtrl.Inst().SendWaBaoSetReq(PB_WaBaoSet.create({ eqality: 5 }));
  const stamina = data.CfgOtherTiLiItem();
  change(player, stamina, 2 - itemNum(player, stamina));
  await client.wait(1);
  const before = coins();
  const random = vi.spyOn(chance, 'next').mockReturnValue(lucks.fossil);
  // The first outcome is lost with the connection.
  const { send } = player;
  player.send = (message) => (message instanceof PB_SCWaBaoItemInfo ? client.cut() : send(message));
  data.AutoWabao(true);
  await client.until('it ends', () => !data.autoWaBao, 60);
  random.mockRestore();
  expect([coins() - before, Item.GetNum(stamina)]).toEqual([2 * fossilPrice, 0]);
  expect(client.isOpen('FishGetView')).toBe(false);
});

test('the next map opens when its conditions are met, an order makes room for another', async () => {
  await client.open('FishMapView');
  const title = () => client.find<UIText>('FishMapView', 'NameShow').text;
  const names = [title()];
  client.find('FishMapView', 'BtnNext').fireClick();
  names.push(title());
  client.find('FishMapView', 'BtnNext').fireClick();
  names.push(title());
  expect(names).toEqual(['回声洞穴', '森林洞穴', '森林洞穴']);
  expect(client.texts).toContain(Language.Fish.FishMap.ArrowNextLock);
  expect(client.find('FishMapView', 'BtnGo').greyed).toBe(true);
  client.close('FishMapView');

  await client.open('FishOrderView');
  const ticket = data.CfgOtherShuaXinItem();
  const [tickets, list] = [Item.GetNum(ticket), data.ResultData.WaBaoTaskInfo.taskList];
  client.find('FishOrderView', 'OrderList/1/BtnFlush').fireClick();
  client.find('FishOrderView', 'OrderList/1/BtnFlush').fireClick();
  await client.wait(1);
  const changed = data.ResultData.WaBaoTaskInfo.taskList.map((seq, index) => seq !== list[index]);
  expect([Item.GetNum(ticket) - tickets, changed]).toEqual([-1, [false, true, false, false]]);

  // One that is done waits to be claimed, whatever a client asks.
  const order = orders.of(player).list[1]!;
  order.count = data.CfgTask(order.seq)!.param_1;
  diggingFeature.onDay!(player);
  await client.frames(3);
  const buttons = ['BtnGet', 'BtnFlush'].map(
    (name) => client.find('FishOrderView', `OrderList/1/${name}`).visible,
  );
  FishCtrl.Inst().SendWaBaoReqFreshTask(1);
  await client.frames(3);
  expect([buttons, data.ResultData.WaBaoTaskInfo.taskList[1]]).toEqual([[true, false], order.seq]);
});
