import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { FunOpenRow } from '#config/tables/role';
import { DataBase } from '#framework/DataBase';
import { Format } from '#framework/helpers/Format';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { RoleData } from '#game/role/RoleData';
import { TaskData } from '#game/task/TaskData';
import type { PB_SCFuncOpenInfo } from '#proto';

/** A function that rewards the player who reaches it. */
export type FunRewardRow = FunOpenRow & { reward: ItemAmount };

export class FunOpenRewardFlushData {
  /** Grows with every message about the rewards. */
  @smartdata flush = 0;
}

enum RewardState {
  Claimable,
  Locked,
  Claimed,
}

/** The rewards for reaching functions: each can be claimed once. */
export class FunOpenRewardData extends DataBase {
  readonly flush_data = CreateSMD(FunOpenRewardFlushData);
  private funopen_reward_data: PB_SCFuncOpenInfo | undefined;
  private rows: FunRewardRow[] | undefined;

  SetFuncOpenInfo(message: PB_SCFuncOpenInfo): void {
    this.funopen_reward_data = message;
    this.change();
  }

  GetFunopenRewardCfgList(): FunRewardRow[] {
    if (Cfg.CfgFunOpen === null) return [];
    this.rows ??= Cfg.CfgFunOpen.funopen.filter(hasReward);
    return this.rows;
  }

  /** What can be claimed comes first, what is claimed last; within each by level. */
  GetSortedList(): FunRewardRow[] {
    const list = this.GetFunopenRewardCfgList();
    return list.sort((a, b) => this.stateOf(a) - this.stateOf(b) || a.level - b.level);
  }

  /** `seq` is the row's. */
  GetIsFetch(seq: number): boolean {
    return this.funopen_reward_data?.isFetch[seq] ?? false;
  }

  /** Whether the role has come so far, and what is missing if not. The function itself may need more. */
  GetIsOpenAndTip({ level, task }: FunOpenRow): { is_open: boolean; tip: string } {
    const { LevelTip, TaskTip } = Language.FunOpenReward;
    const missing = level - RoleData.Inst().GetRoleLevel();
    if (missing > 0) return { is_open: false, tip: Format(LevelTip, missing) };
    if (task > 0 && !TaskData.Inst().IsTaskFinish(task))
      return { is_open: false, tip: Format(TaskTip, task) };
    return { is_open: true, tip: '' };
  }

  /** 1 while a reward waits; none does before the server has told which were claimed. */
  GetRed(): number {
    const isClaimable = (row: FunRewardRow) => this.stateOf(row) === RewardState.Claimable;
    return Number(this.funopen_reward_data !== undefined && this.GetFunopenRewardCfgList().some(isClaimable));
  }

  private stateOf(row: FunRewardRow): RewardState {
    if (this.GetIsFetch(row.seq)) return RewardState.Claimed;
    return this.GetIsOpenAndTip(row).is_open ? RewardState.Claimable : RewardState.Locked;
  }

  override onSwitch(): void {
    this.funopen_reward_data = undefined;
    this.change();
  }

  private change(): void {
    this.flush_data.flush++;
  }
}

function hasReward(row: FunOpenRow): row is FunRewardRow {
  return row.server_id > 0 && row.reward !== '' && row.reward.item_id > 0;
}
