import { storedText, storeText } from '#framework/helpers/storage';
import { environment } from '#platform/env/Environment';
import type { InstalledBuild } from './BuildFiles';

const reloadedKey = 'reloadedFor';

/**
 * Where a file of the page's build is missing, the server's files may have changed since the page was stored or opened: a
 * reload brings the new page. False when that has been tried for this very build.
 */
export function reloadFor({ vers }: InstalledBuild): boolean {
  const build = JSON.stringify(vers);
  if (storedText(reloadedKey) === build || !storeText(reloadedKey, build)) return false;
  environment().reload();
  return true;
}
