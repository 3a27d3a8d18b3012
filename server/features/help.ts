/*
 * Lets players call for help against a boss or on a tower floor, and turns the help they get into
 * a stronger fighter for the day. An invitation is charged to the asker's daily count, put on a
 * shared board and sent to everybody; an answer takes it off again, and a resident steps in if
 * nobody has come after a delay. Help for a player is counted per target under a text key, which
 * withHelp later looks up. Requests by residents are replaced as they are answered.
 */
import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ZhuZhanReqType, ZhuZhanType } from '#game/assist/ZhuZhanType';
import {
  PB_CSZhuZhanReq,
  PB_SCZhuZhanInfo,
  PB_SCZhuZhanItem,
  PB_SCZhuZhanOneInfo,
  PB_SCZhuZhanTimesInfo,
  PB_SCZhuZhanTimesItem,
} from '#proto';
import type { Fighter } from '../battle/Fighter';
import { someOf } from '../chance';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { isResident } from '../residents';
import { ServerState } from '../ServerState';
import { time } from '../time';
import { talk } from './chat';
import { role, roleInfo } from './role';

enum Refusal {
  Done = 584,
  NoTimes = 100_027,
}

/**
 * times.of(player) holds one entry per kind in this order and is indexed by the type itself, so
 * each kind must stand at the position equal to its enum value.
 */
const kinds = [ZhuZhanType.TYPE_BOSS, ZhuZhanType.TYPE_TOWER];

/** Residents who ask for help, by their place from the end, so that there is somebody to help. */
const residentsInNeed = [
  { resident: 7, zhuZhanType: ZhuZhanType.TYPE_BOSS, param_1: 1, param_2: 3 },
  { resident: 3, zhuZhanType: ZhuZhanType.TYPE_BOSS, param_1: 2, param_2: 5 },
  { resident: 5, zhuZhanType: ZhuZhanType.TYPE_BOSS, param_1: 4, param_2: 1 },
  { resident: 8, zhuZhanType: ZhuZhanType.TYPE_TOWER, param_1: 12, param_2: 0 },
  { resident: 10, zhuZhanType: ZhuZhanType.TYPE_TOWER, param_1: 25, param_2: 0 },
  { resident: 9, zhuZhanType: ZhuZhanType.TYPE_TOWER, param_1: 17, param_2: 0 },
];
/** Seconds until residents help who has asked. */
const patience = 10;
/** What each help adds to life, attack and defence. */
const shareOfHelp = 0.1;
const strengthened = [BATTLE_ATTR.HP, BATTLE_ATTR.ATTACK, BATTLE_ATTR.ARMOR];

/** Called when a player has helped another. */
export const helpListeners: ((player: Player) => void)[] = [];

/**
 * lastIndex numbers the entries of both kinds in one series and is not lowered when an entry
 * closes, so an index is not reused for a later request.
 */
const board = new ServerState('help', () => ({ lastIndex: 0, open: [] as PB_SCZhuZhanItem[] }));

/** How often the player has asked and helped today, by kind. */
const times = new PeriodState('help', () =>
  kinds.map((zhuZhanType) => PB_SCZhuZhanTimesItem.create({ zhuZhanType })),
);

/** Where the player has been helped today, and how often. */
const helped = new PeriodState('helped', () => new Map<string, number>());

const sendTimes = (player: Player): void =>
  player.send(PB_SCZhuZhanTimesInfo.create({ tiemsInfo: times.of(player) }));

const limitsOf = (type: ZhuZhanType) =>
  Cfg.CfgDundriesData!.zhuzhan.find(({ zhuzhan_type }) => zhuzhan_type === type)!;

type Need = Pick<PB_SCZhuZhanItem, 'zhuZhanType' | 'param_1' | 'param_2'>;

/**
 * The key under which help is counted: a floor 12 with param_2 0 ends in "12,0". Asking and
 * fighting must give the same three values, or the help is not found.
 */
const nameOf = ({ zhuZhanType, param_1, param_2 }: Need) => [zhuZhanType, param_1, param_2].join();

function askForHelp(asking: Player, { zhuZhanType, param_1, param_2 }: Need): PB_SCZhuZhanItem {
  const state = board.of(asking);
  state.lastIndex++;
  // Copied field by field because the need passed in may be a whole board entry, whose index and
  // roleInfo must not carry over.
  const need = { zhuZhanType, param_1, param_2 };
  const entry = PB_SCZhuZhanItem.create({ ...need, roleInfo: roleInfo(asking), index: state.lastIndex });
  state.open.push(entry);
  return entry;
}

function tellAll(player: Player, zhuZhanItem: PB_SCZhuZhanItem): void {
  const message = PB_SCZhuZhanOneInfo.create({ zhuZhanItem });
  for (const one of player.everybody()) one.send(message);
}

