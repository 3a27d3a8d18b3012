import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { Cfg, catalogue } from '#config/tables/index';
import type { ItemTable } from '#config/tables/items';
import { Mod } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';
import { type GetWay, GetWayData } from '#game/dialogs/GetWayData';
import { RoleData } from '#game/role/RoleData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { openFeature } from '#game/unlocks/openFeature';
import { UIComponent } from '#platform/ui/UIComponent';
import { UIEvent } from '#platform/ui/UIEvent';
import { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { ViewKey } from '#ui/ViewKey';
import { ViewManager } from '#ui/ViewManager';
import { viewRegistry } from '#ui/ViewRegistry';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;

beforeAll(async () => {
  ({ client } = await playVeteran(200));
});
beforeEach(() => clear());
afterEach(() => expect(client.errors).toEqual([]));

async function clear(): Promise<void> {
  await clearScreen(client);
  client.errors.length = 0;
  client.texts.length = 0;
}

/** The window that the player has in front, or what the client said last. */
async function answer(): Promise<string | undefined> {
  await client.wait(0.5, 1 / 60);
  const viewOf = (key: string) => ViewManager.Inst().getView(key)!.view!;
  const stays: string[] = [ViewKey.Main, ViewKey.Fill, ViewKey.Mask, ViewKey.TopLayer];
  const shown = [...viewRegistry.keys()]
    .filter((key) => client.isOpen(key) && !stays.includes(key) && viewOf(key).isVisible)
    .sort((a, b) => viewOf(a).sortingOrder - viewOf(b).sortingOrder);
  return shown.at(-1) ?? client.texts.at(-1);
}

const keys = [...new Set(Object.values(Mod).flatMap((group) => Object.values(group)))].filter(
  (key) => key !== Mod.Main.View,
);

test.each(keys)('key %d: its window comes to the front, or the player hears why not', async (key) => {
  openFeature(key);
  const window = await answer();
  if (!viewRegistry.has(window ?? '')) {
    expect(window).toMatch(/未开[放启]/);
    return;
  }
  await client.open(window === 'ClothShopView' ? 'ArenaRankView' : 'ClothShopView');
  openFeature(key);
  expect(await answer()).toBe(window);
});

test('all permanent ways to an item but the manual lead to a window', () => {
  const ways = Object.values(Cfg.CfgGetWayData!.get_way).filter(
    (way) => way.act_type === 0 && way.open_panel,
  );
  expect(ways.length).toBeGreaterThan(40);
  const isView = (key: number) => ModManger.Inst().IsView(key);
  expect(ways.filter(({ open_panel }) => !isView(open_panel)).map(({ desc }) => desc)).toEqual(['进阶手册']);
  // Those of an event are listed while it runs.
  expect(GetWayData.Inst().GetWayList('29')).toMatchObject([{ desc: '超值月卡' }]);
});

test('no item that can be used names a locked place first while another one that gives it is open', () => {
  const isOpen = ({ open_panel }: GetWay) => FunOpen.Inst().GetFunIsOpen(open_panel).is_open;
  const items = catalogue
    .filter(({ path }) => path.startsWith('config/item/'))
    .flatMap(({ table }) => Object.values(Cfg[table!] as ItemTable));
  const wrong = new Set<string>();
  const own = RoleData.Inst().GetRoleLevel();
  for (const level of new Set(Cfg.CfgFunOpen!.funopen.map((row) => row.level))) {
    RoleData.Inst().SetRoleLevel(level);
    for (const { name, get_way, use_msg = '' } of items) {
      const [first, ...others] = GetWayData.Inst().GetWayList(get_way);
      const use = Cfg.CfgGetWayData!.get_way[use_msg];
      const isUsed = use === undefined || isOpen(use);
      if (isUsed && first !== undefined && !isOpen(first) && others.some(isOpen)) wrong.add(name);
    }
  }
  RoleData.Inst().SetRoleLevel(own);
  expect([...wrong]).toEqual([]);
});

/** Entries that do their work on the main screen itself. */
const inPlace = /TaskItem|BtnBoxOpen|BtnArrow|Equips1|LingShiList/;

function entriesOf(object: UIObject, path: string, names: string): { path: string; names: string }[] {
  if (!object.visible || inPlace.test(names)) return [];
  const inside =
    object instanceof UIComponent
      ? object.children.flatMap((child, index) =>
          entriesOf(child, `${path}/${index}`, `${names}/${child.name}`),
        )
      : [];
  const isRow = object.parent instanceof UIList && object.parent.hasListener(UIEvent.ClickItem);
  return isRow || object.hasListener(UIEvent.Click) ? [{ path, names }, ...inside] : inside;
}

test('each entry of the main screen opens something, or says why not', async () => {
  const entries = entriesOf(client.find('MainView'), '', '');
  expect(entries.length).toBeGreaterThan(35);
  const silent: string[] = [];
  for (const { path, names } of entries) {
    await clear();
    await client.tap('MainView', path);
    if ((await answer()) === undefined) silent.push(names);
  }
  expect(silent).toEqual([]);
});
