import { Cfg } from '../tables/index';

/** What the player is told for a code of the server; a code without a text is shown as it is. */
export function errorText(code: number): string {
  return Cfg.ErrorInfo?.[code] ?? `ErrorCode No Generate ${code}`;
}
