import {
  type Build,
  countStart,
  forgetStarts,
  isTrusted,
  runningBuild,
  setRunningBuild,
  storeRecord,
} from './builds';
import { PackageData } from './PackageData';
import { remoteFiles } from './remoteFiles';

/** Brings the program to the build that the query data announces. */
export const HotUpdate = {
  /** Whether the program must restart, to run the announced code. */
  loadLocBundle(): boolean {
    const next = announcedBuild();
    const main = next?.vers.main;
    const { vers, missing } = runningBuild();
    if (next === undefined || !main || main === vers.main || main === missing) return false;
    return countStart(main) && storeRecord(next);
  },

  /** Lets the announced resources serve the client, if they belong to the code that runs. */
  loadResources(done: (error: Error | null) => void): void {
    const running = runningBuild();
    const next = announcedBuild();
    const { main, resources } = next?.vers ?? {};
    if (
      next === undefined ||
      !resources ||
      main !== running.vers.main ||
      resources === running.vers.resources
    ) {
      done(null);
      return;
    }
    const load = async () => {
      const files = await remoteFiles(next);
      files.serve();
      setRunningBuild({ ...next, vers: { main, resources } });
    };
    load().then(() => done(null), done);
  },

  /** The main screen is open. */
  startSucceeded(): void {
    forgetStarts(runningBuild());
  },
};

/**
 * Nothing when the query data names no complete build, or one that may not run; and where no launch script has
 * started the code, since none could start other code: a mini-game is updated by its host.
 */
function announcedBuild(): Build | undefined {
  const running = runningBuild();
  if (running.vers.main === undefined) return undefined;
  const { param_list, version_info } = PackageData.Inst().getQueryData()!;
  const { isDebug, update_url, update_info } = PackageData.Inst().getGameUserInfo();
  const vers = (isDebug && update_info) || version_info.assets_info;
  const first = withoutSlash((isDebug && update_url) || param_list.update_url);
  const isSecond = running.address !== '' && withoutSlash(param_list.update_url2) === running.address;
  const address = isSecond ? running.address : first;
  if (!vers || !address) return undefined;
  const build = { vers, address };
  if (isTrusted(build, isDebug)) return build;
  console.error('The announced build is refused:', address, vers);
  return undefined;
}

/** Some file stores refuse addresses with two slashes. */
const withoutSlash = (address = ''): string => address.replace(/\/+$/, '');
