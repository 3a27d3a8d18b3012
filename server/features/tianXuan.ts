import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { TianXuan_OP_TYPE } from '#game/offer/chosengift/TianXuan_OP_TYPE';
import { currencyOf } from '#game/offer/PriceType';
import { PB_SCRaTianXuanGift, PB_TianXuanGiftData } from '#proto';
import { dayOf } from '../calendar';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems } from './bag';
import { LimitPeriod, servePacks } from './packs';

const secondsOpen = 3 * 3600;
const fetchedRefusal = 100114;

/** The day on which the packs were last opened, and when. */
const opening = new PlayerState('tianXuan', () => ({ day: 0, open: 0, hasFetched: false }));

const closeTime = (player: Player) => opening.of(player).open + secondsOpen;
const isOpen = (player: Player) => player.now() < closeTime(player);

function fetchFree(player: Player): void {
  const state = opening.of(player);
  if (!isOpen(player) || state.hasFetched) {
    player.refuse(fetchedRefusal);
    return;
  }
  state.hasFetched = true;
  addItems(player, Cfg.CfgTianXuanZhiLiData!.other[0]!.free_reward_item.slice(0, 1));
}

servePacks({
  activity: ACTIVITY_TYPE.TianXuanZhiLi,
  operation: TianXuan_OP_TYPE.BUY_GIFT,
  others: { [TianXuan_OP_TYPE.FETCH_FREE_GIFT]: fetchFree },
  rows: () => Cfg.CfgTianXuanZhiLiData!.gift_configuration,
  pack: (row) => ({
    id: row.seq,
    price: row.price,
    currency: currencyOf(row.price_type),
    rewards: row.item,
    limit: row.limit_convert_count,
    period: LimitPeriod.Day,
  }),
  isOnSale: isOpen,
  tell(player, bought) {
    const { open, hasFetched } = opening.of(player);
    return PB_SCRaTianXuanGift.create({
      giftOpenTimestamp: isOpen(player) ? open : 0,
      giftCloseTimestamp: closeTime(player),
      hasFetchFreeGift: hasFetched,
      gifts: bought.map((buyNum, seq) => PB_TianXuanGiftData.create({ seq, buyNum })),
    });
  },
});

/**
 * The chosen packs open with the first login of a day, and are there for some hours, also over midnight. Whoever has
 * missed them, who was only reconnected at night say, finds them again with the next login.
 */
export const tianXuanFeature: Feature = {
  name: 'tianXuan',
  handlers: [],
  onLogin(player) {
    const state = opening.of(player);
    const day = dayOf(player);
    const isMissed = !isOpen(player) && !state.hasFetched;
    if (state.day !== day || isMissed) Object.assign(state, { day, open: player.now(), hasFetched: false });
  },
};
