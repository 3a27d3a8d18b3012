import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Timer } from '#framework/Timer';

/** Seconds after which nobody waits for a server's answer any more. */
const patience = 5;

const waiting = new Set<(isProved: boolean) => void>();

/**
 * Waits until the data shows that a request has succeeded, and tells whether it did. Gives up on an error notice and
 * after a few seconds, so that no success is claimed that never was and no button stays dead.
 */
export function whenProved(data: object, isProved: () => boolean, done: (isProved: boolean) => void): void {
  const collector = HandleCollector.Create();
  const end = (isTrue: boolean) => {
    if (!waiting.delete(end)) return;
    HandleCollector.Destory(collector);
    Timer.Inst().CancelTimer(limit);
    done(isTrue);
  };
  waiting.add(end);
  collector.Add(SMDHandle.Create(data, () => isProved() && end(true)));
  const limit = Timer.Inst().AddRunTimer(() => end(false), patience, 1, false);
}

/** The server has refused something: what is still waited for will not come. */
export function dropProofs(): void {
  for (const end of waiting) end(false);
}
