import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { manorPacks } from '#game/offer/boxmanor/manorPacks';
import { currencyOf } from '#game/offer/PriceType';
import { PB_SCRaChestManorInfo } from '#proto';
import { activityDay } from './activity';
import { LimitPeriod, servePacks } from './packs';
import { role } from './role';

const dailyLimit = 2;

/** Packs that change on each of the activity's first days. */
servePacks({
  activity: ACTIVITY_TYPE.BoxManor,
  reason: PUT_REASON_TYPE.PUT_REASON_CHEST_MANOR,
  rows: () => Cfg.CfgBoxManorData!.reward,
  pack: (row) => ({
    id: row.seq,
    price: row.buy_money,
    currency: currencyOf(row.price_type),
    rewards: row.reward_item,
    limit: row.buy_times,
    period: row.limit_type === dailyLimit ? LimitPeriod.Day : LimitPeriod.Activity,
  }),
  isOnSale: (player, row) => manorPacks(role.of(player).level, activityDay(player)).includes(row),
  tell: (player, buyTimes) => PB_SCRaChestManorInfo.create({ openLevel: role.of(player).level, buyTimes }),
});
