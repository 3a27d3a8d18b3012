/*
 * Asks the account service to verify the account and repeats the request until an answer is valid
 * or the retries are used up. A cycle begins in start; ask sends one request, and the answer goes
 * to succeed or to fail, which books the next ask on a timer or gives up. These steps share the
 * cycle number, the failure count, the timer and the mask, and cancel clears up after an older
 * cycle before a new one begins.
 */
import { Tip } from '#config/texts/shared';
import { HTTP } from '#framework/net/HTTP';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { ReportManager, ReportType } from '#game/host/ReportManager';
import { PackageData } from '#launch/PackageData';
import { Progress } from '#launch/Progress';
import { reportProgress } from '#launch/reportProgress';
import { withLimit } from '#launch/withLimit';
import { environment } from '#platform/env/Environment';
import { LoginData, type VerifyAnswer } from './LoginData';
import { maskAfter } from './maskAfter';
import { prompt } from './prompt';

/** Told once per cycle: the answer, or nothing when the cycle gave up. */
export type VerifyCallback = (answer?: VerifyAnswer) => void;

/**
 * A cycle sends up to 7 requests: the first six failures find a count of 0 to 5 and book a retry,
 * the seventh finds 6 and gives up.
 */
const mostRetries = 6;
/**
 * Seconds from a failure to the next request.
 */
const retryPause = 2;

/** Has the account verified over HTTP, again and again while the service fails. One cycle runs at a time. */
export class AccountVerification {
  /** Numbers the cycles, to tell answers for an older one. */
  private cycle = 0;
  private failures = 0;
  private retry: TimerHandle | undefined;
  private endMask = () => {};

  start(done: VerifyCallback, address: string): void {
    this.cancel();
    this.endMask = maskAfter();
    this.ask(done, address);
  }

  /** The cycle's callback is not called any more. */
  cancel(): void {
    // A request that is still out is not aborted; its answer carries the old number and is dropped
    // on arrival.
    this.cycle++;
    Timer.Inst().CancelTimer(this.retry);
    this.endMask();
    this.failures = 0;
  }

  private ask(done: VerifyCallback, address: string): void {
    const { cycle } = this;
    ReportManager.Inst().sendPoint(ReportType.beginLogin, ['0', address]);
    const receive = withLimit((status, answer) => {
      if (cycle !== this.cycle) return;
      reportProgress(Progress.VerifyAnswer);
      if (status === 200 && isVerified(answer)) this.succeed(answer, done);
      else this.fail(answer as Partial<VerifyAnswer> | null, () => this.ask(done, address), done);
    });
    HTTP.GetJson(address + accountQuery(), receive);
  }

  private succeed(answer: VerifyAnswer, done: VerifyCallback): void {
    reportProgress(Progress.VerifyDone);
    reportProgress(Progress.VerifyDone2);
    this.failures = 0;
    this.endMask();
    PackageData.Inst().setMerger_spid(answer.user.merger_spid);
    // Stored before the callback runs, because LoginView's onVerify reads the user and the chosen
    // server from LoginData.
    LoginData.Inst().SetLoginData(answer);
    done(answer);
    ReportManager.Inst().sendPoint(ReportType.endLogin, [answer.user.account, 'true']);
    reportProgress(Progress.VerifyStored);
  }

  private fail(answer: Partial<VerifyAnswer> | null, again: () => void, done: VerifyCallback): void {
    // One answer can report both points, and an empty one reports neither.
    if (answer && answer.ret !== 0) reportProgress(Progress.VerifyRefused);
    if (answer && !answer.user) reportProgress(Progress.VerifyNoUser);
    if (this.failures === mostRetries) {
      this.giveUp(done);
      return;
    }
    // Only the first failure of a cycle changes the mask and reports the failed login; the later
    // ones leave that mask up.
    if (this.failures === 0) {
      this.endMask();
      this.endMask = maskAfter(0);
      ReportManager.Inst().sendPoint(ReportType.endLogin, ['0', 'false']);
    }
    this.failures++;
    this.retry = Timer.Inst().AddRunTimer(again, retryPause, 1, false);
  }

  private giveUp(done: VerifyCallback): void {
    reportProgress(Progress.VerifyGaveUp);
    this.failures = 0;
    done();
    this.endMask();
    prompt(Tip.loginError);
    reportProgress(Progress.VerifyFailureShown);
  }
}

function isVerified(answer: unknown): answer is VerifyAnswer {
  // A null answer becomes an empty object, so taking it apart does not throw and the check simply
  // fails.
  const { ret, user } = (answer ?? {}) as Partial<VerifyAnswer>;
  return ret === 0 && typeof user === 'object' && user !== null;
}

function accountQuery(): string {
  const { accountId, token = '' } = LoginData.Inst().GetLoginData();
  // The service decodes the account and the token once more than usual.
  const twice = (text: string) => encodeURIComponent(encodeURIComponent(text));
  const spid = encodeURIComponent(PackageData.Inst().getPlatSpid());
  const device = encodeURIComponent(environment().system.name);
  const time = Math.floor(gameClock.server);
  return `?spid=${spid}&device=${device}&userId=${twice(accountId)}&timestamp=${time}&sign=${twice(token)}`;
}
