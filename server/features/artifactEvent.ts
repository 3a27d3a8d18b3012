import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { SHENQIDRAW_REQ_TYPE } from '#game/offer/artifactevent/SHENQIDRAW_REQ_TYPE';
import { packColumns } from '#game/offer/pack/Pack';
import { PB_SCRaShenqiDuobao, PB_SCRaShenqiDuobaoGift, PB_SCRaShenqiDuobaoTask } from '#proto';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { periodStart } from './activity';
import { artifactGrowth, artifactListeners } from './artifacts';
import { claim } from './claims';
import { LimitPeriod, servePacks } from './packs';
import { role } from './role';

const dailyLimit = 2;

/** What a task counts, by its `task_type`. */
enum TaskType {
  Draws = 1,
  Levels = 2,
}

/** Draws count from the begin of the period. */
const event = new PeriodState(
  'artifactEvent',
  (player) => ({ drawsBefore: artifactGrowth(player).draws, fetched: new Set<number>() }),
  periodStart,
);

const tasksOf = (player: Player) =>
  ActivityFuncsData.GetLevelCfg(Cfg.CfgShenQiDuoBao!.reward, role.of(player).level);

function progressOf(player: Player, type: TaskType): number {
  const { draws, levels } = artifactGrowth(player);
  return type === TaskType.Levels ? levels : draws - event.of(player).drawsBefore;
}

function fetchTask(player: Player, wanted: number): void {
  const task = tasksOf(player).find(({ seq }) => seq === wanted);
  const isDone = task !== undefined && progressOf(player, task.task_type) >= task.parameter;
  claim(player, event.of(player).fetched, wanted, isDone, task?.reward_item);
}

const { send } = servePacks({
  activity: ACTIVITY_TYPE.ShenQiDuoBao,
  operation: SHENQIDRAW_REQ_TYPE.BUY_GIFT,
  others: { [SHENQIDRAW_REQ_TYPE.FETCH_TASK_REWARD]: fetchTask },
  rows: () => Cfg.CfgShenQiDuoBao!.gift_configuration,
  pack: (row) => ({
    ...packColumns(row),
    id: row.seq,
    period: row.limit_type === dailyLimit ? LimitPeriod.Day : LimitPeriod.Activity,
  }),
  tell: (player, bought) =>
    PB_SCRaShenqiDuobao.create({
      roleLevel: role.of(player).level,
      tasks: tasksOf(player).map(({ seq, task_type }) =>
        PB_SCRaShenqiDuobaoTask.create({
          taskSeq: seq,
          progress: progressOf(player, task_type),
          hasFetched: event.of(player).fetched.has(seq),
        }),
      ),
      gifts: bought.map((buyTimes, giftSeq) => PB_SCRaShenqiDuobaoGift.create({ giftSeq, buyTimes })),
    }),
});

artifactListeners.push(send);
