import { Battle } from '#config/texts/battle';
import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import type { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Format } from '#framework/helpers/Format';
import { Timer, type TimerHandle } from '#framework/Timer';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { BagNoticeFun, type Notice, showRewards } from '#game/bag/BagNoticeFun';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { localCommands } from '#game/gm/localCommands';
import { LoginData } from '#game/login/LoginData';
import { roleSources } from '#game/role/roleSources';
import { PackageData } from '#launch/PackageData';
import { delayCall, type Tween } from '#platform/tween/Tween';
import { uiRoot } from '#platform/ui/UIRoot';
import { PB_SCBattleReport } from '#proto';
import type { BaseView } from '#ui/BaseView';
import { PackageHold } from '#ui/PackageHold';
import { AnswerWait } from '#ui/popups/proofs';
import { ViewManager } from '#ui/ViewManager';
import { BATTLE_INFO } from './BATTLE_INFO';
import { BattleData } from './BattleData';
import { BattleScene } from './BattleScene';
import type { ENUM_BATTLE } from './ENUM_BATTLE';
import { BattleBeh } from './replay/BattleBeh';
import { BattleView } from './view/BattleView';

/** Seconds in which nothing can be touched after a request. */
const pauseAfterRequest = 1;
/** Seconds in which nothing more of a fight appears, before its outcome is shown without it. */
const patience = 20;

/** The one door to all fights: asks for them, fetches their reports and leads the player through them. */
export class BattleCtrl extends BaseCtrl {
  /** Where the battle records lie, as far as it is the same for all. */
  private store = '';
  private pause: TimerHandle | undefined;
  private request: AnswerWait | undefined;
  private limit: Tween | undefined;
  /** The result's window is loaded while the fight plays, so that its end doesn't wait for it. */
  private readonly results = new PackageHold();
  private screen: BattleView | undefined;
  private areBodiesLoaded = false;
  /** What a fight has brought beside its result; its window would cover it. */
  private readonly gains: Notice[] = [];

  protected override MsgCfg() {
    return [receive(PB_SCBattleReport, this.recvResult)];
  }

  protected override initCtrl(): void {
    EventCtrl.Inst().on(CommonEvent.LOGIN_SUCC, this.chooseStore, this);
    roleSources.waitForBattle = (callback) => this.checkByHandle(this.handleCollector, callback);
    localCommands.set('Battle', (address) => this.test(address));
    BagNoticeFun.set(PUT_REASON_TYPE.PUT_REASON_GUILD_BOSS_FIGHT, (notice) => {
      this.gains.push(notice);
      this.showGains();
    });
  }

  // ---- asking for a fight

  /**
   * Asks the server for a fight of the mode, unless another one is on or unanswered, and tells whether it did: only
   * then remember what belongs to its result. The report comes later; a refusal shows as a notice.
   */
  reqFight(mode: ENUM_BATTLE, type: number, ...params: (number | null | undefined)[]): boolean {
    if (this.pause !== undefined || this.request !== undefined) return false;
    if (BattleData.Inst().check()) {
      PublicPopupCtrl.Inst().Center(Battle.loading);
      return false;
    }
    const request = this.requestOf(mode, type, params);
    if (request === undefined) return false;
    this.request = new AnswerWait(() => {
      this.request = undefined;
    });
    uiRoot.touchable = false;
    this.pause = Timer.Inst().AddRunTimer(() => this.endPause(), pauseAfterRequest, 1, false);
    this.SendToServer(request);
    return true;
  }

  private requestOf(
    mode: ENUM_BATTLE,
    type: number,
    params: (number | null | undefined)[],
  ): object | undefined {
    const { proto, protoFunc } = BATTLE_INFO[mode] ?? {};
    if (protoFunc !== undefined) return protoFunc(type, ...params.map((value) => value ?? undefined));
    if (proto === undefined) return undefined;
    const fields = params.flatMap((value, index) => (value == null ? [] : [[`p${index + 1}`, value]]));
    return Object.assign(this.GetProtocol(proto), { type, ...Object.fromEntries(fields) });
  }

  private endPause(): void {
    if (this.pause === undefined) return;
    Timer.Inst().CancelTimer(this.pause);
    this.pause = undefined;
    uiRoot.touchable = true;
  }

  // ---- the report

  private chooseStore(): void {
    const server = LoginData.Inst().GetCurServerInfo();
    const [scheme, usualPort] = LoginData.Inst().HTTPS ? ['https', 94] : ['http', 84];
    this.store = Format(
      '{0}://{1}:{2}/r58_{3}_s{4}/fightdata/common_',
      scheme,
      server?.noHeandIp,
      server?.fport || usualPort,
      encodeURIComponent(PackageData.Inst().getMerger_spid() ?? ''),
      server?.fsid,
    );
  }

