import type { FestivalTable } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { FestivalReqType } from '#game/activity/festival/FestivalReqType';
import { PB_SCRaFaZhenGalaInfo, PB_SCRaStarMapGalaInfo } from '#proto';
import type { Feature } from '../Feature';
import { longFlag } from '../longFlag';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { activityOperations, periodEnd, periodStart } from './activity';
import { angelLevels } from './angel';
import { claim } from './claims';
import { role } from './role';
import { growthListeners } from './roleGrowth';
import { starLevels } from './starMap';

interface Festival {
  type: ACTIVITY_TYPE;
  table(): FestivalTable;
  /** What the tasks ask for, by their `task_type`. */
  counts(player: Player): number[];
  tell(state: Partial<PB_SCRaFaZhenGalaInfo>, counts: number[]): object;
}

const festivals: readonly Festival[] = [
  {
    type: ACTIVITY_TYPE.FaZhenGala,
    table: () => Cfg.CfgAngelFesData!,
    counts(player) {
      const { level, attire } = angelLevels(player);
      return [level, attire];
    },
    tell(state, counts) {
      const taskNum: number[] = [];
      for (const { task_id, task_type } of Cfg.CfgAngelFesData!.task_configuration)
        taskNum[task_id] = counts[task_type]!;
      return PB_SCRaFaZhenGalaInfo.create({ ...state, taskNum });
    },
  },
  {
    type: ACTIVITY_TYPE.StarMapGala,
    table: () => Cfg.CfgStarMapFesData!,
    counts: (player) => [starLevels(player)],
    tell: (state, taskNum) => PB_SCRaStarMapGalaInfo.create({ ...state, taskNum }),
  },
];

/** By festival, what was claimed and which counts the player has been told. */
const states = new PeriodState(
  'festivals',
  () => new Map(festivals.map(({ type }) => [type, { claimed: new Set<number>(), told: '' }])),
  periodStart,
);

function sendFestival(player: Player, { type, counts, tell }: Festival): void {
  const state = states.of(player).get(type)!;
  const now = counts(player);
  state.told = String(now);
  player.send(
    tell(
      {
        level: role.of(player).level,
        endTimestamp: periodEnd(player),
        fetchFlag: longFlag(state.claimed),
      },
      now,
    ),
  );
}

for (const festival of festivals) {
  const { type, table, counts } = festival;
  activityOperations.set(type, (player, { operaType, param1 }) => {
    if (operaType !== FestivalReqType.FETCH) return;
    const task = table().task_configuration.find(({ task_id }) => task_id === param1);
    const isDone = task !== undefined && counts(player)[task.task_type]! >= task.parameter;
    const { claimed } = states.of(player).get(type)!;
    if (claim(player, claimed, param1, isDone, task ? [task.reward_item] : []))
      sendFestival(player, festival);
  });
  growthListeners.push((player) => {
    if (states.of(player).get(type)!.told !== String(counts(player))) sendFestival(player, festival);
  });
}

function sendFestivals(player: Player): void {
  for (const festival of festivals) sendFestival(player, festival);
}

/** The festivals beside the angel and the constellations. */
export const festivalsFeature: Feature = {
  name: 'festivals',
  handlers: [],
  onLogin: sendFestivals,
  onDay: sendFestivals,
};
