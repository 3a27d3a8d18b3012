import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PB_ExclusiveGiftData, PB_SCRaExclusiveGift } from '#proto';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems } from './bag';
import { offers } from './recharge';
import { role } from './role';
import { levelListeners } from './roleGrowth';

/** The grade whose packs were offered last, until when, and how often each was bought. */
const bag = new PlayerState('exclusiveGift', () => ({ grade: 0, end: 0, bought: new Map<number, number>() }));

function onOffer(player: Player) {
  const { grade, end, bought } = bag.of(player);
  if (player.now() >= end) return [];
  return Cfg.CfgExclusiveGiftBagData!.gift_configuration.filter(
    ({ grade_num, type, limit_num }) => grade_num === grade && (bought.get(type) ?? 0) < limit_num,
  );
}

function sendGifts(player: Player): void {
  const { end, bought } = bag.of(player);
  const gifts = onOffer(player).map(({ type }) =>
    PB_ExclusiveGiftData.create({
      seq: type,
      endTimestamp: end,
      alreadyBuyTimes: bought.get(type) ?? 0,
    }),
  );
  player.send(PB_SCRaExclusiveGift.create({ gifts }));
}

/** Who reaches a new grade is offered its packs for a while. */
function grant(player: Player): boolean {
  const { gift_configuration, other } = Cfg.CfgExclusiveGiftBagData!;
  const state = bag.of(player);
  const grade = gift_configuration.findLast(({ grade_num }) => grade_num <= role.of(player).level)?.grade_num;
  if (grade === undefined || grade <= state.grade) return false;
  state.grade = grade;
  state.end = player.now() + other[0]!.duration_time;
  return true;
}

levelListeners.push((player) => {
  if (grant(player)) sendGifts(player);
});

offers.set(ACTIVITY_TYPE.ZhuanShuLiBaoRuKou, (player, type) => {
  const row = onOffer(player).find((gift) => gift.type === type);
  if (row === undefined) return undefined;
  const deliver = () => {
    const { bought } = bag.of(player);
    bought.set(type, (bought.get(type) ?? 0) + 1);
    addItems(player, row.reward_item);
    sendGifts(player);
  };
  return { price: row.recharge_equal_diamond_num, deliver };
});

/** Packs for one player, sold for a limited time. */
export const exclusiveGiftFeature: Feature = {
  name: 'exclusiveGift',
  handlers: [],
  onLogin(player) {
    grant(player);
    sendGifts(player);
  },
};
