/*
 * Keeps the guilds of a server with their members and events, and sends nothing to anybody.
 * guildsOf fills the list with the residents' guilds on first use, so it has to run before a
 * player founds a guild. enter and leave change membership together with the guild's name in the
 * role, so that both agree. Ids and event keys come from counters in the shared state.
 */
import { GuildReportType, PositionType } from '#game/guild/GuildConfig';
import type { Player } from '../Player';
import { isResident } from '../residents';
import { ServerState } from '../ServerState';
import { role } from './role';

/** Something that has happened in a guild, or a member's request for help. */
export interface GuildEvent {
  /**
   * Unique on the whole server, not just within the guild.
   */
  key: number;
  type: GuildReportType;
  names: readonly string[];
  request?: { asking: Player; helpType: number; level: number; helpers: Set<Player> };
}

export interface Guild {
  id: number;
  name: string;
  icon: number;
  notice: string;
  appLevel: number;
  autoApp: boolean;
  canSearch: boolean;
  members: Map<Player, PositionType>;
  applicants: Set<Player>;
  events: GuildEvent[];
  /** `life` is the share that the present boss has left. */
  boss: { month: number; seq: number; life: number };
}

const firstId = 1001;
const mostEvents = 50;

/** The guilds of the residents, who are named by their place among them. */
const residentGuilds = [
  { name: '晨曦之誓', icon: 1, members: [0, 2, 3, 5, 7], notice: '每天记得打首领，有事互相帮忙！' },
  { name: '风语者联盟', icon: 3, members: [1, 4, 6], notice: '欢迎各位冒险者' },
  { name: '麦田小队', icon: 5, members: [8, 9], notice: '' },
];

/**
 * The counters only rise, so the id of a removed guild is not given again. nextId also shows
 * whether the residents' guilds have been founded.
 */
const state = new ServerState('guilds', () => ({ nextId: firstId, nextKey: 1, guilds: [] as Guild[] }));

export function found(player: Player, president: Player, name: string, icon: number): Guild {
  const all = state.of(player);
  const guild: Guild = {
    id: all.nextId++,
    name,
    icon,
    notice: '',
    appLevel: 1,
    autoApp: true,
    canSearch: true,
    members: new Map(),
    applicants: new Set(),
    events: [],
    boss: { month: 0, seq: 0, life: 1 },
  };
  all.guilds.push(guild);
  enter(guild, president, PositionType.president);
  return guild;
}

export function enter(guild: Guild, player: Player, position = PositionType.member): void {
  guild.members.set(player, position);
  role.of(player).guildName = guild.name;
}

export function leave(guild: Guild, player: Player): void {
  guild.members.delete(player);
  role.of(player).guildName = '';
}

/** All guilds of the player's server. */
export function guildsOf(player: Player): Guild[] {
  const { guilds, nextId } = state.of(player);
  // settle pushes into the same array that was just read, so the result already holds the new
  // guilds. It uses found, which reads the state directly and not through here, so there is no
  // recursion.
  if (nextId === firstId) settle(player);
  return guilds;
}

export function guildOf(player: Player): Guild | undefined {
  return guildsOf(player).find(({ members }) => members.has(player));
}

export function removeGuild(player: Player, guild: Guild): void {
  for (const member of [...guild.members.keys()]) leave(guild, member);
  const guilds = guildsOf(player);
  // The guild must still be in the list: for an index of -1, splice would take out the last one.
  guilds.splice(guilds.indexOf(guild), 1);
}

export function addEvent(player: Player, guild: Guild, event: Omit<GuildEvent, 'key'>): GuildEvent {
  const entry = { ...event, key: state.of(player).nextKey++ };
  guild.events.push(entry);
  // With 50 stored, the 51st pushes out the oldest, whose key is then no longer found; a request
  // that drops out this way can get no more help.
  if (guild.events.length > mostEvents) guild.events.shift();
  return entry;
}

function settle(player: Player): void {
  const residents = player.everybody().filter(isResident);
  for (const { name, icon, members, notice } of residentGuilds) {
    // Missing places drop out: with five residents, the places 1, 4 and 6 shrink to 1 as president
    // and 4 as vice president, while 8 and 9 yield no guild.
    const [president, ...others] = members.flatMap((index) => residents[index] ?? []);
    if (president === undefined) continue;
    const guild = found(player, president, name, icon);
    guild.notice = notice;
    for (const [index, one] of others.entries()) {
      enter(guild, one, index === 0 ? PositionType.vice_president : PositionType.member);
      addEvent(player, guild, { type: GuildReportType.join, names: [role.of(one).name] });
    }
    const asking = others.at(-1);
    if (asking === undefined) continue;
    const request = { asking, helpType: 0, level: 5, helpers: new Set([president]) };
    addEvent(player, guild, { type: GuildReportType.help, names: [], request });
  }
}
