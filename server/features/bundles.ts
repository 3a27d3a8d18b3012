import { Cfg } from '#config/tables/index';
import type { FlashSaleRow } from '#config/tables/offers';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { BundlePart } from '#game/offer/bundle/BundleData';
import { flashColumns } from '#game/offer/bundle/flashColumns';
import { PB_SCRaChaoZhiHaoLi, PB_SCRaMeiRiMiaoSha } from '#proto';
import { LimitPeriod, servePacks } from './packs';
import { offers } from './recharge';

interface BundleService {
  activity: ACTIVITY_TYPE;
  rows(): readonly FlashSaleRow[];
  period: LimitPeriod;
  tell(buyCount: number[]): object;
  /** The operation that brings a free pack. */
  operation?: number;
  /** The packs that a page sells together, and their price. */
  bundle(page: number): { ids: number[]; price: number } | undefined;
}

/** Sells packs one by one or all of a page together. */
function serveBundles({ activity, rows, period, tell, operation, bundle }: BundleService): void {
  const { order } = servePacks({
    activity,
    rows,
    pack: (row) => ({ ...flashColumns(row), period }),
    operation,
    tell: (_player, bought) => tell(bought),
  });
  offers.set(activity, (player, part, param) => {
    if (part === BundlePart.Pack) return order(player, [param]);
    const all = bundle(param);
    return all && order(player, all.ids, all.price);
  });
}

serveBundles({
  activity: ACTIVITY_TYPE.MeiRiMiaoSha,
  rows: () => Cfg.CfgMeiRiMiaoSha!.reward_configuration,
  period: LimitPeriod.Day,
  tell: (buyCount) => PB_SCRaMeiRiMiaoSha.create({ buyCount }),
  operation: 0,
  bundle() {
    const { reward_configuration, other } = Cfg.CfgMeiRiMiaoSha!;
    const ids = reward_configuration.filter(({ price }) => price > 0).map(({ seq }) => seq);
    return { ids, price: other[0]!.all_price };
  },
});

serveBundles({
  activity: ACTIVITY_TYPE.ChaoZhiHaoLi,
  rows: () => Cfg.CfgChaoZhiHaoLi!.reward_configuration,
  period: LimitPeriod.Activity,
  tell: (buyCount) => PB_SCRaChaoZhiHaoLi.create({ buyCount }),
  bundle(page) {
    const { reward_configuration, other } = Cfg.CfgChaoZhiHaoLi!;
    const row = other.find(({ type }) => type === page);
    const ids = reward_configuration.filter(({ type }) => type === page).map(({ seq }) => seq);
    return row && { ids, price: row.all_price };
  },
});
