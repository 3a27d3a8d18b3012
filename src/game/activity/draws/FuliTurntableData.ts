import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import type { FuliTurntableTable } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { Format } from '#framework/helpers/Format';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import { PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import type {
  PB_RaZhuanPanData,
  PB_SCRaZhuanPanDrawRet,
  PB_SCRaZhuanPanInfo,
  PB_SCRaZhuanPanOneInfo,
} from '#proto';

export type TurntableCell = FuliTurntableTable['turntable_configuration'][number];
export type WelfareRow = FuliTurntableTable['turntable_welfare'][number];

/** The wheels, each with the privilege that grants more draws on it. */
const wheelPrivileges = [
  PRIVILEGE_TYPE.FULI_TURNTABLE_0,
  PRIVILEGE_TYPE.FULI_TURNTABLE_1,
  PRIVILEGE_TYPE.FULI_TURNTABLE_2,
];
const noPrize = -1;

export class FuliTurntableFlushData {
  /** Grows with every change of the wheels. */
  @smartdata flush = 0;
  /** Grows with every result of a draw. */
  @smartdata draw_ret = 0;
}

/** The welfare turntable: three wheels, each with rewards for many draws. */
export class FuliTurntableData extends DataBase {
  readonly ResultData = CreateSMD(FuliTurntableFlushData);
  private readonly wheels = new Map<number, PB_RaZhuanPanData>();
  private drawRet: PB_SCRaZhuanPanDrawRet | undefined;
  private won: TurntableCell[] = [];

  /** A draw whose result was lost with the connection is known by the record. */
  SetSCZhuanPanInfo({ zhuanPanData }: PB_SCRaZhuanPanInfo): void {
    for (const [type, wheel] of zhuanPanData.entries()) {
      const known = this.wheels.get(type)?.drawTimes ?? wheel.drawTimes;
      this.wheels.set(type, wheel);
      // A new period counts from 0 again; its record may go on.
      const missed = Math.max(0, wheel.drawTimes - known);
      this.won.push(...this.GetRecordList(type).slice(0, missed).reverse());
    }
    this.ResultData.flush++;
  }

  SetSCZhuanPanOneInfo({ zhuanPanType, zhuanPanData }: PB_SCRaZhuanPanOneInfo): void {
    if (zhuanPanData) this.wheels.set(zhuanPanType, zhuanPanData);
    this.ResultData.flush++;
  }

  /** Counts the draws until the server tells the wheel's state anew. */
  SetSCZhuanPanDrawRet(result: PB_SCRaZhuanPanDrawRet): void {
    this.drawRet = result;
    const cells = this.GetTurntableCfgByType(result.zhuanPanType);
    this.won.push(...result.getList.flatMap((cell) => cells[cell] ?? []));
    const wheel = this.wheels.get(result.zhuanPanType);
    if (wheel !== undefined) {
      wheel.drawTimes += result.getList.length;
      wheel.todayDrawTimes += result.getList.length;
      for (const cell of result.getList) {
        wheel.drawRecord[wheel.recordIndex] = cell;
        wheel.recordIndex = (wheel.recordIndex + 1) % wheel.drawRecord.length;
      }
    }
    this.ResultData.draw_ret++;
  }

  GetDrawRetData(): PB_SCRaZhuanPanDrawRet | undefined {
    return this.drawRet;
  }

  /** The prizes that the player has not seen yet; whoever takes them shows them. */
  TakePrizes(): ItemAmount[] {
    return this.won.splice(0).flatMap(({ reward }) => reward[0] ?? []);
  }

  GetTurntableInfo(type: number): PB_RaZhuanPanData | undefined {
    return this.wheels.get(type);
  }

  GetOtherCfg(type: number): FuliTurntableTable['other'][number] | undefined {
    return Cfg.CfgFuliTurntableData?.other[type];
  }

  GetTurntableCfgByType(type: number): TurntableCell[] {
    const rows = Cfg.CfgFuliTurntableData?.turntable_configuration ?? [];
    return rows.filter(({ turntable_type }) => turntable_type === type);
  }

  GetWelfareCfgByType(type: number): WelfareRow[] {
    const rows = Cfg.CfgFuliTurntableData?.turntable_welfare ?? [];
    return rows.filter(({ turntable_type }) => turntable_type === type);
  }

  // ---- draws

  GetDrawedTimes(type: number): number {
    return this.wheels.get(type)?.todayDrawTimes ?? 0;
  }

  /** How many draws a day has, with those that the player's cards add. */
  GetCanDrawTimes(type: number): number {
    const more = PrivilegeData.Inst().ActiveParam(wheelPrivileges[type]!);
    return Number(this.GetOtherCfg(type)?.consume_num ?? 0) + more;
  }

  /** The last prizes, newest first. */
  GetRecordList(type: number): TurntableCell[] {
    const { drawRecord = [], recordIndex = 0 } = this.wheels.get(type) ?? {};
    const cells = this.GetTurntableCfgByType(type);
    return [...drawRecord.slice(recordIndex), ...drawRecord.slice(0, recordIndex)]
      .filter((cell) => cell !== noPrize)
      .flatMap((cell) => cells[cell] ?? [])
      .reverse();
  }

  GetRecordDescList(type: number): { rec_str: string }[] {
    return this.GetRecordList(type).map(({ reward: [item] }) => ({
      rec_str: Format(Language.LoopMine.RecordCell, '', `${Item.QuaNameOL(item!.item_id)}X${item!.num}`),
    }));
  }

  // ---- rewards for many draws

  /** The draws of the current round of rewards. */
  GetWelfareValue(type: number): number {
    const round = this.GetWelfareCfgByType(type).at(-1)?.num ?? 0;
    const { drawTimes = 0, fetchTimes = 0 } = this.wheels.get(type) ?? {};
    return Math.min(drawTimes - fetchTimes * round, round);
  }

  IsWelfareFetch(type: number, seq: number): boolean {
    return bit.hasflag(this.wheels.get(type)?.fetchFlag ?? 0, seq);
  }

  GetWelfareRed(type: number, seq: number): number {
    const row = this.GetWelfareCfgByType(type)[seq];
    const isReached = row !== undefined && this.GetWelfareValue(type) >= row.num;
    return Number(isReached && !this.IsWelfareFetch(type, seq));
  }

  GetRedByType(type: number): number {
    return Number(this.GetWelfareCfgByType(type).some(({ seq }) => this.GetWelfareRed(type, seq) > 0));
  }

  GetRed(): number {
    return Number(wheelPrivileges.some((_, type) => this.GetRedByType(type) > 0));
  }

  override onSwitch(): void {
    this.wheels.clear();
    this.drawRet = undefined;
    this.won = [];
    ResetSMD(this.ResultData);
  }
}
