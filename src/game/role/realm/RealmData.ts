import type { RealmPromotionRow, RealmTaskRow } from '#config/tables/advance';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import type { PB_SCKnightsConditionInfo, PB_SCKnightsInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';

/** The bits of the claimed flags that stand for tasks. */
const mostTasks = 31;

/** Both grow with the messages of their kind. */
export class RealmFlushData {
  @smartdata FlushInfo = 0;
  @smartdata FlushConditionInfo = 0;
}

interface RealmResultData {
  Info?: Pick<PB_SCKnightsInfo, 'level' | 'flag'> | undefined;
  ConditionInfo?: Pick<PB_SCKnightsConditionInfo, 'contitionList'> | undefined;
}

/** The role's rank among the knights, and the tasks that lead to the next one. */
export class RealmData extends DataBase {
  readonly ResultData: RealmResultData = {};
  readonly FlushData = CreateSMD(RealmFlushData);

  setRealmInfo(info: Pick<PB_SCKnightsInfo, 'level' | 'flag'>): void {
    const { Info } = this;
    const isPromotion = Info !== undefined && Info.level < info.level;
    this.ResultData.Info = info;
    this.FlushData.FlushInfo++;
    if (isPromotion) ViewManager.Inst().OpenView('RealmUpLevelView');
  }

  setConditionInfo(info: Pick<PB_SCKnightsConditionInfo, 'contitionList'>): void {
    this.ResultData.ConditionInfo = info;
    this.FlushData.FlushConditionInfo++;
  }

  get Info(): RealmResultData['Info'] {
    return this.ResultData.Info;
  }

  get ConditionInfo(): RealmResultData['ConditionInfo'] {
    return this.ResultData.ConditionInfo;
  }

  get InfoRealmLevel(): number {
    return this.Info?.level ?? 1;
  }

  /** What is counted, by the tasks' `condition` less 1. */
  get InfoContitionList(): readonly number[] {
    return this.ConditionInfo?.contitionList ?? [];
  }

  GetRealmCfg(level: number): RealmPromotionRow | undefined {
    return Cfg.CfgRealm?.realm_promotion.find((row) => row.level === level);
  }

  GetRealmTaskCfg(level: number): RealmTaskRow[] {
    return Cfg.CfgRealm?.realm_task.filter((row) => row.level === level) ?? [];
  }

  /** What the title of a realm adds to the role. */
  GetRealmAttrs(level: number): readonly AttrAmount[] {
    const title = this.GetRealmCfg(level)?.reward[0];
    return title === undefined ? [] : Item.GetTitleAttr(title.item_id);
  }

  /** Whether the task is claimed. */
  GetRealmTaskFlag(seq: number): boolean {
    return seq < mostTasks && bit.hasflag(this.Info?.flag ?? 0, seq);
  }

  GetRealmTaskValue(index: number): number {
    return this.InfoContitionList[index] ?? 0;
  }

  IsTaskDone({ condition, param }: RealmTaskRow): boolean {
    return this.GetRealmTaskValue(condition - 1) >= param;
  }

  /** Every task of the realm is done, claimed or not. */
  GetRealmIsUp(): boolean {
    return this.GetRealmTaskCfg(this.InfoRealmLevel).every((task) => this.IsTaskDone(task));
  }

  /** Every task of the realm is claimed: the role may try to rise. */
  IsRealmUp(): boolean {
    return this.GetRealmTaskCfg(this.InfoRealmLevel).every(({ seq }) => this.GetRealmTaskFlag(seq));
  }

  IsRealmLevelMax(): boolean {
    const levels = Cfg.CfgRealm?.realm_promotion.length ?? Number.POSITIVE_INFINITY;
    return this.InfoRealmLevel >= levels;
  }

  override onSwitch(): void {
    this.ResultData.Info = undefined;
    this.ResultData.ConditionInfo = undefined;
    this.FlushData.FlushInfo++;
    this.FlushData.FlushConditionInfo++;
  }
}
