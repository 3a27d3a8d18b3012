import { whenProved } from './proofs';

const asked = new Set<string>();

/**
 * Sends a request unless the one before of the same name is still unanswered: a second tap asks for nothing.
 * The data tells what the answer is, as for `whenProved`.
 */
export function askOnce(
  name: string,
  data: object,
  isAnswered: () => boolean,
  send: () => void,
  done?: (isAnswered: boolean) => void,
): void {
  if (asked.has(name)) return;
  asked.add(name);
  whenProved(data, isAnswered, (isTrue) => {
    asked.delete(name);
    done?.(isTrue);
  });
  send();
}
