import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { CommonId } from '#framework/enums/CommonId';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { DungeonData } from '#game/dungeon/chief/DungeonData';
import { LINGZHU_OP_TYPE } from '#game/dungeon/chief/LINGZHU_OP_TYPE';
import { PB_CSLingZhuData, PB_CSLingZhuReq, PB_SCLingZhuInfo } from '#proto';
import { fight } from '../battle/fight';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { addItems, pay } from './bag';
import { role } from './role';
import { taskStates } from './task';

enum Refusal {
  NoTimes = 502,
  NotPassed = 503,
}

/** The highest level that is passed, by stage. */
export const passed = new PlayerState('chiefs', () => new Map<number, number>());
/** Today's sweeps, by stage. */
const sweeps = new PeriodState('chiefSweeps', () => new Map<number, number>());

const passedOf = (player: Player, stage: number) => passed.of(player).get(stage) ?? 0;
const sweptOf = (player: Player, stage: number) => sweeps.of(player).get(stage) ?? 0;
taskStates.set(TaskCondition.ClearChiefs, (player) =>
  [...passed.of(player).values()].reduce((sum, level) => sum + level, 0),
);
const stages = () => [...new Set(Cfg.CfgLingZhuData!.clearance.map(({ stage }) => stage))];

function sendChiefs(player: Player): void {
  const lingzhuList = stages().map((stage) =>
    PB_CSLingZhuData.create({
      stage,
      passLevel: passedOf(player, stage),
      sweepCount: sweptOf(player, stage),
    }),
  );
  player.send(PB_SCLingZhuInfo.create({ lingzhuList }));
}

function challenge(player: Player, stage: number): void {
  const row = DungeonData.Inst().GetItem(stage, passedOf(player, stage) + 1);
  if (row === undefined || role.of(player).level < row.unlock_level) {
    player.refuse(Refusal.NotPassed);
    return;
  }
  const mode = ENUM_BATTLE.HERO_BATTLE_TYPE_LINGZHU;
  if (fight(player, mode, row.monster_group, ({ won }) => (won ? row.win : [])).won) {
    passed.of(player).set(stage, row.level);
    tellProgress(player, TaskCondition.ClearChiefs, 1);
  }
  sendChiefs(player);
}

function sweep(player: Player, stage: number, count: number): void {
  const rules = DungeonData.Inst();
  const row = rules.GetItem(stage, passedOf(player, stage));
  const done = sweptOf(player, stage);
  if (row === undefined) player.refuse(Refusal.NotPassed);
  else if (!(count > 0 && done + count <= rules.MaxSweepTimes)) player.refuse(Refusal.NoTimes);
  else {
    const costs = Array.from({ length: count }, (_, index) => rules.GetSweepCost(row, done + index));
    const price = costs.reduce((sum, cost) => sum + cost, 0);
    if (!pay(player, [{ item_id: CommonId.Diamond, num: price }])) return;
    sweeps.of(player).set(stage, done + count);
    tellProgress(player, TaskCondition.ClearChiefs, count);
    sendChiefs(player);
    const gains = row.saodang.map(({ item_id, num }) => ({ item_id, num: num * count }));
    addItems(player, gains, PUT_REASON_TYPE.PUT_REASON_LING_ZHU);
  }
}

/** The chiefs: levels that are fought in order, and sweeps of the last one. */
export const chiefsFeature: Feature = {
  name: 'chiefs',
  handlers: [
    on(PB_CSLingZhuReq, (player, { type, p1, p2 }) => {
      if (type === LINGZHU_OP_TYPE.Fight) challenge(player, p1);
      else if (type === LINGZHU_OP_TYPE.Mop) sweep(player, p1, p2);
    }),
  ],
  onLogin: sendChiefs,
  onDay: sendChiefs,
};
