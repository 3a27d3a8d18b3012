/*
 * Keeps a player's identity, level, looks and settings, and tells the client about them. Requests
 * change the state first and then call `sendRole`, which builds its message from that state;
 * settings are stored without an answer. Experience and power come from `roleGrowth`, which in
 * turn reads and raises the level held here. The two modules import each other, which works
 * because each uses the other only inside functions that run after loading.
 */
import Long from 'long';
import { ChatFilter } from '#config/filter/ChatFilter';
import { Cfg } from '#config/tables/index';
import { ROLE_SETTING_TYPE } from '#framework/enums/ROLE_SETTING_TYPE';
import { utf8Bytes, utf8Text } from '#framework/helpers/utf8';
import {
  PB_Appearance,
  PB_CSRoleHeadSetReq,
  PB_CSRoleNameSetReq,
  PB_CSRoleSystemSetReq,
  PB_CSRoleWXInfoSetReq,
  PB_RoleInfo,
  PB_SCRoleInfoAck,
  PB_SCRoleSystemSetInfo,
  PB_system_set,
} from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { pay } from './bag';
import { ownPower, powerOf, roleExp, sendAttributes } from './roleGrowth';

enum Refusal {
  NameLength = 204,
  SameName = 205,
  IllegalName = 207,
}

/**
 * Counted in UTF-16 units, as `length` does: a Latin letter and a common Chinese character each
 * count as one, many emoji as two.
 */
const longestName = 8;

/** Who the player is, and how they want the game to be. */
export const role = new PlayerState('role', ({ account, now }) => ({
  name: account,
  level: 1,
  createTime: now(),
  lastLogin: now(),
  /** The number of a head picture, or the address of an avatar. */
  head: '1',
  /** The worn title's item. */
  title: 0,
  /** Empty while the player is in no guild. */
  guildName: '',
  isFirstRename: true,
  /** By `ROLE_SETTING_TYPE`; 0 is on. */
  settings: new Array<number>(ROLE_SETTING_TYPE.Max).fill(0),
  appearance: PB_Appearance.create({ surfaceMount: -1, surfaceAngel: -1 }),
}));

/** Whether the player's level has unlocked what has this module key. */
export function isUnlocked(player: Player, modKey: number): boolean {
  const row = Cfg.CfgFunOpen!.funopen.find(({ client_id }) => client_id === modKey);
  // A module without a row needs level 0, so it is open to everybody.
  return role.of(player).level >= Number(row?.level ?? 0);
}

/** Who the player is, as the player and everybody else sees it. */
export function roleInfo(player: Player, power = powerOf(player)): PB_RoleInfo {
  // Names are kept as text and turned into UTF-8 bytes only here; requests are decoded the other
  // way round.
  const { name, level, head, title, guildName, isFirstRename } = role.of(player);
  return PB_RoleInfo.create({
    roleId: player.roleId,
    name: utf8Bytes(name),
    level,
    cap: Long.fromNumber(power),
    headPicId: 1,
    headChar: utf8Bytes(head),
    titleId: title,
    guildName: utf8Bytes(guildName),
    isFirstRename,
  });
}

/** Tells the player of every change of who they are. */
export function sendRole(player: Player): void {
  const { createTime, appearance } = role.of(player);
  const curExp = Long.fromNumber(roleExp(player));
  // Replaces the default, which includes companions, with the role's own power, since the player's
  // client adds the pets itself.
  const roleinfo = roleInfo(player, ownPower(player));
  player.send(PB_SCRoleInfoAck.create({ curExp, createTime, roleinfo, appearance }));
}

function rename(player: Player, name: string): void {
  const state = role.of(player);
  // Payment has to stay the last of these checks, since it takes the items: a name refused before
  // it costs nothing. The first rename never reaches `pay`, and when `pay` answers false the name
  // stays.
  if (name === '' || name.length > longestName) player.refuse(Refusal.NameLength);
  else if (name === state.name) player.refuse(Refusal.SameName);
  else if (ChatFilter.Inst().IsIllegal(name)) player.refuse(Refusal.IllegalName);
  else if (state.isFirstRename || pay(player, Cfg.CfgDundriesData!.other[0]!.rename)) {
    state.name = name;
    // From now on each rename has its price.
    state.isFirstRename = false;
    sendRole(player);
  }
}

function setHead(player: Player, seq: number): void {
  // A number without a row in the table is ignored without a refusal, and the old picture stays.
  if (Cfg.CfgTouXiangData!.touxiang[seq] === undefined) return;
  role.of(player).head = String(seq);
  sendRole(player);
}

export const roleFeature: Feature = {
  name: 'role',
  handlers: [
    on(PB_CSRoleNameSetReq, (player, { name }) => rename(player, utf8Text(name).trim())),
    on(PB_CSRoleHeadSetReq, (player, { headImg }) => setHead(player, headImg)),
    on(PB_CSRoleWXInfoSetReq, (player, { name, headChar }) => {
      // `head` holds an address here and a number as text in `setHead`; both reach clients through
      // `headChar`.
      Object.assign(role.of(player), { name: utf8Text(name), head: utf8Text(headChar) });
      sendRole(player);
    }),
    on(PB_CSRoleSystemSetReq, (player, { systemSetList }) => {
      const { settings } = role.of(player);
      for (const { systemSetType, systemSetParam } of systemSetList) {
        // Types past the end are dropped, so the list keeps the length it was made with. Its
        // positions are the setting types, and a longer one would be sent at login as settings
        // that don't exist.
        if (systemSetType < settings.length) settings[systemSetType] = systemSetParam;
      }
    }),
  ],
  onLogin(player) {
    const state = role.of(player);
    // Replaces the time of creation or of the login before, so anything that needs the earlier
    // value must read it before this runs.
    state.lastLogin = player.now();
    sendRole(player);
    sendAttributes(player);
    // The position in the list serves as the type, so every setting is sent, including those still
    // at 0.
    const systemSetList = state.settings.map((systemSetParam, systemSetType) =>
      PB_system_set.create({ systemSetType, systemSetParam }),
    );
    player.send(PB_SCRoleSystemSetInfo.create({ systemSetList }));
  },
};
