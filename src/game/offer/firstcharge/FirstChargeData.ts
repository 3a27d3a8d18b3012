import { Cfg } from '#config/tables/index';
import type { FirstChargeRow } from '#config/tables/offers';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import type { ActIconTitle } from '#game/activity/MainActIconTitle';
import type { PB_SCRaFirstChongInfo } from '#proto';

export class FirstChargeResultData {
  @smartdata info: PB_SCRaFirstChongInfo | undefined;
}

/** The rewards of the player's first recharges: gears, unlocked and claimed one after the other. */
export class FirstChargeData extends DataBase {
  readonly ResultData = CreateSMD(FirstChargeResultData);

  SetFirstChargeInfo(message: PB_SCRaFirstChongInfo): void {
    this.ResultData.info = message;
  }

  IsChargeActived(seq: number): boolean {
    return (this.ResultData.info?.firstChongMark ?? 0) > seq;
  }

  IsChargeFetched(seq: number): boolean {
    return (this.ResultData.info?.fetchMark ?? 0) > seq;
  }

  /** The first gear that is not claimed; when all are, the last one if asked for. */
  GetCurGear(orLast = false): FirstChargeRow | undefined {
    const gears = Cfg.CfgFirstCharge?.other ?? [];
    return gears.find(({ seq }) => !this.IsChargeFetched(seq)) ?? (orLast ? gears.at(-1) : undefined);
  }

  /** Whether the offer shows. */
  IsFirstActShow(): boolean {
    return (
      ActivityRandData.Inst().IsACtOpen(ACTIVITY_TYPE.FirstCharge) &&
      this.ResultData.info !== undefined &&
      this.GetCurGear() !== undefined
    );
  }

  /** Whether the reward of the first recharge is claimed. */
  IsFirstRecharge(): boolean {
    return this.IsChargeFetched(0);
  }

  GetRed(): number {
    const gear = this.GetCurGear();
    return Number(gear !== undefined && this.IsChargeActived(gear.seq));
  }

  /** The title of the entry button: that of the current gear. */
  static BindActIcon(): () => ActIconTitle | undefined {
    return () => {
      const gear = FirstChargeData.Inst().GetCurGear();
      return gear && { title: gear.show };
    };
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}
