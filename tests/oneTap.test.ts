import '../src/main';
import { beforeAll, expect, test, vi } from 'vitest';
import { NetManager } from '#framework/net/NetManager';
import { HubView } from '#game/activity/hub/HubView';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIObject } from '#platform/ui/UIObject';
import { features } from '#server/features';
import type { Player } from '#server/Player';
import { AnswerWait } from '#ui/popups/proofs';
import { viewRegistry } from '#ui/ViewRegistry';
import { textsIn } from './fixtures/parts';
import { stallLine } from './fixtures/stallLine';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';
import { windowParams } from './windowParams';

type Part = UIObject & { children?: readonly Part[] };

/** They stand before or above the game, or lead out of it. */
const others = new Set(['LoginView', 'ServerSelectView', 'BattleView', 'BoxEquipView', 'GmView', 'WaitView']);

let client: TestClient;
let player: Player;
/** What has gone out since the last look. Nothing of it reaches the server. */
let sent: string[] = [];

beforeAll(async () => {
  ({ client, player } = await playVeteran(200));
  const net = NetManager.Inst();
  const send = net.SendProtoBuf.bind(net);
  vi.spyOn(net, 'SendProtoBuf').mockImplementation((message, isQuestion) => {
    // What only asks may be asked again.
    if (isQuestion || isHeartbeat(message)) send(message, isQuestion);
    else sent.push(`${message.constructor.name} ${JSON.stringify(message)}`);
  });
});

const isHeartbeat = (message: object) => message.constructor.name === 'PB_CSTimeReq';

/** The parts of a window that can be tapped, by their names. */
function buttons(part: Part | null | undefined, path = ''): { part: Part; path: string }[] {
  if (!part?.visible || !part.touchable) return [];
  const within = (part.children ?? []).flatMap((child) => buttons(child, `${path}/${child.name}`));
  return part.hasListener(UIEvent.Click) ? [{ part, path }, ...within] : within;
}

/**
 * Taps a part again and again. First all state comes anew, but without what the request would have changed: a second
 * request shows that something else was taken for the answer. Then the line stands still: the answer is only late. Once
 * the server goes on without an answer the part works again. Answers what went wrong.
 */
async function faultsOf(key: string, part: Part): Promise<string[]> {
  const isThere = () => !part.isDisposed && part.touchable && client.isOpen(key);
  const label = textsIn(part).join();
  const tap = async () => {
    sent = [];
    if (isThere()) part.fireClick();
    await client.frames(4);
    return sent;
  };
  const first = await tap();
  if (first.length === 0) return [];
  for (const feature of features) feature.onLogin?.(player);
  await client.frames(4);
  const repeated = await tap();
  const resume = stallLine(client);
  await client.frames(2, 4);
  repeated.push(...(await tap()));
  resume();
  await client.frames(4);
  // Ships pass by, and rows change places.
  const isSame = isThere() && label !== '' && textsIn(part).join() === label;
  const isDead = isSame && !(await tap()).some((request) => first.includes(request));
  AnswerWait.drop();
  return [...repeated.filter((request) => first.includes(request)), ...(isDead ? ['nothing any more'] : [])];
}

async function tapAll(key: string, show: () => Promise<void>): Promise<string[]> {
  const content = () => buttons(client.program.ViewManager.Inst().getView(key)?.view);
  const found: string[] = [];
  await show();
  for (let index = 0; index < content().length; index++) {
    const { part, path } = content()[index]!;
    let repeated = await faultsOf(key, part);
    // The window may have shown a sample that the server doesn't know of; now it knows better.
    if (repeated.length > 0) repeated = await faultsOf(key, part);
    found.push(...repeated.map((request) => `${path}: ${request}`));
    AnswerWait.drop();
    client.program.uiRoot.touchable = true;
    await clearScreen(client);
    await show();
  }
  return found;
}

test.each([...viewRegistry.keys()].filter((key) => !others.has(key)))(
  'a second tap in %s asks for nothing more',
  async (key) => {
    const views = client.program.ViewManager.Inst();
    const show = async () => {
      if (!client.isOpen(key)) await client.open(key, windowParams[key]?.());
      await client.frames(10);
    };
    await show();
    const hub = views.getView(key);
    const tabs = hub instanceof HubView ? hub.tabs.map(({ mod_key }) => Number(mod_key)) : [undefined];
    const repeated: string[] = [];
    for (const tab of tabs) {
      const showTab = async () => {
        await show();
        if (tab !== undefined) views.getView(key)?.SelectTabbar(tab);
        await client.frames(10);
      };
      repeated.push(...(await tapAll(key, showTab)));
    }
    expect(repeated).toEqual([]);
    await clearScreen(client);
  },
);
