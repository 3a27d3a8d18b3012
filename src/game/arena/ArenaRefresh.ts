/*
 * Keeps the refresh button of a window in step with a pause that is stored as its end, in server
 * seconds. `buy` checks the gold and sends the request, a completed purchase stores the end, and
 * `update` turns what is left into a title for the `show` callback. The owner calls `update` on
 * opening and `cancel` on closing.
 */
import { Language } from '#config/Language';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import { askChange } from '#ui/popups/askOnce';
import { ARENA_OP_TYPE } from './ARENA_OP_TYPE';
import { ArenaCtrl } from './ArenaCtrl';
import { ArenaData, arenaRefresh } from './ArenaData';

const serverSecond = () => Math.floor(gameClock.server);

/** Buys new opponents, with a pause in between that outlasts the window: the device remembers it for the role. */
export class ArenaRefresh {
  private timer: TimerHandle | undefined;
  private isShown = false;

  constructor(private readonly show: (title: string, isPausing: boolean) => void) {}

  buy(): void {
    const data = ArenaData.Inst();
    if (!mayPay(CommonId.Gold, data.RefreshEqualCost())) return;
    const opponents = () => data.GetArenaMainData()?.roleinfo.map(({ roleId }) => roleId);
    askChange(
      arenaRefresh,
      data.result_info,
      () => [Item.GetNum(CommonId.Gold), opponents()],
      () => ArenaCtrl.Inst().SendArenaReq(ARENA_OP_TYPE.REFRESH),
      (isDone) => isDone && this.beginPause(),
    );
  }

  private beginPause(): void {
    const end = serverSecond() + ArenaData.Inst().RefreshEqualCd();
    LocalStorageHelper.PrefsInt(LocalStorageHelper.ArenaCd(), end);
    // The answer may come after the window has closed. The end is stored all the same, but no
    // timer is started for a window that is gone.
    if (this.isShown) this.update();
  }

  /** Shows how long the pause still takes, and goes on every second until it is over. */
  update(): void {
    this.isShown = true;
    const left = LocalStorageHelper.PrefsInt(LocalStorageHelper.ArenaCd()) - serverSecond();
    // At 0 the pause still holds, so the button is freed one second after the stored end. With 125
    // left the title gets 2 and 5.
    if (left < 0) {
      this.stop();
      this.show(Language.PeakArena.BtnFlush, false);
      return;
    }
    this.show(Format(Language.UiTimeMeter.TimeStr8, Math.floor(left / 60), left % 60), true);
    // `??=` keeps a single timer, although each tick comes through here again.
    this.timer ??= Timer.Inst().AddRunTimer(() => this.update(), 1, undefined, false);
  }

  /** The window closes. */
  cancel(): void {
    this.isShown = false;
    this.stop();
  }

  private stop(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
  }
}
