import { Cfg } from '#config/tables/index';
import type { DailyPresentRow } from '#config/tables/offers';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import type { PB_SCRaChaoZhiXianLiInfo } from '#proto';

const type = ACTIVITY_TYPE.ChaoZhiXianLi;

export class AffordPresentInfo {
  @smartdata info: PB_SCRaChaoZhiXianLiInfo | undefined;
}

/** A day's gift, with what the player sees of it. */
export interface PresentEntry {
  row: DailyPresentRow;
  got_flag: boolean;
  can_get: boolean;
  /** What was received, or the range in which it will be. */
  num_show: string;
}

/** A present that is bought once, on the activity's first days, and then brings a gift a day. */
export class AffordPresentData extends DataBase {
  readonly ResultData = CreateSMD(AffordPresentInfo);

  SetAffordPresentInfo(message: PB_SCRaChaoZhiXianLiInfo): void {
    this.ResultData.info = message;
  }

  private get level(): number {
    return this.ResultData.info?.level ?? 0;
  }

  get isBought(): boolean {
    return this.ResultData.info?.buyMark === 1;
  }

  /** The day of the activity. */
  GetToday(): number {
    return ActivityData.Inst().GetActivityDay(type);
  }

  /** The gifts of the player's level, in the order in which the server counts them. */
  GetGiftCfg(): DailyPresentRow[] {
    const rows = Cfg.CfgChaoZhiXianLi?.gift_configure ?? [];
    return ActivityFuncsData.GetLevelCfg(rows, this.level).sort((a, b) => a.seq - b.seq);
  }

  GetBuyCfg() {
    const rows = Cfg.CfgChaoZhiXianLi?.buy_configure ?? [];
    return ActivityFuncsData.GetLevelCfg(rows, this.level)[0] ?? rows[0];
  }

  GetCanBuy(): boolean {
    const lastDay = Cfg.CfgChaoZhiXianLi?.other[0]?.buy_times ?? 0;
    return !this.isBought && this.GetToday() <= lastDay && ActivityData.Inst().IsOpen(type);
  }

  GetPresentDetail(): PresentEntry[] {
    const today = this.GetToday();
    return this.GetGiftCfg().map((row, index) => {
      const { active_times, num_down, num_up } = row;
      const received = this.ResultData.info?.itemNum[index] ?? 0;
      const range = num_down === num_up ? `${num_up}` : `${num_down}~${num_up}`;
      return {
        row,
        got_flag: received > 0,
        can_get: this.isBought && active_times <= today,
        num_show: received > 0 ? `${received}` : range,
      };
    });
  }

  GetRedNum(): number {
    return Number(this.GetPresentDetail().some(({ can_get, got_flag }) => can_get && !got_flag));
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}
