import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { DataBase } from '#framework/DataBase';
import { DataManager } from '#framework/DataManager';
import { IsSMD } from '#framework/smartdata/smartdata';
import { playVeteran } from './fixtures/veteran';

type Fields = Record<string, unknown>;
interface Mark {
  name: string;
  isHeld(): boolean;
}

/** Whole data objects and single fields that outlive the role: of the device, the account, the program, the tables. */
const stays = [
  /^LoginData\./,
  /^FloatingTextDate\./,
  /^ActivityRandData\./,
  /\.(activity|advert|advertTip|effects|funds|isConfirmed|isReversed|isSoldByRewards|operation|product|soldOutTip|soldOutTitle|texts|timeFormat|type|words)$/,
  // Read from the tables.
  /\.(color_attr|steps|rows|task_cfg|MaxEnchantLevel|MaxEnchantNum)$/,
  // Ended timers.
  /\.(arrivals|auto_timer|capTimer|expiry|ghost_timer|giftEnd|redTimer|watchdog)$/,
  // Only there to tell those who listen.
  /^(BagData\.BagItemData|(Block|Box|Escort|Fashion|ItemRecycling|Territory)Data\.FlushData|PetData\.ResultData)\./,
  /\.(AttrShow|changeflush|flush|flush_pos|is_change|need_flush)$/,
  // The last fight has ended.
  /^BattleData\.current$/,
  // How loud and lively the player wants the game, also at the next login.
  /^RoleData\.ResultData\.RoleSystemSetInfo$/,
  /^LoopMineData\.jump_play$/,
  // What the main screen shows.
  /^(ChatData\.flush_data\.is_show_chat|PublicPopupData\.MainFlushData\.MainOpen)$/,
  // What the host says of the player.
  /^RoleData\.(avatar_out_texture|inGame|isCreateRole|wx_User)$/,
  // Records with a reset of their own.
  /^HongBaoData\.(Level|Day)$/,
  // Taken anew with each login or period.
  /\.isNewLogin$/,
  /^JoinedPeriods\.days$/,
];

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null;
const isRecord = (value: unknown): value is Fields =>
  isObject(value) && (IsSMD(value) || Object.getPrototypeOf(value) === Object.prototype);

/** A value of the same kind that belongs to no role of this test; of booleans the given one. */
function foreign(value: unknown, flag: boolean): unknown {
  if (typeof value === 'number') return 987_654_321;
  if (typeof value === 'boolean') return flag;
  if (Array.isArray(value)) return [...value];
  return isObject(value) ? Object.create(value) : 'foreign';
}

/** Puts a foreign value into a field, or a foreign entry into a collection; tells how to see whether it is there. */
function mark(owner: () => Fields, key: string, name: string, flag: boolean): Mark[] {
  const value = owner()[key];
  const entry = `foreign ${name}`;
  if (typeof value === 'function') return [];
  if (value instanceof Map) value.set(entry, undefined);
  else if (value instanceof Set) value.add(entry);
  else {
    const put = foreign(value, flag);
    owner()[key] = put;
    return [{ name, isHeld: () => owner()?.[key] === put }];
  }
  return [{ name, isHeld: () => (owner()[key] as Set<string> | undefined)?.has(entry) === true }];
}

/** The fields of a data object, and of the records that it keeps. */
function markAll(data: DataBase, flag: boolean): Mark[] {
  const fields = data as unknown as Fields;
  return Object.keys(fields).flatMap((key) => {
    const name = `${data.constructor.name}.${key}`;
    const value = fields[key];
    if (stays.some((one) => one.test(name))) return [];
    if (!isRecord(value)) return mark(() => fields, key, name, flag);
    const keys = new Set([...Object.keys(value), ...((value._SmDataKeys as string[] | undefined) ?? [])]);
    return [...keys].flatMap((field) => mark(() => fields[key] as Fields, field, `${name}.${field}`, flag));
  });
}

/**
 * Makes the data objects, too, that a role has only once somebody asks for them, and the fields that have no value until
 * the server tells one.
 */
async function makeAllData(): Promise<void> {
  for (const file of readdirSync('src/game', { recursive: true, encoding: 'utf8' })) {
    if (!/(?<!\.test)\.ts$/.test(file)) continue;
    const source = readFileSync(`src/game/${file}`, 'utf8');
    for (const [body, name] of source.matchAll(/^export class (\w+) extends[\s\S]*?^}/gm)) {
      const made = (await import(/* @vite-ignore */ `../src/game/${file}`))[name!];
      if (!(made.prototype instanceof DataBase)) continue;
      const data = made.Inst();
      for (const [, field] of body.matchAll(/^ {2}(?:private )?(\w+): [^=\n]*;$/gm))
        data[field!] ??= undefined;
    }
  }
}

/** What still holds a foreign value after a switch of the role. */
function heldAfterSwitch(flag: boolean): string[] {
  const { datas } = DataManager.Inst() as unknown as { datas: Set<DataBase> };
  const marks = [...datas].flatMap((data) => markAll(data, flag));
  expect(marks.length).toBeGreaterThan(200);
  DataManager.Inst().onSwitch();
  return marks
    .filter(({ name, isHeld }) => isHeld() && !stays.some((one) => one.test(name)))
    .map(({ name }) => name);
}

test('nothing of a role is left for the next one', async () => {
  const { client } = await playVeteran(100);
  await makeAllData();
  const [first, second] = [heldAfterSwitch(true), heldAfterSwitch(false)];
  client.world.close();
  // A flag that is reset ends the same way, whatever it was.
  expect(first.filter((name) => second.includes(name))).toEqual([]);
});
