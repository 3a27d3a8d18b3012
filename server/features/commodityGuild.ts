import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { CommodityGuildType, discounted } from '#game/offer/commodityguild/CommodityGuildType';
import { PB_SCRaCommodityGuildInfo } from '#proto';
import { draw } from '../chance';
import { PeriodState } from '../PeriodState';
import { periodStart } from './activity';
import { LimitPeriod, servePacks } from './packs';
import { role } from './role';

const dailyLimit = 2;
const drawnRefusal = 100114;

/** The discount of the period; 0 before it is drawn. */
const drawn = new PeriodState('commodityGuild', () => ({ discount: 0 }), periodStart);

/** Goods at a discount that each player draws. */
servePacks({
  activity: ACTIVITY_TYPE.CommodityGuild,
  reason: PUT_REASON_TYPE.PUT_REASON_RA_COMMODITY_GUILD,
  operation: CommodityGuildType.REQ_TYPE_BUY_REWARD,
  others: {
    [CommodityGuildType.REQ_TYPE_LOTTRY_DISCOUNT](player) {
      const state = drawn.of(player);
      if (state.discount > 0) player.refuse(drawnRefusal);
      else state.discount = draw(Cfg.CfgCommodityGuildData!.discount).proportion;
    },
  },
  rows: () => Cfg.CfgCommodityGuildData!.gift_configure,
  pack: (row, player) => ({
    id: row.type,
    price: discounted(row.original_price, drawn.of(player).discount),
    currency: row.price_type,
    rewards: [row.reward_item],
    limit: row.limit_convert_count,
    period: row.limit_type === dailyLimit ? LimitPeriod.Day : LimitPeriod.Activity,
  }),
  isOnSale: (player) => drawn.of(player).discount > 0,
  tell: (player, purchasedTimes) =>
    PB_SCRaCommodityGuildInfo.create({
      openLevel: role.of(player).level,
      curDiscount: drawn.of(player).discount,
      purchasedTimes,
    }),
});
