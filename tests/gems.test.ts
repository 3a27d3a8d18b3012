import { beforeEach, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { Item } from '#game/bag/Item';
import { GetGemDrawingList } from '#game/gem/drawings';
import { GEM_ATELIER_REQ_TYPE } from '#game/gem/GEM_ATELIER_REQ_TYPE';
import { GemAtelierCtrl } from '#game/gem/GemAtelierCtrl';
import { GemAtelierData } from '#game/gem/GemAtelierData';
import { GetGemUpList } from '#game/gem/gemLists';
import { columnOf, coveredBy, placeOf, rowOf } from '#game/gem/gemPlaces';
import { GemKind } from '#game/gem/gemTables';
import { GetOneKeyOperDetail } from '#game/gem/oneKeyInlay';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSGemBuyReq, PB_CSGemOneKeyUpLevelReq, PB_CSGemReq } from '#proto';
import { addItems, change, itemNum } from '#server/features/bag';
import { drawings } from '#server/features/gems';
import type { Player } from '#server/Player';
import { holdAnswers } from './fixtures/holdAnswers';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const inset = 'GemAtelierInsetView';
const bottle = 0;
/** Its first layout has two gems of a kind. */
const crown = 2;
const cellSize = 60;
/** From a cell's corner to the finger that carries a gem there. */
const grip = 180;

let client: TestClient;
let player: Player;

const slots = (drawing: number) => GemAtelierData.Inst().GetNetGemInfo(drawing);
const requests = (type: GEM_ATELIER_REQ_TYPE) =>
  client.sent(PB_CSGemReq).filter(({ opType }) => opType === type);

/** Carries what lies at a point of one part to a point of another. */
async function drag(from: UIObject, [x, y]: number[], to: UIObject, [endX, endY]: number[]): Promise<void> {
  const { touchInput, uiRoot } = client.program;
  const point = (object: UIObject, local: { x: number; y: number }) => {
    const at = object.localToRoot(local);
    return [at.x * uiRoot.screenScale, at.y * uiRoot.screenScale] as const;
  };
  const [startX, startY] = point(from, { x: x!, y: y! });
  touchInput.begin(900, startX, startY);
  touchInput.move(900, startX + 20, startY + 20);
  await client.frames(1);
  touchInput.move(900, ...point(to, { x: endX!, y: endY! }));
  await client.frames(1);
  touchInput.end(900, ...point(to, { x: endX!, y: endY! }));
  await client.frames(3);
}

const toCell = (row: number, column: number) => [column * cellSize + grip, row * cellSize + grip];
const middleOf = (row: number, column: number) => [(column + 0.5) * cellSize, (row + 0.5) * cellSize];

beforeEach(async () => {
  ({ client, player } = await playVeteran());
});

beforeEach(() => {
  client.texts.length = 0;
});

test('a gem is carried onto a drawing, about it and off it', async () => {
  await client.open(inset, { show_id: bottle });
  const drawing = client.find(inset, 'GemShow');
  const list = client.find<UIList>(inset, 'GemList');
  const row = [...Array(list.numChildren).keys()].find((index) => {
    const { entry } = (
      list.getChildAt(index) as unknown as { GetData(): { entry: { gem_id: number } } }
    ).GetData();
    return entry.gem_id === 1;
  })!;
  const held = Item.GetNum(57000);
  await drag(list.getChildAt(row)!, [50, 50], drawing, toCell(1, 5));
  await client.until('the gem lies there', () => slots(bottle)[0]?.itemId === 57000);
  expect([slots(bottle)[0]!.pos, Item.GetNum(57000)]).toEqual([placeOf(1, 5), held - 1]);

  // One cell down it covers some of its own cells; on the frame it does not fit.
  await drag(drawing, middleOf(1, 5), drawing, toCell(2, 5));
  await client.until('the gem has moved', () => slots(bottle)[0]?.pos === placeOf(2, 5));
  await drag(drawing, middleOf(2, 5), drawing, toCell(9, 8));
  await drag(drawing, middleOf(2, 5), drawing, toCell(2, 5));
  await drag(drawing, middleOf(6, 2), drawing, toCell(2, 5));
  expect([slots(bottle)[0]!.pos, requests(GEM_ATELIER_REQ_TYPE.MOVE).length]).toEqual([placeOf(2, 5), 1]);

  await drag(drawing, middleOf(2, 5), list, [300, 150]);
  await client.until('the gem is back', () => slots(bottle)[0]?.itemId === 0);
  expect(Item.GetNum(57000)).toBe(held);
  client.close(inset);
});

