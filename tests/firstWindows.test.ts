import '../src/main';
import { vi } from 'vitest';
import { testEveryWindow } from './fixtures/everyWindow';
import { leaveAlone, tellNothing, unreachable } from './fixtures/tellNothing';
import { TestClient } from './TestClient';

vi.mock('#server/features/sampleItems', () => ({ sampleItems: () => [] }));

/** The least that a server can tell: no other player, an empty bag, and messages without anything in them. */
testEveryWindow(async () => {
  const client = await TestClient.start();
  const game = client.world.games[0]!;
  leaveAlone(game);
  await client.logIn();
  tellNothing(game);
  await client.wait(1);
  return client;
}, unreachable);
