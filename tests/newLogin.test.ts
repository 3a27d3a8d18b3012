import '../src/main';
import { expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { PB_SCRoleClothData, PB_SCRoleInfoAck } from '#proto';
import { features } from '#server/features';
import { pets } from '#server/features/pets';
import { viewRegistry } from '#ui/ViewRegistry';
import { textsIn } from './fixtures/parts';
import { clearScreen, playVeteran } from './fixtures/veteran';
import { windowParams } from './windowParams';

/** They stand before the game, show what chance brings, or keep what the player has chosen there. */
const others = new Set([
  'LoginView',
  'ServerSelectView',
  'InterceptRecording',
  'FishSettingView',
  'FashionView',
]);
const counted = /level|order|grade|num|count|value|progress/i;

/** The same with other levels, amounts and values. */
function changed<T>(value: T, name = ''): T {
  if (typeof value === 'number') return (value > 0 && counted.test(name) ? value + 1 : value) as T;
  if (Array.isArray(value)) return value.map((one) => changed(one, name)) as T;
  if (typeof value !== 'object' || value === null || value instanceof Uint8Array) return value;
  const fields = Object.entries(value).map(([key, field]) => [key, changed(field, key)]);
  return Object.assign(Object.create(Object.getPrototypeOf(value)), Object.fromEntries(fields));
}

test('open windows that follow changes also follow the whole lists that a new login brings', async () => {
  const { client, player } = await playVeteran(200);
  const itemId = Cfg.CfgPetClothData!.all_pet_cloth[0]!.id;
  pets.of(player).clothList.push(PB_SCRoleClothData.create({ itemId, level: 2 }));
  /** Lets everything arrive without a second on any countdown. */
  const pass = () => client.frames(5, 0);
  const { send } = player;
  let isOther = false;
  /** The account is another one each time, but for the role itself, which rankings show too. */
  const logInAgain = async () => {
    isOther = !isOther;
    player.send = (message) =>
      send(isOther && !(message instanceof PB_SCRoleInfoAck) ? changed(message) : message);
    for (const feature of features) feature.onLogin?.(player);
    player.send = send;
    await pass();
  };
  const subscribe = vi.spyOn(SMDHandle, 'Create');
  const behind: string[] = [];
  for (const key of viewRegistry.keys()) {
    if (others.has(key) || client.isOpen(key)) continue;
    const param = windowParams[key]?.();
    const open = async () => {
      client.program.ViewManager.Inst().OpenView(key, param, true);
      await pass();
    };
    const texts = () => (client.isOpen(key) ? textsIn(client.find(key)) : []);
    subscribe.mockClear();
    await open();
    if (subscribe.mock.calls.length > 0) {
      await logInAgain();
      const left = texts();
      client.close(key);
      await open();
      const anew = texts();
      // A question that isn't true any more has closed.
      if (left.length > 0 && left.join() !== anew.join())
        behind.push(`${key}: ${left.filter((text) => !anew.includes(text))}`);
    }
    await clearScreen(client);
  }
  expect(behind).toEqual([]);
});
