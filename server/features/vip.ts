/*
 * Derives a player's VIP level from the total recharged and lets the gift of each reached level be
 * bought once. The level is not stored but worked out from `recharge` when a privilege is asked
 * for, so a payment takes effect without a step here. `gifts` is the state kept here, and the
 * client hears of it at login, after a payment and after a purchase.
 */
import Long from 'long';
import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { VipReqType } from '#game/offer/vip/VipReqType';
import { PB_CSVipReq, PB_SCVipInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, pay } from './bag';
import { paymentListeners, recharge } from './recharge';

enum Refusal {
  Level = 100003,
  Bought = 100040,
}

/** The levels whose gift was bought. */
const gifts = new PlayerState('vip', () => new Set<number>());

/** What a VIP level makes better; these are the server's business. */
export enum VipPrivilege {
  BoxUpgrade = 1,
  ShowcaseUpgrade = 3,
}

/** What the player's VIP level grants of a privilege. */
export function vipParam(player: Player, type: VipPrivilege): number {
  const { reward, card_configuration } = Cfg.CfgVip!;
  const { total } = recharge.of(player);
  // The leading 0 gives level 0 when no row is reached. With rows at 60 and 300, a total of 100
  // reaches just the first.
  const level = Math.max(0, ...reward.filter((row) => row.pay_exp <= total).map((row) => row.vip_level));
  const row = card_configuration.find((one) => one.vip_level === level && one.privilege_type === type);
  return row?.parameter ?? 0;
}

function sendVip(player: Player): void {
  const chongZhiValue = Long.fromNumber(recharge.of(player).total);
  player.send(PB_SCVipInfo.create({ chongZhiValue, buyFlag: bit.flag([...gifts.of(player)]) }));
}

paymentListeners.push(sendVip);

function buyGift(player: Player, level: number): void {
  const row = Cfg.CfgVip!.reward.find(({ vip_level }) => vip_level === level);
  // The payment is tried last, so a refused purchase costs nothing.
  if (row === undefined || recharge.of(player).total < row.pay_exp) player.refuse(Refusal.Level);
  else if (gifts.of(player).has(level)) player.refuse(Refusal.Bought);
  else if (pay(player, row.price)) {
    gifts.of(player).add(level);
    addItems(player, row.reward_item);
    sendVip(player);
  }
}

export const vipFeature: Feature = {
  name: 'vip',
  handlers: [
    on(PB_CSVipReq, (player, { reqType, param1 }) => {
      if (reqType === VipReqType.Buy) buyGift(player, param1);
    }),
  ],
  onLogin: sendVip,
};
