import { test } from 'vitest';
import { GamePage } from './GamePage';
test('look', async () => {
  const game = await GamePage.open(800, 1500);
  await game.logIn('terr');
  const wait = (ms: number) => new Promise((r) => setTimeout(r, ms));
  await game.open('TerritoryView');
  await wait(1500);
  await game.shot('terr/TerritoryView');
  const names = ['TerritoryItemInfo', 'TerritoryInfoView', 'TerritoryTips', 'TerritoryBotGet', 'TerritorySnatch', 'TerritoryLog', 'TerritoryRefreshView', 'TerritoryRefreshAdView', 'TerritoryGift'];
  for (const key of names) {
    if (key === 'TerritoryInfoView') {
      await game.open('TerritoryItemInfo');
      await game.tap('TerritoryItemInfo', 'BtnStart').catch((e) => console.log(String(e)));
      await wait(1200);
    }
    await game.open(key);
    await wait(1000);
    await game.shot(`terr/${key}`);
    await game.closeWindow(key);
  }
  await wait(500);
  await game.shot('terr/TerritoryView2');
  await game.sheet('terr/sheet', ['TerritoryView', ...names].map((n) => `terr/${n}`));
  console.log(game.errors.join('\n'));
  await game.close();
}, 300_000);
