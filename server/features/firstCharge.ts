/*
 * Hands out one gift per recharge, in the order of the table, until its rows run out. The recharge
 * count comes from the recharge feature; the state here holds just the number of gifts fetched,
 * and the two together decide what may be taken next. The player is told at login, after a
 * payment, on request and after a fetch.
 */
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { FirstCharge_OP_TYPE } from '#game/offer/firstcharge/FirstCharge_OP_TYPE';
import { PB_SCRaFirstChongInfo } from '#proto';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems } from './bag';
import { paymentListeners, recharge } from './recharge';

enum Refusal {
  Fetched = 100114,
  NotDone = 545,
}

const state = new PlayerState('firstCharge', () => ({ fetched: 0 }));

const gears = () => Cfg.CfgFirstCharge!.other;

/** Every recharge unlocks a gear, whatever its amount. */
const unlocked = (player: Player) => Math.min(recharge.of(player).count, gears().length);

function sendFirstCharge(player: Player): void {
  const { fetched } = state.of(player);
  player.send(PB_SCRaFirstChongInfo.create({ firstChongMark: unlocked(player), fetchMark: fetched }));
}

function fetch(player: Player): void {
  const own = state.of(player);
  // `fetched` doubles as the index of the next gift: after 2 fetches row 2 is due, which takes a
  // third recharge. Past the last row there is nothing left to fetch.
  const gear = gears()[own.fetched];
  if (gear === undefined) player.refuse(Refusal.Fetched);
  else if (own.fetched >= unlocked(player)) player.refuse(Refusal.NotDone);
  else {
    own.fetched++;
    addItems(player, gear.reward_item);
    sendFirstCharge(player);
  }
}

paymentListeners.push(sendFirstCharge);

activityOperations.set(ACTIVITY_TYPE.FirstCharge, (player, { operaType }) => {
  if (operaType === FirstCharge_OP_TYPE.INFO) sendFirstCharge(player);
  else if (operaType === FirstCharge_OP_TYPE.FETCH) fetch(player);
});

/** The gifts for the first recharges. */
export const firstChargeFeature: Feature = { name: 'firstCharge', handlers: [], onLogin: sendFirstCharge };