function invite(player: Player, type: ZhuZhanType, param_1: number, param_2: number): void {
  const count = times.of(player)[type]!;
  // Checked before anything is counted or posted, so a refused invitation leaves no trace on the
  // board.
  if (count.zhuZhanReqNum >= limitsOf(type).zhuzhan_num1) {
    player.refuse(Refusal.NoTimes);
    return;
  }
  count.zhuZhanReqNum++;
  const entry = askForHelp(player, { zhuZhanType: type, param_1, param_2 });
  tellAll(player, entry);
  sendTimes(player);
  // Residents are kind, but leave others the time to come first.
  time.later(patience, () => {
    const [helper] = someOf(player.everybody().filter(isResident), 1);
    // The entry is looked up by identity: if another player answered during the wait, it has left
    // the board and the resident does nothing.
    if (helper === undefined || !board.of(player).open.includes(entry)) return;
    answer(helper, entry);
    // Read after answer, so the new help is included: a second help gives strength 1.2 and the
    // text says 20%. Rounding removes the floating-point remainder.
    const percent = Math.round((strengthIn(player, entry) - 1) * 100);
    talk(helper, `${role.of(player).name}，我来助你！今天再战，你的生命、攻击和防御提高${percent}%。`);
  });
}

/** The help is enough: the invitation is done. Among residents there is always the next who needs some. */
function answer(helper: Player, entry: PB_SCZhuZhanItem): void {
  // The entry must still be open. Both callers check this, since indexOf would otherwise give -1
  // and splice would remove the last entry of somebody else.
  const { open } = board.of(helper);
  open.splice(open.indexOf(entry), 1);
  // An item with its type and index but no roleInfo tells everybody that this invitation is
  // closed.
  tellAll(helper, PB_SCZhuZhanItem.create({ zhuZhanType: entry.zhuZhanType, index: entry.index }));
  const asking = helper.everybody().find(({ roleId }) => roleId === entry.roleInfo?.roleId);
  if (asking === undefined) return;
  if (isResident(asking)) {
    const isBusy = ({ roleId }: Player) => open.some((one) => one.roleInfo?.roleId === roleId);
    const free = asking.everybody().filter((one) => isResident(one) && one !== asking && !isBusy(one));
    // The next resident takes over the same target under a new index. If every other resident
    // already has an open request, someOf gets an empty list and none is added.
    for (const next of someOf(free, 1)) tellAll(next, askForHelp(next, entry));
  } else {
    // Help for a player raises the count of this one target; it does not strengthen the player
    // elsewhere.
    const helps = helped.of(asking);
    helps.set(nameOf(entry), (helps.get(nameOf(entry)) ?? 0) + 1);
  }
}

function help(player: Player, type: ZhuZhanType, index: number): void {
  const entry = board.of(player).open.find((one) => one.zhuZhanType === type && one.index === index);
  const count = times.of(player)[type]!;
  // One refusal covers an entry that is gone, an index of the other kind and the player's own
  // request.
  if (entry === undefined || entry.roleInfo?.roleId === player.roleId) player.refuse(Refusal.Done);
  else if (count.zhuZhanNum >= limitsOf(type).zhuzhan_num2) player.refuse(Refusal.NoTimes);
  else {
    // Counted here and not in answer, because residents call answer directly and neither use up a
    // daily limit nor reach helpListeners.
    count.zhuZhanNum++;
    answer(player, entry);
    sendTimes(player);
    for (const listener of helpListeners) listener(player);
  }
}

/** How much stronger the player is today against a boss or on a floor, 1 without help. */
const strengthIn = (player: Player, need: Need): number =>
  1 + shareOfHelp * (helped.of(player).get(nameOf(need)) ?? 0);

/** What help does in a fight: the role goes into it stronger. */
export function withHelp(player: Player, zhuZhanType: ZhuZhanType, param_1: number, param_2 = 0) {
  // Worked out once when the fight is prepared; the returned function then applies the same
  // strength to each fighter it is given.
  const strength = strengthIn(player, { zhuZhanType, param_1, param_2 });
  // Fighters other than the player's role pass through unchanged. The role is copied with new
  // attrs, so the original object keeps its values: with two helps, an attack of 1234 becomes
  // 1481.
  return (one: Fighter): Fighter =>
    one.id === player.roleId
      ? {
          ...one,
          attrs: one.attrs.map(({ type, add }) => ({
            type,
            add: strengthened.includes(type) ? Math.round(add * strength) : add,
          })),
        }
      : one;
}

/** Players ask each other for help. */
export const helpFeature: Feature = {
  name: 'help',
  handlers: [
    on(PB_CSZhuZhanReq, (player, { reqType, param_1, param_2 }) => {
      if (reqType === ZhuZhanReqType.TYPE_HELP_BOSS) help(player, ZhuZhanType.TYPE_BOSS, param_1);
      else if (reqType === ZhuZhanReqType.TYPE_HELP_TOWER) help(player, ZhuZhanType.TYPE_TOWER, param_1);
      else if (reqType in ZhuZhanType) invite(player, reqType as number, param_1, param_2);
    }),
  ],
  onDay: sendTimes,
  onLogin(player) {
    const state = board.of(player);
    // An index of 0 means nobody has asked yet, so the residents' requests are posted once, at the
    // first login, and not again when the board is empty later.
    if (state.lastIndex === 0) {
      for (const { resident, ...need } of residentsInNeed) {
        // Counts from the end: resident 7 is at(-8), the eighth from last. With too few players
        // the place is undefined and is skipped.
        const one = player.everybody().at(-1 - resident);
        if (one !== undefined && one !== player) askForHelp(one, need);
      }
    }
    player.send(PB_SCZhuZhanInfo.create({ zhuZhanList: state.open }));
    sendTimes(player);
  },
};
