/*
 * Offers one gift pack at a time, chosen by the player's level and limited in number and time.
 * `currentGift` picks the row and restarts the shared `gift` state when the row changes; both the
 * message and the purchase go through it before they read that state. The message goes out after a
 * level change, on request and after a delivery.
 */
import { Cfg } from '#config/tables/index';
import type { TerritoryGiftRow } from '#config/tables/offers';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PB_SCRaTerritoryGift } from '#proto';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems } from './bag';
import { offers } from './recharge';
import { role } from './role';
import { levelListeners } from './roleGrowth';

/** The offer of the moment; each level that brings a new one begins its time. */
const gift = new PlayerState('territoryGift', () => ({ seq: -1, bought: 0, endTime: 0 }));

/**
 * The last row whose `start_level` is reached wins, so the rows must be sorted by it: with 1, 10
 * and 20 a player of level 15 gets the second. The initial seq of -1 makes the first row found
 * count as new.
 */
function currentGift(player: Player): TerritoryGiftRow | undefined {
  const { gift_configure, other } = Cfg.CfgTerritoryGift!;
  const state = gift.of(player);
  const row = gift_configure.findLast(({ start_level }) => start_level <= role.of(player).level);
  if (row !== undefined && row.seq !== state.seq) {
    Object.assign(state, { seq: row.seq, bought: 0, endTime: player.now() + other[0]!.duration_time });
  }
  return row;
}

/** An offer whose time is over counts as sold out. */
export function sendGift(player: Player): void {
  const row = currentGift(player);
  if (row === undefined) return;
  const { seq, bought, endTime } = gift.of(player);
  const isOver = endTime <= player.now();
  player.send(
    PB_SCRaTerritoryGift.create({
      nowType: seq,
      buyCount: isOver ? row.limit_convert_count : bought,
      nextTime: isOver ? 0 : endTime,
    }),
  );
}

levelListeners.push(sendGift);
activityOperations.set(ACTIVITY_TYPE.TerritoryGift, sendGift);

offers.set(ACTIVITY_TYPE.TerritoryGift, (player, seq) => {
  const row = Cfg.CfgTerritoryGift!.gift_configure.find((one) => one.seq === seq);
  if (row === undefined) return undefined;
  const isCurrent = currentGift(player) === row;
  const state = gift.of(player);
  const isLeft = state.bought < row.limit_convert_count && state.endTime > player.now();
  // What was offered is delivered even if its time has run out by then. The count belongs to the
  // current row, so another row's purchase does not raise it.
  const deliver = () => {
    if (isCurrent) state.bought++;
    addItems(player, row.item);
    sendGift(player);
  };
  return { price: row.price, isOver: !isCurrent || !isLeft, deliver };
});
