import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PB_ExclusiveGiftData, PB_SCRaExclusiveGift } from '#proto';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems } from './bag';
import { offers } from './recharge';
import { role } from './role';
import { levelListeners } from './roleGrowth';

/** The last grade that was reached, until when each pack is on offer, and how often it was bought. */
const bag = new PlayerState('exclusiveGift', () => ({
  grade: 0,
  ends: new Map<number, number>(),
  bought: new Map<number, number>(),
}));

const rows = () => Cfg.CfgExclusiveGiftBagData!.gift_configuration;

/** The packs that the player can buy now. */
function packsOnSale(player: Player) {
  const { ends, bought } = bag.of(player);
  return rows().filter(
    ({ type, limit_num }) => player.now() < (ends.get(type) ?? 0) && (bought.get(type) ?? 0) < limit_num,
  );
}

function sendGifts(player: Player): void {
  const { ends, bought } = bag.of(player);
  const gifts = packsOnSale(player).map(({ type }) =>
    PB_ExclusiveGiftData.create({
      seq: type,
      endTimestamp: ends.get(type)!,
      alreadyBuyTimes: bought.get(type) ?? 0,
    }),
  );
  player.send(PB_SCRaExclusiveGift.create({ gifts }));
}

/** Who reaches a new grade is offered its packs for a while. */
function grant(player: Player): boolean {
  const state = bag.of(player);
  const grade = rows().findLast(({ grade_num }) => grade_num <= role.of(player).level)?.grade_num;
  if (grade === undefined || grade <= state.grade) return false;
  state.grade = grade;
  const end = player.now() + Cfg.CfgExclusiveGiftBagData!.other[0]!.duration_time;
  for (const { grade_num, type } of rows()) if (grade_num === grade) state.ends.set(type, end);
  return true;
}

levelListeners.push((player) => {
  if (grant(player)) sendGifts(player);
});

offers.set(ACTIVITY_TYPE.ZhuanShuLiBaoRuKou, (player, type) => {
  const row = rows().find((gift) => gift.type === type);
  if (row === undefined) return undefined;
  const deliver = () => {
    const { bought } = bag.of(player);
    bought.set(type, (bought.get(type) ?? 0) + 1);
    addItems(player, row.reward_item);
    sendGifts(player);
  };
  return { price: row.recharge_equal_diamond_num, isOver: !packsOnSale(player).includes(row), deliver };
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
