import { storedText, storeText } from '#framework/helpers/storage';
import { environment } from '#platform/env/Environment';
import type { MissingFile } from './download';

const reloadedKey = 'reloadedFor';

/**
 * The server's files may have changed since the page was stored or opened: a reload brings the new page. False when that
 * has been tried for this very file, which the new page names too.
 */
export function reloadFor({ message: address }: MissingFile): boolean {
  if (storedText(reloadedKey) === address || !storeText(reloadedKey, address)) return false;
  environment().reload();
  return true;
}
