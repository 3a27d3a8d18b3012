import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { WarOrderGradeRow, WarOrderTaskRow } from '#config/tables/offers';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { doneLast } from '#framework/helpers/doneLast';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { MoreServerActivityData } from '#game/activity/hub/MoreServerActivityData';
import type { PB_SCRaWarOrderInfo } from '#proto';
import { WarOrderTaskKind, WarOrderTrack } from './WarOrder_OP_TYPE';

export class WarOrderSmartData {
  @smartdata WarOrderInfo: PB_SCRaWarOrderInfo | undefined;
}

/** The battle pass: levels with rewards for everybody and more for those who bought the senior pass, in rounds. */
export class WarOrderData extends DataBase {
  readonly WarOrderSmartData = CreateSMD(WarOrderSmartData);

  get WarOrderInfo(): PB_SCRaWarOrderInfo | undefined {
    return this.WarOrderSmartData.WarOrderInfo;
  }

  OnWarOrderInfo(message: PB_SCRaWarOrderInfo): void {
    this.WarOrderSmartData.WarOrderInfo = message;
    MoreServerActivityData.Inst().FlushRedPoint();
  }

  GetCurLevel(): number {
    return this.WarOrderInfo?.level ?? 0;
  }

  get maxLevel(): number {
    return Cfg.CfgWarOrderData?.other[0]?.grade_time ?? 0;
  }

  /** The round that runs. */
  GetTimestampSeq(): number {
    const start = this.WarOrderInfo?.timeSeqTimestamp;
    return Cfg.CfgWarOrderData?.reset_time.find(({ reset_time }) => reset_time === start)?.seq ?? 0;
  }

  /** When the next round begins; the last one has no end to count down to, and answers its own start. */
  GetNextMonTime(): number {
    const rounds = Cfg.CfgWarOrderData?.reset_time ?? [];
    const round = this.GetTimestampSeq();
    return (rounds[round + 1] ?? rounds[round])?.reset_time ?? 0;
  }

  GetLevelRewradList(): WarOrderGradeRow[] {
    const openLevel = this.WarOrderInfo?.openLevel ?? 0;
    const round = this.GetTimestampSeq();
    const rows = Cfg.CfgWarOrderData?.grade_reward ?? [];
    return rows.filter(
      (row) => row.time_seq === round && row.open_level <= openLevel && openLevel <= row.end_level,
    );
  }

  /** The tasks, completed ones last. */
  GetTaskListByType(kind: WarOrderTaskKind): WarOrderTaskRow[] {
    const openLevel = this.WarOrderInfo?.openLevel ?? 0;
    const round = this.GetTimestampSeq();
    const table = Cfg.CfgWarOrderData;
    const rows = (kind === WarOrderTaskKind.Day ? table?.dailytask : table?.weeklytasks) ?? [];
    const isNow = (row: WarOrderTaskRow) =>
      row.time_seq === round && row.grade_start <= openLevel && openLevel <= row.grade_end;
    return doneLast(rows.filter(isNow), ({ seq }) => this.GetTaskFalg(seq, kind));
  }

  /** The progress of the tasks, by their type. */
  GetTaskReceive(kind: WarOrderTaskKind): readonly number[] {
    const info = this.WarOrderInfo;
    return (kind === WarOrderTaskKind.Day ? info?.dayTaskNum : info?.weekTaskNum) ?? [];
  }

  GetTaskFalg(seq: number, kind: WarOrderTaskKind): boolean {
    const info = this.WarOrderInfo;
    return bit.hasflag((kind === WarOrderTaskKind.Day ? info?.dayTaskFalg : info?.weekTaskFalg) ?? 0, seq);
  }

  /** The row of the next level, which says what experience it takes. */
  GetCurData(): WarOrderGradeRow | undefined {
    const rows = this.GetLevelRewradList();
    return rows.find(({ open_grade }) => open_grade === this.GetCurLevel() + 1) ?? rows.at(-1);
  }

  /** Whether a level's rewards of the track are claimed. */
  GetRewardGet(seq: number, track: WarOrderTrack): boolean {
    const info = this.WarOrderInfo;
    const flags = track === WarOrderTrack.Common ? info?.commonFetchFalg : info?.seniorFetchFalg;
    return bit.hasflag(flags ?? 0, seq);
  }

  IsClaimable({ seq, open_grade }: WarOrderGradeRow, track: WarOrderTrack): boolean {
    const info = this.WarOrderInfo;
    if (info === undefined || info.level < open_grade) return false;
    return (track === WarOrderTrack.Common || info.isBuy) && !this.GetRewardGet(seq, track);
  }

  /** The first level with a reward to claim. */
  get firstClaimable(): WarOrderGradeRow | undefined {
    const tracks = [WarOrderTrack.Common, WarOrderTrack.Senior];
    return this.GetLevelRewradList().find((row) => tracks.some((track) => this.IsClaimable(row, track)));
  }

  /** The level to look at first. */
  GetLevelListIndex(): number {
    return this.firstClaimable?.seq ?? this.GetCurLevel();
  }

  /** The rows of the next `count` levels; none at the highest level. */
  GetLevelRewradListByBuyLevel(level: number, count: number): WarOrderGradeRow[] {
    if (level >= this.maxLevel) return [];
    return this.GetLevelRewradList().filter(
      ({ open_grade }) => open_grade > level && open_grade <= level + count,
    );
  }

  GetBuyLevelValue(rows: readonly WarOrderGradeRow[]): number {
    const divisor = Cfg.CfgWarOrderData?.other[0]?.get_experience ?? 1;
    return rows.reduce((sum, { open_exp }) => sum + open_exp / divisor, 0);
  }

  /** What the next `count` levels bring on both tracks, one entry for each item. */
  GetBuyLevelReward(count: number): ItemAmount[] {
    const totals = new Map<number, number>();
    for (const { ordinary_item, senior_item } of this.GetLevelRewradListByBuyLevel(this.GetCurLevel(), count))
      for (const { item_id, num } of [ordinary_item, ...senior_item])
        totals.set(item_id, (totals.get(item_id) ?? 0) + num);
    return [...totals].map(([item_id, num]) => ({ item_id, num })).sort((a, b) => a.item_id - b.item_id);
  }

  /** Whether the page shows. */
  GetIsActiveOver(): boolean {
    return (
      this.WarOrderInfo !== undefined &&
      ActivityRandData.Inst().IsACtOpen(ACTIVITY_TYPE.WarOrder) &&
      this.GetLevelRewradList().length > 0
    );
  }

  GetAllRed(): number {
    return Number(this.GetIsActiveOver() && this.firstClaimable !== undefined);
  }

  override onSwitch(): void {
    ResetSMD(this.WarOrderSmartData);
  }
}
