import type { VipBenefitRow, VipRewardRow } from '#config/tables/cards';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCVipInfo } from '#proto';

/** The privileges of VIP levels that the client itself looks at. */
export enum VIP_PRIVILEGE_TYPE {
  /** How many times as fast boxes open. */
  BOX_SEPPE = 2,
}

export class VipFlushData {
  /** Grows with every message about the VIP level. */
  @smartdata flush = 0;
}

/** The VIP level follows what the player has topped up. */
export class VipData extends DataBase {
  readonly FlushData = CreateSMD(VipFlushData);
  private vip_info: PB_SCVipInfo | undefined;

  SetSCVipInfo(message: PB_SCVipInfo): void {
    this.vip_info = message;
    this.change();
  }

  /** A row for each level, the lowest first. */
  get levels(): readonly VipRewardRow[] {
    return Cfg.CfgVip?.reward ?? [];
  }

  /** What a level grants. */
  GetVipCfg(level: number): VipBenefitRow[] {
    return Cfg.CfgVip?.card_configuration.filter(({ vip_level }) => vip_level === level) ?? [];
  }

  /** Whether the level's gift is bought. */
  GetRewardFlag(level: number): boolean {
    return bit.hasflag(this.vip_info?.buyFlag ?? 0, level);
  }

  GetVipLevel(): number {
    const value = this.GetChongZhiValue();
    return this.levels.findLast(({ pay_exp }) => pay_exp <= value)?.vip_level ?? 0;
  }

  /** All that was topped up, in the units of the tables. */
  GetChongZhiValue(): number {
    return Number(this.vip_info?.chongZhiValue ?? 0);
  }

  /** The value of a privilege at the player's level; 0 without it. */
  GetVipPrivilegeParam(type: VIP_PRIVILEGE_TYPE): number {
    return this.GetVipCfg(this.GetVipLevel()).find((row) => row.privilege_type === type)?.parameter ?? 0;
  }

  override onSwitch(): void {
    this.vip_info = undefined;
    this.change();
  }

  private change(): void {
    this.FlushData.flush++;
  }
}
