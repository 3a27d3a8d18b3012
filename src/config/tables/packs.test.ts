import { beforeAll, expect, test } from 'vitest';
import { currencyOf, PriceType } from '#game/offer/PriceType';
import { loadTables } from '../../../server/tables';
import type { ItemAmount } from './cells';
import { Cfg } from './index';

/** A pack for sale. Those of a group lie side by side. */
interface Sale {
  group?: number | string;
  type?: PriceType;
  price: number;
  rewards: readonly ItemAmount[];
  /** What the offer says that it is worth, in the unit of the price. */
  value?: number;
}

const diamond = currencyOf(PriceType.Diamond);
/** What things cost in the mall, and tokens in the cave's own shop, in diamonds. What else there is counts nothing. */
const mall = new Map([[diamond, 1]]);

beforeAll(() => {
  loadTables();
  const sell = (item: number, num: number, diamonds: number) =>
    mall.set(item, Math.min(diamonds / num, mall.get(item) ?? Number.POSITIVE_INFINITY));
  for (const { item_id, item_num, exchange_item_id, exchange_item_num } of Cfg.CfgShopData!.shop)
    if (exchange_item_id === diamond) sell(item_id, item_num, exchange_item_num);
  for (const { price_type, price, reward_item } of Cfg.CfgCaveLootData!.gift_configuration)
    if (price_type === PriceType.Diamond) sell(reward_item.item_id, reward_item.num, price);
});

const worth = (list: readonly ItemAmount[]): number =>
  list.reduce((sum, { item_id, num }) => sum + num * (mall.get(item_id) ?? 0), 0);

/** A top-up brings as many diamonds as the tables' unit of money counts. */
const inDiamonds = (type: PriceType, price: number): number =>
  type === PriceType.Gold ? price * mall.get(currencyOf(type))! : price;

/** Packs for money are dearer than all that are paid with what the game gives. */
const isDearer = ({ type = PriceType.Money, price }: Sale, other: Sale): boolean => {
  const { type: otherType = PriceType.Money } = other;
  if ((type === PriceType.Money) !== (otherType === PriceType.Money)) return type === PriceType.Money;
  return inDiamonds(type, price) > inDiamonds(otherType, other.price);
};

interface FundTable {
  phase_configure: readonly { phase: number; buy_money: number }[];
  gift_configure: readonly { phase: number; senior_item: readonly ItemAmount[] }[];
}
const phases = ({ phase_configure, gift_configure }: FundTable): Sale[] =>
  phase_configure.map(({ phase, buy_money }) => ({
    price: buy_money,
    rewards: gift_configure.filter((row) => row.phase === phase).flatMap((row) => row.senior_item),
  }));

