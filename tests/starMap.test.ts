import { beforeEach, expect, test } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Item } from '#game/bag/Item';
import { JumpAttrFromOneKeyBySuper } from '#game/starmap/pointStep';
import { STAR_MAP_REQ_TYPE } from '#game/starmap/STAR_MAP_REQ_TYPE';
import { StarMapCtrl } from '#game/starmap/StarMapCtrl';
import { StarMapSuperData } from '#game/starmap/StarMapSuperData';
import type { SuperStarMap } from '#game/starmap/SuperStarMap';
import { starLevel } from '#game/starmap/starPoints';
import { GetSuperStarPointUpParam } from '#game/starmap/superStar';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import { UIPackage } from '#platform/ui/UIPackage';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSStarMapReq } from '#proto';
import type { Player } from '#server/Player';
import { holdAnswers } from './fixtures/holdAnswers';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const main = 'StarMapMainView';
const tree = 'StarMapSuperNew';
const talentPoint = 40018;

let client: TestClient;
let player: Player;

const requests = () => client.sent(PB_CSStarMapReq);
const levels = () => Array.from({ length: 10 }, (_, id) => starLevel(0, 0, id));

beforeEach(async () => {
  ({ client, player } = await playVeteran(80));
});

beforeEach(() => {
  client.texts.length = 0;
});

test('a point is activated from its dialog, and what that gave is told once it has', async () => {
  await client.open(main);
  await client.tap(main, 'MapShow/node_0');
  await client.shows('ExStarMapPointUp');
  const button = client.find('ExStarMapPointUp', 'BtnUp');
  button.fireClick();
  button.fireClick();
  expect(client.texts).toEqual([]);
  await client.until('the point is active', () => starLevel(0, 0, 0) === 1);
  await client.until('the gain is told', () => client.texts.includes('生命 +300'));
  expect([requests().length, client.isOpen('ExStarMapPointUp')]).toEqual([1, false]);

  client.texts.length = 0;
  await client.tap(main, 'MapShow/node_0');
  await client.until('the others come first', () => client.texts.length > 0);
  expect(client.texts).toEqual(['所有天赋孔达到1级即可提升下一级']);
});

test('quick and one-key rises follow the lines; a locked grade stays shut until all are active', async () => {
  await client.open(main);
  client.find<UIList>(main, 'grade_list').OnSelectedItem(1);
  expect(client.texts).toEqual(['激活上一阶所有天赋孔后开启']);
  expect(client.find<UIList>(main, 'grade_list').selectedIndex).toBe(0);

  await client.tap(main, 'BtnUp');
  await client.until('the first point is active', () => starLevel(0, 0, 0) === 1);
  await client.frames(3);
  await client.tap(main, 'BtnUp');
  await client.until('the neighbour is active', () => starLevel(0, 0, 1) === 1);
  await client.frames(3);
  await client.tap(main, 'OneKeyCheck');
  await client.shows('StarMapOneKeyView');
  await client.tap('StarMapOneKeyView', 'BtnSure');
  await client.until('all are active', () => levels().every((level) => level === 1));
  expect(requests().at(-1)).toMatchObject({
    reqType: STAR_MAP_REQ_TYPE.LEVEL_UP_ONE_KEY,
    paramList: [2, 3, 6, 7, 8, 4, 5, 9],
  });
  await client.frames(3);
  client.find<UIList>(main, 'grade_list').OnSelectedItem(1);
  expect(client.find<UIList>(main, 'grade_list').selectedIndex).toBe(1);
});

