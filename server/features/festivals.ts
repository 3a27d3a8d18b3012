/*
 * Serves two festivals from one list of descriptions. Each description supplies a table, the
 * player's counts and a message, and one function wires these to period rewards, the activity
 * request and the growth listeners. The counts decide which tasks are reached; a successful claim
 * or a changed count sends the state again. The wiring runs once as the module loads, and the
 * senders it returns are what login and the new day call.
 */
import type { FestivalTable } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { FestivalReqType } from '#game/activity/festival/FestivalReqType';
import { PB_SCRaFaZhenGalaInfo, PB_SCRaStarMapGalaInfo } from '#proto';
import type { Feature } from '../Feature';
import { longFlag } from '../longFlag';
import { type Player, PlayerState } from '../Player';
import { activityOperations, periodEnd, periodStart } from './activity';
import { angelLevels } from './angel';
import { servePeriodRewards } from './periodRewards';
import { role } from './role';
import { growthListeners } from './roleGrowth';
import { starLevels } from './starMap';

interface Festival {
  type: ACTIVITY_TYPE;
  name: string;
  mod: number;
  table(): FestivalTable;
  /** What the tasks ask for, by their `task_type`. */
  counts(player: Player): number[];
  tell(state: Partial<PB_SCRaFaZhenGalaInfo>, counts: number[]): object;
}

const festivals: readonly Festival[] = [
  {
    type: ACTIVITY_TYPE.FaZhenGala,
    name: '法阵庆典',
    mod: Mod.AngelFes.Main,
    // The table is read inside a function, so `Cfg` is needed at the call and not while this
    // module loads.
    table: () => Cfg.CfgAngelFesData!,
    counts(player) {
      const { level, attire } = angelLevels(player);
      return [level, attire];
    },
    tell(state, counts) {
      // Counts are indexed by `task_type`, the message by `task_id`. With counts [7, 3], a task of
      // id 4 and type 1 gets taskNum[4] = 3, and tasks of one type share a count.
      const taskNum: number[] = [];
      for (const { task_id, task_type } of Cfg.CfgAngelFesData!.task_configuration)
        taskNum[task_id] = counts[task_type]!;
      return PB_SCRaFaZhenGalaInfo.create({ ...state, taskNum });
    },
  },
  {
    type: ACTIVITY_TYPE.StarMapGala,
    name: '星图庆典',
    mod: Mod.StarMapFes.Main,
    table: () => Cfg.CfgStarMapFesData!,
    counts: (player) => [starLevels(player)],
    // Here the counts go out as they are, without being spread over task ids.
    tell: (state, taskNum) => PB_SCRaStarMapGalaInfo.create({ ...state, taskNum }),
  },
];

/** Serves a festival; answers what tells the player of it. */
function serveFestival({ type, name, mod, table, counts, tell }: Festival): (player: Player) => void {
  /** The counts that the player was last told. */
  const told = new PlayerState(`festival ${type}`, () => ({ counts: '' }));
  const { claimed, claim } = servePeriodRewards({
    name,
    mod,
    period: periodStart,
    reached: (player) =>
      table()
        .task_configuration.filter(({ task_type, parameter }) => counts(player)[task_type]! >= parameter)
        .map(({ task_id, reward_item }) => [task_id, [reward_item]]),
  });

  function send(player: Player): void {
    const now = counts(player);
    // Kept as text, because two arrays with equal numbers would still compare as different: [7, 3]
    // becomes "7,3".
    told.of(player).counts = String(now);
    const fetchFlag = longFlag(claimed(player));
    player.send(tell({ level: role.of(player).level, endTimestamp: periodEnd(player), fetchFlag }, now));
  }

  activityOperations.set(type, (player, { operaType, param1 }) => {
    if (operaType === FestivalReqType.FETCH && claim(player, param1)) send(player);
  });
  growthListeners.push((player) => {
    // Growth that leaves the counts alone sends nothing.
    if (told.of(player).counts !== String(counts(player))) send(player);
  });
  return send;
}

const senders = festivals.map(serveFestival);

function sendFestivals(player: Player): void {
  for (const send of senders) send(player);
}

/** The festivals beside the angel and the constellations. */
export const festivalsFeature: Feature = {
  name: 'festivals',
  handlers: [],
  onLogin: sendFestivals,
  onDay: sendFestivals,
};
