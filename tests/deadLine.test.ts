import '../src/main';
import { beforeAll, expect, test, vi } from 'vitest';
import { NetManager } from '#framework/net/NetManager';
import { HubView } from '#game/activity/hub/HubView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { viewRegistry } from '#ui/ViewRegistry';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';
import { windowParams } from './windowParams';

/** They stand before the game. */
const others = new Set(['LoginView', 'ServerSelectView']);

let client: TestClient;
let isDead = false;
/** What has gone out since the last look. */
let sent: string[] = [];

beforeAll(async () => {
  ({ client } = await playVeteran(200));
  const net = NetManager.Inst();
  const send = net.SendProtoBuf.bind(net);
  vi.spyOn(net, 'SendProtoBuf').mockImplementation((message, isQuestion) => {
    if (message.constructor.name !== 'PB_CSTimeReq') {
      sent.push(`${message.constructor.name} ${JSON.stringify(message)}`);
    }
    if (!isDead) send(message, isQuestion);
  });
});

/** Shows all pages of a window, one after the other. */
async function showPages(key: string): Promise<void> {
  const view = client.program.ViewManager.Inst().getView(key);
  const { TabberCfg = [] } = (view?.BoardCfg ?? {}) as Partial<BoardCfg>;
  const pages =
    view instanceof HubView ? view.tabs.map(({ mod_key }) => mod_key) : TabberCfg.map(({ modKey }) => modKey);
  for (const page of pages) {
    view?.SelectTabbar(Number(page));
    await client.frames(10);
  }
}

test('what windows have asked on a line that was dead already they ask again on the next one', async () => {
  const lost: string[] = [];
  for (const key of viewRegistry.keys()) {
    if (others.has(key) || client.isOpen(key)) continue;
    isDead = true;
    sent = [];
    client.program.ViewManager.Inst().OpenView(key, windowParams[key]?.(), true);
    await client.frames(10);
    await showPages(key);
    const asked = new Set(sent);
    isDead = false;
    if (client.isOpen(key) && asked.size > 0) {
      client.cut();
      sent = [];
      await client.wait(3);
      lost.push(...[...asked].filter((request) => !sent.includes(request)).map((one) => `${key}: ${one}`));
    }
    await clearScreen(client);
  }
  expect(lost).toEqual([]);
});
