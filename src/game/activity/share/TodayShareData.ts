import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import { RoleData } from '#game/role/RoleData';
import type { PB_SCRaDailySharingInfo } from '#proto';
import { ActivityFuncsData } from '../ActivityFuncsData';

export class TodayShareInfo {
  /** Rewards taken today. */
  @smartdata fetch_times = 0;
  /** The player has shared the game since they came to this role. */
  @smartdata shared_mark = false;
}

/** The reward for sharing the game, once a day. */
export class TodayShareData extends DataBase {
  readonly flush_info = CreateSMD(TodayShareInfo);

  OnDailyShareInfo({ fetchCount }: PB_SCRaDailySharingInfo): void {
    this.flush_info.fetch_times = fetchCount;
  }

  /** No channel allows rewards for shares at present. */
  GetIsOpen(): boolean {
    return false;
  }

  IsShared(): boolean {
    return this.flush_info.shared_mark;
  }

  IsFetch(): boolean {
    return this.flush_info.fetch_times > 0;
  }

  /** Whether an advert doubles the reward. */
  IsOpenDouble(): boolean {
    return Cfg.CfgJinRiFenXiang?.other[0]?.is_open === 1;
  }

  GetRewardShow(): Item[] {
    const rows = Cfg.CfgJinRiFenXiang?.reward ?? [];
    const [band] = ActivityFuncsData.GetLevelCfg(rows, RoleData.Inst().GetRoleLevel());
    return Item.DefaultCreateListItem(band?.reward_item ?? []);
  }

  GetRedNum(): number {
    return Number(this.GetIsOpen() && this.IsShared() && !this.IsFetch());
  }

  override onSwitch(): void {
    ResetSMD(this.flush_info);
  }
}
