/*
 * Keeps how many pills of each type the role has used and works out from the config, the bag and
 * the role's level whether another can be taken. The reminder for one row is the base; those for a
 * group and for the whole merely ask whether some row has one, so they give 1 or 0, not a sum.
 */
import type { PelletRow } from '#config/tables/bag';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import type { PB_SCShuXingDanInfo } from '#proto';
import { RoleData } from '../RoleData';

/** The pages of the window. */
export enum PelletGroup {
  Attribute = 0,
  Aptitude = 1,
}

export class PelletInfoData {
  /**
   * Only a name to notify on: PelletCtrl triggers it when the bag or the role changes while the
   * list stays the same.
   */
  @smartdata flush = false;
  /** How many were used, by pill type. */
  @smartdata shu_xing_dan_list: readonly number[] = [];
}

/** The pills that make the role stronger for good, and how many it has taken. */
export class PelletData extends DataBase {
  readonly PelletInfo = CreateSMD(PelletInfoData);

  SetPelletInfo({ shuXingDangList }: Pick<PB_SCShuXingDanInfo, 'shuXingDangList'>): void {
    this.PelletInfo.shu_xing_dan_list = shuXingDangList;
  }

  GetPelletCfg(type: number): PelletRow | undefined {
    return Cfg.CfgPellet?.pellet_configure.find((row) => row.type === type);
  }

  GetPelletUsedNum(type: number): number {
    return this.PelletInfo.shu_xing_dan_list[type] ?? 0;
  }

  /** The limit rises with the role's level. */
  GetPelletLimitNum(pill: PelletRow | number): number {
    const row = typeof pill === 'number' ? this.GetPelletCfg(pill) : pill;
    // An up_limit_num of 2 at level 30 allows 60; a type without a row allows 0.
    return (row?.up_limit_num ?? 0) * RoleData.Inst().GetRoleLevel();
  }

  GetPelletLeftNum(row: PelletRow): number {
    return this.GetPelletLimitNum(row) - this.GetPelletUsedNum(row.type);
  }

  GetPelletListByGroupType(group: PelletGroup): PelletRow[] {
    const rows = Cfg.CfgPellet?.pellet_configure.filter((row) => row.pellet_type === group) ?? [];
    // The sort works in place, but on the new array from filter, so the config table keeps its
    // order.
    return rows.sort((a, b) => a.type - b.type);
  }

  GetRemindNumByType(row: PelletRow): number {
    // Only the first cost counts, and a row without one gives no reminder.
    const [cost] = row.up_order;
    const isPayable = cost !== undefined && Item.GetNum(cost.item_id) >= cost.num;
    return isPayable && this.GetPelletLeftNum(row) > 0 ? 1 : 0;
  }

  GetRemindNumByGroupType(group: PelletGroup): number {
    return this.GetPelletListByGroupType(group).some((row) => this.GetRemindNumByType(row) > 0) ? 1 : 0;
  }

  GetRemindNum(): number {
    return Cfg.CfgPellet?.pellet_configure.some((row) => this.GetRemindNumByType(row) > 0) ? 1 : 0;
  }

  override onSwitch(): void {
    // The record itself stays, because watchers and hubSources hold on to it; only its list is
    // emptied.
    this.PelletInfo.shu_xing_dan_list = [];
  }
}
