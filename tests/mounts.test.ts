import { beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { ItemColor } from '#framework/enums/ItemColor';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { Item } from '#game/bag/Item';
import { GetDetailHarnessInfo, wornAttrs, wornPiece } from '#game/mount/harness/harnessPieces';
import { MOUNR_REQ_TYPE, ShopRefresh } from '#game/mount/MOUNR_REQ_TYPE';
import { MountData } from '#game/mount/MountData';
import { RoleData } from '#game/role/RoleData';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSMountReq, type PB_SCMountHarnessInfo } from '#proto';
import { chance } from '#server/chance';
import { addItems } from '#server/features/bag';
import { harnessOperations } from '#server/features/harness';
import { offers } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { holdAnswers } from './fixtures/holdAnswers';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const main = 'MountMainView';

let client: TestClient;
let player: Player;

const mount = (id: number) => MountData.Inst().mount_info[id]!;
const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;
const requests = (type: MOUNR_REQ_TYPE) =>
  client.sent(PB_CSMountReq).filter(({ reqType }) => reqType === type);

/** Shows a page of the mount window. */
async function openTab(index: number): Promise<void> {
  if (!client.isOpen(main)) await client.open(main);
  client.find<UIList>(main, 'board/TabList').OnSelectedItem(index);
  await client.frames(2);
}

beforeEach(async () => {
  ({ client, player } = await playVeteran(10));
});

beforeEach(() => {
  client.texts.length = 0;
});

test('a mount rises for fodder, one level a tap, and tells what that gave', async () => {
  await client.until('the red dot shows', () => RemindCtrl.Inst().GetRemindNum(Mod.Mount.Up) === 1);
  await openTab(0);
  const button = client.find(main, 'MountBase/BtnLevelUp');
  button.fireClick();
  button.fireClick();
  await client.shows('UpLevelShowView');
  client.close('UpLevelShowView');
  expect([mount(0).level, Item.GetNum(40080), requests(MOUNR_REQ_TYPE.LEVEL_UP).length]).toEqual([
    1, 2840, 1,
  ]);
  await client.until('all is told', () => client.texts.length === 3);
  expect(client.texts).toEqual(['生命 +300', '攻击 +75', '速度 +6']);
  expect(textOf(main, 'MountBase/TxtStage')).toBe('1阶1级');
});

test('a mount is made of fragments, unlocked, ridden and awakened', async () => {
  await openTab(0);
  client.find<UIList>(main, 'MountBase/MountList').OnSelectedItem(1);
  client.find(main, 'MountBase/BtnUnlock').fireClick();
  client.find(main, 'MountBase/BtnAwake').fireClick();
  await client.frames(2);
  expect(requests(MOUNR_REQ_TYPE.GRADE_UP)).toEqual([]);
  client.close('ItemInfoView');

  addItems(player, [{ item_id: 55002, num: 30 }], 1);
  await client.frames(3);
  await client.tap(main, 'MountBase/BtnCompose');
  await client.shows('CommonGetView');
  client.close('CommonGetView');
  await client.tap(main, 'MountBase/BtnUnlock');
  await client.until('the mount is unlocked', () => mount(2).grade === 1);
  await client.frames(2);
  await client.tap(main, 'MountBase/BtnRide');
  await client.until('the mount is ridden', () => MountData.Inst().GetMountIsRideOn(2));
  await client.until('the role shows it', () => RoleData.Inst().GetAppearance().surfaceMount === 2);
  // The ridden mount goes to the front of the list and stays on show.
  expect(textOf(main, 'MountBase/TxtName')).toBe('岩甲犀');

  addItems(player, [{ item_id: 40083, num: 1 }], 1);
  await client.tap(main, 'MountBase/BtnAwake');
  await client.shows('MountAwakeView');
  client.texts.length = 0;
  await client.tap('MountAwakeView', 'BtnAwake');
  await client.shows('CommonGetView2');
  client.close('CommonGetView2');
  await client.until('all is told', () => client.texts.length === 3);
  expect([mount(2).grade, client.texts[0]]).toEqual([2, '生命 +300']);
  client.close('MountAwakeView');
});

