import { putTime, TimeFormatType, timeText } from '#config/time/TimeFormat';
import { TimeHelper, type TimeParts } from '#config/time/TimeHelper';
import { COLORSTR } from '#framework/enums/COLORS';
import { RichTextOutLine } from '#framework/helpers/richText';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGL } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

type Format = [type?: TimeFormatType, text?: string | null, endText?: string | null];

/** What a second may lack by the rounding of large times. */
const rounding = 0.001;

/** A label that counts down or up, a second at a time. It reads the clock, so a pause of the game does not hold it up. */
export class TimeMeter extends BaseItemGL {
  override viewNode = { title: child<UIText>() };
  private show_type = TimeFormatType.TYPE_TIME_0;
  private format_text: string | undefined;
  private end_text: string | undefined;
  private show_func: ((parts: TimeParts) => string) | undefined;
  private complete_func: (() => void) | undefined;
  private update_func: ((passed?: number, total?: number) => void) | undefined;
  private time_timer: TimerHandle | undefined;
  /** Begins to count to the next time of its kind. */
  private renew: (() => void) | undefined;
  /** When the count began, on the server's clock. */
  private start = 0;
  private none_zero = false;
  private outline: { color: string; width: number } | null = null;

  // ---- counting

  /** Counts down; `text` has a place "{0}" for the time, `endText` stands in for the last zero. */
  TotalTime(seconds: number, ...format: Format): void {
    this.begin(format);
    const tick = () => {
      this.show(seconds - this.realtime);
      this.update_func?.(this.realtime, seconds);
    };
    const end = () => {
      this.show(0);
      this.renew?.();
      this.complete_func?.();
    };
    this.time_timer = Timer.Inst().AddCountDownCT(tick, end, this.start + seconds);
  }

  /**
   * Counts down to a time of the server. A function names the next such time, a midnight or a Monday: when that has
   * come, the count begins anew.
   */
  StampTime(endTime: number | (() => number), ...format: Format): void {
    const isRepeated = typeof endTime === 'function';
    this.TotalTime((isRepeated ? endTime() : endTime) - gameClock.server, ...format);
    if (isRepeated) this.renew = () => this.StampTime(endTime, ...format);
  }

  /** Counts up from `start` seconds, without an end when none is given. */
  CreateRunTime(start = 0, end?: number, ...format: Format): void {
    this.begin(format);
    const tick = () => {
      const time = Math.min(start + this.realtime, end ?? Number.POSITIVE_INFINITY);
      this.show(time);
      this.update_func?.();
      if (end === undefined || time < end) return;
      this.CloseCountDownTime();
      this.complete_func?.();
    };
    this.time_timer = Timer.Inst().AddRunTimer(tick, 1, undefined, false);
    tick();
  }

  /** The same between two times, seen from now. */
  CreateRunTimestamp(startTime: number, endTime?: number, ...format: Format): void {
    const fromNow = (time: number) => Math.max(0, time - gameClock.server);
    this.CreateRunTime(fromNow(startTime), endTime === undefined ? undefined : fromNow(endTime), ...format);
  }

  /** Shows a text in place of a count. */
  SetTime(text: string): void {
    this.CloseCountDownTime();
    this.write(text);
  }

  CloseCountDownTime(): void {
    Timer.Inst().CancelTimer(this.time_timer);
    this.time_timer = undefined;
  }

  /** The whole seconds since the count began. */
  private get realtime(): number {
    return Math.floor(gameClock.server - this.start + rounding);
  }

  private begin([type = TimeFormatType.TYPE_TIME_0, text, endText]: Format): void {
    this.CloseCountDownTime();
    this.renew = undefined;
    this.start = gameClock.server;
    this.show_type = type;
    this.format_text = text ?? undefined;
    this.end_text = endText ?? undefined;
  }

  // ---- looks

  /** `complete` hears of the end, `update` of every tick: the seconds gone and, counting down, all of them. */
  SetCallBack(complete?: () => void, update?: (passed?: number, total?: number) => void): void {
    this.complete_func = complete;
    this.update_func = update;
  }

  /** Words the time in place of the format. */
  SetShowCallBack(show?: (parts: TimeParts) => string): void {
    this.show_func = show;
  }

  SetOutline(use: boolean, color: string = COLORSTR.White, width = 2): void {
    this.outline = use ? { color, width } : null;
  }

  set Align(value: UIText['align']) {
    this.viewNode.title.align = value;
  }
  set VerticalAlign(value: UIText['valign']) {
    this.viewNode.title.valign = value;
  }
  /** On: single digits stand without a 0 in front. */
  set NoneZero(value: boolean) {
    this.none_zero = value;
  }

  private show(time: number): void {
    const seconds = Math.max(0, time);
    if (seconds === 0 && this.end_text !== undefined) {
      this.write(this.end_text);
      return;
    }
    const words =
      this.show_func?.(TimeHelper.FormatDHMS(seconds)) ?? timeText(seconds, this.show_type, !this.none_zero);
    this.write(putTime(words, this.format_text));
  }

  private write(text: string): void {
    if (this.isDisposed) return;
    const { outline } = this;
    UH.SetText(this.viewNode.title, outline ? RichTextOutLine(text, outline.color, outline.width) : text);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.CloseCountDownTime();
  }
}
