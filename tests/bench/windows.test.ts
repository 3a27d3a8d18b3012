import '../../src/main';
import { afterAll, beforeAll, test } from 'vitest';
import { TestClient } from '#tests/TestClient';
import { windowParams } from '#tests/windowParams';
import { viewRegistry } from '#ui/ViewRegistry';
import { figure } from './figure';

let client: TestClient;

beforeAll(async () => {
  client = await TestClient.start();
  await client.logIn();
});
afterAll(() => client.world.close());

async function framesToOpen(key: string): Promise<number> {
  client.program.ViewManager.Inst().OpenView(key, windowParams[key]?.(), true);
  let frames = -1;
  await client.until(`${key} shows`, () => {
    frames++;
    return client.isOpen(key);
  });
  client.close(key);
  return frames;
}

test('windows', async () => {
  let most = 0;
  for (const key of viewRegistry.keys()) {
    if (client.isOpen(key)) continue;
    // The first time loads the packages.
    await framesToOpen(key);
    most = Math.max(most, await framesToOpen(key));
  }
  figure('Opening the slowest window, packages loaded', most, 3, ' frames');
});