  /** Nothing for a name that no record can have. */
  GetBattleUrl({ battleModeType, battleFileName }: PB_SCBattleReport): string {
    // Such names lead to other folders, also when they are encoded.
    if (/^\.*$/.test(battleFileName)) return '';
    const kind = BATTLE_INFO[battleModeType as ENUM_BATTLE]?.isPvP ? 'pvp' : 'pve';
    return `${this.store}${kind}/${battleModeType}/${encodeURIComponent(battleFileName)}`;
  }

  private recvResult(message: PB_SCBattleReport): void {
    this.request?.end(true);
    BattleScene.Inst()?.loadBg();
    BattleData.Inst().load(message, this.GetBattleUrl(message));
  }

  /** Plays a report from an address, or from the resources, as a fight on the main stages. */
  test(address: string): void {
    BattleScene.Inst()?.loadBg();
    const isRemote = address.includes('http');
    const path = isRemote ? address : address.replaceAll(/\s/g, '');
    BattleData.Inst().load(PB_SCBattleReport.create(), path, !isRemote);
  }

  // ---- from the report to the replay; the battle data calls these in their order

  /** The report is read: its fighters and the window are still to come. */
  Load(): void {
    this.onProgress();
    ViewManager.Inst().OpenView(BattleView, undefined, true);
    this.results.take(['CommonAccount'], () => {});
  }

  /** Something of the fight has arrived. The time of the frames counts, not that in which the player is away. */
  onProgress(): void {
    this.limit?.stop();
    this.limit = delayCall(patience, () => this.showOutcomeOnly());
  }

  onLoadError(): void {
    PublicPopupCtrl.Inst().Center(Battle.tip);
    this.endLoad();
  }

  /** Every fighter can be shown. */
  OnLoad(): void {
    this.endPause();
    AudioManager.Inst()?.PlayBg(AudioTag.FbZhanDou);
    this.areBodiesLoaded = true;
    this.approach();
  }

  /** The battle window has opened. */
  initView(view: BattleView): void {
    if (!BattleData.Inst().checkLoad()) return;
    BattleScene.Inst()?.init(view);
    this.screen = view;
    this.approach();
  }

  /** The fighters run in once both they and the window are there. */
  private approach(): void {
    this.onProgress();
    if (this.screen === undefined || !this.areBodiesLoaded) return;
    this.screen.initBattleData();
    BattleData.Inst().Approach();
  }

  /** Every fighter stands in its place. */
  OnPos(): void {
    BattleData.Inst().onStart();
    this.endLoad();
  }

  /** Something that the fight needs does not come: its outcome counts all the same. */
  showOutcomeOnly(): void {
    this.OnPos();
    this.skipFight();
  }

  private endLoad(): void {
    this.endPause();
    this.limit?.stop();
    const { data } = BattleBeh.Inst();
    data.val_load_end++;
    this.showGains();
  }

  /** The player sees them after the fight. */
  private showGains(): void {
    if (!BattleData.Inst().check()) for (const notice of this.gains.splice(0)) showRewards(notice);
  }

  // ---- while a fight is on

  /** Goes straight to the outcome. */
  skipFight(): void {
    BattleBeh.Inst().onSkip();
  }

  /** Back to where the player came from; every result window calls it when it closes. */
  end(): void {
    if (!BattleData.Inst().check()) return;
    BattleBeh.Inst().onEnd();
    BattleData.Inst().onEnd();
    this.endLoad();
    this.results.release();
    this.screen = undefined;
    this.areBodiesLoaded = false;
    BattleScene.Inst()?.end();
    ViewManager.Inst().CloseView(BattleView);
    AudioManager.Inst()?.PlayBg(AudioTag.ZhuJieMian);
  }

  // ---- windows that show what fights change

  /** While a report loads: true, and the window's callback runs once at the end of the load. */
  check({ handleCollectors }: BaseView, callback: () => void): boolean {
    return this.checkByHandle(handleCollectors, callback);
  }

  /** The same for any owner of subscriptions; of several callbacks the last one runs. */
  checkByHandle(collector: HandleCollector, callback: () => void): boolean {
    if (!BattleData.Inst().checkLoad()) return false;
    const key = 'fightLoaded';
    const finish = () => {
      collector.KeyRemove(key);
      callback();
    };
    collector.KeyAdd(key, SMDHandle.Create(BattleBeh.Inst().data, finish, 'val_load_end'));
    return true;
  }
}
