import type {
  ShenQiActivationAttRow,
  ShenQiOtherRow,
  ShenQiTurntableRow,
  ShenQiTypeRow,
} from '#config/tables/collections';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import {
  PB_SCShenQiDrawInfo,
  PB_SCShenQiListInfo,
  type PB_SCShenQiOneInfo,
  PB_SCShenQiOtherInfo,
  PB_SCShenQiRecordInfo,
  PB_ShenQiData,
  type PB_ShenQiRecordData,
} from '#proto';
import { WheelCell } from './ShenQiConfig';

const nothingWorn = -1;

class ShenQiResultData {
  @smartdata ListInfo = PB_SCShenQiListInfo.create();
  @smartdata OtherInfo = PB_SCShenQiOtherInfo.create({ wearingId: nothingWorn });
  @smartdata DrawInfo = PB_SCShenQiDrawInfo.create();
  @smartdata RecordInfo = PB_SCShenQiRecordInfo.create();
  /** Grows with every change of a single artifact, which `ListInfo` doesn't tell. */
  @smartdata FlushInfo = 0;
}

/** The artifacts as the server last told them, and their tables. */
export class ShenQiData extends DataBase {
  readonly ResultData = CreateSMD(ShenQiResultData);

  // ---- what the server tells

  SetShenQiListInfo(message: PB_SCShenQiListInfo): void {
    this.ResultData.ListInfo = message;
  }

  SetShenQiOneInfo({ id, shenqiData }: Pick<PB_SCShenQiOneInfo, 'id' | 'shenqiData'>): void {
    this.ResultData.ListInfo.shenqiList[id] = PB_ShenQiData.create(shenqiData ?? {});
    this.ResultData.FlushInfo++;
  }

  SetShenQiOtherInfo(message: PB_SCShenQiOtherInfo): void {
    this.ResultData.OtherInfo = message;
  }

  SetShenQiDrawInfo(message: PB_SCShenQiDrawInfo): void {
    this.ResultData.DrawInfo = message;
  }

  SetShenQiRecordInfo(message: PB_SCShenQiRecordInfo): void {
    this.ResultData.RecordInfo = message;
  }

  /** What the bag holds decides about red dots and costs. */
  onBagChange(): void {
    SMDTriggerNotify(this.ResultData, 'OtherInfo');
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }

  // ---- the player's artifacts

  /** An artifact that the server has not told of counts as not active. */
  GetShenQiInfoById(id: number): PB_ShenQiData {
    return this.ResultData.ListInfo.shenqiList[id] ?? PB_ShenQiData.create();
  }

  /** The worn artifact, below 0 when there is none. */
  get wearingId(): number {
    return this.ResultData.OtherInfo.wearingId;
  }

  /** Free draws that are left today. */
  get freeTimes(): number {
    return this.ResultData.OtherInfo.freeTimes;
  }

  GetShenQiIsWearing(id: number): boolean {
    return this.wearingId === id;
  }

  /** The draws that were made, as the server lists them. */
  GetShenQiRecordShowList(): PB_ShenQiRecordData[] {
    return this.ResultData.RecordInfo.recordList.filter(({ time }) => time > 0);
  }

  // ---- the tables

  private get other(): ShenQiOtherRow | undefined {
    return Cfg.CfgShenQiData?.other[0];
  }

  CfgOtherShenQiEnergyId(): number {
    return this.other?.shenqi_energy_id ?? 0;
  }

  /** The universal shards. */
  CfgOtherShenQiChip(): number {
    return this.other?.shenqi_chip ?? 0;
  }

  CfgOtherShenQiLotteryCost(): number {
    return this.other?.lottery_cost ?? 0;
  }

  CfgOtherShenQiFreeRaffle(): number {
    return this.other?.free_raffle ?? 0;
  }

  /** The levels at which the bar of a quality is full. */
  CfgOtherShenQiLevelNum(): number {
    return this.other?.level_num ?? 1;
  }

  CfgShenQiInfoByCell(cell: number): ShenQiTurntableRow | undefined {
    return this.GetShenQiShowAllList().find((row) => row.cell === cell);
  }

  /** The first cell of the wheel that holds the artifact. */
  CfgShenQiInfoByPram(id: number): ShenQiTurntableRow | undefined {
    return this.artifactCells.find(({ pram }) => pram === id);
  }

  CfgShenQiInfoById(id: number): ShenQiTypeRow | undefined {
    return Cfg.CfgShenQiData?.shenqi_type.find((row) => row.id === id);
  }

  CfgShenQiInfoByIdLevel(id: number, level: number): ShenQiTypeRow | undefined {
    return Cfg.CfgShenQiData?.shenqi_type.find((row) => row.id === id && row.level === level);
  }

  /** The cells of the wheel. */
  GetShenQiShowAllList(): readonly ShenQiTurntableRow[] {
    return Cfg.CfgShenQiData?.turntable ?? [];
  }

  get artifactCells(): ShenQiTurntableRow[] {
    return this.GetShenQiShowAllList().filter(({ type }) => type === WheelCell.Artifact);
  }

  /** What the levels of each quality add. */
  GetShenQiAttrShowList(): readonly ShenQiActivationAttRow[] {
    return Cfg.CfgShenQiData?.activation_att ?? [];
  }
}
