import '../src/main';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { HubView } from '#game/activity/hub/HubView';
import type { UIObject } from '#platform/ui/UIObject';
import { viewRegistry } from '#ui/ViewRegistry';
import { textsIn } from './fixtures/parts';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';
import { windowParams } from './windowParams';

/** At which all functions and offers are open. */
const grownLevel = 200;
let client: TestClient;

beforeAll(async () => {
  ({ client } = await playVeteran(grownLevel));
});
afterAll(() => client.world.close());

/** Reading a name that a component lacks is an error line of its own. */
function readNames(part: UIObject & { viewNode?: object; children?: readonly UIObject[] }): void {
  Object.values(part.viewNode ?? {});
  for (const child of part.children ?? []) readNames(child);
}

/** Lets a window or page come to rest, and looks at all that it shows. */
async function look(key: string): Promise<void> {
  await client.wait(1);
  const window = client.program.ViewManager.Inst().getView(key);
  // Some close by themselves.
  if (!window?.view) return;
  Object.values((window as unknown as { viewNode?: object }).viewNode ?? {});
  readNames(window.view);
  expect(textsIn(window.view).filter((text) => /undefined|NaN|\[object/.test(text))).toEqual([]);
}

// A window joins the round by being registered, a page by its row in the hub.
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
    await look(key);
    const view = client.program.ViewManager.Inst().getView(key);
    for (const { mod_key } of view instanceof HubView ? view.tabs : []) {
      view?.SelectTabbar(Number(mod_key));
      await look(key);
    }
    if (!wasOpen) client.close(key);
    await client.frames(2);
    expect(client.errors).toEqual([]);
  },
);
