import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Language } from '#config/Language';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { EQUIP_TYPE, ITEM_BIG_TYPE_SORT } from '#framework/enums/EQUIP_TYPE';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { gameClock } from '#framework/time/gameClock';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { ActStatusType } from '#game/activity/ActStatusType';
import { BagData } from '#game/bag/BagData';
import { BoxData } from '#game/box/BoxData';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { LetterCtrl } from '#game/guide/LetterCtrl';
import type { ButtonAct } from '#game/main/ButtonAct';
import type { MainAttrItem3 } from '#game/main/MainAttrItems';
import type { MainExtraEnter } from '#game/main/MainExtraEnter';
import { MainFlyIcon } from '#game/main/MainFlyIcon';
import type { MainOtherCell } from '#game/main/MainOtherCell';
import { MainOtherView } from '#game/main/MainOtherView';
import { RoleData } from '#game/role/RoleData';
import { ItemCellEquip } from '#game/widgets/ItemCellEquip';
import { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { UIText } from '#platform/ui/UIText';
import { PB_EquipData, PB_SCActivityStatus, PB_SCAdvertisement, PB_SCAdvertisementInfo } from '#proto';
import { setLevel } from '#server/features/roleGrowth';
import { PublicPopupData } from '#ui/popups/PublicPopupData';
import { ViewManager } from '#ui/ViewManager';
import { TestClient } from './TestClient';

let client: TestClient;
/** The hub's texts before the player has logged in. */
let firstTexts: string[];

const part = <T extends UIObject = UIComponent>(path: string) => client.find<T>('MainView', path);
const rows = <T extends UIComponent>(path: string) => part<UIList>(path).children as unknown as T[];

function textsOf(object: UIObject): string[] {
  if (object instanceof UIText) return [object.text];
  return object instanceof UIComponent ? object.children.flatMap(textsOf) : [];
}

beforeAll(async () => {
  client = await TestClient.start();
  await client.verify();
  await client.shows('MainView');
  firstTexts = textsOf(part(''));
  await client.tap('LoginView', 'play');
  await client.until('the role is there', () => !client.isOpen('LoginView'));
  LetterCtrl.Inst().SendReq();
  await client.wait(1);
});

beforeEach(async () => {
  ViewManager.Inst().ShowMain();
  client.texts.length = 0;
  await client.frames(3);
});

afterEach(() => {
  expect(client.errors.splice(0)).toEqual([]);
});

test('the hub is whole before the server has told anything', () => {
  expect(firstTexts.length).toBeGreaterThan(50);
  expect(firstTexts.filter((text) => /undefined|NaN|null|-1/.test(text))).toEqual([]);
});

test.each([
  [{ coin: 12, exp: 3 }, ['+2', '+2', '+2', '+2', '+2'], ['+1', '+1', '+1']],
  [{ coin: 0, exp: 0 }, [], []],
  [{ coin: 4, exp: 500 }, ['+1', '+1', '+1', '+1'], ['+100', '+100', '+100', '+100', '+100']],
])('a sale of %o flies out of the box as equal shares', async ({ coin, exp }, coins, exps) => {
  BoxData.Inst().SetSellInfo(coin, exp);
  await client.frames(2);
  const icons = part('BottomInfo').children.filter((child) => child instanceof MainFlyIcon);
  const flying = icons.filter(({ visible }) => visible);
  expect(flying).toHaveLength(coins.length + exps.length);
  const [coinTexts, expTexts] = [new Map<object, string>(), new Map<object, string>()];
  for (let frame = 0; frame < 150; frame++) {
    await client.frames();
    for (const icon of flying) {
      const { ValueCoin, ValueExp } = icon.viewNode;
      if (ValueCoin.text !== '') coinTexts.set(icon, ValueCoin.text);
      if (ValueExp.text !== '') expTexts.set(icon, ValueExp.text);
    }
  }
  expect([...coinTexts.values()]).toEqual(coins);
  expect([...expTexts.values()]).toEqual(exps);
  expect(icons.some(({ visible }) => visible)).toBe(false);
  // Later gains use the same icons.
  expect(icons.length).toBeLessThanOrEqual(10);
});

test('a slot is drawn anew when its piece is another one, also one of the same kind', async () => {
  const wear = (slot: EQUIP_TYPE, hp: number) =>
    BagData.Inst().SetEquipListInfo(
      slot,
      PB_EquipData.create({ itemId: 1001 + slot * 10, equipType: slot, hp }),
    );
  wear(EQUIP_TYPE.WU_QI, 10);
  wear(EQUIP_TYPE.XIE_ZI, 10);
  await client.frames(2);
  const draw = vi.spyOn(ItemCellEquip.prototype, 'SetData');
  wear(EQUIP_TYPE.WU_QI, 10);
  wear(EQUIP_TYPE.XIE_ZI, 11);
  await client.frames(2);
  const boots = rows<ItemCellEquip>('CenterInfo/Equips1')[ITEM_BIG_TYPE_SORT.indexOf(EQUIP_TYPE.XIE_ZI)]!;
  expect(draw.mock.contexts).toEqual([boots]);
  expect(boots.GetData()).toMatchObject({ hp: 11 });
  draw.mockRestore();
});

test('after a piece was put on the attributes count to their new values', async () => {
  const role = RoleData.Inst();
  const values = { [BATTLE_ATTR.HP]: 1000, [BATTLE_ATTR.SPEED]: 50, [BATTLE_ATTR.ATTACK]: 80 };
  const tell = async (change: number) => {
    for (const [type, value] of Object.entries(values)) role.SetRoleAttrList(Number(type), value);
    role.SetRoleAttrList(BATTLE_ATTR.HP, 1000 + change);
    role.SetRoleAttrList(BATTLE_ATTR.ATTACK, 80 - change / 10);
    await client.frames(2);
  };
  await tell(0);
  await tell(700);
  const [speed, hp, attack] = rows<MainAttrItem3>('CenterInfo/Attrs').map(({ viewNode }) => viewNode);
  PublicPopupData.Inst().MainAttrShow = true;
  const seen = new Set<string>();
  await client.until('the count begins', () => hp!.ArrowShow.visible);
  expect([speed, hp, attack].map((row) => [row!.ArrowShow.visible, row!.ArrowShow.itemName])).toEqual([
    [false, expect.anything()],
    [true, 'JianTouLv'],
    [true, 'JianTouHong2'],
  ]);
  await client.until('the count ends', () => {
    seen.add(hp!.AttrVal.text);
    return !hp!.ArrowShow.visible;
  });
  expect([...seen]).toEqual(['1100', '1200', '1300', '1400', '1500', '1600', '1700']);
  expect([speed, attack].map((row) => row!.AttrVal.text)).toEqual(['50', '10']);
});

test('entries open with the level, and close again for a role of less', async () => {
  const role = RoleData.Inst();
  const player = client.world.games[0]!.playerOf('player');
  const state = async (level: number) => {
    setLevel(player, level);
    await client.until(`the role has level ${level}`, () => role.GetRoleLevel() === level);
    await client.frames(3);
    GuideCtrl.Inst().ForceStop();
    ViewManager.Inst().ShowMain();
    await client.frames(3);
    const growth = rows<MainExtraEnter>('CenterInfo/Equips2');
    return {
      growth: growth
        .filter(({ viewNode }) => viewNode.Name.visible)
        .map(({ viewNode }) => viewNode.Icon.itemName),
      locked: ['Btn1', 'Btn2', 'Btn3', 'Btn4', 'Btn6'].filter((name) => part(`BottomInfo/${name}`).greyed),
      gem: part('CenterInfo/BtnGem').visible,
    };
  };
  const young = { growth: ['ShiZhuang'], locked: ['Btn2', 'Btn3', 'Btn4', 'Btn6'], gem: false };
  expect(await state(8)).toEqual(young);
  expect(await state(40)).toEqual({
    growth: ['ShiZhuang', 'ZuoQi', 'LingShi', 'JiMu', 'FaZhen'],
    locked: ['Btn4'],
    gem: true,
  });
  expect(await state(8)).toEqual(young);
  GuideCtrl.Inst().ForceStop();
  await client.frames(2);
  await client.tap('MainView', 'BottomInfo/Btn3');
  expect(client.texts.at(-1)).toContain('20');
});

test('an activity has its button while it runs', async () => {
  const names = () =>
    rows<ButtonAct>('TopInfo/ActItem/List').map((button) => Number(button.GetData().mod_key));
  const tell = async (status: ActStatusType) => {
    const activityType = ACTIVITY_TYPE.FirstCharge;
    ActivityData.Inst().SetActivityStatus(PB_SCActivityStatus.create({ activityType, status }));
    await client.frames(3);
  };
  RoleData.Inst().SetRoleLevel(30);
  await tell(ActStatusType.Close);
  expect(names()).not.toContain(Mod.FirstCharge.View);
  await tell(ActStatusType.Open);
  const shown = rows<ButtonAct>('TopInfo/ActItem/List').map((button) => button.GetData().seq);
  expect(names()).toContain(Mod.FirstCharge.View);
  expect(shown).toEqual(shown.toSorted((a, b) => b - a));
});

test.each([
  ['too young', 19, {}, false],
  ['never watched', 20, undefined, true],
  ['used up', 20, { todayCount: 1 }, false],
  ['waiting', 20, { wait: 20 }, false],
])('the daily advert: %s', async (_case, level, ad, isShown) => {
  const role = RoleData.Inst();
  const { todayCount = 0, wait = 0 }: { todayCount?: number; wait?: number } = ad ?? {};
  const adList = [
    PB_SCAdvertisement.create({ seq: 1, todayCount, nextFetchTime: wait && gameClock.server + wait }),
  ];
  role.SetAdvertisementInfo(PB_SCAdvertisementInfo.create({ isInit: 1, adList: ad ? adList : [] }));
  role.SetRoleLevel(level);
  await client.frames(3);
  const button = part('BottomInfo/BtnDailyAd');
  expect(button.visible).toBe(isShown);
  if (wait === 0) return;
  await client.wait(wait + 3);
  expect(button.visible).toBe(true);
});

test('the menu slides in, and out again before it closes', async () => {
  RoleData.Inst().SetRoleLevel(30);
  await client.frames(2);
  GuideCtrl.Inst().ForceStop();
  await client.until('the menu has a red dot', () => RemindCtrl.Inst().GetGroupNum(Mod.Other) > 0);
  await client.tap('MainView', 'TopInfo/BtnOther');
  await client.shows(MainOtherView);
  const cells = client.find<UIList>(MainOtherView, 'List').children;
  expect(cells.map(({ x }) => x)).toContain(291);
  await client.wait(0.5, 1 / 60);
  expect(cells.map(({ x }) => x)).toEqual(cells.map(() => 0));
  // The button's red dot stands for those in the menu.
  const dots = cells.map((cell) => (cell as MainOtherCell).viewNode.RedPoint.num);
  expect(Math.max(...dots)).toBeGreaterThan(0);
  const menu = ViewManager.Inst().getView(MainOtherView)!;
  menu.closeView();
  menu.closeView();
  await client.wait(0.2, 1 / 60);
  expect(client.isOpen(MainOtherView)).toBe(true);
  await client.wait(0.15, 1 / 60);
  expect(client.isOpen(MainOtherView)).toBe(false);
});

test('the menu leads to the ranking of friends where the host draws it', async () => {
  const row = () =>
    client
      .find<UIList>(MainOtherView, 'List')
      .children.findIndex((cell) => textsOf(cell).includes(Language.MainOther.friend_rank));
  await client.open(MainOtherView);
  expect(row()).toBe(-1);
  client.close(MainOtherView);
  const openData = { canvas: { width: 0, height: 0 }, postMessage: vi.fn() };
  Object.assign(client.environment, { openData });
  await client.open(MainOtherView);
  await client.wait(1);
  await client.tap(MainOtherView, `List/${row()}`);
  await client.shows('FriendsRankView');
  expect(openData.postMessage).toHaveBeenCalledWith(expect.objectContaining({ type: 'friendScore' }));
  Object.assign(client.environment, { openData: undefined });
});
