/*
 * Keeps the state of the escort feature and works out counts, rewards and red dots from it.
 * EscortCtrl writes through the setters, which store first and then raise counters in FlushData;
 * watchers see those counters, not the plain fields, so a write without a flush goes unnoticed.
 * Derived values are computed anew on each read from the stored messages, the tables and the
 * server clock. As time alone can change them, timers flush when an own ship arrives and renew the
 * ghost boat's state.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { EscortOtherRow, EscortRankRow, EscortShipRow } from '#config/tables/social';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { TimerGroup } from '#framework/TimerGroup';
import { gameClock } from '#framework/time/gameClock';
import { FunOpen } from '#game/unlocks/FunOpen';
import type {
  PB_SCEscortInterceptData,
  PB_SCEscortInterceptListInfo,
  PB_SCEscortReportListInfo,
  PB_SCEscortRoleInfo,
  PB_SCEscortShipData,
  PB_SCEscortShipListInfo,
} from '#proto';
import { ghostState, ghostWindow } from './ghostWindow';
import { reportText } from './reportText';

/** Those named `flush` grow when what they stand for has changed. */
export class SEcsortFlush {
  /**
   * Also grows when new_report is set or cleared, which has no counter of its own.
   */
  @smartdata flush_role_info = 0;
  @smartdata flush_report = 0;
  @smartdata flush_intercept = 0;
  /** Also when an own ship arrives. */
  @smartdata flush_ship_list = 0;
  @smartdata flush_ghost = 0;
  @smartdata flush_ghost_reward_index = 0;
  /** How often a ship could not be raised since the start. */
  @smartdata failures = 0;
  /** The ghost boat sails now. */
  @smartdata is_ghost_open = false;
}

/**
 * Limits flush() to the counters; failures and is_ghost_open are set directly.
 */
type Flag = Extract<keyof SEcsortFlush, `flush_${string}`>;

export interface SEscortReport {
  report_desc: string;
  report_time: number;
  /** The text as it is shown. */
  result_str: string;
}

export interface GhostReward {
  /**
   * The row's index in harm_rank, which is also its flag's position in rewardIndex.
   */
  seq: number;
  show_hart: number;
  win: ItemAmount;
  /**
   * The best damage is still below show_hart; reaching it exactly unlocks the reward.
   */
  is_lock: boolean;
  is_fetch: boolean;
}

type ShipWaiter = (info: PB_SCEscortInterceptData) => void;

/** The player's voyages, the ships at sea and the ghost boat. */
export class EscortData extends DataBase {
  /**
   * Stays the same object across onSwitch, so those who watch it needn't attach again.
   */
  readonly FlushData = CreateSMD(SEcsortFlush);
  /**
   * Undefined until the server has sent it and again after onSwitch. The used counts then read as
   * 0, and the reward list is empty.
   */
  RoleData: PB_SCEscortRoleInfo | undefined;
  MyShip: PB_SCEscortShipData[] = [];
  ShipList: PB_SCEscortShipData[] = [];
  ReportData: SEscortReport[] | undefined;
  InterceptData: PB_SCEscortInterceptListInfo | undefined;
  /** A report has come since the records were last opened. */
  new_report = false;
  private readonly ShipInfoList = new Map<number, PB_SCEscortInterceptData>();
  /**
   * One waiter per ship key: a second awaitShip for the same ship replaces the first, which is
   * then not called.
   */
  private readonly waiters = new Map<number, ShipWaiter>();
  private readonly arrivals = new TimerGroup();
  private ghost_timer: TimerHandle | undefined;

  flush(...flags: Flag[]): void {
    for (const flag of flags) this.FlushData[flag]++;
  }

  // ---- what the server tells

  setRoleInfo(info: PB_SCEscortRoleInfo): void {
    this.RoleData = info;
    // Best damage and claimed rewards are part of the role data, so the ghost boat's watchers are
    // told too.
    this.flush('flush_role_info', 'flush_ghost');
  }

  setNewReport(isNew: boolean): void {
    this.new_report = isNew;
    this.flush('flush_role_info');
  }

  setMaxDamage(damage: number): void {
    if (this.RoleData === undefined) return;
    this.RoleData.maxDamage = damage;
    this.flush('flush_ghost', 'flush_ghost_reward_index');
  }

  setRewardIndex(bits: number): void {
    if (this.RoleData === undefined) return;
    // The value replaces the whole mask and isn't merged with the old one.
    this.RoleData.rewardIndex = bits;
    this.flush('flush_ghost');
  }

