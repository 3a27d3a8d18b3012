import { clock } from '#platform/clock';
import { environment, type HttpRequest } from '#platform/env/Environment';
import { guard } from '#platform/events';
import { LogDebug } from '../Debugger';
import { parseJson } from '../helpers/parseJson';

/** The status is -1 after a network failure, with "Network error" as the text. */
export type HttpCallback<T> = (status: number, result: T, text: string) => void;

const NETWORK_FAILURE = -1;

/** Requests with exactly one callback each. Whoever asks judges the status. */
export class HTTP {
  static GetString(url: string, callback?: HttpCallback<string>): void {
    send({ method: 'GET', url }, (text) => text, '', callback);
  }

  /** The address must already hold a query: the running time is added to it against caches. */
  static GetJson(url: string, callback?: HttpCallback<unknown>): void {
    // Queries carry account tokens and signatures, which no log may show.
    LogDebug(url.replace(/[?#].*$/s, ''));
    send({ method: 'GET', url: `${url}&v=${clock.sinceStart}` }, parseJson, null, callback);
  }

  static PostJson(url: string, body: unknown, callback?: HttpCallback<unknown>): void {
    const text = typeof body === 'string' ? body : JSON.stringify(body);
    send({ method: 'POST', url, body: text }, parseJson, null, callback);
  }
}

function send<T>(
  request: HttpRequest,
  read: (text: string) => T,
  nothing: T,
  callback: HttpCallback<T> | undefined,
): void {
  environment().http(request, (result) => {
    if (callback === undefined) return;
    if (result.ok) guard(callback, callback, undefined, result.status, read(result.text), result.text);
    else guard(callback, callback, undefined, NETWORK_FAILURE, nothing, 'Network error');
  });
}
