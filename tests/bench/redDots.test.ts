import { test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { InscriptionKind } from '#game/inscription/inscriptionRows';
import { slotCount } from '#game/inscription/slots';
import { change } from '#server/features/bag';
import { runes, sendRunes } from '#server/features/inscriptions';
import type { Player } from '#server/Player';
import { playVeteran } from '#tests/fixtures/veteran';
import { figure } from './figure';

const items = 100;
const coins = 40087;

/** The milliseconds that the counts of red dots have taken since the last frame. */
let counting = 0;
const register = RemindCtrl.prototype.Register;
vi.spyOn(RemindCtrl.prototype, 'Register').mockImplementation(function (
  this: RemindCtrl,
  modKey,
  data,
  count,
  ...keys
) {
  const timed = () => {
    const start = performance.now();
    const num = count();
    counting += performance.now() - start;
    return num;
  };
  return register.call(this, modKey, data, timed, ...(keys as never[]));
});

/** The best of every family is worn at its highest level, and many like them lie in the bag: nothing is left to do. */
function ownMany(player: Player, count: number): void {
  const best = new Map<number, number>();
  const rows = Cfg.CfgInscriptionData!.collect.filter(({ type }) => type === InscriptionKind.Normal);
  for (const { att_type, id } of rows.toSorted((a, b) => a.color - b.color)) best.set(att_type, id);
  const ids = [...best.values()];
  const state = runes.of(player);
  state.floor = 100;
  state.owned = Array.from({ length: count }, (_, index) => ({
    index,
    id: ids[index % ids.length]!,
    level: 10,
  }));
  state.worn = Array.from({ length: slotCount }, (_, slot) => (slot < ids.length ? slot : -1));
  sendRunes(player);
}

test('all red dots after an item', async () => {
  const { client, player } = await playVeteran(110);
  ownMany(player, 200);
  await client.wait(1);
  const times: number[] = [];
  for (let item = 0; item < items; item++) {
    change(player, coins, 1);
    counting = 0;
    while (counting === 0) await client.frames();
    times.push(counting);
    await client.frames(10);
  }
  times.sort((a, b) => a - b);
  figure('All red dots after an item, of 200 inscriptions too', times[items / 2]!, 1, ' ms');
});