  setShips({ myShip, shipList }: PB_SCEscortShipListInfo): void {
    this.MyShip = myShip;
    this.ShipList = shipList;
    this.flush('flush_ship_list');
    // Timers of the former list go first, or ships that are no longer in it would still cause
    // flushes.
    this.arrivals.cancel();
    for (const { overTime } of myShip) {
      // At server time 500, ships due at 480 and 620 get one timer, for 620. The flush changes no
      // data: it makes watchers read arrivedShips and the like again, now with a later clock.
      if (overTime > gameClock.server)
        this.arrivals.add(Timer.Inst().AddServerTimer(() => this.flush('flush_ship_list'), overTime));
    }
  }

  setReports({ reportList, reportTime }: PB_SCEscortReportListInfo): void {
    // The two lists belong together by index; a report without a time gets 0.
    this.ReportData = reportList.map((bytes, index) => {
      const report_desc = DataHelper.BytesToString(bytes);
      return { report_desc, report_time: reportTime[index] ?? 0, result_str: reportText(report_desc) };
    });
    this.flush('flush_report');
  }

  setInterceptList(message: PB_SCEscortInterceptListInfo): void {
    this.InterceptData = message;
    this.flush('flush_intercept');
  }

  setShipInfo(info: PB_SCEscortInterceptData): void {
    const key = info.ship?.shipKey;
    if (key === undefined) return;
    // Stored before the waiter is called, so GetShipInfo already gives the new answer inside it.
    this.ShipInfoList.set(key, info);
    const waiter = this.waiters.get(key);
    // Removed before the call, so that the waiter may call awaitShip for the same ship again.
    // Deleting afterwards would throw away that new entry.
    this.waiters.delete(key);
    waiter?.(info);
  }

  GetShipInfo(shipKey: number): PB_SCEscortInterceptData | undefined {
    return this.ShipInfoList.get(shipKey);
  }

  /** Calls back once, with the next answer about the ship. */
  awaitShip(shipKey: number, waiter: ShipWaiter): void {
    this.waiters.set(shipKey, waiter);
  }

  stopWaiting(shipKey: number, waiter: ShipWaiter): void {
    // Compares the function itself, so callers must pass the same one as to awaitShip. A late call
    // then can't remove a waiter that someone else has set since.
    if (this.waiters.get(shipKey) === waiter) this.waiters.delete(shipKey);
  }

  // ---- the table

  GetBoatList(): readonly EscortShipRow[] {
    return Cfg.CfgEscortData?.ship ?? [];
  }

  GetBoatData(grade: number): EscortShipRow | undefined {
    // The grade serves as the row index, which needs the rows in order of grade from 0. Past the
    // last row the result is undefined.
    return this.GetBoatList()[grade];
  }

  GetOther(): EscortOtherRow | undefined {
    return Cfg.CfgEscortData?.other[0];
  }

  GetEscortTime(): number {
    return this.GetOther()?.escort_num ?? 0;
  }

  GetInterceptTime(): number {
    return this.GetOther()?.intercept_time ?? 0;
  }

  GetHelpTime(): number {
    return this.GetOther()?.help_time ?? 0;
  }

  /** 0 for the ranking of escort scores, 1 for that of interceptions. */
  GetRankReward(rankType: number): EscortRankRow[] {
    return Cfg.CfgEscortData?.rank.filter(({ rank_type }) => rank_type === rankType) ?? [];
  }

  /** The sailings that are left today. */
  get sailingsLeft(): number {
    // With escort_num 3 and escortCount 1, 2 are left. While the table isn't there the limit is 0
    // and the result can be negative, so test with <= 0 and not for equality.
    return this.GetEscortTime() - (this.RoleData?.escortCount ?? 0);
  }

  get interceptionsLeft(): number {
    return this.GetInterceptTime() - (this.RoleData?.interceptCount ?? 0);
  }

  /** The own ships whose voyage is over. */
  get arrivedShips(): PB_SCEscortShipData[] {
    return this.MyShip.filter(({ overTime }) => overTime <= gameClock.server);
  }

  /** Whether the ship has been intercepted as often as its grade allows. */
  isPlundered({ ship, beIntercept }: PB_SCEscortShipData): boolean {
    // A grade without a row has a limit of 0, so its ship counts as plundered from the start.
    return beIntercept >= (this.GetBoatData(ship)?.intercept_num ?? 0);
  }

  // ---- the ghost boat

