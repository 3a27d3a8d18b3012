import { readdirSync, readFileSync } from 'node:fs';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { leaveAlone, tellNothing, unreachable } from '../fixtures/tellNothing';
import { GamePage } from './GamePage';

/** Windows that stay open beneath or above all others. */
const kept = ['FillView', 'GuideView', 'MainView', 'MaskView', 'TopLayerView'];

/** Rows whose texts may lie in the shade: spirits that the player lacks. */
const shaded = /\/LingShiItem\//;

/** How a package's words for an empty list begin. */
const nothing = /"[^"，]*(暂无|没有)/;

let game: GamePage;

beforeAll(async () => {
  game = await GamePage.open(390, 844);
  await game.logInGrown(100);
  // Each window is looked at alone. The main screen beneath would take half of the time to draw.
  for (const key of ['MainView', 'TopLayerView']) await game.hide(key);
});
afterAll(() => game.close());

/** Puts pictures of windows and pages into tests/out/, and fails when one has an error or a text that is hard to read. */
async function lookAt(names: readonly string[], sheet: string): Promise<void> {
  const shots: string[] = [];
  const hard: string[] = [];
  for (const name of names) {
    await game.clearScreen();
    if (!(await game.open(name))) continue;
    await game.shot(`${sheet}/${name}`);
    hard.push(...(await game.hardTexts(name)).filter((text) => !shaded.test(text)));
    shots.push(`${sheet}/${name}`);
  }
  await game.sheets(sheet, shots);
  expect([...game.errors.splice(0), ...hard]).toEqual([]);
}

/** The names of the components that have words for nothing. */
function speakingComponents(): ReadonlySet<string> {
  const packages = readdirSync('assets/ui', { recursive: true, encoding: 'utf8' })
    .filter((path) => path.endsWith('.json'))
    .map((path) => JSON.parse(readFileSync(`assets/ui/${path}`, 'utf8')) as { components?: object });
  const components = packages.flatMap((one) => Object.entries(one.components ?? {}));
  return new Set(components.flatMap(([name, def]) => (nothing.test(JSON.stringify(def)) ? [name] : [])));
}

test('every window and page can be looked at, in tests/out/windows-1.png and those after it', async () => {
  await lookAt(
    (await game.windows()).filter((name) => !kept.includes(name)),
    'windows',
  );
});

test('windows that say when there is nothing do so, in tests/out/nothing-1.png and those after it', async () => {
  const server = game.game.world.games[0]!;
  leaveAlone(server);
  tellNothing(server);
  const speaking = speakingComponents();
  await lookAt(
    (await game.windows()).filter((name) => speaking.has(name) && !unreachable.includes(name)),
    'nothing',
  );
});
