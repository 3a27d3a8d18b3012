import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, describe, test } from 'vitest';
import { World } from '#server/World';
import { launchBrowser } from '#tests/browser/launchBrowser';
import { PublishedPage } from '#tests/browser/PublishedPage';
import { StaticSite } from '#tests/fixtures/StaticSite';
import { publish } from '../../scripts/publish';
import { figure } from './figure';

/** A weak mobile line. */
const line = { offline: false, latency: 560, downloadThroughput: 1.4e6 / 8, uploadThroughput: 1.4e6 / 8 };

describe.skipIf(process.env.CHROMIUM === undefined)('the published game', () => {
  const out = mkdtempSync(join(tmpdir(), 'published-'));
  const site = new StaticSite(out);
  let world: World;
  let browser: Browser;

  beforeAll(async () => {
    world = await World.start();
    await publish({ out, globals: world.pageGlobals() });
    browser = await launchBrowser();
  });
  afterAll(async () => {
    await browser.close();
    site.close();
    world.close();
    rmSync(out, { recursive: true });
  });

  test('the first start on a slow line', async () => {
    const context = await browser.newContext();
    const game = await PublishedPage.in(context, world);
    const network = await context.newCDPSession(game.page);
    await network.send('Network.enable');
    await network.send('Network.emulateNetworkConditions', line);
    const address = await site.listen();
    const begin = performance.now();
    await game.page.goto(address);
    await game.page.locator('#loading').waitFor({ state: 'detached' });
    const seconds = (performance.now() - begin) / 1000;
    figure('From an empty cache to the login screen, at 1.4 Mbit/s and 0.56 s delay', seconds, 10, ' s');
  });
});
