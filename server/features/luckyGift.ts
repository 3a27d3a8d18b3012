/*
 * Offers packs for a limited time to players who run short of a watched item, and sells them.
 * Packs open only while the list is being sent, so asking for it may also start an offer.
 * Purchases come by two roads, real money through the offers and other currencies through the
 * activity request, and both look the pack up in the same way and share its delivery.
 */
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { LuckyGift_OP_TYPE } from '#game/offer/gift/LuckyGift_OP_TYPE';
import { currencyOf, PriceType } from '#game/offer/PriceType';
import { PB_RaLuckCouttesyGiftDef, PB_SCRaLuckCourtesyInfo } from '#proto';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems, itemNum, pay } from './bag';
import { offers } from './recharge';
import { role } from './role';

/** By the pack's place in the table: until when it is on offer, and when it may come again. */
const packs = new PlayerState('luckyGift', () =>
  Cfg.CfgLuckyGift!.gift_configure.map(() => ({ end: 0, again: 0 })),
);

/** Who has run out of what a pack holds is offered it for a while. */
function sendPacks(player: Player): void {
  const { gift_configure, other } = Cfg.CfgLuckyGift!;
  const now = player.now();
  const { level } = role.of(player);
  const giftInfo = packs.of(player).map((pack, giftSeq) => {
    const { start_level, end_level, monitor_item_id, item_num, cd_time } = gift_configure[giftSeq]!;
    // An end_level of 0 means that the band has no upper end.
    const isInBand = level >= start_level && (end_level === 0 || level <= end_level);
    // The count must be below item_num: with item_num 10, holding 9 opens the pack and holding 10
    // does not.
    if (isInBand && now >= pack.again && itemNum(player, monitor_item_id) < item_num) {
      // Both times run from the same moment. Opened at 1000 with a duration of 600 and a cd_time
      // of 3600, the pack ends at 1600 and can open again from 4600.
      pack.end = now + other[0]!.duration_time;
      pack.again = now + cd_time;
    }
    return PB_RaLuckCouttesyGiftDef.create({ giftSeq, endTimestamp: pack.end, isValid: pack.end > now });
  });
  player.send(PB_SCRaLuckCourtesyInfo.create({ giftInfo, openLevel: level }));
}

/** What a pack costs and brings. */
function packAt(player: Player, index: number) {
  const pack = packs.of(player)[index];
  const row = Cfg.CfgLuckyGift!.gift_configure[index];
  if (pack === undefined || row === undefined) return undefined;
  const deliver = () => {
    // Closing the pack comes before the list is sent, so the client sees it gone, unless its
    // cd_time has passed and the stock is still short.
    pack.end = 0;
    addItems(player, row.reward_item);
    sendPacks(player);
  };
  return { row, price: row.buy_money, isOver: pack.end <= player.now(), deliver };
}

offers.set(ACTIVITY_TYPE.LuckyGift, (player, index) => {
  const pack = packAt(player, index);
  return pack?.row.price_type === PriceType.Money ? pack : undefined;
});

activityOperations.set(ACTIVITY_TYPE.LuckyGift, (player, { operaType, param1 }) => {
  if (operaType === LuckyGift_OP_TYPE.INFO) sendPacks(player);
  if (operaType !== LuckyGift_OP_TYPE.Buy) return;
  const pack = packAt(player, param1);
  // Packs for real money are turned away here, since they are delivered only through the offers
  // above.
  if (pack === undefined || pack.isOver || pack.row.price_type === PriceType.Money) return;
  if (pay(player, [{ item_id: currencyOf(pack.row.price_type), num: pack.price }])) pack.deliver();
});
