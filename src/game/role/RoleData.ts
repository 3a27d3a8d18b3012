import { Cfg } from '#config/tables/index';
import type { TitleRow } from '#config/tables/role';
import { DataBase } from '#framework/DataBase';
import { SMDMap } from '#framework/smartdata/SMDMap';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';

export class RoleInfo {
  roleId = 0;
  level = 0;
  /** The worn title's item id, 0 for none. */
  titleId = 0;
}

export class RoleResultData {
  @smartdata roleinfo = new RoleInfo();
  /** Assigned at every change of the level, for those who wait for one. */
  @smartdata roleLevel = 0;
}

/** The player's role as the server last told it. */
export class RoleData extends DataBase {
  readonly ResultData = CreateSMD(RoleResultData);
  /** Titles that the player has not looked at yet, by item id. */
  readonly TitleRedInfo = new SMDMap<number, number>();

  GetRoleId(): number {
    return this.ResultData.roleinfo.roleId;
  }

  GetRoleLevel(): number {
    return this.ResultData.roleinfo.level;
  }

  SetRoleLevel(level: number): void {
    this.ResultData.roleinfo.level = level;
    this.ResultData.roleLevel = level;
  }

  GetTitleId(): number {
    return this.ResultData.roleinfo.titleId;
  }

  GetRoleTitleInfo(itemId: number): TitleRow | undefined {
    return Cfg.CfgTitleCfgData?.titile.find(({ for_item_id }) => for_item_id === itemId);
  }

  SetTitleRedInfo(itemId: number, count: number): void {
    this.TitleRedInfo.set(itemId, count);
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
    this.TitleRedInfo.clear();
  }
}
