/*
 * Answers guild requests from players and keeps those concerned up to date. Requests arrive in the
 * single handler at the end, which serves searching, founding, joining and the info request for
 * anybody, and otherwise looks up the player's guild and picks the action from one of two tables.
 * Actions that change something check first and refuse with a code, then alter the shared Guild
 * object, then send the new state to the members. Founding and admission both withdraw the
 * player's open applications, so that nobody ends up in two guilds.
 */
import { ChatFilter } from '#config/filter/ChatFilter';
import { Cfg } from '#config/tables/index';
import { utf8Bytes, utf8Text } from '#framework/helpers/utf8';
import {
  GuildReportType,
  GuildReqType,
  guildNameLength,
  ICON_NUM_MAX,
  PositionType,
} from '#game/guild/GuildConfig';
import {
  PB_CSGuildReq,
  PB_SCGuildAppList,
  PB_SCGuildInfo,
  PB_SCGuildMemberList,
  PB_SCGuildMemberNode,
  PB_SCGuildNode,
  PB_SCGuildSearchList,
} from '#proto';
import { type Feature, on } from '../Feature';
import type { Player } from '../Player';
import { isResident } from '../residents';
import { pay } from './bag';
import { askForHelp, help, sendEvents, tellEvent } from './guildHelp';
import { bossInfo, claimBoss, exercise, fightBoss, resetExercise, sendProgress } from './guildProgress';
import { addEvent, enter, found, type Guild, guildOf, guildsOf, leave, removeGuild } from './guilds';
import { role, roleInfo, sendRole } from './role';

enum Refusal {
  HasGuild = 573,
  SameName = 574,
  NoGuild = 575,
  Full = 576,
  NoRight = 577,
  Applied = 578,
  InOther = 579,
  President = 580,
  LowLevel = 100_004,
  BadText = 100_034,
  LongText = 100_035,
}

const longestNotice = 50;
const { president, vice_president, member: plainMember } = PositionType;

const nodeOf = ({ id, name, icon, members }: Guild) => ({
  guildId: id,
  guildName: utf8Bytes(name),
  guildIcon: icon,
  guildMemberNum: members.size,
});

/**
 * A player without a guild gets an empty message, so this also serves to tell someone that they
 * have just left or lost theirs.
 */
function sendInfo(player: Player): void {
  const guild = guildOf(player);
  if (guild === undefined) {
    player.send(PB_SCGuildInfo.create());
    return;
  }
  const { notice, appLevel, autoApp, canSearch, members } = guild;
  player.send(
    PB_SCGuildInfo.create({
      ...nodeOf(guild),
      ...bossInfo(player, guild),
      guildNotice: utf8Bytes(notice),
      mPosition: members.get(player)!,
      appLevel,
      autoApp: Number(autoApp),
      canSearch: Number(canSearch),
    }),
  );
}

function sendMembers(player: Player, { members }: Guild): void {
  // The list follows the order of entry: setting a new position for a key that the Map already has
  // does not move it, so a change of office leaves the order alone.
  const memberList = [...members].map(([one, position]) =>
    PB_SCGuildMemberNode.create({ roleInfo: roleInfo(one), position }),
  );
  player.send(PB_SCGuildMemberList.create({ memberList }));
}

const sendApplicants = (player: Player, { applicants }: Guild): void =>
  player.send(PB_SCGuildAppList.create({ roleList: [...applicants].map(roleInfo) }));

/** Those with an office hear who wants to join. */
function tellApplicants(guild: Guild): void {
  for (const [one, position] of guild.members) if (position !== plainMember) sendApplicants(one, guild);
}

/** Tells all members of what has changed in the guild. */
function tellGuild(guild: Guild): void {
  for (const one of guild.members.keys()) {
    sendInfo(one);
    sendMembers(one, guild);
  }
  tellApplicants(guild);
}

/**
 * The event is stored before it is told, because storing gives it its key. The player only
 * determines the server for that; those concerned are in `people`.
 */
function tellChange(player: Player, guild: Guild, type: GuildReportType, ...people: Player[]): void {
  const names = people.map((one) => role.of(one).name);
  tellEvent(guild, addEvent(player, guild, { type, names }));
  tellGuild(guild);
}

// ---- from outside a guild

function search(player: Player, text: string): void {
  // A name matches by any part of it, an id only in full, so "100" does not find the id 1001. A
  // blank text fits every name and lists all searchable guilds.
  const guilds = guildsOf(player).filter(
    ({ id, name, canSearch }) => canSearch && (name.includes(text) || String(id) === text),
  );
  player.send(
    PB_SCGuildSearchList.create({ guildList: guilds.map((guild) => PB_SCGuildNode.create(nodeOf(guild))) }),
  );
}

