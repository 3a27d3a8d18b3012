import { Cfg } from '#config/tables/index';
import type { DundriesLoseRow } from '#config/tables/role';
import { DataBase } from '#framework/DataBase';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { storedText, storeText } from '#framework/helpers/storage';
import { HTTP } from '#framework/net/HTTP';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { ForeverCardData } from '#game/offer/forevercard/ForeverCardData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { withLimit } from '#launch/withLimit';
import { resources } from '#platform/assets/Resources';
import type { PB_SCBattleReport } from '#proto';
import { BattleCtrl } from './BattleCtrl';
import { BattleScene } from './BattleScene';
import { BattleBeh } from './replay/BattleBeh';
import { BattleReportData } from './report/BattleReportData';
import { parseReport } from './report/parseReport';

export enum BATTLE_STATE {
  /** A report is on its way, or its fighters are. */
  LOAD = 0,
  PLAY = 1,
  END = 2,
}

const isGood = 200;
const fastest = 3;

/** The fight that the player watches, and how fast. */
export class BattleData extends DataBase {
  state = BATTLE_STATE.END;
  private current: BattleReportData | undefined;

  /** The report that was loaded last; nothing before the first. */
  get cu_battle_data(): BattleReportData | undefined {
    return this.current;
  }

  /** Whether the player is busy with a fight. */
  check(): boolean {
    return this.state !== BATTLE_STATE.END;
  }

  checkLoad(): boolean {
    return this.state === BATTLE_STATE.LOAD;
  }

  // ---- a fight from its report to its end

  /** Fetches and reads a report; while another fight is on, it is dropped. Without an address there is none. */
  load(message: PB_SCBattleReport, address: string, fromResources = false): void {
    if (this.check()) return;
    const report = new BattleReportData(message);
    this.current = report;
    this.state = BATTLE_STATE.LOAD;
    console.log('战报地址', address);
    const read = (text: string | null) => {
      // The player may have left since.
      if (this.current !== report || !this.checkLoad()) return;
      if (text) this.begin(report, text);
      else this.fail();
    };
    if (address === '') this.fail();
    else if (fromResources) resources.load(address, 'text', (_error, text) => read(text));
    else
      HTTP.GetString(
        address,
        withLimit((status, text) => read(status === isGood ? String(text) : null)),
      );
  }

  private begin(report: BattleReportData, text: string): void {
    parseReport(report, text);
    if (report.count_role === 0) {
      this.fail();
      return;
    }
    report.setAniSpeed(this.GetGlobalTimeSpeed());
    BattleCtrl.Inst().Load();
    report.loadBodies((missing) => {
      if (this.current !== report || !this.checkLoad()) return;
      BattleCtrl.Inst().onProgress();
      if (missing === 0) BattleCtrl.Inst().OnLoad();
    });
  }

  private fail(): void {
    this.onEnd();
    BattleCtrl.Inst().onLoadError();
  }

  /** Lets the fighters run onto the field. */
  Approach(): void {
    const fighters = this.current?.fighters() ?? [];
    let missing = fighters.length;
    for (const vo of fighters) {
      BattleScene.Inst()?.addFighter(vo);
      vo.node?.Approach(() => {
        missing--;
        if (missing === 0) BattleCtrl.Inst().OnPos();
      });
    }
  }

  /** The replay begins. */
  onStart(): void {
    this.state = BATTLE_STATE.PLAY;
    if (this.current !== undefined) BattleBeh.Inst().onStart(this.current);
  }

  onEnd(): void {
    this.state = BATTLE_STATE.END;
    this.current?.Clean();
  }

  /** Another role must not see the end of this one's fight. */
  override onSwitch(): void {
    BattleCtrl.Inst().end();
  }

  // ---- speed

  /** 1, 2 or 3: shortens the waits between blows. The device remembers it for each role. */
  get globalTimeScale(): number {
    return Number(storedText(LocalStorageHelper.GlobalTimeScale())) || 1;
  }

  set globalTimeScale(scale: number) {
    storeText(LocalStorageHelper.GlobalTimeScale(), String(scale));
  }

  /** How fast the fighters move at the present setting. */
  GetGlobalTimeSpeed(): number {
    const { globalTimeScale: scale } = this;
    return scale <= fastest ? scale + 1 : 2;
  }

  /** The role level that a setting needs. */
  GetSpeedLevel(scale: number): number {
    if (scale <= fastest && ForeverCardData.Inst().IsActiveForeverCard()) return 0;
    const levels: Partial<Record<string, unknown>> = { ...Cfg.CfgDundriesData?.other[0] };
    return Number(levels[`battle_spend_level${scale}`] ?? 0);
  }

  // ---- advice

  /** What may help after a defeat, as far as the player can use it now. */
  GetLoseList(): DundriesLoseRow[] {
    const activities = ActivityRandData.Inst();
    return (Cfg.CfgDundriesData?.lose ?? []).filter(
      ({ act_type, mod_key }) =>
        (!act_type || (activities.IsACtOpen(act_type) && activities.GetRegisterOpen(mod_key))) &&
        (mod_key === 0 || FunOpen.Inst().GetFunIsOpen(mod_key).is_open),
    );
  }
}
