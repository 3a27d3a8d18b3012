/*
 * Offers a one-time purchase that unlocks a row of gifts over the following days. The offer's
 * deliver notes the day and level of the purchase, and from these two the gifts and their
 * readiness are worked out anew whenever they are needed. Claims come in as activity operations
 * and are kept in the claimed set. The state goes out at login, on a new day, on a level change,
 * after the purchase and after a claim.
 */
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { GiftState, SHOUCHONGDINGZHI_REQ_TYPE } from '#game/offer/customizedgift/SHOUCHONGDINGZHI_REQ_TYPE';
import { PB_SCRaCustomizedGift } from '#proto';
import { dayOf } from '../calendar';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { claim } from './claims';
import { offers } from './recharge';
import { role } from './role';
import { levelListeners } from './roleGrowth';

/** The day and the level of the purchase; nothing before. */
const state = new PlayerState('shouChongDingZhi', () => ({
  bought: undefined as { day: number; level: number } | undefined,
  claimed: new Set<number>(),
}));

/**
 * The purchase freezes the level, so later growth does not swap the gifts for those of another
 * level range. Until then the gifts follow the player's current level.
 */
const levelOf = (player: Player) => state.of(player).bought?.level ?? role.of(player).level;
const giftsOf = (player: Player) =>
  ActivityFuncsData.GetLevelCfg(Cfg.CfgShouChongDingZhiData!.gift_configure, levelOf(player));

/** The first gift is ready with the purchase, each other one a day after the one before. */
function giftState(player: Player, { seq, active_times }: { seq: number; active_times: number }): GiftState {
  const { bought, claimed } = state.of(player);
  if (claimed.has(seq)) return GiftState.Claimed;
  // Bought on day 10, a gift with an active_times of 1 is ready on day 10 and one with 3 on day
  // 12.
  const isReady = bought !== undefined && dayOf(player) >= bought.day + active_times - 1;
  return isReady ? GiftState.Claimable : GiftState.Locked;
}

function sendGifts(player: Player): void {
  // Filled by seq, so a seq without a gift leaves a hole; Array.from below turns holes into
  // Claimed.
  const fetchFlags: GiftState[] = [];
  for (const gift of giftsOf(player)) fetchFlags[gift.seq] = giftState(player, gift);
  player.send(
    PB_SCRaCustomizedGift.create({
      isOpen: true,
      roleLevel: levelOf(player),
      hasBuyGift: state.of(player).bought !== undefined,
      fetchFlags: Array.from(fetchFlags, (flag = GiftState.Claimed) => flag),
    }),
  );
}

offers.set(ACTIVITY_TYPE.ShouChongDingZhi, (player) => {
  const { level } = role.of(player);
  const [row] = ActivityFuncsData.GetLevelCfg(Cfg.CfgShouChongDingZhiData!.buy_configure, level);
  if (row === undefined) return undefined;
  // The level is the one read when the offer was made, the same that chose the row and its price;
  // the day is read on delivery.
  const deliver = () => {
    state.of(player).bought = { day: dayOf(player), level };
    sendGifts(player);
  };
  return { price: row.price, isOwned: state.of(player).bought !== undefined, deliver };
});

levelListeners.push(sendGifts);

activityOperations.set(ACTIVITY_TYPE.ShouChongDingZhi, (player, { operaType, param1 }) => {
  if (operaType === SHOUCHONGDINGZHI_REQ_TYPE.INFO) sendGifts(player);
  if (operaType !== SHOUCHONGDINGZHI_REQ_TYPE.FETCH_GIFT) return;
  const gift = giftsOf(player).find(({ seq }) => seq === param1);
  // A gift that was already taken counts as ready here too; claim gets the claimed set along with
  // it.
  const isReady = gift !== undefined && giftState(player, gift) !== GiftState.Locked;
  if (claim(player, state.of(player).claimed, param1, isReady, gift?.reward_item)) sendGifts(player);
});

/** The gifts that follow the first recharge day by day. */
export const shouChongDingZhiFeature: Feature = {
  name: 'shouChongDingZhi',
  handlers: [],
  onLogin: sendGifts,
  onDay: sendGifts,
};