test('of two gems on a drawing the one that is carried off leaves', async () => {
  const [first, second] = GetOneKeyOperDetail(bottle, 1);
  for (const gem of [first, second]) GemAtelierCtrl.Inst().SendInlay(bottle, gem!.item_id, gem!.place);
  await client.until('both lie there', () => slots(bottle)[1]?.itemId === second!.item_id);
  await client.open(inset, { show_id: bottle });
  const [cell] = coveredBy(slots(bottle)[1]!);
  const from = middleOf(rowOf(cell!), columnOf(cell!));
  await drag(client.find(inset, 'GemShow'), from, client.find(inset, 'GemList'), [300, 150]);
  const lying = () => [0, 1].map((slot) => slots(bottle)[slot]!.itemId);
  await client.until('one is back', () => lying().includes(0));
  expect(lying()).toEqual([first!.item_id, 0]);
  client.close(inset);
});

/** The gems of the first hour are enough for the first drawing. */
async function fillFirst(): Promise<void> {
  await client.open(inset, { show_id: bottle });
  await client.tap(inset, 'BtnOneKey');
  await client.until('the server has raised it', () => GemAtelierData.Inst().GetDrawLevel(bottle) === 2);
}

test('one tap fills a drawing, which rises when the gems have landed', async () => {
  await fillFirst();
  expect(client.isOpen(inset)).toBe(true);
  await client.shows('GemAtelierPicUpView');
  expect(client.isOpen(inset)).toBe(false);
  await client.until('all is told', () => client.texts.length === 5);
  expect(client.texts.slice(0, 2)).toEqual(['宝石图纸升级成功，已提升到2级', '生命 +400']);
  client.close('GemAtelierPicUpView');
});

test('missing gems are made of lower ones or bought, and the drawing is filled at once', async () => {
  const shop = 'GemAtelierDrawOneKeyView';
  await fillFirst();
  await client.shows('GemAtelierPicUpView');
  client.close('GemAtelierPicUpView');
  addItems(player, [{ item_id: CommonId.Diamond, num: 100_000 }], 1);
  await client.frames(3);
  const prices: number[] = [];
  for (const [drawing, level] of [
    [bottle, 3],
    [bottle, 4],
    [crown, 2],
  ] as const) {
    if (drawing === crown) {
      for (const { item_id, num } of GetGemUpList()) change(player, item_id, Number(item_id === 57000) - num);
      await client.frames(3);
    }
    await client.open(inset, { show_id: drawing });
    await client.tap(inset, 'BtnOneKey');
    await client.shows(shop);
    const price = Number(client.find<UIText>(shop, 'NowPrice').text);
    const before = Item.GetNum(CommonId.Diamond);
    const button = client.find(shop, 'BtnSure');
    button.fireClick();
    button.fireClick();
    await client.until('it has risen', () => GemAtelierData.Inst().GetDrawLevel(drawing) === level);
    expect(before - Item.GetNum(CommonId.Diamond)).toBe(price);
    prices.push(price);
    await client.shows('GemAtelierPicUpView');
    client.close('GemAtelierPicUpView');
  }
  expect(prices[0]).toBe(0);
  expect(prices[1]).toBeGreaterThan(0);
  expect(client.sent(PB_CSGemBuyReq)).toHaveLength(3);
});

