import { expect, test } from 'vitest';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg, catalogue } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { Item } from '#game/bag/Item';
import { ItemData } from '#game/bag/ItemData';
import { ENUM_BATTLE_CHARACTER } from '#game/battle/bodies/SceneObjVoSpine';
import { Combatant } from '#server/battle/Combatant';
import { slots } from '#server/features/equip';
import { sampleItems } from '#server/features/sampleItems';
import { loadTables } from '#server/tables';

loadTables();

const anyOf = (...patterns: RegExp[]) => new RegExp(patterns.map(({ source }) => source).join('|'));

// Columns are told by their table, sheet and name; those of the shop by its pages, too.

/**
 * Columns that only show items, or what becomes of others, and numbers that look like some. The water for pets' skills
 * would be taken for locked ones, but players can lock none.
 */
const shown = anyOf(
  /^pet\/other\/use_item_id$|^fumo\/change\/target_item$/,
  /icon|item_show|rare_item|(dongxueduobao|jifenzhuanpan)\/rate_show|item_reward|other\/reward_id|monitor|retrieve/,
  /price$|money|buy_senior|res(_id)?$|^item\/\w+\/(id|ori_id|param_1|up)$/,
);
/** Columns whose items players get. All others name what a feature needs. */
const gifts = anyOf(
  /award|reward|extra|ordinary|senior|saodang$|sell_item|abandon|task_item|guanggao_item|harness_item/,
  /\/(win|lose|succ|decompose|gift|day|item|item_list|explore_item_id)$|star\/up_item$/,
  /(shop\d?|gift_configure|item_information|item_group)\/item_id$|exchange\/exchange_item_id/,
);
/** Columns that give, or need, an item but once. */
const once = anyOf(
  /task_cfg|maoxian|funopen|realm|titile|^vip|pet_cloth_game|drawing_set\/id|reward_chap|stars_reward/,
  /(lingzhu|tower|pagoda)\/(clearance|layer)\/win|first_buy|buy_reward|knights_reward|jijin|chengjiu/,
  /kaifu|xinfu|qiriqiandao|jishishangdian|shouchong/,
);

/** Needed items that the server gives by rules of its own. */
const byRule = [
  'model_clothes/clothes/clothes_item', // one of the day's boxes holds a costume
  'arena/arena_cfg/arena_challenge_id', // boxes hold tickets
  'df_arena/df_arena_cfg/sarena_challenger_id', // filled up each day
  'shop_cfg/shop4/exchange_item_id', // with recharges
  'orb/picture/handbook_treasure', // dug up
  'orb/other/box_up_item', // for what is sold of the finds
  'shenqi/other/shenqi_chip', // on the wheel
  'limit_core/core/need_item_id', // in the boxes that each core's window offers
  'gem_cfg/drawing_set/item_id', // sold for layouts that lack them, and composed
  'mount/hecheng/hecheng_item_id', // made of fragments
  'titile_cfg/titile/for_item_id', // with privilege cards
];
/** Kinds of items that are of use by themselves, and items that no column needs. */
const usable = [
  ITEM_BIG_TYPE.Gift,
  ITEM_BIG_TYPE.PET,
  ITEM_BIG_TYPE.Block,
  ITEM_BIG_TYPE.GEMDRAW,
  ITEM_BIG_TYPE.EQUIP_ANGEL,
  ITEM_BIG_TYPE.EQUIP_SHILIAN,
  40078, // for the statue
  40692, // pays orders
];
/** Mounts, a magic circle and gem drawings that no window offers, and the four drawings that every role has. */
const apart = new Set([40082, 40084, 40085, 40430, 58000, 58001, 58002, 58003]);
for (let drawing = 58012; drawing <= 58024; drawing++) apart.add(drawing);

