import { guard } from '../events';
import type { HttpRequest, HttpResult } from './Environment';

/** One request through the standard `fetch`, with exactly one outcome. */
export async function fetchHttp(
  { method, url, body }: HttpRequest,
  done: (result: HttpResult) => void,
): Promise<void> {
  let result: HttpResult = { ok: false };
  try {
    const response = await fetch(url, { method, body });
    result = { ok: true, status: response.status, text: await response.text() };
  } catch {
    // The caller learns of it by the result.
  }
  guard(done, done, undefined, result);
}
