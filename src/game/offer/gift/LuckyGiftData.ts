import { Cfg } from '#config/tables/index';
import type { LuckyGiftRow } from '#config/tables/offers';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { gameClock } from '#framework/time/gameClock';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import type { ActIconTitle } from '#game/activity/MainActIconTitle';
import type { PB_RaLuckCouttesyGiftDef, PB_SCRaLuckCourtesyInfo } from '#proto';

export class LuckyGiftResultData {
  /** Turns with every message. */
  @smartdata is_gift_change = false;
}

export interface LuckyGift {
  /** The pack's place in the server's list, by which it is bought. */
  index: number;
  info: PB_RaLuckCouttesyGiftDef;
  /** Tells the pack apart from one message to the next. */
  key: string;
}

/** Packs that come up for a short time when the player runs out of something. */
export class LuckyGiftData extends DataBase {
  readonly ResultData = CreateSMD(LuckyGiftResultData);
  private gifts: readonly LuckyGift[] = [];

  SetLuckyGiftInfo({ giftInfo }: PB_SCRaLuckCourtesyInfo): void {
    this.gifts = giftInfo
      .map((info, index) => ({ index, info, key: `${info.endTimestamp}-${info.giftSeq}` }))
      .filter(({ info }) => info.isValid);
    this.ResultData.is_gift_change = !this.ResultData.is_gift_change;
  }

  GetGiftData(): readonly LuckyGift[] {
    return this.gifts;
  }

  GetGiftRow({ info }: LuckyGift): LuckyGiftRow | undefined {
    return Cfg.CfgLuckyGift?.gift_configure[info.giftSeq];
  }

  IsLuckyGiftShow(): boolean {
    return ActivityRandData.Inst().IsACtOpen(ACTIVITY_TYPE.LuckyGift) && this.gifts.length > 0;
  }

  /** The entry's button looks like the first pack. */
  ActIconTitleShow(): ActIconTitle | undefined {
    const [gift] = this.GetGiftData();
    const row = gift && this.GetGiftRow(gift);
    return row && { icon: `XingYunLiYu${row.icon}`, title: row.name };
  }

  ActTimeShow(): number | undefined {
    const [gift] = this.GetGiftData();
    return gift && gift.info.endTimestamp - Math.floor(gameClock.server);
  }

  override onSwitch(): void {
    this.gifts = [];
    this.ResultData.is_gift_change = !this.ResultData.is_gift_change;
  }
}