/** Those who have no guild yet want to join the new one. */
function create(player: Player, name: string, icon: number): void {
  // The payment comes last in its condition, so nothing is taken for a refused name or for an icon
  // outside 1 to ICON_NUM_MAX. Such an icon ends the request without a refusal from here.
  if (guildOf(player) !== undefined) player.refuse(Refusal.HasGuild);
  else if (name.length < guildNameLength.least || name.length > guildNameLength.most)
    player.refuse(Refusal.LongText);
  else if (ChatFilter.Inst().IsIllegal(name)) player.refuse(Refusal.BadText);
  else if (guildsOf(player).some((guild) => guild.name === name)) player.refuse(Refusal.SameName);
  else if (icon >= 1 && icon <= ICON_NUM_MAX && pay(player, Cfg.CfgGuildData!.other[0]!.found)) {
    // Clears the founder's applications elsewhere; left in place, another guild could later accept
    // them and the player would be in two.
    withdraw(player);
    const guild = found(player, player, name, icon);
    // A guild from found lets everybody in; one that a player founds starts with applications that
    // wait for an answer.
    guild.autoApp = false;
    for (const one of player.everybody())
      if (isResident(one) && guildOf(one) === undefined) guild.applicants.add(one);
    sendRole(player);
    tellGuild(guild);
  }
}

/** Residents decide about nobody: a guild that only they lead takes who comes. */
const isLed = ({ members }: Guild): boolean =>
  [...members].some(([one, position]) => position !== plainMember && !isResident(one));

const isFull = ({ members }: Guild): boolean => members.size >= Cfg.CfgGuildData!.other[0]!.guild_pop_num;

/** Who has a guild wants to join no other. */
function withdraw(player: Player): void {
  // Set.delete tells whether the player was listed, so only guilds that really lose an applicant
  // send their list again.
  for (const guild of guildsOf(player)) if (guild.applicants.delete(player)) tellApplicants(guild);
}

/**
 * Shared by direct joining and by accepted applications; both callers have checked for room. The
 * applications go first, so that the list sent by tellChange no longer shows the newcomer.
 */
function admit(player: Player, guild: Guild): void {
  withdraw(player);
  enter(guild, player);
  sendRole(player);
  tellChange(player, guild, GuildReportType.join, player);
}

function join(player: Player, guildId: number): void {
  const guild = guildsOf(player).find(({ id }) => id === guildId);
  if (guildOf(player) !== undefined) player.refuse(Refusal.HasGuild);
  else if (guild === undefined) player.refuse(Refusal.NoGuild);
  else if (isFull(guild)) player.refuse(Refusal.Full);
  else if (role.of(player).level < guild.appLevel) player.refuse(Refusal.LowLevel);
  else if (guild.autoApp || !isLed(guild)) admit(player, guild);
  else {
    // Being put on the list is also answered through refuse, with the code Applied. Asking twice
    // leaves one entry, since applicants is a Set.
    guild.applicants.add(player);
    player.refuse(Refusal.Applied);
    tellApplicants(guild);
  }
}

// ---- members

function answer(player: Player, guild: Guild, roleId: number, agrees: boolean): void {
  // Somebody who has meanwhile joined elsewhere or founded a guild was withdrawn from this list,
  // so not finding them leads to InOther, and the outdated list is replaced.
  const applicant = [...guild.applicants].find((one) => one.roleId === roleId);
  if (applicant === undefined) {
    player.refuse(Refusal.InOther);
    sendApplicants(player, guild);
  } else if (!agrees) {
    guild.applicants.delete(applicant);
    tellApplicants(guild);
  } else if (isFull(guild)) player.refuse(Refusal.Full);
  else admit(applicant, guild);
}

/**
 * Used for quitting and for being kicked out. After leave the person is no longer in members and
 * tellChange does not reach them, so they get their own messages: the changed role and an empty
 * info.
 */
function remove(player: Player, guild: Guild, one: Player): void {
  leave(guild, one);
  sendRole(one);
  sendInfo(one);
  tellChange(player, guild, GuildReportType.quit, one);
}

function dismiss(player: Player, guild: Guild): void {
  // Copied before removeGuild, which empties the map; otherwise nobody would be left to notify.
  const members = [...guild.members.keys()];
  removeGuild(player, guild);
  for (const one of members) {
    sendRole(one);
    sendInfo(one);
  }
}

/** The president gives and takes offices; both offices can be handed over. */
function appoint(player: Player, guild: Guild, one: Player, position: number): void {
  // `one` is never the player, because below lets through only a strictly lower office. The swaps
  // rely on this: with the same key twice, the second value would win.
  const { members } = guild;
  const own = members.get(player)!;
  if (own === president && position === president) {
    members.set(player, plainMember).set(one, president);
    tellChange(player, guild, GuildReportType.abdicate1, player, one);
  } else if (own === president && position === vice_president) {
    // The president keeps the own office here, so several vice presidents can exist side by side;
    // a vice president who passes the office on loses it.
    members.set(one, vice_president);
    tellChange(player, guild, GuildReportType.abdicate3, player, one);
  } else if (own === president && position === plainMember) {
    members.set(one, plainMember);
    tellGuild(guild);
  } else if (own === vice_president && position === vice_president) {
    members.set(player, plainMember).set(one, vice_president);
    tellChange(player, guild, GuildReportType.abdicate2, player, one);
  } else player.refuse(Refusal.NoRight);
}

