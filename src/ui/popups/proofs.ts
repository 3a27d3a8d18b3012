import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Timer } from '#framework/Timer';

/** Seconds after which nobody waits for a server's answer any more. */
const patience = 5;

const waiting = new Set<() => void>();

/**
 * Calls back once the data shows that a request has succeeded. Gives up on an error notice or after a few seconds,
 * so that no success is claimed that never was; `givenUp` is told of that.
 */
export function whenProved(
  data: object,
  isProved: () => boolean,
  done: () => void,
  givenUp: () => void = () => {},
): void {
  const collector = HandleCollector.Create();
  const end = () => {
    waiting.delete(giveUp);
    HandleCollector.Destory(collector);
    Timer.Inst().CancelTimer(limit);
  };
  const giveUp = () => {
    if (!waiting.has(giveUp)) return;
    end();
    givenUp();
  };
  const check = () => {
    if (!isProved()) return;
    end();
    done();
  };
  waiting.add(giveUp);
  collector.Add(SMDHandle.Create(data, check));
  const limit = Timer.Inst().AddRunTimer(giveUp, patience, 1, false);
}

/** The server has refused something: what is still waited for will not come. */
export function dropProofs(): void {
  for (const giveUp of waiting) giveUp();
}
