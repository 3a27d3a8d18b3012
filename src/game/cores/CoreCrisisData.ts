import type { LimitCoreRow } from '#config/tables/advance';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCLimitCoreInfo } from '#proto';
import type { CoreCrisisType } from './CoreCrisisType';

class CoreCrisisInfo {
  /** Grows with every message about the cores. */
  @smartdata need_flush = 0;
}

/** What a core's next level takes. */
export interface CoreCost {
  mark_type: CoreCrisisType;
  level: number;
  need_item: number;
  /** 0 at the highest level. */
  need_num: number;
}

/** The levels of the cores, as the server last told them. */
export class CoreCrisisData extends DataBase {
  readonly flush_info = CreateSMD(CoreCrisisInfo);
  private core_level: readonly number[] = [];

  SetCoreInfo({ coreLevel }: Pick<PB_SCLimitCoreInfo, 'coreLevel'>): void {
    this.core_level = coreLevel;
    this.flush_info.need_flush++;
  }

  override onSwitch(): void {
    this.SetCoreInfo({ coreLevel: [] });
  }

  GetCoreLevel(kind: CoreCrisisType): number {
    return this.core_level[kind - 1] ?? 0;
  }

  /** Whether a core keeps its system from rising to a level. None does at present. */
  CheckIsCoreLimiting(_kind: CoreCrisisType, _level: number): boolean {
    return false;
  }

  /** The red dots of the cores themselves; nothing asks for attention as long as no core limits. */
  GetRedNum(): number {
    return 0;
  }

  /** 1 when a core holds its system back and can be raised. */
  GetCoreRed(_kind: CoreCrisisType): number {
    return 0;
  }

  GetCoreCfg(kind: CoreCrisisType, level: number): LimitCoreRow | undefined {
    return Cfg.CfgLimitCore?.core.find((row) => row.limit_level === level && row.limit_tpye === kind);
  }

  GetCCparam(kind: CoreCrisisType): CoreCost {
    const level = this.GetCoreLevel(kind);
    const row = this.GetCoreCfg(kind, level);
    return { mark_type: kind, level, need_item: row?.need_item_id ?? 0, need_num: row?.need_core_num ?? 0 };
  }
}
