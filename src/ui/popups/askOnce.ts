import { whenProved } from './proofs';

const asked = new Set<string>();

/** Whether the last request of the name still waits for its answer. */
export const isUnanswered = (name: string): boolean => asked.has(name);

/**
 * Sends a request unless the one before of the same name is still unanswered, and tells whether it went out. What the
 * request blocks, plays, closes or forgets belongs behind that: `if (askOnce(…)) this.closeView()`.
 *
 * The name tells what is done to what: `wear harness 3`. Two things that can be asked for side by side need two names,
 * or the second is lost without a word. What touches several things, the change of two places or new goods in all
 * slots of a shop, has the names of them all.
 *
 * `isAnswered` looks at what this very request changes in `data`: the level that rises, the flag that it sets, the
 * count of purchases. "Another record than before" is no proof: other answers renew it too, would free the request
 * too early, and a double tap would pay twice.
 *
 * `done` always comes later, once: true with the answer, false after a refusal, a lost connection or when the server
 * has gone on without an answer. A line that stands still frees nothing: the request is still on its way.
 */
export function askOnce(
  name: string | readonly string[],
  data: object,
  isAnswered: () => boolean,
  send: () => void,
  done?: (isAnswered: boolean) => void,
): boolean {
  const names = [name].flat();
  if (names.some(isUnanswered)) return false;
  for (const one of names) asked.add(one);
  const finish = (isTrue: boolean) => {
    for (const one of names) asked.delete(one);
    done?.(isTrue);
  };
  whenProved(data, isAnswered, finish);
  send();
  return true;
}

/**
 * The same where the answer is known by a value that it changes: a level, a flag, or a record by all that it holds.
 * That a record was sent again proves nothing.
 */
export function askChange(
  name: string | readonly string[],
  data: object,
  mark: () => unknown,
  send: () => void,
  done?: (isAnswered: boolean) => void,
): boolean {
  const content = () => JSON.stringify(mark());
  const before = content();
  return askOnce(name, data, () => content() !== before, send, done);
}
