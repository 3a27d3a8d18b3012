import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { BlockData } from '#game/blocks/BlockData';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSBlockReq } from '#proto';
import { TestClient } from './TestClient';

let client: TestClient;
const data = BlockData.Inst();
const fill = 'BlockFillView';
const compose = 'BlockComposeView';
const worn = () => data.GetBlocksByModelId(data.InfoMapId);
const requests = () => client.sent(PB_CSBlockReq).map(({ opType }) => opType);

/** Carries an object with a finger until its corner lies where the target has its own. */
async function drag(from: UIComponent, to: { x: number; y: number }): Promise<void> {
  const { uiRoot, touchInput } = client.program;
  const scale = uiRoot.screenScale;
  const start = from.localToRoot();
  const finger = { x: start.x + 40, y: start.y + 40 };
  touchInput.begin(77, finger.x * scale, finger.y * scale);
  await client.frames(2);
  touchInput.move(77, (finger.x + 30) * scale, finger.y * scale);
  await client.frames(2);
  // The finger holds the block where it was when the drag began.
  const held = client.find(fill, 'DragItem').localToRoot();
  const way = { x: to.x - held.x, y: to.y - held.y };
  touchInput.move(77, (finger.x + 30 + way.x) * scale, (finger.y + way.y) * scale);
  await client.frames(2);
  touchInput.end(77, (finger.x + 30 + way.x) * scale, (finger.y + way.y) * scale);
  await client.frames(5);
}

const cell = (column: number, row: number) =>
  client.find(fill, `ModelItem/BlockList/${column - 1 + (row - 1) * 6}`);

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

test('a block is dragged onto the model, about on it and off it', async () => {
  await client.open('BlockView');
  await client.tap('BlockView', 'BtnFill');
  await client.shows(fill);
  await client.tap(fill, 'BtnOff');
  expect(client.texts).toEqual(['当前模型暂未镶嵌']);

  await drag(client.find(fill, 'BagList/0'), cell(3, 2).localToRoot());
  expect(worn()).toEqual([expect.objectContaining({ posX: 3, posY: 2 })]);
  const blockIndex = worn()[0]?.blockIndex;
  const colored = data.GetBlockModelShow(data.InfoMapId).findIndex(({ color }) => color > 0);
  const place = { column: (colored % 6) + 1, row: Math.floor(colored / 6) + 1 };

  // The floating block begins with its corner at the touched cell.
  await drag(cell(place.column, place.row), cell(4, 2).localToRoot());
  expect(worn()).toEqual([expect.objectContaining({ blockIndex, posX: 4, posY: 2 })]);
  expect(requests().slice(-2)).toEqual([1, 0]);

  const moved = data.GetBlockModelShow(data.InfoMapId).findIndex(({ color }) => color > 0);
  await drag(cell((moved % 6) + 1, Math.floor(moved / 6) + 1), client.find(fill, 'BagBg').localToRoot());
  expect(worn()).toEqual([]);

  await drag(client.find(fill, 'BagList/0'), cell(3, 2).localToRoot());
  client.texts.length = 0;
  const asked = requests().length;
  for (let tap = 0; tap < 2; tap++) client.find(fill, 'BtnOff').fireClick();
  await client.until('the model is empty', () => worn().length === 0);
  await client.frames(5);
  expect([requests().length - asked, client.texts]).toEqual([1, []]);
  client.close(fill);
});

test('three blocks of a quality make a better one', async () => {
  await client.open(compose);
  const count = data.InfoBlockList.length;
  await client.tap(compose, 'BagList/0');
  expect(client.texts.splice(0)).toEqual(['当前积木已达最高等级，无法继续合成']);
  await client.tap(compose, 'BtnCompose');
  expect(client.texts.splice(0)).toEqual(['请选中3块积木进行合成']);

  // Green blocks always succeed.
  await client.tap(compose, 'CbQuality');
  const options = client.program.uiRoot.children.at(-1) as UIComponent;
  const list = (options.getChildAt(0) as UIComponent).getChild<UIComponent>('list')!;
  list.getChildAt(0)!.fireClick();
  await client.frames(2);
  for (const row of [0, 2, 3]) await client.tap(compose, `BagList/${row}`);
  await client.tap(compose, 'BagList/4');
  expect(client.texts.splice(0)).toEqual(['请选中3块积木进行合成']);
  await client.tap(compose, 'BtnCompose');
  await client.shows('DialogTipsView');
  await client.tap('DialogTipsView', 'BtnConfirm');
  await client.wait(2);
  expect(data.InfoBlockList).toHaveLength(count - 2);
  expect(client.find(compose, 'CellShow0').visible).toBe(true);
  client.close(compose);
});

test('the shop opens its gifts at once, and shows which models are sold out', async () => {
  const shop = 'BlockShopView';
  await client.open(shop);
  const isCovered = (place: number) => client.find(shop, `ShowList/4/ShowList/${place}/GpMask`).visible;
  expect(client.find<UIText>(shop, 'ShowList/0/TitleShow').text).toBe('积木');
  // A new account has the first two models.
  expect([0, 1, 2].map(isCovered)).toEqual([true, true, false]);
  await client.tap(shop, 'ShowList/4/ShowList/0');
  expect(client.texts.splice(0)).toEqual(['购买次数已达上限']);
  const blocks = data.InfoBlockList.length;
  await client.tap(shop, 'ShowList/1/ShowList/0');
  await client.shows('ShopBuyConfirmView');
  await client.tap('ShopBuyConfirmView', 'BtnZengJia');
  await client.tap('ShopBuyConfirmView', 'BtnBuy');
  await client.shows('CommonRewardView');
  await client.frames(5);
  expect(data.InfoBlockList).toHaveLength(blocks + 2);
  expect(client.find<UIList>('CommonRewardView', 'ListReward').numItems).toBe(2);
  client.close('CommonRewardView');

  await client.tap(shop, 'ShowList/4/ShowList/2');
  await client.shows('ShopBuyConfirmView');
  await client.tap('ShopBuyConfirmView', 'BtnBuy');
  await client.wait(1);
  client.close('CommonRewardView');
  expect(isCovered(2)).toBe(true);
  client.close(shop);
  expect(client.errors).toEqual([]);
});
