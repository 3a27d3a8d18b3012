import { sumAttrs } from '#config/helpers/sumAttrs';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { AchieveTaskRow } from '#config/tables/role';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCClothAchievementInfo } from '#proto';

export class ClothAchievementFlushData {
  @smartdata FlushInfo = 0;
}

/** The ladder of rewards for the levels of all skins together; rows count from the first to the last activated one. */
export class ClothAchievementData extends DataBase {
  readonly ResultData: { Info?: PB_SCClothAchievementInfo | undefined } = {};
  readonly FlushData = CreateSMD(ClothAchievementFlushData);

  SetClothAchievementInfo(info: PB_SCClothAchievementInfo | undefined): void {
    this.ResultData.Info = info;
    this.FlushData.FlushInfo++;
  }

  get InfoActiveSeq(): number {
    return this.ResultData.Info?.activeSeq ?? 0;
  }

  get InfoTotalLevel(): number {
    return this.ResultData.Info?.totalLevel ?? 0;
  }

  private get rows(): readonly AchieveTaskRow[] {
    return Cfg.CfgAchieveData?.achieve_task ?? [];
  }

  private isActive = ({ seq }: AchieveTaskRow): boolean => seq <= this.InfoActiveSeq;

  GetShowInfoBySeq(seq: number): AchieveTaskRow | undefined {
    return this.rows.find((row) => row.seq === seq);
  }

  /** What is left to do comes first. */
  GetShowList(): AchieveTaskRow[] {
    const left = this.rows.filter((row) => !this.isActive(row));
    return [...left, ...this.rows.filter(this.isActive)];
  }

  /** What all activated rows give together. */
  GetAttrList(): AttrAmount[] {
    return sumAttrs(this.rows.filter(this.isActive).flatMap(({ att }) => att));
  }

  /** Whether a row waits to be activated. */
  GetAllRed(): number {
    return Number(this.InfoTotalLevel > this.InfoActiveSeq);
  }

  override onSwitch(): void {
    this.SetClothAchievementInfo(undefined);
  }
}
