import type { IntegralSlotRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { IntegralTurntableReqType } from '#game/activity/integral/IntegralTurntableReqType';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PB_SCRaJifenZhuanpan } from '#proto';
import { draw } from '../chance';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems, bagListeners } from './bag';
import { role } from './role';

enum Refusal {
  NotEnough = 545,
}

/** The big prize comes with this draw at the latest. */
const mostDraws = 50;
const manyDraws = 10;

/** All of it stays while one period follows the other. */
const wheel = new PlayerState('integralTurntable', () => ({
  points: 0,
  left: mostDraws,
  /** What was won, until the player has seen it. */
  unseen: [] as IntegralSlotRow[],
}));

const table = () => Cfg.CfgIntegralTurntableData!;

/** The prizes of the player's level are those of the band's number. */
function groupOf(player: Player): number {
  const begins = [...new Set(table().rate_show.map(({ start_level }) => start_level))];
  return begins.filter((begin) => begin <= role.of(player).level).length;
}

function sendWheel(player: Player): void {
  const { points, left, unseen } = wheel.of(player);
  player.send(
    PB_SCRaJifenZhuanpan.create({
      jifen: points,
      timesToBigPrize: left,
      // The prizes are those of the level at which they were won.
      rewardGroup: unseen[0]?.reward_group ?? groupOf(player),
      roleLevel: role.of(player).level,
      rewardSeqs: unseen.map(({ seq }) => seq),
    }),
  );
}

/** The slot that a draw wins. */
function drawSlot(player: Player): IntegralSlotRow {
  const state = wheel.of(player);
  const slots = table().luck_draw_reward.filter(({ reward_group }) => reward_group === groupOf(player));
  const best = slots.find(({ bao_di_id }) => bao_di_id === 1)!;
  const chances = ActivityFuncsData.GetLevelCfg(table().rate_show, role.of(player).level);
  const { reward_id } = draw(chances);
  const drawn = slots.find(({ reward }) => reward.item_id === reward_id.item_id)!;
  const won = state.left === 1 ? best : drawn;
  state.left = won === best ? mostDraws : state.left - 1;
  return won;
}

function turn(player: Player, count: number): void {
  const state = wheel.of(player);
  const { first_consume_score, ten_consume_score } = table().luck_draw_configuration[0]!;
  const cost = count === manyDraws ? ten_consume_score : first_consume_score;
  if (state.points < cost || state.unseen.length > 0) {
    player.refuse(Refusal.NotEnough);
    return;
  }
  state.points -= cost;
  state.unseen = Array.from({ length: count === manyDraws ? manyDraws : 1 }, () => drawSlot(player));
  sendWheel(player);
}

function collect(player: Player): void {
  const state = wheel.of(player);
  const won = state.unseen.map(({ reward }) => reward);
  state.unseen = [];
  // The page has shown them.
  addItems(player, won, GET_TYPE.PUT_REASON_NO_NOTICE);
  sendWheel(player);
}

bagListeners.push((player, id, by) => {
  const source = table().item_configuration.find(({ consume_item }) => consume_item === id);
  if (source === undefined || by >= 0) return;
  wheel.of(player).points -= by * source.get_score;
  sendWheel(player);
});

activityOperations.set(ACTIVITY_TYPE.JiFenChouJiang, (player, { operaType, param1 }) => {
  if (operaType === IntegralTurntableReqType.DRAW) turn(player, param1);
  else if (operaType === IntegralTurntableReqType.COLLECT) collect(player);
  else sendWheel(player);
});

/** The wheel on which points are spent, which players get for using items. */
export const integralTurntableFeature: Feature = {
  name: 'integralTurntable',
  handlers: [],
  onLogin: sendWheel,
};
