import { test } from 'vitest';
import { GamePage } from './GamePage';
test('look', async () => {
  const game = await GamePage.open(800, 1500);
  await game.logIn('looker');
  for (const key of ['GuildJoinView','GuildCreateView','GuildApplyView','GuildNoticeView','GuildSettingView','GuildBossView','GuildBossRewardView','GuildTrainView','GuildView','GuildManageView']) {
    await game.open(key);
    await new Promise((r) => setTimeout(r, 1200));
    await game.shot(`guild/${key}`);
    if (key === 'GuildView') {
      await game.tap('GuildView', 'board/TabList/1').catch((e) => console.log(String(e)));
      await new Promise((r) => setTimeout(r, 1500));
      await game.shot(`guild/GuildViewInfo`);
    } 
    await game.closeWindow(key);
  }
  console.log(game.errors.join('\n'));
  await game.close();
}, 300_000);
