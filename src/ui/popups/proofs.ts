import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Timer } from '#framework/Timer';

/** Seconds after which nobody waits for a server's answer any more. */
const patience = 5;

const waiting = new Set<() => void>();

/**
 * Calls back once the data shows that a request has succeeded. Gives up on an error notice or after a few seconds,
 * so that no success is claimed that never was.
 */
export function whenProved(data: object, isProved: () => boolean, done: () => void): void {
  const collector = HandleCollector.Create();
  const end = () => {
    if (!waiting.delete(end)) return;
    HandleCollector.Destory(collector);
    Timer.Inst().CancelTimer(limit);
  };
  const check = () => {
    if (!isProved()) return;
    end();
    done();
  };
  waiting.add(end);
  collector.Add(SMDHandle.Create(data, check));
  const limit = Timer.Inst().AddRunTimer(end, patience, 1, false);
}

/** The server has refused something: what is still waited for will not come. */
export function dropProofs(): void {
  for (const end of waiting) end();
}
