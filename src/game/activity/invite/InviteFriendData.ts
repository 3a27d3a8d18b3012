import type { InviteFriendTable } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { doneLast } from '#framework/helpers/doneLast';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCRaFriendInfo } from '#proto';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityRandData } from '../ActivityRandData';

/** A reward for so many battles in which the player has assisted. */
export type InviteTier = InviteFriendTable['reward'][number];

export class InviteFriendSmartData {
  @smartdata result: PB_SCRaFriendInfo | undefined;
}

export class InviteFriendData extends DataBase {
  readonly ResultData = CreateSMD(InviteFriendSmartData);

  OnInviteFriendInfo(message: PB_SCRaFriendInfo): void {
    this.ResultData.result = message;
  }

  private get tiers(): readonly InviteTier[] {
    return Cfg.CfgInviteFriendData?.reward ?? [];
  }

  /** What is still to be had, in the order of the tiers, and then what was claimed, the last tier first. */
  GetInviteList(): InviteTier[] {
    return doneLast(this.tiers, ({ type }) => this.GetInviteIsGet(type), true);
  }

  /** The battles so far. */
  GetInviteJindu(): number {
    return this.ResultData.result?.friendCount ?? 0;
  }

  /** Whether the tier was claimed. */
  GetInviteIsGet(type: number): boolean {
    return bit.hasflag(this.ResultData.result?.rewardFlag ?? 0, type);
  }

  IsClaimable({ type, invitation_friend_num }: InviteTier): boolean {
    return this.GetInviteJindu() >= invitation_friend_num && !this.GetInviteIsGet(type);
  }

  /** Whether the page is on show: while there is something left to be had. */
  GetInviteIsClose(): boolean {
    return (
      ActivityRandData.Inst().IsACtOpen(ACTIVITY_TYPE.InviteFriend) &&
      this.tiers.some(({ type }) => !this.GetInviteIsGet(type))
    );
  }

  GetAllRed(): number {
    return Number(this.GetInviteIsClose() && this.tiers.some((tier) => this.IsClaimable(tier)));
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}
