import { afterAll, beforeAll, expect, test } from 'vitest';
import { GamePage } from './GamePage';

let game: GamePage;

beforeAll(async () => {
  game = await GamePage.open();
});
afterAll(() => game.close());

test('from opening the page to the main screen', async () => {
  await game.shows('LoginView', 'ButtonLogin');
  await game.shot('login/1-account');
  await game.type('LoginView', 'accountInput', '小勇士');
  await game.tap('LoginView', 'ButtonLogin');
  await game.shows('LoginView', 'play');
  await game.shot('login/2-server');
  await game.tap('LoginView', 'change');
  await game.shows('ServerSelectView');
  await game.shot('login/3-servers');
  await game.closeWindow('ServerSelectView');
  await game.shows('TopLayerView');
  await game.tap('LoginView', 'play');
  await expect.poll(() => game.isOpen('LoginView'), { timeout: 60_000 }).toBe(false);
  await game.page.waitForTimeout(1000);
  await game.shot('login/4-main');
  expect(game.errors).toEqual([]);
});
