import { storeText } from '#framework/helpers/storage';
import { type Environment, environment } from '#platform/env/Environment';
import { type Build, isTrusted, setRunningBuild, takeRecord, versionOf } from './builds';
import { givenPackage, isOn } from './givenPackage';
import type { BundleVersions } from './QueryData';

/** What the client's code bundle offers. */
export interface ClientCode {
  start(environment: Environment): Promise<void>;
}

const patience = 20_000;

/** Starts the code that an earlier run has chosen, or the installed code when there is none or anything is wrong with it. */
export async function launch(
  installed: BundleVersions,
  loadInstalled: () => Promise<ClientCode>,
): Promise<void> {
  storeText('localBundleVers', JSON.stringify(installed));
  const chosen = takeRecord();
  const mayRun = chosen !== undefined && isTrusted(chosen, isOn(givenPackage().isDebug));
  const code = mayRun ? await loadNewer(chosen, installed) : undefined;
  setRunningBuild(chosen !== undefined && code !== undefined ? chosen : { vers: installed, address: '' });
  if (code === undefined) {
    await (await loadInstalled()).start(environment());
    return;
  }
  try {
    await code.start(environment());
  } catch (error) {
    console.error('The newer build does not start:', error);
    environment().reload();
  }
}

/** Nothing when the code can't be had or is not what was announced. */
async function loadNewer(
  { vers, address }: Build,
  installed: BundleVersions,
): Promise<ClientCode | undefined> {
  if (!vers.main || vers.main === installed.main) return undefined;
  const url = `${address}/main.${vers.main}.js`;
  try {
    const code = await fetchText(url);
    if (versionOf(code) !== vers.main) throw new Error('It is not what was announced');
    // The name makes error lines readable, which would else hold the whole code.
    const source = `${code}\n//# sourceURL=main.${vers.main}.js`;
    return await import(
      /* @vite-ignore */ `data:text/javascript;charset=utf-8,${encodeURIComponent(source)}`
    );
  } catch (error) {
    console.error(`${url} can't be used:`, error);
    return undefined;
  }
}

function fetchText(url: string): Promise<string> {
  return new Promise((resolve, reject) => {
    setTimeout(() => reject(new Error('No answer')), patience);
    environment().http({ method: 'GET', url }, (result) => {
      if (result.ok && result.status === 200) resolve(result.text);
      else reject(new Error(result.ok ? `Status ${result.status}` : 'Network error'));
    });
  });
}