test('talents are activated from the popup, tell about new skills, and come back with a reset', async () => {
  const data = StarMapSuperData.Inst();
  await client.open(main);
  await client.tap(main, 'BtnSuper');
  await client.shows(tree);
  await client.until('the star map has made room', () => !client.isOpen(main));
  const before = Item.GetNum(talentPoint);
  for (let star = 0; star < 5; star++) {
    const rows = client.find<UIList>(tree, 'List');
    // The fourth one is partly hidden.
    if (star > 3) rows.scrollToView(star + 1);
    await client.frames(2);
    await client.tap(tree, `List/${rows.childIndexOf(star + 1)}/NodeList/0`);
    await client.tap(tree, 'PopupInfo/ActiveBtn');
    await client.until(`talent ${star} is active`, () => data.GetRouteLevel(0) === star);
    await client.frames(3);
  }
  expect(data.selNodeInfo.star_node?.star_id).toBe(4);
  expect(client.find(tree, 'PopupInfo').visible).toBe(true);
  expect(Item.GetNum(talentPoint)).toBeLessThan(before);
  await client.tap(tree, 'ResetBtn');
  await client.shows('SuperResetView');
  const diamonds = Item.GetNum(CommonId.Diamond);
  const answer = holdAnswers(player);
  await client.tap('SuperResetView', 'BtnReset');
  // What was asked for already is not on offer any more.
  await client.tap(tree, 'ResetBtn');
  await client.shows('SuperResetView');
  await client.tap('SuperResetView', 'BtnReset');
  answer();
  await client.until('the talents are back', () => data.GetRouteLevel(0) === -1);
  await client.until('so are their points', () => Item.GetNum(talentPoint) === before);
  expect([client.isOpen('SuperResetView'), requests().at(-2)?.reqType]).toEqual([
    false,
    STAR_MAP_REQ_TYPE.NEW_BIG_UP,
  ]);
  await clearScreen(client);
  await client.open(tree);
  await client.tap(tree, 'ResetBtn');
  await client.shows('SuperResetView');
  await client.tap('SuperResetView', 'BtnReset');
  await client.until('nothing is left to reset', () => client.texts.includes('尚未激活'));
  expect(diamonds - Item.GetNum(CommonId.Diamond)).toBe(200);
  expect(client.errors).toEqual([]);
});

test('a talent that waits for the one before keeps its popup, also when that one tells about itself', async () => {
  const data = StarMapSuperData.Inst();
  await client.open(tree);
  for (let star = 0; star < 4; star++)
    StarMapCtrl.Inst().SendCSStarMapReq(STAR_MAP_REQ_TYPE.NEW_BIG_UP, { param1: 0 });
  await client.until('a skill comes next', () => data.GetRouteLevel(0) === 3);
  const rows = client.find<UIList>(tree, 'List');
  const activate = async (route: number, star: number) => {
    rows.scrollToView(star + 1);
    await client.frames(2);
    await client.tap(tree, `List/${rows.childIndexOf(star + 1)}/NodeList/${route}`);
    await client.tap(tree, 'PopupInfo/ActiveBtn');
  };
  const popup = () => client.find(tree, 'PopupInfo').visible && data.selNodeInfo.star_node?.route;
  const answer = holdAnswers(player);
  await activate(0, 4);
  expect(popup()).toBe(false);
  await activate(1, 0);
  expect(popup()).toBe(1);
  answer();
  await client.until('the skill is there', () => data.GetRouteLevel(0) === 4);
  await client.frames(3);
  expect(popup()).toBe(1);
  await client.tap(tree, 'PopupInfo/ActiveBtn');
  await client.until('so is the other one', () => data.GetRouteLevel(1) === 0);
  expect(popup()).toBe(false);
});

test('the placed form of the old talent map asks for neighbours itself, before its dialog', async () => {
  await client.open('SuperStarMapView');
  const holder = client.find<UIComponent>('SuperStarMapView', 'FullMap');
  const map = holder.addChild(
    UIPackage.create('StarMapSuper/SuperStarMapDi', holder.bindings) as SuperStarMap,
  );
  map.flushInfo();
  map.getChild('node_5')!.fireClick();
  expect([client.texts, client.isOpen('StarMapPointUpView')]).toEqual([['相邻的天赋孔未激活'], false]);
  map.getChild('node_0')!.fireClick();
  await client.shows('StarMapPointUpView');
  client.texts.length = 0;
  JumpAttrFromOneKeyBySuper([0]);
  expect(client.texts).toEqual([expect.stringMatching(/^\S+ \+\d+$/)]);

  // The plainer dialog has a mark to raise the whole way to a point.
  const dialog = 'ExStarMapPointUp';
  await client.open(dialog, GetSuperStarPointUpParam(5));
  const state = () => [
    client.find(dialog, 'is_one_key').isVisible,
    client.find<UIText>(dialog, 'CostCount').text.split('/').at(-1),
  ];
  const before = state();
  await client.tap(dialog, 'OneKeyCheck');
  expect([before, state()]).toEqual([
    [false, '1'],
    [true, '6'],
  ]);
});
