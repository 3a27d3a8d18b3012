import { afterAll, beforeAll, expect, test } from 'vitest';
import { GamePage } from './GamePage';

/** Windows that stay open beneath or above all others. */
const kept = ['FillView', 'GuideView', 'MainView', 'MaskView', 'TopLayerView'];

let game: GamePage;

beforeAll(async () => {
  game = await GamePage.open(400, 750);
  await game.logIn();
});
afterAll(() => game.close());

test('every window can be looked at, in tests/out/windows.png', async () => {
  const keys = (await game.windows()).filter((key) => !kept.includes(key));
  for (const key of keys) {
    await game.open(key);
    await game.shot(`windows/${key}`);
    await game.closeWindow(key);
  }
  await game.sheet(
    'windows',
    keys.map((key) => `windows/${key}`),
  );
  expect(game.errors).toEqual([]);
});