test('gems that were bought for one drawing are not laid on another', async () => {
  const shop = 'GemAtelierDrawOneKeyView';
  const [mine, other] = [bottle, crown].map((id) => GetOneKeyOperDetail(id, 1).map(({ item_id }) => item_id));
  const lacking = mine!.find((id) => !other!.includes(id))!;
  for (const id of other!) change(player, id, 3);
  change(player, lacking, -itemNum(player, lacking));
  change(player, CommonId.Diamond, 100_000);
  await client.frames(3);
  await client.open(inset, { show_id: bottle });
  await client.tap(inset, 'BtnOneKey');
  await client.shows(shop);
  const answer = holdAnswers(player);
  await client.tap(shop, 'BtnSure');
  client.close(inset);
  await client.open(inset, { show_id: crown });
  // What they are made of still seems to be there.
  await client.tap(inset, 'BtnOneKey');
  answer();
  await client.until('they have come', () => Item.GetNum(lacking) > 0);
  await client.frames(5);
  expect(requests(GEM_ATELIER_REQ_TYPE.INLAY)).toEqual([]);
  client.close(inset);
});

test('the drawings that a new account lacks wait at the ends of chapters', () => {
  const locked = GetGemDrawingList(GemKind.Normal).filter(({ level }) => level === 0);
  const prizes = Cfg.CfgMaoXianData!.jieduan_reward.flatMap(({ win }) => win.map(({ item_id }) => item_id));
  expect(locked).toHaveLength(8);
  expect(locked.filter(({ item_id }) => !prizes.includes(item_id))).toEqual([]);
  addItems(player, [{ item_id: locked[1]!.item_id, num: 1 }]);
  expect(drawings.of(player)[locked[1]!.drawing_id]!.level).toBe(1);
});

test('three gems become one, chosen gem by gem', async () => {
  const view = 'GemAtelierUpGradeView';
  addItems(
    player,
    [
      { item_id: 57000, num: 3 },
      { item_id: 57001, num: 3 },
    ],
    1,
  );
  await client.frames(3);
  client.close('CommonRewardView');
  await client.open(view);
  const list = client.find<UIList>(view, 'GemList');
  const tap = async (index: number) => {
    list.getChildAt(index)!.fireClick();
    await client.frames(1);
  };
  for (const index of [0, 1, 2, 3]) await tap(index);
  expect(list.selection.indices).toEqual([0, 1, 2]);
  await tap(0);
  expect(list.selection.indices).toEqual([]);
  await client.tap(view, 'BtnSure');
  expect(client.texts).toEqual(['材料不足']);
  for (const index of [0, 1, 2]) await tap(index);
  await client.tap(view, 'BtnSure');
  await client.shows('GemAtelierMixSureView');
  await client.tap('GemAtelierMixSureView', 'button');
  await client.until('the gems are composed', () => list.selection.indices.length === 0);
  expect([requests(GEM_ATELIER_REQ_TYPE.COMPOSE).length, client.isOpen('GemAtelierMixSureView')]).toEqual([
    1,
    false,
  ]);
  client.close(view);
});

test('the atelier keeps showing the drawing that was looked at', async () => {
  const atelier = 'GemAtelierMainView';
  const name = () => client.find<UIText>(atelier, 'RecipeName').text;
  await client.open(atelier);
  await client.tap(atelier, 'RecipeList/1');
  const shown = name();
  await client.tap(atelier, 'BtnInset');
  await client.shows(inset);
  client.close(inset);
  await client.frames(3);
  expect(name()).toBe(shown);
  client.close(atelier);
});

test('gems rise all at once also when there are too few of the first kind', async () => {
  const view = 'GemAtelierOneKeyView';
  const [few, many] = [57006, 57007];
  change(player, few, 2 - Item.GetNum(few));
  change(player, many, 3);
  await client.frames(3);
  await client.open(view);
  const list = client.find<UIList>(view, 'List');
  for (const id of [few, many]) {
    const row = GetGemUpList().findIndex(({ item_id }) => item_id === id);
    list.scrollToView(row);
    await client.frames(2);
    list.getChildAt(list.childIndexOf(row))!.fireClick();
  }
  for (const times of [1, 2]) {
    change(player, many, 3);
    await client.frames(3);
    client.find(view, 'BtnUp').fireClick();
    await client.until('they have risen', () => Item.GetNum(many) < 3);
    await client.frames(3);
    expect(client.sent(PB_CSGemOneKeyUpLevelReq)).toHaveLength(times);
  }
  client.close(view);
});
