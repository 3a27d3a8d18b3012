import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { KnightCardRow, KnightZhengRow } from '#config/tables/stages';
import { DataBase } from '#framework/DataBase';
import { TimeType } from '#framework/enums/TimeType';
import { bit } from '#framework/helpers/bit';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, ResetSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { RoleData } from '#game/role/RoleData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { PB_SCRaAdvertisementEquityInfo } from '#proto';
import { KnightCartTaskType } from './KnightCartTaskType';

export class KnightCardResultData {
  @smartdata Info = PB_SCRaAdvertisementEquityInfo.create();
  /** When it arrived, in whole seconds of the server's clock; 0 before. */
  catchTime = 0;
}

/** The knight card's tasks of the day, and the ad equity, whose purchase the server tells with them. */
export class KnightCardData extends DataBase {
  readonly ResultData = CreateSMD(KnightCardResultData);
  private redTimer: TimerHandle | undefined;

  SetRaAdvertisementEquityInfo(message: PB_SCRaAdvertisementEquityInfo): void {
    this.ResultData.Info = message;
    this.ResultData.catchTime = Math.floor(gameClock.server);
    this.RedNumCheck();
  }

  // ---- the ad equity

  GetKnightCardIsBuy(): boolean {
    return this.ResultData.Info.isBuy === 1;
  }

  CfgKnightCardBuyMoney(): number {
    return this.card?.buy_money ?? 0;
  }

  CfgKnightCardFirstBuyRewardItem(): readonly ItemAmount[] {
    return this.card?.first_buy_reward_item ?? [];
  }

  private get card(): KnightCardRow | undefined {
    return Cfg.CfgKnightCardData?.knight_card[0];
  }

  // ---- the tasks

  /** The tasks of the role's level, the recharge first, then the longest time. */
  GetKnightCardShowList(): KnightZhengRow[] {
    return this.tasks.reverse();
  }

  private get tasks(): KnightZhengRow[] {
    const rows = Cfg.CfgKnightCardData?.knight_zheng ?? [];
    return ActivityFuncsData.GetLevelCfg(rows, RoleData.Inst().GetRoleLevel());
  }

  IsRewardFetched(seq: number): boolean {
    return bit.hasflag(this.ResultData.Info.fetchFlag, seq);
  }

  IsRewardCanFetch({ task_type, parameter }: KnightZhengRow): boolean {
    if (task_type === KnightCartTaskType.RECHARGE) {
      return Number(this.ResultData.Info.rechargeNum) >= parameter;
    }
    return (
      task_type === KnightCartTaskType.ONLINE &&
      this.onlineSeconds >= parameter * TimeType.TIME_MINUTE_SECOND_NUM
    );
  }

  /** As the server counted them, carried on by its clock. */
  private get onlineSeconds(): number {
    const { Info, catchTime } = this.ResultData;
    if (catchTime === 0) return 0;
    return Info.onlineTime + Math.floor(gameClock.server) - catchTime;
  }

  /** 1 while there is a reward to take. */
  GetKnightCardRedPoint(): number {
    if (!FunOpen.Inst().GetFunIsOpen(Mod.KnightCard.Main).is_open) return 0;
    return this.tasks.some((task) => this.IsRewardCanFetch(task) && !this.IsRewardFetched(task.seq)) ? 1 : 0;
  }

  /** Waits for the next task to be done by time alone, and tells of it. */
  private RedNumCheck(): void {
    Timer.Inst().CancelTimer(this.redTimer);
    const next = this.tasks.find(
      (task) => task.task_type === KnightCartTaskType.ONLINE && !this.IsRewardCanFetch(task),
    );
    if (next === undefined) return;
    const seconds = next.parameter * TimeType.TIME_MINUTE_SECOND_NUM - this.onlineSeconds;
    const tell = () => {
      this.RedNumCheck();
      SMDTriggerNotify(this.ResultData, 'Info');
    };
    this.redTimer = Timer.Inst().AddServerTimer(tell, Math.floor(gameClock.server) + seconds);
  }

  override onSwitch(): void {
    Timer.Inst().CancelTimer(this.redTimer);
    ResetSMD(this.ResultData);
  }
}
