import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { utf8Bytes, utf8Text } from '#framework/helpers/utf8';
import { type InstalledBuild, PackFile } from '#launch/BuildFiles';
import { type Build, isTrusted, runningBuild, versionOf } from '#launch/builds';
import { HotUpdate } from '#launch/HotUpdate';
import { launch } from '#launch/launch';
import { PackageData } from '#launch/PackageData';
import { environment, useEnvironment } from '#platform/env/Environment';
import { HttpService } from '#server/services/HttpService';
import type { MemoryStorage } from '#tests/fixtures/MemoryStorage';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { joinTexts } from '../scripts/joinTexts';
import { TestClient } from './TestClient';

const folder = mkdtempSync(join(tmpdir(), 'builds-'));
const files = new HttpService({
  '/': (_query, path) =>
    existsSync(join(folder, path)) ? readFileSync(join(folder, path), 'utf8') : undefined,
});
const codeOf = (name: string) => `export async function start() { globalThis.startedCode.push('${name}'); }`;
let address: string;
let installed: InstalledBuild;
let next: InstalledBuild;
let started: string[];

/** Writes a file under the name of its version. */
function write(name: string, text: string): string {
  const version = versionOf(utf8Bytes(text));
  writeFileSync(join(folder, name.replace('.', `.${version}.`)), text);
  return version;
}

/** A build whose code and resources tell its name. */
function writeBuild(name: string, code = codeOf(name), index = '{"files":{},"standIns":{}}'): InstalledBuild {
  const texts = new Map([
    ['index.json', index],
    ['name', name],
  ]);
  const files = Object.fromEntries(
    Object.values(PackFile).map((file) => [
      file,
      write(file, joinTexts(file === PackFile.Start ? texts : new Map())),
    ]),
  );
  const vers = { main: write('main.js', code), resources: write('resources.json', JSON.stringify(files)) };
  return { vers, files, startBytes: 1, allBytes: 1 };
}

beforeAll(async () => {
  address = `http://127.0.0.1:${await files.listen(0)}`;
  installed = writeBuild('old');
  next = writeBuild('new');
  // The installed build lies beside the page.
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', (url: string, options: RequestInit) => fetch(new URL(url, `${address}/`), options));
});
afterAll(() => {
  files.close();
  rmSync(folder, { recursive: true });
  vi.unstubAllGlobals();
});
beforeEach(() => {
  started = [];
  Object.assign(globalThis, { startedCode: started });
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
});

/** What the launch script does on a device where the old build is installed: the code and the resources that run. */
async function launchOn(storage: MemoryStorage, build = installed): Promise<(string | undefined)[]> {
  useEnvironment(Object.assign(new NodeEnvironment(), { storage }));
  started.length = 0;
  await launch(build, (code) => import(`data:text/javascript,${encodeURIComponent(utf8Text(code))}`));
  const resources = await new Promise<string | undefined>((done) => environment().readText('name', done));
  return [...started, resources];
}

/** Starts the client on the device while the query data announces a build; answers whether the program restarts. */
async function restarts(client: TestClient, vers?: Build['vers'], isDebug = true): Promise<boolean> {
  Object.assign(client.world.query.param_list, { update_url: `${address}/` });
  client.world.query.version_info.assets_info = vers;
  const restarted = await client.restart({ hotUpdate: true, isDebug });
  await restarted.until(
    'the start has gone on',
    () => restarted.environment.recorded.reloads > 0 || restarted.isOpen('LoginView'),
  );
  return restarted.environment.recorded.reloads > 0;
}

test('adopts the announced build for one launch', async () => {
  const client = await TestClient.start();
  const { storage } = client.environment;
  expect(await launchOn(storage)).toEqual(['old', 'old']);
  expect(await restarts(client, next.vers)).toBe(true);
  expect(await launchOn(storage)).toEqual(['new', 'new']);
  expect(await restarts(client, next.vers)).toBe(false);
  expect(await launchOn(storage)).toEqual(['old', 'old']);
});

