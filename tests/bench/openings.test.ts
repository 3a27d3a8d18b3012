import { describe, test } from 'vitest';
import { GamePage } from '#tests/browser/GamePage';
import { callTimes } from './callTimes';
import { figure } from './figure';

const grownLevel = 100;
/** With many pictures, rows or puppets. */
const bigWindows = [
  ...['BlockFillView', 'StarMapMainView', 'ArenaRankView', 'ShenQiView', 'PetView', 'FashionView'],
  ...['ShopView', 'FishView', 'TerritoryView', 'EscortView', 'LingShiListView', 'ServerActivityView'],
];

describe.skipIf(process.env.CHROMIUM === undefined)('in the browser', () => {
  test('the first opening of big windows', async () => {
    const game = await GamePage.open(390, 844);
    try {
      await game.logInGrown(grownLevel);
      let longest = 0;
      for (const key of bigWindows) {
        await game.clearScreen();
        const times = await callTimes(game.page, () => game.open(key));
        // With or without its class, as the page's transformer names it.
        const frames = [...times].flatMap(([name, calls]) => (/\bframe$/.test(name) ? calls : []));
        longest = Math.max(longest, ...frames);
      }
      figure('First opening of a big window, script of the slowest frame', longest, 50, ' ms');
    } finally {
      await game.close();
    }
  });
});
