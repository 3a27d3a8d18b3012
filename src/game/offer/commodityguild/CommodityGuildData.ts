/*
 * Builds the goods for sale from the table and the discount the player has drawn. A discount of 0
 * means that none is drawn yet: packs() then gives nothing and the red dot asks for the draw. Once
 * the record holds a discount, the goods appear at reduced prices and the dot goes out. A purchase
 * passes the ticket check in request() before the base class handles it.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { Format } from '#framework/helpers/Format';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { purchaseSources } from '#game/dialogs/ShopConfirmData';
import type { PB_SCRaCommodityGuildInfo } from '#proto';
import type { Pack, PackRow } from '../pack/Pack';
import { PackData } from '../pack/PackData';
import { CommodityGuildType, discounted } from './CommodityGuildType';

/** Goods at a discount that the player draws once, before anything is for sale. */
export class CommodityGuildData extends PackData<PB_SCRaCommodityGuildInfo> {
  readonly type = ACTIVITY_TYPE.CommodityGuild;
  protected override readonly operation = CommodityGuildType.REQ_TYPE_BUY_REWARD;
  protected override readonly isReversed = true;
  protected override readonly isConfirmed = true;

  protected packs({ openLevel, curDiscount, purchasedTimes }: PB_SCRaCommodityGuildInfo): PackRow[] {
    // Without a discount there is no price to show, so the list stays empty until the draw.
    if (curDiscount === 0) return [];
    const { LimitBuy, JinDu, Yuanjia } = Language.CommodityGuildItem;
    const rows = Cfg.CfgCommodityGuildData?.gift_configure ?? [];
    // Level 0 is read as level 1. toSorted makes a copy, so the rows of the shared table keep
    // their order. Goods are sorted by sequence number but identified by type, which also finds
    // their purchase count.
    return ActivityFuncsData.GetLevelCfg(rows, openLevel || 1)
      .toSorted((a, b) => a.seq - b.seq)
      .map((row) => ({
        id: row.type,
        name: Item.GetName(row.reward_item.item_id),
        rewards: [row.reward_item],
        price: discounted(row.original_price, curDiscount),
        currency: row.price_type,
        bought: purchasedTimes[row.type] ?? 0,
        limit: row.limit_convert_count,
        limitText: (LimitBuy[row.limit_type - 1] ?? '') + JinDu,
        value: Format(Yuanjia, row.original_price),
      }));
  }

  /** In tenths of the price; 0 before it is drawn. */
  GetNowZhekou(): number {
    // A missing record reads as 0 too, so this alone can't tell it from a discount that is not
    // drawn.
    return this.ResultData.info?.curDiscount ?? 0;
  }

  GetIsChouqu(): boolean {
    return this.GetNowZhekou() !== 0;
  }

  /** The lowest and the highest discount that can be drawn. */
  GetRange(): [number, number] {
    // Takes the first and the last row without comparing them, so the table has to list its
    // discounts in rising order. An empty table gives 0 and 0.
    const shares = (Cfg.CfgCommodityGuildData?.discount ?? []).map(({ proportion }) => proportion);
    return [shares[0] ?? 0, shares.at(-1) ?? 0];
  }

  GetAllRed(): number {
    // The record is tested as well, so the dot stays off until the server has said that no
    // discount is drawn.
    return Number(this.ResultData.info !== undefined && !this.GetIsChouqu());
  }

  /** Who can't hold another ticket for the arena buys none. */
  protected override request(pack: Pack): void {
    // One reward without room stops the whole pack. The comparison is strictly with 0, so any
    // other answer lets the purchase go on.
    const isFull = pack.rewards.some(({ item_id }) => purchaseSources.ticketRoom(item_id) === 0);
    if (isFull) PublicPopupCtrl.Inst().Center(Language.Box.tip5);
    else super.request(pack);
  }
}