  GetGhostRewardList(): GhostReward[] {
    const { RoleData } = this;
    if (RoleData === undefined) return [];
    // The index here must stay that of harm_rank: filtering or sorting the rows before this step
    // would pair rewards with the wrong flags.
    return (Cfg.CfgEscortData?.harm_rank ?? []).map(({ show_hart, win }, seq) => ({
      seq,
      show_hart,
      win: win[0]!,
      is_lock: RoleData.maxDamage < show_hart,
      is_fetch: bit.hasflag(RoleData.rewardIndex, seq),
    }));
  }

  /** The first reward to claim, else the last claimed one. */
  GetGhostRewardScrIdx(): number {
    const rewards = this.GetGhostRewardList();
    const next = rewards.findIndex(({ is_lock, is_fetch }) => !is_lock && !is_fetch);
    // With rewards 0 and 1 claimed and 2 locked, nothing is found to claim and the result is 1. If
    // none is claimed either, lastIndexOf gives -1, which Max lifts to 0.
    return next >= 0 ? next : Math.max(0, rewards.map(({ is_fetch }) => is_fetch).lastIndexOf(true));
  }

  /** Looks whether the ghost boat sails, and again when that changes. */
  GhostTimer(): void {
    const { isOpen, until } = ghostState(gameClock.server);
    this.FlushData.is_ghost_open = isOpen;
    // Two triggers in EscortCtrl and the timer itself lead here, so the earlier timer is dropped
    // before a new one is set for the next change.
    this.StopGhostTimer();
    this.ghost_timer = Timer.Inst().AddServerTimer(() => this.GhostTimer(), until);
  }

  StopGhostTimer(): void {
    Timer.Inst().CancelTimer(this.ghost_timer);
    this.ghost_timer = undefined;
  }

  // ---- red dots, each 0 or 1

  private get isUnlocked(): boolean {
    return FunOpen.Inst().GetFunIsOpen(Mod.Escort.View).is_open;
  }

  GetRedPoint(): number {
    if (!this.isUnlocked) return 0;
    // The first dot that is 1 decides, so the sum can't exceed 1 and the later ones aren't
    // computed.
    return this.GetRewardRedPoint() || this.GetEscortRedPoint() || this.GetGhostRed();
  }

  /** An own ship has arrived and waits to be collected. */
  GetRewardRedPoint(): number {
    return Number(this.isUnlocked && this.MyShip.some(({ overTime }) => overTime < gameClock.server));
  }

  /** A ship can sail. */
  GetEscortRedPoint(): number {
    // Without role data sailingsLeft would show the full daily number, hence the first test. An
    // own ship that has arrived but is still in the list keeps this dot off.
    return Number(this.RoleData !== undefined && this.MyShip.length === 0 && this.sailingsLeft > 0);
  }

  GetGhostRed(): number {
    // While the boat isn't sailing the dot stays off, even with rewards left to claim.
    return this.FlushData.is_ghost_open ? this.GetGhostFirstRed() || this.GetGhostRewardRed() : 0;
  }

  GetGhostRewardRed(): number {
    return Number(this.GetGhostRewardList().some(({ is_lock, is_fetch }) => !is_lock && !is_fetch));
  }

  /** The ghost boat has not been challenged today. */
  GetGhostFirstRed(): number {
    const seen = LocalStorageHelper.PrefsInt(LocalStorageHelper.EscortGhostIsRemind());
    // What is stored is the opening time of the window in which the boat was last challenged. The
    // next window has another opening time, so the dot returns without a reset.
    return Number(seen !== ghostWindow(gameClock.server).open);
  }

  ClearFirstRemind(): void {
    if (this.GetGhostFirstRed() === 0) return;
    const { open } = ghostWindow(gameClock.server);
    LocalStorageHelper.PrefsInt(LocalStorageHelper.EscortGhostIsRemind(), open);
  }

  override onSwitch(): void {
    // These timers belong to the ships dropped below. The ghost boat's timer goes on, as it
    // depends on the clock and not on the player.
    this.arrivals.cancel();
    this.RoleData = undefined;
    this.MyShip = [];
    this.ShipList = [];
    this.ReportData = undefined;
    this.InterceptData = undefined;
    this.new_report = false;
    this.ShipInfoList.clear();
    this.waiters.clear();
    // The fields emptied above aren't watched themselves, so this is what makes open views drop
    // the old content.
    this.flush('flush_role_info', 'flush_report', 'flush_intercept', 'flush_ship_list', 'flush_ghost');
  }
}
