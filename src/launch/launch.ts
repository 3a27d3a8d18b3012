import { storeText } from '#framework/helpers/storage';
import { type Environment, environment } from '#platform/env/Environment';
import { BuildFiles, type InstalledBuild } from './BuildFiles';
import { type Build, checked, forgetStarts, giveUp, isTrusted, setRunningBuild, takeRecord } from './builds';
import { arrival } from './download';
import { givenPackage, isOn } from './givenPackage';
import { remoteFiles } from './remoteFiles';

/** What the client's code bundle offers. */
export interface ClientCode {
  start(environment: Environment): Promise<void>;
}

/** Makes a module of a code bundle, which errors name as told. */
type RunCode = (code: Uint8Array, name: string) => Promise<ClientCode>;

/** Starts the build that an earlier run has chosen, or the installed one when there is none or anything is wrong with it. */
export async function launch(installed: InstalledBuild, run: RunCode): Promise<void> {
  storeText('localBundleVers', JSON.stringify(installed.vers));
  const chosen = takeRecord();
  const isNewer = chosen !== undefined && chosen.vers.main !== installed.vers.main;
  arrival.total = installed.allBytes;
  if (isNewer && isTrusted(chosen, isOn(givenPackage().isDebug)) && (await startNewer(chosen, run))) return;
  arrival.bytes = 0;
  arrival.total = installed.startBytes;
  const build: Build = { vers: installed.vers, address: '', missing: chosen?.vers.main };
  const code = await loadBuild(build, Promise.resolve(new BuildFiles('', installed.files)), run);
  await code.start(environment());
}

/** False when not all of the build can be had. */
async function startNewer(build: Build, run: RunCode): Promise<boolean> {
  let code: ClientCode;
  try {
    code = await loadBuild(build, remoteFiles(build), run);
  } catch (error) {
    console.error("The newer build can't be used:", error);
    // Perhaps only the line is bad today.
    forgetStarts(build);
    return false;
  }
  try {
    await code.start(environment());
  } catch (error) {
    console.error('The newer build does not start:', error);
    giveUp(build);
    environment().reload();
  }
  return true;
}

/** Code and resources belong together: one is not used without the other. */
async function loadBuild(build: Build, listed: Promise<BuildFiles>, run: RunCode): Promise<ClientCode> {
  const open = async () => {
    const files = await listed;
    await files.open();
    return files;
  };
  const main = build.vers.main!;
  const script = new BuildFiles(build.address, { 'main.js': main });
  const read = (bytes: Uint8Array) => checked(bytes, main);
  const [code, files] = await Promise.all([script.fetch('main.js', read), open()]);
  const client = await run(code, `main.${main}.js`);
  files.serve();
  setRunningBuild(build);
  return client;
}
