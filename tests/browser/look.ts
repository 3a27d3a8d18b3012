// Shows windows as a grown player sees them on a phone, without the tutorial. Each name is a window's class, a page of
// a hub, or the module key of a tab; its picture goes to tests/out/<name>.png.
import { parseArgs } from 'node:util';
import { GamePage } from './GamePage';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: { size: { type: 'string', default: '390x844' }, level: { type: 'string', default: '100' } },
});
if (positionals.length === 0) {
  console.error('npm run look -- <window, page or module key> ... [--size 390x844] [--level 100]');
  process.exit(1);
}

const [width, height] = values.size.split('x').map(Number);
const game = await GamePage.open(width, height, 2);
try {
  await game.logInGrown(Number(values.level));
  for (const name of positionals) {
    await game.clearScreen();
    if (!(await game.open(name))) continue;
    await game.shot(name);
    console.log(`tests/out/${name}.png`);
  }
} finally {
  await game.close();
}
for (const error of game.errors) console.error(error);
process.exit(game.errors.length === 0 ? 0 : 1);