/** Runs an action on a member whose office is below the player's own. */
function below(player: Player, guild: Guild, roleId: number, action: (one: Player) => void): void {
  // Offices compare as numbers, and a larger one is a lower rank. An unknown id gives an empty
  // pair and is refused, as are the player's own id and anybody of equal office.
  const [one, position] = [...guild.members].find(([{ roleId: id }]) => id === roleId) ?? [];
  if (one === undefined || position! <= guild.members.get(player)!) player.refuse(Refusal.NoRight);
  else action(one);
}

function setNotice(player: Player, guild: Guild, text: string): void {
  if (text.length > longestNotice) player.refuse(Refusal.LongText);
  else if (ChatFilter.Inst().IsIllegal(text)) player.refuse(Refusal.BadText);
  else {
    guild.notice = text;
    tellGuild(guild);
  }
}

type Operation = (player: Player, guild: Guild, param: readonly number[], text: string) => void;

/** What members can ask for. */
const operations: { [Type in GuildReqType]?: Operation } = {
  [GuildReqType.help]: (player, guild, [type = 0]) => askForHelp(player, guild, type),
  [GuildReqType.help_ret]: (player, guild, [key = 0]) => help(player, guild, key),
  [GuildReqType.report_list]: sendEvents,
  [GuildReqType.member_list]: sendMembers,
  [GuildReqType.fight_boss]: (player, guild) => {
    fightBoss(player, guild);
    // The boss is shared by the guild and fightBoss sends no info itself, so all members get its
    // new state, not just the fighter.
    for (const one of guild.members.keys()) sendInfo(one);
  },
  [GuildReqType.fetch_pass_reward]: (player, _guild, [seq = 0]) => claimBoss(player, seq),
  [GuildReqType.exercise]: (player, _guild, [type = 0, id = 0]) => exercise(player, type, id),
  [GuildReqType.exercise_reset]: (player, _guild, [type = 0]) => resetExercise(player, type),
  [GuildReqType.quit]: (player, guild) => {
    // This keeps a guild from losing its president: the office has to be handed over first, or the
    // guild dismissed.
    if (guild.members.get(player) === president) player.refuse(Refusal.President);
    else remove(player, guild, player);
  },
};

/** What only the president and the vice presidents can. */
const officeOperations: { [Type in GuildReqType]?: Operation } = {
  [GuildReqType.apply_guild]: (player, guild, [id = 0, agrees]) => answer(player, guild, id, agrees === 1),
  [GuildReqType.set_guild]: (_player, guild, [appLevel = 0, autoApp, canSearch]) => {
    // All three settings are replaced together, so a request has to carry them all: a missing
    // switch counts as off and a missing level as 0.
    Object.assign(guild, { appLevel, autoApp: autoApp === 1, canSearch: canSearch === 1 });
    tellGuild(guild);
  },
  [GuildReqType.set_notice]: (player, guild, _param, text) => setNotice(player, guild, text),
  [GuildReqType.appoint]: (player, guild, [id = 0, position = plainMember]) =>
    below(player, guild, id, (one) => appoint(player, guild, one, position)),
  [GuildReqType.kick_out]: (player, guild, [id = 0]) =>
    below(player, guild, id, (one) => remove(player, guild, one)),
  [GuildReqType.dismiss]: (player, guild) => {
    // Vice presidents pass the check for this table, so the higher office is tested here.
    if (guild.members.get(player) === president) dismiss(player, guild);
    else player.refuse(Refusal.NoRight);
  },
};

/** Players band together: they help each other, fight a boss and train. */
export const guildFeature: Feature = {
  name: 'guild',
  handlers: [
    on(PB_CSGuildReq, (player, { reqType, param, strParam }) => {
      const type: GuildReqType = reqType;
      const text = utf8Text(strParam);
      if (type === GuildReqType.guild_list || type === GuildReqType.search_guild) search(player, text.trim());
      else if (type === GuildReqType.create_guild) create(player, text, param[0] ?? 0);
      else if (type === GuildReqType.join_guild) join(player, param[0] ?? 0);
      else if (type === GuildReqType.guild_info) sendInfo(player);
      else {
        const guild = guildOf(player);
        // Being in officeOperations is what restricts a request: a plain member is refused for
        // anything found there. A type in neither table is ignored without an answer.
        const office = officeOperations[type];
        if (guild === undefined) player.refuse(Refusal.NoGuild);
        else if (office !== undefined && guild.members.get(player) === plainMember)
          player.refuse(Refusal.NoRight);
        else (office ?? operations[type])?.(player, guild, param, text);
      }
    }),
  ],
  onDay(player) {
    sendInfo(player);
    sendProgress(player);
  },
  onLogin(player) {
    const guild = guildOf(player);
    sendInfo(player);
    sendProgress(player);
    if (guild !== undefined && guild.members.get(player) !== plainMember) sendApplicants(player, guild);
  },
};
