import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Timer, type TimerHandle } from '#framework/Timer';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { clock } from '#platform/clock';

/** Seconds after which a request counts as unanswered once the server has answered a later one. */
const patience = 5;

/** Somebody who waits for the answer to a request. */
export class AnswerWait {
  private static readonly all = new Set<AnswerWait>();
  private readonly begin = clock.sinceStart;
  private readonly limit: TimerHandle;
  /** What holds before the answer says nothing about it. */
  private readonly isProof: boolean;

  /**
   * `done` hears once whether the answer came: not after a refusal or a lost connection, nor when the server has gone
   * on to what it was asked some seconds later. While the line stands still the request is on its way.
   */
  constructor(
    private readonly done: (isAnswered: boolean, isRefused: boolean) => void,
    private readonly isAnswered = () => false,
  ) {
    this.limit = Timer.Inst().AddRunTimer(() => this.giveUp(), patience, 1, false);
    this.isProof = !isAnswered();
    AnswerWait.all.add(this);
  }

  /** The answer may have come at last together with that to the later question, before anybody was told. */
  private giveUp(): void {
    const isAsked = TimeCtrl.Inst().AfterAnswers(() => this.end(this.isProof && this.isAnswered()));
    if (!isAsked) this.end(false);
  }

  end(isAnswered: boolean, isRefused = false): void {
    if (!AnswerWait.all.delete(this)) return;
    Timer.Inst().CancelTimer(this.limit);
    this.done(isAnswered, isRefused);
  }

  /** The server answers in the order of the requests: a refusal ends what began with the oldest unanswered one. */
  static refuse(): void {
    for (const wait of AnswerWait.all) if (wait.isProof && wait.isAnswered()) wait.end(true);
    const [oldest] = AnswerWait.all;
    for (const wait of AnswerWait.all) if (wait.begin === oldest?.begin) wait.end(false, true);
  }

  /** No answer will come any more. */
  static drop(): void {
    for (const wait of AnswerWait.all) wait.end(false);
  }
}

/**
 * Waits until the data shows that a request has succeeded, and tells whether it did. Gives up on an error notice,
 * without the connection and when the server has gone on without an answer, so that no success is claimed that never
 * was and no button stays dead. `isRefused` tells the error notice from the others: what it refuses is not worth asking
 * for again.
 */
export function whenProved(
  data: object,
  isProved: () => boolean,
  done: (isProved: boolean, isRefused: boolean) => void,
): void {
  const collector = HandleCollector.Create();
  const wait = new AnswerWait((isTrue, isRefused) => {
    HandleCollector.Destory(collector);
    done(isTrue, isRefused);
  }, isProved);
  collector.Add(SMDHandle.Create(data, () => isProved() && wait.end(true)));
}
