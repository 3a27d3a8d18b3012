import type { FuLiBiShopRow, FuLiBiTable, FuLiBiTaskRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { TimeType } from '#framework/enums/TimeType';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import { RechargeData } from '#game/orders/RechargeData';
import type { PB_SCGetItemNotice, PB_SCRaFiLiBi, PB_SCRaFiLiBiDraw } from '#proto';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityData } from '../ActivityData';

export type WheelCell = FuLiBiTable['draw_reward'][number];
export type RewardNotice = Pick<PB_SCGetItemNotice, 'getType' | 'itemList'>;

/** The group of all tasks. */
export const allTasks = -1;

/** How counts are shown that are too fine for the player, by the kind of task. */
const shownAs: Readonly<Record<number, ((count: number) => number) | undefined>> = {
  /** Seconds online as whole minutes. */
  2: (seconds) => Math.floor(seconds / TimeType.TIME_MINUTE_SECOND_NUM),
  /** Thousandths of money. */
  4: (gold) => RechargeData.GoldToMoney(gold),
};
/** Tasks to claim stand before open ones, and claimed ones last. */
const order = { claimable: 0, open: 1000, claimed: 2000 };

export class ActInfoData {
  /** By the task's type, like the flags. */
  @smartdata task_progress: readonly number[] = [];
  @smartdata task_fetch: readonly boolean[] = [];
  /** A red packet was bought today. */
  @smartdata is_red_packet = false;
  /** The first turn of the wheel is still free. */
  @smartdata firstDraw = false;
}

export class FuLiBiDrawData {
  /** Grows with every result: the same cell may come twice. */
  @smartdata flush = 0;
  seq = 0;
}

/** The event of the welfare coins, which pay for offers in place of money. */
export class FuLiBiData extends DataBase {
  readonly ActInfo = CreateSMD(ActInfoData);
  readonly DrawInfo = CreateSMD(FuLiBiDrawData);
  /** Somebody looks at the wheel and waits for it to stop: its prize is kept until then. */
  isTurning = false;
  private isKnown = false;
  private draw_reward_info: RewardNotice | undefined;
  private hongBaoReward: RewardNotice | undefined;

  private get table(): FuLiBiTable | null {
    return Cfg.CfgFuLiBi;
  }

  SetActInfo({ taskProgress, taskFetch, isRedPacket, firstDraw }: PB_SCRaFiLiBi): void {
    this.isKnown = true;
    this.ActInfo.task_progress = taskProgress;
    this.ActInfo.task_fetch = taskFetch;
    this.ActInfo.is_red_packet = isRedPacket;
    this.ActInfo.firstDraw = firstDraw;
  }

  // ---- coins

  get CoinItemId(): number {
    return this.table?.other[0]?.flbi_item_id ?? 0;
  }

  /** Whether coins may pay an order of the type. */
  ValidUse(orderType: number): boolean {
    return (
      this.isKnown &&
      ActivityData.Inst().IsOpen(ACTIVITY_TYPE.FuLiBi) &&
      (this.table?.use_pay.some(({ act_type }) => act_type === orderType) ?? false)
    );
  }

  // ---- tasks

  GetTaskProg(type: number): number {
    return this.ActInfo.task_progress[type] ?? 0;
  }

  IsTaskFetched(type: number): boolean {
    return this.ActInfo.task_fetch[type] ?? false;
  }

  IsTaskReady({ type, parameter }: FuLiBiTaskRow): boolean {
    return !this.IsTaskFetched(type) && this.GetTaskProg(type) >= parameter;
  }

  GetTaskList(group = allTasks, isSorted = false): FuLiBiTaskRow[] {
    const rows = (this.table?.reward ?? []).filter(({ task_id }) => group === allTasks || task_id === group);
    const place = (row: FuLiBiTaskRow) => {
      if (this.IsTaskFetched(row.type)) return order.claimed + row.type;
      return (this.IsTaskReady(row) ? order.claimable : order.open) + row.type;
    };
    return isSorted ? rows.sort((a, b) => place(a) - place(b)) : rows;
  }

  GetTaskRemindNum(group = allTasks): number {
    return Number(this.GetTaskList(group).some((row) => this.IsTaskReady(row)));
  }

  /** Goal and progress as they are shown. */
  GetTaskShowProg(
    { task_type, parameter }: FuLiBiTaskRow,
    progress: number,
  ): { max_value: number; cur_value: number } {
    const show = shownAs[task_type] ?? Number;
    return { max_value: show(parameter), cur_value: show(progress) };
  }

  // ---- the wheel

  get TurnItemId(): number {
    return this.table?.other[0]?.item_id ?? 0;
  }

  get RemainTurnTimes(): number {
    return Number(Item.GetNum(this.TurnItemId)) + Number(this.ActInfo.firstDraw);
  }

  GetTurnItemList(): readonly WheelCell[] {
    return this.table?.draw_reward ?? [];
  }

  /** Without the cell that gives nothing. */
  GetTurnRateItemList(): WheelCell[] {
    return this.GetTurnItemList().filter(({ reward }) => reward.length > 0);
  }

  OnFuLiBiDrawRet({ seq }: PB_SCRaFiLiBiDraw): void {
    this.DrawInfo.seq = seq;
    this.DrawInfo.flush++;
    this.ActInfo.firstDraw = false;
  }

  /** Keeps what the wheel has won until it stands still. */
  SetRewardInfo(notice: RewardNotice | undefined): void {
    this.draw_reward_info = notice;
  }

  GetRewardInfo(): RewardNotice | undefined {
    return this.draw_reward_info;
  }

  // ---- points and red packets

  get ScoreItemId(): number {
    return this.table?.other[0]?.jifen_item_id ?? 0;
  }

  GetShopList(): readonly FuLiBiShopRow[] {
    return this.table?.jifen_shop ?? [];
  }

  GetHongBaoList(): FuLiBiTable['gift_configuration'] {
    return this.table?.gift_configuration ?? [];
  }

  get IsRedPacketBuy(): boolean {
    return this.ActInfo.is_red_packet;
  }

  /** Keeps what was in a red packet until it has opened. */
  SetHongBaoReward(notice: RewardNotice | undefined): void {
    this.hongBaoReward = notice;
  }

  GetHongBaoReward(): RewardNotice | undefined {
    return this.hongBaoReward;
  }

  // ---- the entry

  GetRemindNum(): number {
    if (!ActivityData.Inst().IsOpen(ACTIVITY_TYPE.FuLiBi)) return 0;
    return Number(this.GetTaskRemindNum() > 0 || this.RemainTurnTimes > 0);
  }

  override onSwitch(): void {
    this.isKnown = false;
    this.isTurning = false;
    this.draw_reward_info = undefined;
    this.hongBaoReward = undefined;
    ResetSMD(this.ActInfo);
    ResetSMD(this.DrawInfo);
  }
}
