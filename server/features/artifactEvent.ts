/*
 * Runs an activity in which drawing and raising artifacts fulfils tasks, next to packs for sale.
 * `servePacks` receives the requests and passes those for task rewards on to `claim`. Progress is
 * not stored but worked out from `artifactGrowth`, so the state is sent again whenever that
 * changes. Nothing is exported: loading the module registers it.
 */
import { Cfg } from '#config/tables/index';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { SHENQIDRAW_REQ_TYPE } from '#game/offer/artifactevent/SHENQIDRAW_REQ_TYPE';
import { packColumns } from '#game/offer/pack/Pack';
import { PB_SCRaShenqiDuobao, PB_SCRaShenqiDuobaoGift, PB_SCRaShenqiDuobaoTask } from '#proto';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { periodStart } from './activity';
import { artifactGrowth, artifactListeners } from './artifacts';
import { LimitPeriod, servePacks } from './packs';
import { servePeriodRewards } from './periodRewards';
import { role } from './role';

/**
 * The value of `limit_type` for packs limited by the day.
 */
const dailyLimit = 2;

/** What a task counts, by its `task_type`. */
enum TaskType {
  Draws = 1,
  Levels = 2,
}

/** Draws count from the begin of the period. */
const event = new PeriodState(
  'artifactEvent',
  (player) => ({ drawsBefore: artifactGrowth(player).draws }),
  periodStart,
);

const tasksOf = (player: Player) =>
  ActivityFuncsData.GetLevelCfg(Cfg.CfgShenQiDuoBao!.reward, role.of(player).level);

function progressOf(player: Player, type: TaskType): number {
  const { draws, levels } = artifactGrowth(player);
  // With 40 draws at the snapshot and 47 now, the progress is 7. Levels have no such base and
  // count in full, earlier ones included.
  return type === TaskType.Levels ? levels : draws - event.of(player).drawsBefore;
}

const { claimed, claim } = servePeriodRewards({
  name: '神器夺宝',
  mod: Mod.MoreServer.ShenQiDuoBao,
  period: periodStart,
  reached: (player) =>
    tasksOf(player)
      .filter(({ task_type, parameter }) => progressOf(player, task_type) >= parameter)
      .map(({ seq, reward_item }) => [seq, reward_item]),
});

const { send } = servePacks({
  activity: ACTIVITY_TYPE.ShenQiDuoBao,
  operation: SHENQIDRAW_REQ_TYPE.BUY_GIFT,
  others: { [SHENQIDRAW_REQ_TYPE.FETCH_TASK_REWARD]: claim },
  rows: () => Cfg.CfgShenQiDuoBao!.gift_configuration,
  // `id` comes after the spread so that `seq` wins. Any `limit_type` but 2 limits the pack for the
  // whole activity.
  pack: (row) => ({
    ...packColumns(row),
    id: row.seq,
    period: row.limit_type === dailyLimit ? LimitPeriod.Day : LimitPeriod.Activity,
  }),
  // The position in `bought` is taken as the gift's `seq`: [0, 2] means that gift 1 was bought
  // twice.
  tell: (player, bought) =>
    PB_SCRaShenqiDuobao.create({
      roleLevel: role.of(player).level,
      tasks: tasksOf(player).map(({ seq, task_type }) =>
        PB_SCRaShenqiDuobaoTask.create({
          taskSeq: seq,
          progress: progressOf(player, task_type),
          hasFetched: claimed(player).has(seq),
        }),
      ),
      gifts: bought.map((buyTimes, giftSeq) => PB_SCRaShenqiDuobaoGift.create({ giftSeq, buyTimes })),
    }),
});

// Draws and level-ups both move tasks, and this listener hears of both.
artifactListeners.push(send);
