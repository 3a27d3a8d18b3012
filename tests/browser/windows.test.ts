import { afterAll, beforeAll, expect, test } from 'vitest';
import { GamePage } from './GamePage';

/** Windows that stay open beneath or above all others. */
const kept = ['FillView', 'GuideView', 'MainView', 'MaskView', 'TopLayerView'];

/** Rows whose texts may lie in the shade: spirits that the player lacks. */
const shaded = /\/LingShiItem\//;

let game: GamePage;

beforeAll(async () => {
  game = await GamePage.open(390, 844);
  await game.logInGrown(100);
});
afterAll(() => game.close());

test('every window and page can be looked at, in tests/out/windows-1.png and those after it', async () => {
  const shots: string[] = [];
  const hard: string[] = [];
  for (const name of await game.windows()) {
    if (kept.includes(name)) continue;
    await game.clearScreen();
    if (!(await game.open(name))) continue;
    await game.shot(`windows/${name}`);
    hard.push(...(await game.hardTexts(name)).filter((text) => !shaded.test(text)));
    shots.push(`windows/${name}`);
  }
  await game.sheets('windows', shots);
  expect([...game.errors, ...hard]).toEqual([]);
});
