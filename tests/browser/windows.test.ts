import { afterAll, beforeAll, expect, test } from 'vitest';
import { GamePage } from './GamePage';

/** Windows that stay open beneath or above all others. */
const kept = ['FillView', 'GuideView', 'MainView', 'MaskView', 'TopLayerView'];

let game: GamePage;

beforeAll(async () => {
  game = await GamePage.open(390, 844);
  await game.logInGrown(100);
});
afterAll(() => game.close());

test('every window and page can be looked at, in tests/out/windows-1.png and those after it', async () => {
  const shots: string[] = [];
  for (const name of await game.windows()) {
    if (kept.includes(name)) continue;
    await game.clearScreen();
    if (!(await game.open(name))) continue;
    await game.shot(`windows/${name}`);
    shots.push(`windows/${name}`);
  }
  await game.sheets('windows', shots);
  expect(game.errors).toEqual([]);
});
