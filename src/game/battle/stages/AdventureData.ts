import { Cfg } from '#config/tables/index';
import type { MaoXianClearanceRow, MaoXianJieduanRewardRow } from '#config/tables/stages';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import type { PB_SCMainFbInfo } from '#proto';
import { idleCap, stageRow } from './idleIncome';

type MainFbInfo = Pick<PB_SCMainFbInfo, 'level' | 'stage' | 'lastFetchTime' | 'diaFetchNum'>;

export class AdventureResultData {
  /** How far the player is; nothing before the server's first message. */
  @smartdata main_fb_info: MainFbInfo | undefined;
}

/** The main stages that the player has cleared, and the boxes that come in meanwhile. */
export class AdventureData extends DataBase {
  readonly ResultData = CreateSMD(AdventureResultData);
  /** The fight under way is the player's first: its result leads back to the main screen. */
  is_close_view = false;
  private capTimer: TimerHandle | undefined;

  SetSCMainFbInfo(info: MainFbInfo): void {
    this.ResultData.main_fb_info = info;
    Timer.Inst().CancelTimer(this.capTimer);
    const full = info.lastFetchTime + idleCap();
    if (full <= gameClock.server) return;
    const tell = () => SMDTriggerNotify(this.ResultData, 'main_fb_info');
    this.capTimer = Timer.Inst().AddServerTimer(tell, full);
  }

  // ---- stages

  GetMaxLevel(): number {
    return Cfg.CfgMaoXianData?.clearance.at(-1)?.level ?? 0;
  }

  IsMaxLevel(): boolean {
    return this.ResultData.main_fb_info?.level === this.GetMaxLevel();
  }

  /** The stage of a level, or the one to fight next; the last one when there is none behind it. */
  GetCurLvCfg(level = (this.ResultData.main_fb_info?.level ?? 0) + 1): MaoXianClearanceRow | undefined {
    return stageRow(level);
  }

  /** The highest level that is cleared, 1 before the server has told. */
  GetAdventureLevel(): number {
    return this.ResultData.main_fb_info?.level ?? 1;
  }

  /** The chapter whose reward comes next; none when all are collected. */
  GetCurChapterCfg(): MaoXianJieduanRewardRow | undefined {
    return Cfg.CfgMaoXianData?.jieduan_reward[this.ResultData.main_fb_info?.stage ?? 0];
  }

  /** Remembers whether the coming fight is the player's first. */
  CheckCloseAdventure(): void {
    const { main_fb_info } = this.ResultData;
    if (main_fb_info !== undefined) this.is_close_view = main_fb_info.level === 0;
  }

  // ---- idle income

  /** Seconds after which no more boxes come. */
  GetMingXiangMax(): number {
    return idleCap();
  }

  IsMingXiangStart(): boolean {
    return this.GetAdventureLevel() + 1 >= (Cfg.CfgMaoXianData?.other[0]?.start_level ?? 0);
  }

  /** What the player's cards add to the idle boxes, in percent. */
  GetGuajiRewardAdd(): number {
    return PrivilegeData.Inst().ActiveParam(PRIVILEGE_TYPE.GUAJI);
  }

  /** No more boxes come until the player collects them. */
  IsMingXiangFull(): boolean {
    const { lastFetchTime = 0 } = this.ResultData.main_fb_info ?? {};
    return lastFetchTime > 0 && gameClock.server >= lastFetchTime + idleCap();
  }

  /** The name of the stage that must be cleared for more boxes a day. */
  GetNextMingXiangLevelName(): string | undefined {
    const row = this.GetCurLvCfg();
    if (row === undefined || row.now_box === row.next_show) return undefined;
    const rows = Cfg.CfgMaoXianData!.clearance;
    return rows.find((_, index) => rows[index + 1]?.now_box === row.next_show)?.name;
  }

  // ---- red dots

  GetChapterRed(): number {
    const { main_fb_info } = this.ResultData;
    const chapter = this.GetCurChapterCfg();
    if (main_fb_info === undefined || chapter === undefined) return 0;
    return main_fb_info.level >= chapter.clearance_condition ? 1 : 0;
  }

  GetMingXiangRed(): number {
    const { main_fb_info } = this.ResultData;
    if (!main_fb_info?.lastFetchTime || !this.IsMingXiangStart()) return 0;
    return this.IsMingXiangFull() || main_fb_info.diaFetchNum === 0 ? 1 : 0;
  }

  GetRedNum(): number {
    return this.GetMingXiangRed() || this.GetChapterRed();
  }

  override onSwitch(): void {
    Timer.Inst().CancelTimer(this.capTimer);
    ResetSMD(this.ResultData);
    this.is_close_view = false;
  }
}
