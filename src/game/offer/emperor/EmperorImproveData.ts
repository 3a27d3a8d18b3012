import type { EmperorImproveRow } from '#config/tables/cards';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';

export class EmperorImproveFlushData {
  /** Grows with every message about the level. */
  @smartdata flush = 0;
}

/** The emperor's level, which the holder of the highest privilege card raises. */
export class EmperorImproveData extends DataBase {
  readonly FlushData = CreateSMD(EmperorImproveFlushData);
  private level = 0;

  SetEmperorImproveLevel(level: number): void {
    this.level = level;
    this.FlushData.flush++;
  }

  GetLevel(): number {
    return this.level;
  }

  IsMaxLevel(): boolean {
    return this.level >= this.rows.length;
  }

  /** What a level costs and grants in all; nothing for level 0 and beyond the last. */
  GetConsumeCfg(level: number): EmperorImproveRow | undefined {
    return this.rows[level - 1];
  }

  private get rows(): readonly EmperorImproveRow[] {
    return Cfg.CfgPrivilegeCard?.emperor_improve ?? [];
  }

  override onSwitch(): void {
    this.SetEmperorImproveLevel(0);
  }
}
