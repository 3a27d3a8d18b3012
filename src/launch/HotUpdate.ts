import { parseJson } from '#framework/helpers/parseJson';
import { storedText, storeText } from '#framework/helpers/storage';
import { HTTP } from '#framework/net/HTTP';
import { environment } from '#platform/env/Environment';
import { type Build, isTrusted, runningBuild, setRunningBuild, storeRecord, versionOf } from './builds';
import { PackageData } from './PackageData';
import type { BundleVersions } from './QueryData';
import { type ResourceIndex, serveResources } from './serveResources';
import { withLimit } from './withLimit';

/** The code for which the program has restarted, until a start succeeds: code that does not run is tried once. */
const triedKey = 'hotTriedVersion';

/** Brings the program to the build that the query data announces. */
export const HotUpdate = {
  /** Whether the program must restart, to run the announced code. */
  loadLocBundle(): boolean {
    const running = runningBuild();
    const next = announcedBuild(running);
    if (next === undefined) return false;
    if (!isTrusted(next, PackageData.Inst().getIsDebug())) {
      console.error('The announced build is refused:', next.address, next.vers);
      return false;
    }
    console.log('Bundles:', next.vers, next.address);
    setRunningBuild(next);
    const { main } = next.vers;
    if (!main || main === running.vers.main || main === storedText(triedKey)) return false;
    // Without a memory of it every start would end in the next restart.
    return storeText(triedKey, main) && storeRecord(next);
  },

  /** Lets the announced resources serve the client; when they can't be had the installed ones do. */
  loadResources(done: (error: Error | null) => void): void {
    const { address, vers } = runningBuild();
    if (address === '' || !vers.resources) {
      done(null);
      return;
    }
    const url = `${address}/${indexFile(vers)}`;
    const receive = withLimit((_status, _answer, text) => {
      if (versionOf(text) !== vers.resources) {
        done(new Error(`${url} is not what was announced`));
        return;
      }
      installedIndex((installed) => {
        serveResources(address, parseJson(text) as ResourceIndex, installed);
        done(null);
      });
    });
    HTTP.GetString(url, receive);
  },

  startSucceeded(): void {
    if (storedText(triedKey)) storeText(triedKey, '');
  },
};

const indexFile = (vers: BundleVersions): string => `resources.${vers.resources}.json`;

/** Nothing when the query data names no complete build. */
function announcedBuild(running: Build): Build | undefined {
  const { param_list, version_info } = PackageData.Inst().getQueryData()!;
  const { isDebug, update_url, update_info } = PackageData.Inst().getGameUserInfo();
  const vers = (isDebug && update_info) || version_info.assets_info;
  const isSecond = param_list.update_url2 !== undefined && param_list.update_url2 === running.address;
  const address = isSecond ? running.address : (isDebug && update_url) || param_list.update_url;
  return vers && address ? { vers, address } : undefined;
}

/** The list of the installed resources, which only a native host has at hand. */
function installedIndex(done: (index: ResourceIndex | undefined) => void): void {
  const installed = parseJson(storedText('localBundleVers')) as BundleVersions | null;
  if (environment().kind !== 'native' || !installed?.resources) {
    done(undefined);
    return;
  }
  environment().readText(indexFile(installed), (text) => {
    done((parseJson(text) as ResourceIndex | null) ?? undefined);
  });
}
