import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { isTrusted, versionOf } from '#launch/builds';
import { launch } from '#launch/launch';
import { serveResources } from '#launch/serveResources';
import { environment, useEnvironment } from '#platform/env/Environment';
import { HttpService } from '#server/services/HttpService';
import type { MemoryStorage } from '#tests/fixtures/MemoryStorage';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { TestClient } from './TestClient';

const folder = mkdtempSync(join(tmpdir(), 'builds-'));
const builds = new HttpService({ '/': (_query, path) => readFileSync(join(folder, path), 'utf8') });
const codeOf = (name: string) => `export async function start() { globalThis.startedCode.push('${name}'); }`;
const [oldMain, newMain] = ['old', 'new'].map((name) => versionOf(codeOf(name))) as [string, string];
let address: string;
let started: string[];

beforeAll(async () => {
  for (const name of ['old', 'new'])
    writeFileSync(join(folder, `main.${versionOf(codeOf(name))}.js`), codeOf(name));
  address = `http://127.0.0.1:${await builds.listen(0)}`;
});
afterAll(() => {
  builds.close();
  rmSync(folder, { recursive: true });
});
beforeEach(() => {
  started = [];
  Object.assign(globalThis, { startedCode: started });
  vi.spyOn(console, 'error').mockReturnValue();
});

/** What the launch script does on a device where the old build is installed. */
async function launchOn(storage: MemoryStorage): Promise<string[]> {
  useEnvironment(Object.assign(new NodeEnvironment(), { storage }));
  started.length = 0;
  await launch({ main: oldMain }, () => import(join(folder, `main.${oldMain}.js`)));
  return started;
}

/** Starts the client on the device while the query data announces a build; answers whether the program restarts. */
async function restarts(
  client: TestClient,
  main: string,
  update_url = address,
  isDebug = true,
): Promise<boolean> {
  Object.assign(client.world.query.param_list, { update_url });
  client.world.query.version_info.assets_info = { main };
  const next = await client.restart({ hotUpdate: true, isDebug });
  await next.until(
    'the start has gone on',
    () => next.environment.recorded.reloads > 0 || next.isOpen('LoginView'),
  );
  return next.environment.recorded.reloads > 0;
}

test('adopts the announced code for one launch', async () => {
  const client = await TestClient.start();
  const { storage } = client.environment;
  expect(await launchOn(storage)).toEqual(['old']);
  expect(await restarts(client, newMain)).toBe(true);
  expect(await launchOn(storage)).toEqual(['new']);
  expect(await restarts(client, newMain)).toBe(false);
  expect(await launchOn(storage)).toEqual(['old']);
});

test.each([
  ['is unreachable', '0'.repeat(32), undefined],
  ['is not what it claims to be', '1'.repeat(32), codeOf('foreign')],
  ['is broken', versionOf('export {'), 'export {'],
])(
  'runs the installed code when the announced one %s, and does not restart for it again',
  async (_what, main, code) => {
    if (code !== undefined) writeFileSync(join(folder, `main.${main}.js`), code);
    const client = await TestClient.start();
    const { storage } = client.environment;
    await launchOn(storage);
    expect(await restarts(client, main)).toBe(true);
    expect(await launchOn(storage)).toEqual(['old']);
    expect(await restarts(client, main)).toBe(false);
  },
);

test('a device that keeps nothing is not sent round in circles', async () => {
  const client = await TestClient.start();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(client.environment.storage, 'set').mockImplementation(() => {
    throw new Error('refused');
  });
  expect(await restarts(client, newMain)).toBe(false);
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

test('reads unchanged resources where they are installed, the others from the new build', async () => {
  writeFileSync(join(folder, 'changed.json'), 'new');
  useEnvironment(
    Object.assign(new NodeEnvironment(), {
      readText: (_file: string, done: (text: string) => void) => done('installed'),
    }),
  );
  const assets = environment().assets;
  serveResources(
    address,
    { assets, vers: { 'same.json': '1', 'changed.json': '2' } },
    { assets, vers: { 'same.json': '1', 'changed.json': '1' } },
  );
  const read = (file: string) => new Promise((resolve) => environment().readText(file, resolve));
  expect([await read('same.json'), await read('changed.json')]).toEqual(['installed', 'new']);
});
