import '../src/main';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { viewRegistry } from '#ui/ViewRegistry';
import { TestClient } from './TestClient';
import { windowParams } from './windowParams';

let client: TestClient;

beforeAll(async () => {
  client = await TestClient.start();
  await client.logIn();
});
afterAll(() => client.world.close());

// A window joins the round by being registered.
test.each([...viewRegistry.keys()])(
  '%s opens for the sample account, complete and without an error',
  async (key) => {
    client.errors.length = 0;
    const wasOpen = client.isOpen(key);
    if (!wasOpen) {
      const param = windowParams[key]?.();
      // The player may have changed their mind before it was built.
      client.program.ViewManager.Inst().OpenView(key, param, true);
      client.close(key);
      expect(client.errors).toEqual([]);
      await client.open(key, param);
    }
    await client.wait(1);
    // Reading a name that the component lacks is an error line of its own.
    const view = client.program.ViewManager.Inst().getView(key) as { viewNode?: object } | undefined;
    Object.values(view?.viewNode ?? {});
    if (!wasOpen) client.close(key);
    await client.frames(2);
    expect(client.errors).toEqual([]);
  },
);