/** The columns behind the ways that items name. */
const places: Record<string, RegExp> = {
  试炼商店: /shop1\//,
  商城: /shop_cfg\/shop[02]\//,
  商城金库: /shop2\//,
  商城钻石: /shop4\/exchange|chongzhi/,
  积木商城: /shop3\//,
  神秘商店: /shop_shenmi/,
  幻化商城: /cloth_shop/,
  马具商店: /harness_buy/,
  真充兑换: /shop4\/item/,
  开箱子: /unpack|decompose|clothes_item|arena_challenge/,
  冒险: /maoxian/,
  主线任务: /task_cfg/,
  竞技场: /^arena\/\w+(award|succ)/,
  跨服竞技场: /df_arena/,
  属性BOSS: /shuxingboss/,
  锢魔之塔: /gumo_pagoda/,
  试炼之塔: /shilian_pagoda/,
  铭文之塔: /inscription_tower/,
  初级夺宝: /^duobao/,
  夺宝: /^duobao/,
  坐骑探索: /explore/,
  坐骑合成: /hecheng/,
  坐骑首领: /lingzhu/,
  灵使首领: /lingzhu/,
  日常副本: /lingzhu/,
  考古出售: /box_up_item/,
  考古订单: /orb\/task/,
  考古挖宝: /orb\/(item_group|gather|picture)/,
  宝石合成: /drawing_set/,
  宝石: /drawing_set|limit_core/,
  坐骑: /limit_core/,
  法阵: /limit_core/,
  铭文: /limit_core/,
  星图: /starmap|limit_core/,
  神器: /^shenqi\/|limit_core/,
  远航: /escort/,
  宠物抽奖: /pet_treasure/,
  宠物宝箱: /pet_treasure/,
  宠物守护: /pet_cloth_game/,
  灵使召唤: /lingshi\/rate_show/,
  领地: /territory/,
  骑士团: /guild/,
  骑士晋升: /realm/,
  特权: /privilege|titile/,
  VIP礼包: /^vip/,
  日常礼包: /richanglibao/,
  首充豪礼: /^shouchong\//,
  新服活动: /kaifu/,
  洞穴夺宝: /dongxueduobao/,
  福利币: /fulibi/,
  活动: /./,
};

/** What the draws among the ways take. They give less of it back, so that nobody gets it there. */
const tickets: Record<string, RegExp> = {
  初级夺宝: /^duobao\/other/,
  夺宝: /^duobao\/other/,
  神器: /^shenqi\/other\/shenqi_energy/,
};

/** The items of each column that holds nothing else. */
const columns = new Map<string, Set<number>>();
const mixed = new Set<string>();

function read(path: string, cell: unknown): void {
  if (Array.isArray(cell)) for (const entry of cell) read(path, entry);
  else if (typeof cell === 'object' && cell !== null) {
    const row = cell as Record<string, unknown>;
    if (Object.values(row).some((value) => apart.has(Number(value)))) return;
    if ('item_id' in row && 'num' in row) read(path, row.item_id);
    else {
      for (const [name, value] of Object.entries(row)) {
        read(/^\d+$/.test(name) ? path : `${path}${row.page ?? ''}/${name}`, value);
      }
    }
  } else {
    for (const id of String(cell).split('|').map(Number)) {
      if (id >= 20_000 && Item.GetConfig(id) !== null) {
        columns.set(path, (columns.get(path) ?? new Set()).add(id));
      } else if (id !== 0) mixed.add(path);
    }
  }
}
for (const { table, path } of catalogue) {
  if (table !== null) read(path.replace(/^config\/|_auto$/g, ''), Cfg[table]);
}
for (const path of mixed) columns.delete(path);

type Step = [from: number, to: number];
const { pet_gem, pet_ts_gem } = Cfg.CfgPetData!;
const { lv_item_id } = Cfg.CfgLingShiData!.other[0]!;
/** What comes out of an item, can be made of it, or may be paid with it. */
const steps: Step[] = [
  ...Object.values(Cfg.CfgGiftData!).flatMap(({ id, gift }) =>
    gift.map((entry): Step => [id, entry.item_id]),
  ),
  ...Cfg.CfgMountData!.hecheng.map((row): Step => [row.hecheng_id, row.hecheng_item_id]),
  ...Cfg.CfgEnchantData!.change.map((row): Step => [40900, row.target_item]),
  ...pet_gem.filter(({ level }) => level > 1).map(({ gem_id }): Step => [gem_id - 1, gem_id]),
  ...pet_ts_gem.map(({ to_item_id }): Step => [to_item_id - 1, to_item_id]),
  ...Cfg.CfgLingShiData!.lingshi_up.flatMap(({ up_order }) =>
    up_order.map((cost): Step => [lv_item_id, cost.item_id]),
  ),
];

const itemsOf = (isPart: (path: string) => boolean) =>
  new Set([...columns].filter(([path]) => isPart(path)).flatMap(([, ids]) => [...ids]));

const gives = (path: string) =>
  byRule.some((start) => path.startsWith(start)) || (gifts.test(path) && !shown.test(path));
const needs = (path: string) => !gifts.test(path) && !shown.test(path);

