import { Cfg } from '#config/tables/index';
import { ZhuZhanReqType, ZhuZhanType } from '#game/assist/ZhuZhanType';
import {
  PB_CSZhuZhanReq,
  PB_SCZhuZhanInfo,
  PB_SCZhuZhanItem,
  PB_SCZhuZhanOneInfo,
  PB_SCZhuZhanTimesInfo,
  PB_SCZhuZhanTimesItem,
} from '#proto';
import { dayOf } from '../calendar';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { ServerState } from '../ServerState';
import { roleInfo } from './role';

enum Refusal {
  Done = 584,
  NoTimes = 100_027,
}

const kinds = [ZhuZhanType.TYPE_BOSS, ZhuZhanType.TYPE_TOWER];

/** Residents who ask for help, by their place from the end, so that there is somebody to help. */
const residentsInNeed = [
  { resident: 7, zhuZhanType: ZhuZhanType.TYPE_BOSS, param_1: 1, param_2: 3 },
  { resident: 3, zhuZhanType: ZhuZhanType.TYPE_BOSS, param_1: 2, param_2: 5 },
  { resident: 8, zhuZhanType: ZhuZhanType.TYPE_TOWER, param_1: 12, param_2: 0 },
  { resident: 10, zhuZhanType: ZhuZhanType.TYPE_TOWER, param_1: 25, param_2: 0 },
];

/** Called when a player has helped another. */
export const helpListeners: ((player: Player) => void)[] = [];

const board = new ServerState('help', () => ({ lastIndex: 0, open: [] as PB_SCZhuZhanItem[] }));

/** How often the player has asked and helped today, by kind. */
const times = new PlayerState('help', () => ({
  day: 0,
  kinds: kinds.map((zhuZhanType) => PB_SCZhuZhanTimesItem.create({ zhuZhanType })),
}));

function timesToday(player: Player): PB_SCZhuZhanTimesItem[] {
  const state = times.of(player);
  const today = dayOf(player);
  if (state.day !== today)
    for (const kind of state.kinds) Object.assign(kind, { zhuZhanReqNum: 0, zhuZhanNum: 0 });
  state.day = today;
  return state.kinds;
}

const sendTimes = (player: Player): void =>
  player.send(PB_SCZhuZhanTimesInfo.create({ tiemsInfo: timesToday(player) }));

const limitsOf = (type: ZhuZhanType) =>
  Cfg.CfgDundriesData!.zhuzhan.find(({ zhuzhan_type }) => zhuzhan_type === type)!;

type Need = Pick<PB_SCZhuZhanItem, 'zhuZhanType' | 'param_1' | 'param_2'>;

function askForHelp(player: Player, asking: Player, need: Need): PB_SCZhuZhanItem {
  const state = board.of(player);
  state.lastIndex++;
  const entry = PB_SCZhuZhanItem.create({ ...need, roleInfo: roleInfo(asking), index: state.lastIndex });
  state.open.push(entry);
  return entry;
}

function tellAll(player: Player, zhuZhanItem: PB_SCZhuZhanItem): void {
  const message = PB_SCZhuZhanOneInfo.create({ zhuZhanItem });
  for (const one of player.everybody()) one.send(message);
}

function invite(player: Player, type: ZhuZhanType, param_1: number, param_2: number): void {
  const count = timesToday(player)[type]!;
  if (count.zhuZhanReqNum >= limitsOf(type).zhuzhan_num1) {
    player.refuse(Refusal.NoTimes);
    return;
  }
  count.zhuZhanReqNum++;
  tellAll(player, askForHelp(player, player, { zhuZhanType: type, param_1, param_2 }));
  sendTimes(player);
}

/** The help is enough: the invitation is done. */
function help(player: Player, type: ZhuZhanType, index: number): void {
  const state = board.of(player);
  const entry = state.open.find((one) => one.zhuZhanType === type && one.index === index);
  const count = timesToday(player)[type]!;
  if (entry === undefined || entry.roleInfo?.roleId === player.roleId) player.refuse(Refusal.Done);
  else if (count.zhuZhanNum >= limitsOf(type).zhuzhan_num2) player.refuse(Refusal.NoTimes);
  else {
    count.zhuZhanNum++;
    state.open.splice(state.open.indexOf(entry), 1);
    tellAll(player, PB_SCZhuZhanItem.create({ zhuZhanType: type, index }));
    sendTimes(player);
    for (const listener of helpListeners) listener(player);
  }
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
    if (state.lastIndex === 0) {
      for (const { resident, ...need } of residentsInNeed) {
        const one = player.everybody().at(-1 - resident);
        if (one !== undefined && one !== player) askForHelp(player, one, need);
      }
    }
    player.send(PB_SCZhuZhanInfo.create({ zhuZhanList: state.open }));
    sendTimes(player);
  },
};