test.each<[what: string, vers: () => Build['vers']]>([
  ['code is unreachable', () => ({ ...next.vers, main: '0'.repeat(32) })],
  ['code is broken', () => writeBuild('broken', 'export {').vers],
  [
    'list of resources is unreachable',
    () => ({ ...writeBuild('b', codeOf('b')).vers, resources: '0'.repeat(32) }),
  ],
  [
    'second pack is missing',
    () => {
      const { files, vers } = writeBuild('c');
      const resources = write('resources.json', JSON.stringify({ ...files, [PackFile.Game]: 'gone' }));
      return { ...vers, resources };
    },
  ],
  [
    'code is not what it claims to be',
    () => {
      const main = '1'.repeat(32);
      writeFileSync(join(folder, `main.${main}.js`), codeOf('foreign'));
      return { ...next.vers, main };
    },
  ],
])(
  'runs the whole installed build when the announced %s, and does not restart for it again before the next launch',
  async (_, vers) => {
    const client = await TestClient.start();
    const { storage } = client.environment;
    await launchOn(storage);
    const announced = vers();
    expect(await restarts(client, announced)).toBe(true);
    expect(await launchOn(storage)).toEqual(['old', 'old']);
    // Resources that belong to other code are left alone.
    expect(await restarts(client, announced)).toBe(false);
    expect(runningBuild().vers).toEqual(installed.vers);
    HotUpdate.startSucceeded();
    await launchOn(storage);
    expect(await restarts(client, announced)).toBe(true);
  },
);

test.each([
  ['never gets on is tried three times', false, [true, true, true, false, false]],
  ['reaches the main screen is started each time', true, [true, true, true, true, true]],
])('a newer build that %s, though the installed one works', async (_, getsOn, expected) => {
  const client = await TestClient.start();
  const { storage } = client.environment;
  const starts: boolean[] = [];
  for (const _start of expected) {
    await launchOn(storage);
    const isTried = await restarts(client, next.vers);
    starts.push(isTried);
    if (isTried) expect(await launchOn(storage)).toEqual(['new', 'new']);
    if (!isTried || getsOn) HotUpdate.startSucceeded();
  }
  expect(starts).toEqual(expected);
});

test('a page whose tables and other files are both gone is reloaded once', async () => {
  const storage = new NodeEnvironment().storage as MemoryStorage;
  const files = { ...installed.files, [PackFile.Tables]: 'gone', [PackFile.Game]: 'gone' };
  const page = { ...installed, files };
  Object.assign(globalThis, { installedBuild: page });
  const reloads: number[] = [];
  for (let start = 0; start < 3; start++) {
    await launchOn(storage, page);
    const { recorded } = environment() as InstanceType<typeof NodeEnvironment>;
    let failures = 0;
    for (const path of ['config/a', 'ui/a']) environment().readText(path, () => failures++);
    await vi.waitFor(() => expect(recorded.reloads + failures).toBe(2));
    reloads.push(recorded.reloads);
  }
  Reflect.deleteProperty(globalThis, 'installedBuild');
  expect(reloads).toEqual([1, 0, 0]);
});

test('new resources for the code that runs are taken without a restart, or not at all', async () => {
  useEnvironment(new NodeEnvironment());
  await launchOn(environment().storage as MemoryStorage);
  const announce = async (vers: Build['vers']) => {
    PackageData.Inst().setQueryData({
      server_info: { spid: 'dev', server_list: [] },
      param_list: { update_url: address },
      version_info: { assets_info: vers },
    });
    PackageData.Inst().g_UserInfo.isDebug = true;
    const error = await new Promise((done) => HotUpdate.loadResources(done));
    const name = await new Promise((done) => environment().readText('name', done));
    return [error === null, name];
  };
  const { main } = installed.vers;
  expect(await announce({ main, resources: '0'.repeat(32) })).toEqual([false, 'old']);
  // Which code they belong to is not told.
  expect(await announce({ resources: next.vers.resources })).toEqual([true, 'old']);
  expect(await announce({ main, resources: next.vers.resources })).toEqual([true, 'new']);
});

test('the login screen comes when updates are on and none is announced', async () => {
  const client = await TestClient.start();
  await launchOn(client.environment.storage);
  expect(await restarts(client)).toBe(false);
});

test('a device that keeps nothing is not sent round in circles', async () => {
  const client = await TestClient.start();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(client.environment.storage, 'set').mockImplementation(() => {
    throw new Error('refused');
  });
  expect(await restarts(client, next.vers)).toBe(false);
});

test.each([
  [{ address: 'https://cdn.example/a' }, true],
  [{ address: 'http://cdn.example/a' }, false],
  [{ address: 'http://cdn.example/a', isDebug: true }, true],
  [{ address: 'https://other.example/a' }, false],
  [{ address: 'https://cdn.example@other.example/a' }, false],
  [{ address: 'javascript:alert(1)', isDebug: true }, false],
  [{ address: 'https://cdn.example/a', main: '../../x' }, false],
])('%j may bring new code: %s', ({ address, main = 'v1', isDebug = false }: Announced, may) => {
  Object.assign(globalThis, { launchSettings: { updateHosts: ['cdn.example'] } });
  expect(isTrusted({ address, vers: { main } }, isDebug)).toBe(may);
});
interface Announced {
  address: string;
  main?: string;
  isDebug?: boolean;
}