/** What players get from the columns, at once or by further steps. */
function givenBy(isPart: (path: string) => boolean): Set<number> {
  const found = itemsOf((path) => gives(path) && isPart(path));
  for (let size = 0; size < found.size; ) {
    size = found.size;
    for (const [from, to] of steps) if (found.has(from)) found.add(to);
  }
  return found;
}

const needed = itemsOf(needs);
const given = givenBy(() => true);
const names = (ids: Iterable<number>) => [...new Set(ids)].map((id) => `${id} ${Item.GetName(id)}`);

/** The ways that an item names. */
const waysOf = (id: number) =>
  String(Item.GetConfig(id)!.get_way)
    .split('|')
    .flatMap((way) => Cfg.CfgGetWayData!.get_way[way]?.desc ?? []);

/** Whether a way leads to an item, by the columns that count. */
function leading(isPart: (path: string) => boolean) {
  const from = new Map(
    Object.entries(places).map(([way, place]) => {
      const found = givenBy((path) => place.test(path) && isPart(path));
      for (const id of itemsOf((path) => tickets[way]?.test(path) ?? false)) found.delete(id);
      return [way, found];
    }),
  );
  return (way: string, id: number) => from.get(way)?.has(id) ?? false;
}

test('every item comes from each place that it names', () => {
  const leads = leading(() => true);
  const isTold = (id: number) => waysOf(id).length > 0 && waysOf(id).every((way) => leads(way, id));
  expect(names([...needed, ...given].filter((id) => !isTold(id)))).toEqual([]);
  const { getway, other } = Cfg.CfgBoxData!;
  const toBoxes = getway.map(({ name }) => name);
  expect(toBoxes.filter((way) => !leads(way, other[0]!.unpack_item_id))).toEqual([]);
});

test('what is needed again and again comes again from a place that it names', () => {
  const leads = leading((path) => !once.test(path));
  const always = itemsOf((path) => needs(path) && !once.test(path));
  expect(names([...always].filter((id) => !waysOf(id).some((way) => leads(way, id))))).toEqual([]);
});

test('what players get, or begin with, is of use', () => {
  const isUsed = (id: number) =>
    needed.has(id) || usable.includes(id) || usable.includes(ItemData.Inst().GetBigType(id)!);
  const all = [...given, ...sampleItems().map(([id]) => id)];
  expect(names(all.filter((id) => !isUsed(id)))).toEqual([]);
});

test('no chance that something promises is more than fights allow', () => {
  const promised: AttrAmount[] = Cfg.CfgShenQiData!.shenqi_type.flatMap(({ dec }) => {
    const [, percent] = /([\d.]+)%几率.*暴击/.exec(dec) ?? [];
    return percent === undefined ? [] : { type: BATTLE_ATTR.CRITICAL, add: Number(percent) * 100 };
  });
  JSON.stringify(Cfg, (_, cell) => {
    if (cell?.type >= BATTLE_ATTR.VAMPIRIC && cell.type <= BATTLE_ATTR.STUN && cell.add > 0)
      promised.push(cell);
    return cell;
  });
  const fighter = (attrs: AttrAmount[]) =>
    new Combatant({ kind: ENUM_BATTLE_CHARACTER.ROLE, id: 1, attrs }, 0);
  const other = fighter([]);
  const isKept = (attr: AttrAmount) =>
    Math.round(fighter([attr]).lead(attr.type, other, BATTLE_ATTR.BATTLE_ATTR_MIN) * 10_000) === attr.add;
  expect(promised.length).toBeGreaterThan(500);
  expect(promised.filter((attr) => !isKept(attr))).toEqual([]);
});

test('the quests ask for no better pieces than the boxes of that time give', () => {
  const { random_color } = Cfg.CfgBoxData!;
  let level = 1;
  const patient = Cfg.CfgTaskData!.task_list.filter(({ condition, param, param_1: quality }) => {
    if (condition === TaskCondition.BoxLevel) level = param;
    if (condition !== TaskCondition.WearEquipment || quality === 0) return false;
    const rates = random_color[level - 1]!.equipment_color_1.split('|').map(Number);
    const good = rates.slice(quality - 1).reduce((sum, rate) => sum + rate, 0) / 10_000;
    // Each further piece has to fit into one of the slots that are left.
    let boxes = 0;
    for (let worn = 0; worn < param; worn++) boxes += slots / (slots - worn) / good;
    return boxes > 350;
  });
  expect(patient.map(({ task_des }) => task_des)).toEqual([]);
});