const offers: Readonly<Record<string, () => Sale[]>> = {
  'daily gifts': () =>
    Cfg.CfgDailyGift!.reward.map((row) => ({
      group: row.start_level,
      type: row.price_type,
      price: row.price,
      rewards: row.reward_item,
      value: row.gift_value * 1000,
    })),
  'weekend packs': () =>
    Cfg.CfgWeekHaoLiData!.gift_configure.map((row) => ({
      group: row.start_level,
      type: row.price_type,
      price: row.price,
      rewards: row.reward_item,
    })),
  manor: () =>
    Cfg.CfgBoxManorData!.reward.map((row) => ({
      group: `${row.start_level} ${row.refresh_every_day}`,
      type: row.price_type,
      price: row.buy_money,
      rewards: row.reward_item,
      value: row.original_price,
    })),
  'flash sale': () =>
    Cfg.CfgMeiRiMiaoSha!.reward_configuration.map((row) => ({ price: row.price, rewards: row.reward_item })),
  'value gifts': () =>
    Cfg.CfgChaoZhiHaoLi!.reward_configuration.map((row) => ({
      price: row.price,
      rewards: row.reward_item,
      value: row.gift_value,
    })),
  'exclusive packs': () =>
    Cfg.CfgExclusiveGiftBagData!.gift_configuration.map((row) => ({
      group: row.grade_num,
      price: row.recharge_equal_diamond_num,
      rewards: row.reward_item,
      value: row.value,
    })),
  'lucky packs': () =>
    Cfg.CfgLuckyGift!.gift_configure.map((row) => ({
      type: row.price_type,
      price: row.buy_money,
      rewards: row.reward_item,
      value: row.original_price,
    })),
  'chosen packs': () =>
    Cfg.CfgTianXuanZhiLiData!.gift_configuration.map((row) => ({
      type: row.price_type,
      price: row.price,
      rewards: row.item,
      value: row.gift_value,
    })),
  'artifact packs': () =>
    Cfg.CfgShenQiDuoBao!.gift_configuration.map((row) => ({
      type: row.price_type,
      price: row.price,
      rewards: row.reward_item,
    })),
  'carnival packs': () =>
    Cfg.CfgNeoServerData!.reward.map((row) => ({
      group: row.level_min,
      type: row.price_type,
      price: row.buy_money,
      rewards: row.reward_item,
    })),
  'cave tokens': () =>
    Cfg.CfgCaveLootData!.gift_configuration.filter((row) => row.price_type === PriceType.Money).map(
      (row) => ({ group: row.start_level, price: row.price, rewards: [row.reward_item] }),
    ),
  'territory packs': () =>
    Cfg.CfgTerritoryGift!.gift_configure.map((row) => ({ price: row.price, rewards: row.item })),
  'the package of day gifts': () => {
    const { buy_configure, gift_configure } = Cfg.CfgShouChongDingZhiData!;
    const rewards = gift_configure.flatMap((row) => row.reward_item);
    return buy_configure.map(({ price, value }) => ({ price, rewards, value }));
  },
  'the level fund': () => phases(Cfg.CfgLevelFundData!),
  'the box fund': () => phases(Cfg.CfgBoxFundData!),
  'the power fund': () => phases(Cfg.CfgScoreFund!),
  "the towers' funds": () =>
    [Cfg.CfgGuMoChengJiuData!, Cfg.CfgInscriptionChengJiuData!].map((fund) => ({
      price: fund.phase_configure[0]!.buy_money,
      rewards: fund.gift_configure.flatMap((row) => row.higher_reward),
    })),
};

test.each(Object.entries(offers))(
  'a dearer pack holds more, and none less than it costs or says: %s',
  (_, list) => {
    const sales = list();
    const wrong = sales.flatMap((sale, index) => {
      const { type = PriceType.Money, price, value = 0, rewards } = sale;
      const least = inDiamonds(type, Math.max(price, value));
      const better = sales.findIndex(
        (other) =>
          other.group === sale.group && isDearer(sale, other) && worth(other.rewards) >= worth(rewards),
      );
      return [
        ...(worth(rewards) < least ? [`${index} for ${price} holds ${worth(rewards)}, not ${least}`] : []),
        ...(better >= 0 ? [`${index} for ${price} holds no more than ${better}`] : []),
      ];
    });
    expect(wrong).toEqual([]);
  },
);

test("a bundle costs no more of its packs' prices than its mark says", () => {
  const { reward_configuration, other } = Cfg.CfgChaoZhiHaoLi!;
  const tenths = other.map(({ type, all_price }) => {
    const packs = reward_configuration.filter((row) => row.type === type);
    return Math.round((all_price / packs.reduce((sum, { price }) => sum + price, 0)) * 100) / 10;
  });
  expect(other.filter(({ discount }, page) => tenths[page]! > discount)).toEqual([]);
});

test('a banner shows what the tiers below it hold', () => {
  const banners = [
    [Cfg.CfgLeiChong!.item_show[0]!, Cfg.CfgLeiChong!.reward],
    [Cfg.CfgOneLeiChong!.other[0]!, Cfg.CfgOneLeiChong!.reward],
    [Cfg.CfgSevenLeiChong!.other[0]!, Cfg.CfgSevenLeiChong!.reward],
  ] as const;
  for (const [{ reward_id }, tiers] of banners)
    expect(tiers.flatMap(({ reward_item }) => reward_item)).toEqual(expect.arrayContaining(reward_id));
  // The window of the day gifts shows one reward of the last of them.
  expect(Cfg.CfgShouChongDingZhiData!.gift_configure.at(-1)!.reward_item).toHaveLength(1);
});
