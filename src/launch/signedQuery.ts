import { MD5 } from '#framework/helpers/MD5';
import { launchSettings } from './LaunchSettings';

/** The values as a query, signed as they are before the encoding. */
export function signedQuery(values: Readonly<Record<string, string | number>>): string {
  const sign = MD5.encode(Object.values(values).join('') + launchSettings().reportSalt);
  return Object.entries({ ...values, sign })
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&');
}
