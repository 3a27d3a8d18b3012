import { parseJson } from '#framework/helpers/parseJson';
import type { HttpCallback } from '#framework/net/HTTP';
import { environment, type HttpResult } from '#platform/env/Environment';
import { publishGlobal, readGlobal } from '#platform/env/globals';
import { guard } from '#platform/events';
import { PackageData } from './PackageData';
import { withLimit } from './withLimit';

/** Newer code brings its own copy of this module, so the answer waits in a global. */
const earlyKey = 'earlyQuery';

/** Asks for the query data while the code is still on its way. */
export function askEarly(): void {
  PackageData.Inst().init();
  const request = { method: 'GET', url: PackageData.Inst().query_url } as const;
  const answer = new Promise<HttpResult>((done) => {
    environment().http(request, (result) => {
      // Whoever comes after a failure asks anew.
      if (!result.ok) publishGlobal(earlyKey, undefined);
      done(result);
    });
  });
  publishGlobal(earlyKey, answer);
}

/** Hands the answer to the first who wants it; false when nothing was asked, or in vain. */
export function takeEarly(callback: HttpCallback<unknown>): boolean {
  const answer = readGlobal<Promise<HttpResult>>(earlyKey);
  publishGlobal(earlyKey, undefined);
  if (answer === undefined) return false;
  const heard = withLimit(callback);
  answer.then((result) => {
    const values = result.ok ? [result.status, parseJson(result.text), result.text] : [-1, null, ''];
    guard(callback, heard, undefined, ...values);
  });
  return true;
}
