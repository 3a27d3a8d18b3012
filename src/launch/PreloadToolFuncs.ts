import { MD5 } from '#framework/helpers/MD5';
import { parseJson } from '#framework/helpers/parseJson';
import { HTTP, type HttpCallback } from '#framework/net/HTTP';
import { environment } from '#platform/env/Environment';
import { readGlobal } from '#platform/env/globals';
import { launchSettings } from './LaunchSettings';
import { withLimit } from './withLimit';

/** What the start-up and a few features need before anything else is there. */
export const PreloadToolFuncs = {
  /** One point of the second report channel; nobody hears whether it arrived. */
  report2(kind: string, id: string, texts: readonly string[]): void {
    const { reportAddress } = launchSettings();
    if (!reportAddress) return;
    const data = encodeURIComponent(JSON.stringify(texts));
    environment().http(
      { method: 'GET', url: `${reportAddress}?type=${kind}&id=${id}&data=${data}` },
      () => {},
    );
  },

  /** One answer per request: the status (-1 for a network failure), the JSON or null, and the text. */
  HttpGetJson(url: string, callback: HttpCallback<unknown>): void {
    const heard = withLimit(callback);
    HTTP.GetString(url, (status, text) => heard(status, parseJson(text), text));
  },

  md5Encode: MD5.encode,

  /** The mini-game host's own object, on such a host. */
  get wx(): { getSystemInfoSync(): { platform: string } } | undefined {
    return readGlobal('wx');
  },
};
