import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCShopInfo } from '#proto';

export class ShopResultData {
  /** None before the first message. */
  limit_info: PB_SCShopInfo | undefined;
  /** Flips with every message. */
  @smartdata is_limit_change = false;
}

/** How much the player has bought of the goods with a quota. */
export class ShopData extends DataBase {
  readonly ResultData = CreateSMD(ShopResultData);

  SetSCShopInfo(info: PB_SCShopInfo): void {
    this.ResultData.limit_info = info;
    this.ResultData.is_limit_change = !this.ResultData.is_limit_change;
  }

  /** Until the server has told the counts, everything with a quota reads as used up. */
  GetBuyCount(index: number): number {
    const { limit_info } = this.ResultData;
    if (limit_info === undefined) return Cfg.CfgShopData?.shop[index]?.param ?? 0;
    return limit_info.dataList.find((entry) => entry.index === index)?.buyNum ?? 0;
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}
