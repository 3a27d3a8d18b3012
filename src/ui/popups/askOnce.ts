import { whenProved } from './proofs';

const asked = new Set<string>();

/**
 * Sends a request unless the one before of the same name is still unanswered, and tells whether it went out. What the
 * request blocks, plays or forgets belongs behind that: `if (askOnce(…)) this.setDrawing(true)`.
 *
 * `isAnswered` looks at what this very request changes in `data`: the level that rises, the flag that it sets, the
 * count of purchases. "Another record than before" is no proof where other answers renew the record too: they would
 * free the request too early, and a double tap would pay twice. Two things that can be asked for side by side need
 * two names.
 *
 * `done` always comes later, once: true with the answer, false after a refusal, a lost connection or a few seconds.
 */
export function askOnce(
  name: string,
  data: object,
  isAnswered: () => boolean,
  send: () => void,
  done?: (isAnswered: boolean) => void,
): boolean {
  if (asked.has(name)) return false;
  asked.add(name);
  whenProved(data, isAnswered, (isTrue) => {
    asked.delete(name);
    done?.(isTrue);
  });
  send();
  return true;
}
