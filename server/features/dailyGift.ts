import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { packColumns } from '#game/offer/pack/Pack';
import { PB_SCRaDailyGiftInfo } from '#proto';
import { LimitPeriod, servePacks } from './packs';
import { role } from './role';

/** By the table's `limit_type`. */
const periods: Readonly<Record<number, LimitPeriod>> = {
  2: LimitPeriod.Day,
  3: LimitPeriod.Week,
  4: LimitPeriod.Month,
};

/** Packs for every day, week and month. */
servePacks({
  activity: ACTIVITY_TYPE.DailyGift,
  reason: PUT_REASON_TYPE.PUT_REASON_RA_DAILY_GIFT,
  rows: () => Cfg.CfgDailyGift!.reward,
  pack: (row) => ({
    ...packColumns(row),
    id: row.type,
    period: periods[row.limit_type] ?? LimitPeriod.Activity,
  }),
  tell: (player, buyCount) => PB_SCRaDailyGiftInfo.create({ level: role.of(player).level, buyCount }),
  advert: AdType.daily_free_gift,
});
