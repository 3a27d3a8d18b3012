/*
 * Runs the guild's list of events and the help that members give to each other's upgrades. A
 * request for help is an event with extra data: askForHelp stores it, shows it to the members and
 * lets the residents answer, while help counts a helper and shortens the asker's work. What can be
 * shortened comes from helpWorks; how much and how often comes from the config row for the
 * request's kind and level.
 */
import { Cfg } from '#config/tables/index';
import { utf8Bytes } from '#framework/helpers/utf8';
import { GuildHelpType, GuildReportType } from '#game/guild/GuildConfig';
import { PB_SCGuildReportList, PB_SCGuildReportNode } from '#proto';
import type { Player } from '../Player';
import { isResident } from '../residents';
import { boxLevel, isBoxUpgrading, shortenUpgrade } from './box';
import { addEvent, type Guild, type GuildEvent } from './guilds';
import { roleInfo } from './role';

enum Refusal {
  Asked = 583,
  Done = 584,
}

interface HelpWork {
  /** Of what is being upgraded; nothing while there is no upgrade. */
  level(player: Player): number | undefined;
  shorten(player: Player, minutes: number): void;
}

/** The work that others can shorten; each feature with such work adds its own. */
export const helpWorks = new Map<GuildHelpType, HelpWork>([
  [
    GuildHelpType.box,
    {
      level: (player) => (isBoxUpgrading(player) ? boxLevel(player) : undefined),
      shorten: shortenUpgrade,
    },
  ],
]);

type Request = NonNullable<GuildEvent['request']>;

const rowOf = ({ helpType, level }: Pick<Request, 'helpType' | 'level'>) =>
  Cfg.CfgGuildData!.help.find((row) => row.help_type === helpType && row.level === level);

/**
 * A kind and level without a config row count as full from the start, since 0 helpers already
 * reach the fallback of 0.
 */
const isFull = (request: Request): boolean => request.helpers.size >= (rowOf(request)?.help_num ?? 0);

/** As one member sees it. */
function node(reader: Player, { key, type, names, request }: GuildEvent): PB_SCGuildReportNode {
  const [nameA, nameB] = [0, 1].map((index) => utf8Bytes(names[index] ?? ''));
  const event = PB_SCGuildReportNode.create({ reportKey: key, type, nameA, nameB });
  if (request !== undefined) {
    event.roleInfo = roleInfo(request.asking);
    event.param_1 = request.helpType;
    event.param_2 = request.level;
    event.param_3 = request.helpers.size;
    // Becomes 1 when this reader has helped already or no more helpers are needed. The node thus
    // differs from member to member, and tellEvent builds one for each.
    event.param_4 = Number(request.helpers.has(reader) || isFull(request));
  }
  return event;
}

export function sendEvents(player: Player, guild: Guild): void {
  const reportList = guild.events.map((event) => node(player, event));
  player.send(PB_SCGuildReportList.create({ sendType: 0, reportList }));
}

export function tellEvent(guild: Guild, event: GuildEvent): void {
  for (const member of guild.members.keys()) {
    member.send(PB_SCGuildReportList.create({ sendType: 1, reportList: [node(member, event)] }));
  }
}

/** Residents are kind: they help whoever asks. */
export function askForHelp(player: Player, guild: Guild, helpType: number): void {
  const level = helpWorks.get(helpType)?.level(player);
  // The level is part of the comparison: a request for level 5 blocks another for 5, but not one
  // made after the upgrade to 6.
  const isSame = ({ request }: GuildEvent) =>
    request?.asking === player && request.helpType === helpType && request.level === level;
  if (level === undefined || guild.events.some(isSame)) {
    player.refuse(Refusal.Asked);
    return;
  }
  const request = { asking: player, helpType, level, helpers: new Set<Player>() };
  const event = addEvent(player, guild, { type: GuildReportType.help, names: [], request });
  tellEvent(guild, event);
  // Each help goes through the normal checks, so residents beyond help_num change nothing.
  for (const member of guild.members.keys()) if (isResident(member)) help(member, guild, event.key);
}

export function help(player: Player, guild: Guild, key: number): void {
  const event = guild.events.find((one) => one.key === key);
  const request = event?.request;
  const isOpen = request !== undefined && request.asking !== player && !request.helpers.has(player);
  if (event === undefined || !isOpen || isFull(request)) {
    player.refuse(Refusal.Done);
    return;
  }
  request.helpers.add(player);
  const work = helpWorks.get(request.helpType);
  // The helper counts in any case, but time is taken off only if the same upgrade still runs: when
  // asked at level 5 with the box now at 6, or idle, nothing is shortened.
  if (work?.level(request.asking) === request.level) {
    work.shorten(request.asking, rowOf(request)?.reduce_min ?? 0);
  }
  tellEvent(guild, event);
}