test('finds are collected once, and what is half found is not lost', async () => {
  const before = Item.GetNum(40080);
  const since = mount(0).lastExploreTime;
  const { clock } = client.program;
  clock.setWall(clock.now + 40 * 60 * 1000);
  await client.open('MountExploreView');
  await client.tap('MountExploreView', 'BtnGet');
  await client.until('the finds are there', () => Item.GetNum(40080) > before);
  expect(Item.GetNum(40080) - before).toBe(12 * 40);
  await client.frames(3);
  client.close('CommonRewardView');
  client.find('MountExploreView', 'BtnGet').fireClick();
  await client.until('nothing is left', () => client.texts.includes('暂无探索收益'));
  expect(requests(MOUNR_REQ_TYPE.EXPLORE)).toHaveLength(1);
  expect(mount(0).lastExploreTime).toBe(since + 12 * 3600);
  client.close('MountExploreView');
});

test('a skin takes the place of the mount and gives its attributes as long', async () => {
  const data = MountData.Inst();
  addItems(player, [{ item_id: 40400, num: 1 }], 1);
  await openTab(2);
  client.find(main, 'HuanHuaComp/BtnHuanHua').fireClick();
  await client.until('it must be activated', () => client.texts.includes('激活后才能幻化'));
  await client.tap(main, 'HuanHuaComp/BtnUp');
  await client.until('the skin is active', () => data.pifu_list[0] === 1);
  await client.frames(2);
  client.texts.length = 0;
  const ridden = data.appearance_id;
  await client.tap(main, 'HuanHuaComp/BtnHuanHua');
  await client.until('the skin shows', () => data.appearance_id === 1000);
  await client.until('all is told', () => client.texts.length === 3);
  expect(client.texts.toSorted()).toEqual(['幻化成功', '生命百分比 +1%', '速度 +100'].toSorted());
  client.texts.length = 0;
  await client.tap(main, 'HuanHuaComp/BtnCancel');
  await client.until('the mount is back', () => data.appearance_id === ridden);
  await client.until('all is told', () => client.texts.length === 3);
  expect(client.texts).toContain('速度 -100');
});

test('harness is worn from the slot, rolled under locks and smelted', async () => {
  const data = MountData.Inst();
  await openTab(1);
  await client.tap(main, 'MountEquip/Equip_0');
  await client.shows('MountEquipOpView');
  await client.tap('MountEquipOpView', 'Menu/BtnExchange');
  await client.shows('MountEquipSelectView');
  await client.tap('MountEquipSelectView', 'BagList/2');
  await client.shows('MountEquipOpView');
  await client.tap('MountEquipOpView', 'Menu/BtnExchange');
  await client.until('the helmet is worn', () => wornPiece(0)?.row.id === 41105);
  expect(wornAttrs()).toEqual([
    { type: 2, add: 6000 },
    { type: 28, add: 500 },
  ]);

  addItems(player, [{ item_id: 41100, num: 500 }], 1);
  await client.open('MountEquipWashView', { bag_index: 3 });
  await client.tap('MountEquipWashView', 'BtnWash1');
  await client.until('the lines have values', () => wornPiece(0)!.ex_attr.every(({ add }) => add > 0));
  await client.frames(3);
  const first = wornPiece(0)!.ex_attr[0];
  // Quick taps all count: the second line is locked and set free again.
  for (const line of [0, 1, 1]) client.find('MountEquipWashView', `attr_list/${line}/lock_area`).fireClick();
  await client.until('all taps are answered', () => requests(MOUNR_REQ_TYPE.SET_LOCK_FLAG).length === 3);
  await client.until('the line is locked', () => wornPiece(0)!.piece.lockFlag === 1);
  await client.frames(3);
  expect(textOf('MountEquipWashView', 'HuoBi2')).toBe('20');
  await client.tap('MountEquipWashView', 'BtnWash1');
  const question = 'CommonConfirmTipView';
  const isRolled = () => requests(MOUNR_REQ_TYPE.ENTRY_REFRESH).length === 2;
  // Precious values are not given up without a question.
  await client.until('it is rolled or asked', () => isRolled() || client.isOpen(question));
  if (!isRolled()) await client.tap(question, 'BtnConfirm');
  await client.until('it is rolled again', isRolled);
  await client.frames(3);
  expect(wornPiece(0)!.ex_attr[0]).toEqual(first);
  client.close('MountEquipWashView');

  await client.open('MountEquipBagView');
  await client.tap('MountEquipBagView', 'BagList/0');
  await client.shows('MountEquipOpView');
  await client.tap('MountEquipOpView', 'Menu/BtnSmelt');
  await client.shows(question);
  await client.tap(question, 'BtnConfirm');
  await client.until('it is smelted', () => client.texts.includes('分解成功'));
  expect(data.harness_list.get(1)?.itemId).toBe(0);
  client.close('MountEquipBagView');
  client.close('CommonRewardView');
});

