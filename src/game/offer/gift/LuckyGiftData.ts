import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import type { LuckyGiftRow } from '#config/tables/offers';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import type { ActIconTitle } from '#game/activity/MainActIconTitle';
import { buyOffer } from '#game/orders/buyOffer';
import type { PB_SCRaLuckCourtesyInfo } from '#proto';
import { currencyOf } from '../PriceType';
import type { Pack, PackRow } from '../pack/Pack';
import { GiftData } from './GiftData';

/** Packs that come up for a short time when the player runs out of something. */
export class LuckyGiftData extends GiftData<PB_SCRaLuckCourtesyInfo> {
  readonly type = ACTIVITY_TYPE.LuckyGift;

  /** A pack is bought by its place in the server's list, which also counts the packs that are not on offer. */
  protected packs({ giftInfo }: PB_SCRaLuckCourtesyInfo): PackRow[] {
    return giftInfo.flatMap(({ isValid, giftSeq, endTimestamp }, id) => {
      const row = Cfg.CfgLuckyGift?.gift_configure[giftSeq];
      if (!isValid || row === undefined) return [];
      return {
        id,
        name: row.name,
        rewards: row.reward_item,
        price: row.buy_money,
        currency: currencyOf(row.price_type),
        bought: 0,
        limit: 1,
        end: endTimestamp,
      };
    });
  }

  GetGiftRow({ id }: Pack): LuckyGiftRow | undefined {
    const gift = this.ResultData.info?.giftInfo[id];
    return gift && Cfg.CfgLuckyGift?.gift_configure[gift.giftSeq];
  }

  IsLuckyGiftShow(): boolean {
    return this.isShown;
  }

  /** The entry's button looks like the first pack. */
  ActIconTitleShow(): ActIconTitle | undefined {
    const [pack] = this.GetPackList();
    const row = pack && this.GetGiftRow(pack);
    return row && { icon: `XingYunLiYu${row.icon}`, title: row.name };
  }

  protected override order({ price, id }: Pack): void {
    buyOffer(this.type, price, Language.LuckyGift.LuckyGift, id);
  }
}
