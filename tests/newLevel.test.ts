import { expect, test } from 'vitest';
import { Mod } from '#framework/mod/Mod';
import { setLevel } from '#server/features/roleGrowth';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const hub = 'ServerActivityView';

// Boxes go on opening under a window, and bring new levels.
test.each([
  {
    view: 'PetEmBattleView',
    unlocks: 'a place for a second pet',
    level: 80,
    isLocked: (client: TestClient) => client.find('PetEmBattleView', 'ListShow/1/GpLock').visible,
  },
  {
    view: hub,
    modkey: Mod.ServerActivity.HongBaoLevel,
    unlocks: 'a red packet',
    level: 20,
    isLocked: (client: TestClient) => !client.find(hub, 'dot/0/ItemList/1/RedPoint/GpPoint').visible,
  },
])('while $view is open a new level unlocks $unlocks', async ({ view, modkey, level, isLocked }) => {
  const { client, player } = await playVeteran(level - 1);
  await client.open(view, { modkey });
  await client.wait(1);
  expect(isLocked(client)).toBe(true);
  setLevel(player, level);
  await client.frames(5);
  expect(isLocked(client)).toBe(false);
});
