import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, BrowserContext } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { Progress } from '#launch/Progress';
import type { BundleVersions } from '#launch/QueryData';
import { World } from '#server/World';
import { StaticSite } from '#tests/fixtures/StaticSite';
import { publish } from '../../scripts/publish';
import { launchBrowser } from './launchBrowser';
import { PublishedPage } from './PublishedPage';

const folder = mkdtempSync(join(tmpdir(), 'published-'));
const assets = join(import.meta.dirname, '../../assets');
const folders = { first: join(folder, 'first'), second: join(folder, 'second') };
const first = new StaticSite(folders.first);
const second = new StaticSite(folders.second);
let world: World;
let browser: Browser;
let secondBuild: BundleVersions;
let addresses: { first: string; second: string };

/** Code and packages of the second build know a button by another name, so neither works with the first one's. */
const renamed = (text: string) => text.replaceAll('ButtonLogin', 'ButtonEnter');

async function publishSecond(globals: Record<string, object>): Promise<BundleVersions> {
  const changed = join(folder, 'assets');
  cpSync(assets, changed, { recursive: true });
  const login = join(changed, 'ui/Login/Login.json');
  writeFileSync(login, renamed(readFileSync(login, 'utf8')));
  const transform = (code: string, id: string) => (id.includes('/src/game/login/') ? renamed(code) : null);
  return publish({
    out: folders.second,
    assets: changed,
    globals,
    plugins: [{ name: 'second-build', enforce: 'pre', transform }],
  });
}

beforeAll(async () => {
  world = await World.start();
  const { httploginData, ...others } = world.pageGlobals(true);
  const globals = { ...others, httploginData: { ...httploginData, hotUpdate: true } };
  const builds = [publish({ out: folders.first, globals }), publishSecond(globals)];
  secondBuild = (await Promise.all(builds))[1]!;
  addresses = { first: await first.listen(), second: await second.listen() };
  browser = await launchBrowser();
});
afterAll(async () => {
  await browser.close();
  first.close();
  second.close();
  world.close();
  rmSync(folder, { recursive: true });
});

let context: BrowserContext;
beforeEach(async () => {
  context = await browser.newContext();
  world.reports.length = 0;
});
afterEach(() => context.close());

test('a player of an old phone logs in, and again after the second build has taken the place of the first', async () => {
  await context.addInitScript(() => {
    const newer = {
      list: ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted'],
      canvas: ['roundRect'],
    };
    Reflect.deleteProperty(Object, 'hasOwn');
    for (const name of newer.list) Reflect.deleteProperty(Array.prototype, name);
    for (const name of newer.canvas) Reflect.deleteProperty(CanvasRenderingContext2D.prototype, name);
    class CallingBack extends AudioContext {
      override decodeAudioData(...[bytes, done, fail]: Parameters<AudioContext['decodeAudioData']>) {
        if (!done) throw new TypeError('Who is called back?');
        super.decodeAudioData(bytes, done, fail);
        return undefined as never;
      }
    }
    Object.assign(window, { AudioContext: undefined, webkitAudioContext: CallingBack });
  });
  const game = await PublishedPage.in(context, world);
  await game.page.goto(addresses.first);
  await game.logIn();
  first.folder = folders.second;
  await game.page.reload();
  await game.logIn();
  expect(first.requests).toContain(`/main.${secondBuild.main}.js`);
  expect(game.errors).toEqual([]);
});

test('a page that was stored before an update finds its way to the new build by itself', async () => {
  first.folder = folders.second;
  const game = await PublishedPage.in(context, world);
  const stored = { path: join(folders.first, 'index.html') };
  await game.page.route(`${addresses.first}/`, (route) => route.fulfill(stored), { times: 1 });
  await game.page.goto(addresses.first);
  await game.reaches(Progress.LoginViewOpened);
});

test('a page whose later files are gone finds the new build too', async () => {
  const game = await PublishedPage.in(context, world);
  await game.page.route(/\/game\.\w+\.txt/, (route) => route.fulfill({ status: 404 }), { times: 1 });
  await game.page.goto(addresses.first);
  await game.logIn();
});

test('who can not get a file is told, whatever else still arrives, and gets in with the next tap', async () => {
  const game = await PublishedPage.in(context, world);
  await game.page.route(/\/start\./, (route) => route.fulfill({ body: '<html>' }));
  const loading = game.page.locator('#loading');
  await game.page.route(/\/main\./, async (route) => {
    await loading.and(game.page.locator('.failed')).waitFor();
    await route.continue();
  });
  await game.page.goto(addresses.first);
  await game.page.waitForResponse(/\/main\./).then((response) => response.finished());
  await game.page.waitForTimeout(500);
  expect(await loading.textContent()).toBe('加载失败，点击屏幕重试');
  await game.page.unrouteAll();
  await loading.click();
  await game.reaches(Progress.LoginViewOpened);
});

test('an announced build runs as a whole', async () => {
  first.folder = folders.first;
  const { param_list, version_info } = world.query;
  param_list.update_url = addresses.second;
  version_info.assets_info = secondBuild;
  const game = await PublishedPage.in(context, world);
  await game.page.goto(addresses.first);
  await game.logIn();
  expect(second.requests).toContain(`/main.${secondBuild.main}.js`);
  expect(game.errors).toEqual([]);
  param_list.update_url = undefined;
});

test('a player gets in though each file fails at its first request', async () => {
  const game = await PublishedPage.in(context, world);
  // The whole font is for devices without Chinese letters.
  const needed = /(?<!all-\d+\.\w+)\.(js|txt|woff2)$/;
  const failed = new Set<string>();
  await game.page.route(needed, (route) => {
    const url = route.request().url();
    if (failed.has(url)) return route.continue();
    failed.add(url);
    return route.abort();
  });
  await game.page.goto(addresses.first);
  await game.logIn();
  const files = readdirSync(folders.first, { recursive: true, encoding: 'utf8' });
  expect(failed.size).toBe(files.filter((file) => needed.test(file)).length);
});