test('the harness shop sells each offer once and changes them for free, then for a price of the day', async () => {
  const shop = 'HarnessBuyView';
  const info = () => MountData.Inst().harness_info!;
  addItems(player, [{ item_id: 41100, num: 2000 }], 1);
  await client.frames(3);
  await client.open(shop);
  await client.wait(1.5);
  // Neither purchase waits for the other; new offers wait for both.
  const answer = holdAnswers(player);
  for (const part of ['ItemList/0/BtnBuy', 'ItemList/2/BtnBuy', 'ItemList/0/BtnBuy', 'BtnFlush1'])
    await client.tap(shop, part);
  await client.wait(3);
  await client.tap(shop, 'ItemList/2/BtnBuy');
  answer();
  await client.until('both are bought', () => info().buyFlag === 0b101);
  await client.frames(3);
  expect(textOf(shop, 'ItemList/2/BtnBuy/title')).toContain('已购买');
  expect(requests(MOUNR_REQ_TYPE.BUY).map(({ param }) => param)).toEqual([0, 2]);
  await client.tap(shop, 'BtnFlush1');
  await client.until('the offers are new', () => info().buyFlag === 0);
  await client.frames(2);
  // The window rests while the offers are uncovered.
  await client.tap(shop, 'BtnFlush2');
  await client.tap(shop, 'BtnCloseView');
  expect([client.isOpen(shop), info().refresh_2Num]).toEqual([true, 0]);
  await client.wait(1.1);
  await client.tap(shop, 'BtnFlush2');
  await client.until('diamonds are taken', () => info().refresh_2Num === 1);
  await client.frames(2);
  expect(textOf(shop, 'LbCurNum2')).toBe('300');
  expect(requests(MOUNR_REQ_TYPE.REFRESH_BUY).map(({ param }) => param)).toEqual([
    ShopRefresh.Usual,
    ShopRefresh.Diamonds,
  ]);
  client.program.clock.setWall(new Date(2026, 2, 4, 23, 59, 58).getTime());
  await client.until('the price is that of a new day', () => textOf(shop, 'LbCurNum2') === '200');
});

test('with the forever card every twentieth change of the offers brings a legendary piece', () => {
  addItems(player, [{ item_id: 41100, num: 2000 }], 1);
  offers.get(ACTIVITY_TYPE.ForeverCard)!(player, 0, 0)!.deliver();
  const send = vi.spyOn(player, 'send');
  /** Chance takes the cheap pieces at the beginning of the table and steps over the legendary one. */
  const hasLegend = (): boolean => {
    const steps = [0, 0, 0, 0, 0.1, 0.1];
    vi.spyOn(chance, 'next').mockImplementation(() => steps.shift() ?? 0.1);
    harnessOperations[MOUNR_REQ_TYPE.REFRESH_BUY]!(player, ShopRefresh.Usual, 0, 0);
    const { buySeqList } = send.mock.lastCall![0] as PB_SCMountHarnessInfo;
    const goods = Cfg.CfgMountData!.harness_buy.filter(({ item_seq }) => buySeqList.includes(item_seq));
    return goods.some(({ harness_item }) => Item.GetColor(harness_item) === ItemColor.Red);
  };
  const changes = Array.from({ length: 41 }, hasLegend);
  expect(changes.flatMap((isSure, index) => (isSure ? index + 1 : []))).toEqual([20, 40]);
});

test('a new line is asked and paid for once, however late the answer comes', async () => {
  const view = 'MountEquipWashView';
  const question = 'CommonConfirmTipView';
  const piece = () => GetDetailHarnessInfo(2)!;
  await client.open(view, { bag_index: 2 });
  const open = piece().ex_attr.length;
  const unlock = `attr_list/${open}/unlock_area`;
  const answer = holdAnswers(player);
  await client.tap(view, unlock);
  await client.tap(question, 'BtnConfirm');
  await client.wait(3);
  await client.tap(view, unlock);
  expect(client.isOpen(question)).toBe(false);
  // Another request does not take its answer for its own.
  await client.tap(view, 'BtnWash2');
  answer();
  await client.until('the line is open', () => client.texts.includes('解锁成功'));
  await client.until('the lines have values', () => piece().ex_attr.every(({ add }) => add > 0));
  expect([piece().ex_attr.length, requests(MOUNR_REQ_TYPE.UNLOCK).length]).toEqual([open + 1, 1]);
});
