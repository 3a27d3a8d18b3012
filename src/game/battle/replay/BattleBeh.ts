import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Singleton } from '#framework/Singleton';
import { CreateSMD, SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { Timer } from '#framework/Timer';
import { ViewManager } from '#ui/ViewManager';
import { BattleCtrl } from '../BattleCtrl';
import { BattleData } from '../BattleData';
import { ENUM_BATTLE_END, ENUM_BATTLE_EVENT } from '../report/BattleEvents';
import type { BattleReportData } from '../report/BattleReportData';
import { BattleBehData } from './BattleBehData';
import { showEffects } from './blows';
import { SkillEffects } from './SkillEffects';
import { steps } from './steps';

const pauseAfterRoundBegin = 0.2;
const pauseBeforeResult = 1;
/** Seconds after which a step goes on although the movement that it waits for has not ended. */
const patience = 2;
const usualResults = ['FightAccountWinView', 'FightAccountFailView'] as const;

/** Plays a report step by step: moves its fighters and tells the battle window what to show beside them. */
export class BattleBeh extends Singleton {
  readonly data = CreateSMD(BattleBehData);
  readonly skillEffects = new SkillEffects();
  private readonly handles = HandleCollector.Create();
  private report: BattleReportData | undefined;
  /** The window has not shown yet what the lists hold. */
  private isUnseen = false;

  constructor() {
    super();
    const onShown = () => {
      this.isUnseen = false;
    };
    this.handles.Add(SMDHandle.Create(this.data, onShown, 'val_hp'));
  }

  onStart(report: BattleReportData): void {
    this.report = report;
    this.onEventRound();
  }

  private get isPlaying(): boolean {
    return this.report !== undefined && !this.report.isEnd;
  }

  // ---- steps

  /** Plays the next round's beginning. A report that has no such round is at its end. */
  onEventRound(): void {
    if (!this.isPlaying) return;
    const round = this.report?.nextCurRoundData();
    if (round === undefined) {
      this.showResult();
      return;
    }
    showEffects(round.data_event_begin);
    this.data.round = round.index;
    this.later(() => this.onEventNext(), pauseAfterRoundBegin);
  }

  /** Plays what comes next in the round, after so many seconds at the slowest speed. */
  onEventNext(delay = 0): void {
    if (delay > 0) {
      this.later(() => this.onEventNext(), delay / BattleData.Inst().globalTimeScale);
      return;
    }
    if (!this.isPlaying) return;
    this.forgetShown();
    const event = this.report?.nextCurEventData();
    if (event === undefined) this.endRound();
    else steps[event.type]?.(event);
  }

  private endRound(): void {
    const end = this.report?.getCurRoundData()?.data_event_end;
    if (end === undefined) return;
    showEffects(end);
    const outcome = end.lines(ENUM_BATTLE_EVENT.FIGHT_OVER)[0];
    if (outcome === undefined) {
      this.onEventRound();
      return;
    }
    if (outcome.p1 !== ENUM_BATTLE_END.OVERTIME) this.report?.cheer();
    this.later(() => this.showResult(), pauseBeforeResult);
  }

  // ---- time

  /** Calls back after so many seconds, unless the fight is over by then. */
  later(callback: () => void, seconds: number): void {
    const { report } = this;
    const isStillOn = () => this.report === report && this.isPlaying;
    Timer.Inst().AddRunTimer(() => isStillOn() && callback(), seconds, 1, false);
  }

  /** Goes on when a movement has ended; one that takes too long is not waited for. */
  after(move: (done: () => void) => void, next: () => void, late = next): void {
    const { report } = this;
    let isOver = false;
    const goOn = (callback: () => void) => {
      if (isOver || this.report !== report || !this.isPlaying) return;
      isOver = true;
      callback();
    };
    this.later(() => goOn(late), patience);
    move(() => goOn(next));
  }

  // ---- what the window shows

  /** Tells the window of what stands in the lists. */
  tellLists(): void {
    this.isUnseen = true;
    SMDTriggerNotify(this.data, 'val_hp');
    SMDTriggerNotify(this.data, 'val_passive');
  }

  /** Sets a field that is noticed also when it stays the same. */
  tell<Key extends 'val_skill_name' | 'val_shi' | 'val_shi_skill'>(key: Key, value: string): void {
    if (this.data[key] === value) SMDTriggerNotify(this.data, key);
    else this.data[key] = value;
  }

  /** Steps may follow each other within a frame, and the window looks once a frame. */
  private forgetShown(): void {
    if (this.isUnseen) return;
    this.data.hp_list.length = 0;
    for (const icons of this.data.passive_list) icons.length = 0;
  }

  // ---- the end

  /** Leaves the rest out and shows the outcome. */
  onSkip(): void {
    const report = BattleData.Inst().cu_battle_data;
    if (report === undefined || report.isEnd) return;
    report.onSkip();
    this.report = report;
    this.showResult();
  }

  /** A fight whose report tells no outcome just ends. */
  private showResult(): void {
    const { report } = this;
    if (report === undefined) return;
    report.isEnd = true;
    const outcome = report.data_end?.lines(ENUM_BATTLE_EVENT.FIGHT_OVER)[0];
    const place = outcome?.p1 === ENUM_BATTLE_END.WIN ? 0 : 1;
    const view = report.BattleInfo?.resultView?.[place] ?? usualResults[place];
    const param = { rep: report, reward_data: report.data_reward };
    const isShown = outcome !== undefined && ViewManager.Inst().OpenView(view, param, true) !== undefined;
    if (!isShown) BattleCtrl.Inst().end();
  }

  /** Forgets the fight. */
  onEnd(): void {
    this.report = undefined;
    this.data.round = 1;
    this.data.val_skill_name = '';
    this.skillEffects.clear();
    this.isUnseen = false;
    this.forgetShown();
    this.data.shi_list.length = 0;
  }
}
