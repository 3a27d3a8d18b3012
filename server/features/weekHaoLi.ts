/*
 * Offers the packs in the table through `servePacks`, telling it how to read a row, for how long
 * its limit counts and what to send to the client.
 */
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { packColumns } from '#game/offer/pack/Pack';
import { PB_SCRaWeekendHaoLiInfo } from '#proto';
import { LimitPeriod, servePacks } from './packs';
import { role } from './role';

/**
 * Rows with another `limit_type` are limited over the whole activity.
 */
const dailyLimit = 2;

/** The packs of the weekend. */
servePacks({
  activity: ACTIVITY_TYPE.WeekHaoLi,
  reason: PUT_REASON_TYPE.PUT_REASON_RA_WEEKEND_HAO_LI,
  rows: () => Cfg.CfgWeekHaoLiData!.gift_configure,
  pack: (row) => ({
    ...packColumns(row),
    id: row.seq,
    period: row.limit_type === dailyLimit ? LimitPeriod.Day : LimitPeriod.Activity,
  }),
  tell: (player, buyTimes) => PB_SCRaWeekendHaoLiInfo.create({ level: role.of(player).level, buyTimes }),
});
