import { beforeAll, beforeEach, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { hooks } from '#framework/hooks';
import { BagData } from '#game/bag/BagData';
import { RoleData } from '#game/role/RoleData';
import {
  PB_ItemData,
  PB_SCAdvertisement,
  PB_SCAdvertisementInfo,
  PB_SCLingShiInfo,
  PB_SCLingShiNode,
} from '#proto';
import { loadTables } from '#server/tables';
import { GetLingShiAttrShow } from './attrShow';
import { DrawCount, drawCost } from './draws';
import { SendType } from './LingShiConfig';
import { LingShiData } from './LingShiData';
import { anySpirit, GetLingShiShowList, SpiritOrder } from './LingShiSorts';
import {
  GetLingShiDrawRed,
  GetLingShiUpSkillRed,
  GetLingShiUpStrengthenRed,
  GetLingShiWearRedPoint,
} from './redDots';
import { GetText } from './skillShow';

const data = LingShiData.Inst();
const [first, second, third] = [80001, 80002, 80003] as const;

type Info = Partial<Omit<PB_SCLingShiNode, 'lingshiId'>>;

function own(infos: Record<number, Info>, wearId: number[] = [0, 0, 0]): void {
  const lingshiList = Object.entries(infos).map(([id, info]) =>
    PB_SCLingShiNode.create({ level: 1, skillLevel: 1, ...info, lingshiId: Number(id) }),
  );
  data.SetLingShiInfo(PB_SCLingShiInfo.create({ sendType: SendType.init, lingshiList, wearId }));
}

const hold = (items: Record<number, number>) => {
  BagData.Inst().ItemData.clear();
  for (const [id, num] of Object.entries(items)) BagData.Inst().ItemData.set(Number(id), num);
};

beforeAll(loadTables);
beforeEach(() => {
  data.onSwitch();
  hold({});
});

test('before the first message nobody is there, and another role begins so again', () => {
  const stand = () => [
    data.GetLingShiWearList(),
    data.GetLingShiWearId0(),
    data.InfoLeftTimes,
    data.InfoLingShiList.size,
  ];
  const start = [[-1, -1, -1], 0, 100, 0];
  expect(stand()).toEqual(start);
  own({ [first]: {} }, [first, 0, 0]);
  expect(stand()).toEqual([[first, 0, 0], first, 0, 1]);
  data.onSwitch();
  expect(stand()).toEqual(start);
});

test('lists begin with who is worn, then who is owned, then the better quality', () => {
  own({ [second]: { getTime: 5 }, [third]: { getTime: 9, star: 2 }, 80004: { getTime: 7 } }, [0, second, 0]);
  const ids = (...filter: Parameters<typeof GetLingShiShowList>) =>
    GetLingShiShowList(...filter).map(({ id }) => id);
  expect(ids(SpiritOrder.Newest).slice(0, 5)).toEqual([second, third, 80004, first, 80005]);
  expect(ids(SpiritOrder.Star, anySpirit, 2)).toEqual([third]);
  expect(ids(SpiritOrder.Star, 4, 0)).toEqual([80004, 80009, 80019, 80014]);
});

test.each([
  ['a level', { level: 19 }, [19_200, 800, 0]],
  ['a star with its level', { level: 20 }, [20_000, 800, 6000]],
  ['the last star', { level: 100, star: 4 }, [108_000, 0, 6000]],
  ['nothing more', { level: 100, star: 5 }, [114_000, 0, 0]],
])('the next upgrade is %s', (_upgrade, info, expected) => {
  own({ [first]: info });
  const spirit = data.GetLingShiInfoById(first)!;
  const [health] = GetLingShiAttrShow(spirit, data.GetLingShiInfo(first), true);
  expect([health!.add, health!.next1, health!.next2]).toEqual(expected);
});

test('red dots show on worn spirits that can rise; any contract may stand in', () => {
  const dots = () => [GetLingShiUpStrengthenRed(first), GetLingShiUpSkillRed(first)];
  own({ [first]: { level: 20 } });
  hold({ 82000: 50, 81001: 2 });
  expect(dots()).toEqual([false, false]);
  own({ [first]: { level: 20 } }, [0, first, 0]);
  expect(dots()).toEqual([true, true]);
  hold({ 82000: 50, 81001: 1 });
  expect(dots()).toEqual([false, true]);
  own({ [first]: { level: 100, star: 5, skillLevel: 10 } }, [0, first, 0]);
  hold({ 82000: 999, 81001: 999 });
  expect(dots()).toEqual([false, false]);
});

test('an empty slot calls for a spirit that is not worn yet', () => {
  own({ [first]: {} }, [first, 0, 0]);
  expect(GetLingShiWearRedPoint()).toBe(false);
  own({ [first]: {}, [second]: {} }, [first, 0, 0]);
  expect(GetLingShiWearRedPoint()).toBe(true);
  hooks.isFunctionOpen = () => ({ isOpen: false, reason: '' });
  expect([GetLingShiWearRedPoint(), data.GetFieldBonus()]).toEqual([false, undefined]);
  hooks.isFunctionOpen = () => ({ isOpen: true, reason: '' });
  expect(data.GetFieldBonus()).toMatchObject({ field: 1, attrs: [{ type: 1, add: 200 }, {}, {}, {}] });
});

test.each([
  [{ 40022: 9, 40001: 20_000 }, 40001],
  [{ 40022: 9, 40001: 19_999 }, 40022],
  [{ 40022: 10, 40001: 20_000 }, 40022],
])('ten draws with %j are paid with %i', (items, paid) => {
  hold(items);
  expect(drawCost(DrawCount.Ten)?.item_id).toBe(paid);
});

test('of two equal new spirits in a draw the second turns into its soul', () => {
  own({ [second]: {} });
  data.SetDrawRewards([first, second, first, 40000].map((itemId) => PB_ItemData.create({ itemId })));
  const rewards = data.FlushData.LingShiDrawRewards!;
  expect(rewards.map(({ is_lingshi, is_get }) => [is_lingshi, is_get])).toEqual([
    [true, false],
    [true, true],
    [true, true],
    [false, false],
  ]);
});

test.each([
  ['never watched', undefined, true],
  ['used up', { todayCount: 1 }, false],
  ['cooling down', { nextFetchTime: 0xffffffff }, false],
])('the free draw: %s', (_case, advert, isDue) => {
  const role = RoleData.Inst();
  role.ResultData.roleinfo.level = 40;
  const adList = advert === undefined ? [] : [PB_SCAdvertisement.create({ seq: 16, ...advert })];
  role.SetAdvertisementInfo(PB_SCAdvertisementInfo.create({ isInit: 1, adList }));
  expect(GetLingShiDrawRed()).toBe(isDue);
});

test('what stands between two bars is highlighted', () => {
  expect(GetText('伤害|140%|，回复|5%|', 'ff0000')).toBe(
    '伤害<color=#ff0000>140%</color>，回复<color=#ff0000>5%</color>',
  );
});

test('every spirit can reach its last star at its last level', () => {
  const { lingshi, lingshi_up, lingshi_star_up } = Cfg.CfgLingShiData!;
  const last = (rows: readonly { id: number; level: number }[], of: number) =>
    Math.max(...rows.filter(({ id }) => id === of).map(({ level }) => level));
  expect(lingshi.filter(({ id }) => last(lingshi_up, id) !== last(lingshi_star_up, id))).toEqual([]);
});
