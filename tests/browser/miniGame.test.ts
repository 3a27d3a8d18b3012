import { readFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { BoxReqType } from '#game/box/BoxReqType';
import { PB_CSBoxReq } from '#proto';
import { World } from '#server/World';
import { miniGameFiles } from '../../scripts/miniGame';
import { launchBrowser } from './launchBrowser';
import { PublishedPage } from './PublishedPage';

const types: Record<string, string> = { html: 'text/html', js: 'text/javascript', png: 'image/png' };
let world: World;
let browser: Browser;
let device: Server;

/** Offers the built mini-game to a stand-in for its host. Only the pictures that it shows are drawn. */
beforeAll(async () => {
  world = await World.start();
  const files = await miniGameFiles(world.pageGlobals());
  for (const name of ['page.html', 'host.js'])
    files.set(name, () => readFileSync(join(import.meta.dirname, 'miniGameHost', name)));
  device = createServer(async ({ url = '' }, response) => {
    const path = decodeURIComponent(url.slice(1));
    const content = await files.get(path)?.();
    response.writeHead(content === undefined ? 404 : 200, {
      'Content-Type': types[path.split('.').at(-1)!] ?? 'text/plain',
      // Such hosts make no code of texts.
      'Content-Security-Policy': "script-src 'self' 'unsafe-inline'",
    });
    response.end(content);
  });
  await new Promise<void>((done) => device.listen(0, '127.0.0.1', done));
  browser = await launchBrowser();
});
afterAll(async () => {
  await browser.close();
  device.close();
  world.close();
});

test('a new player of the mini-game logs in and opens the first box', async () => {
  const game = await PublishedPage.in(await browser.newContext(), world);
  await game.page.goto(`http://127.0.0.1:${(device.address() as AddressInfo).port}/page.html`);
  await game.logIn();
  const isOpened = () =>
    world.requests.some(
      (request) => request instanceof PB_CSBoxReq && request.reqType === BoxReqType.OPEN_BOX,
    );
  // In the middle the button of the letter, the gift that came with it and the box lie one above the other.
  for (const end = Date.now() + 60_000; !isOpened() && Date.now() < end; ) {
    for (const y of [487, 350, 600]) {
      await game.page.mouse.click(200, y);
      await game.page.waitForTimeout(300);
    }
  }
  expect(isOpened()).toBe(true);
  expect(game.errors).toEqual([]);
});
