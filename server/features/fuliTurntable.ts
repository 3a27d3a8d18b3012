/*
 * Runs several prize wheels, each with its own draws, claims and record of prizes. A turn is
 * checked against the day's limit, paid, rolled and recorded before the prizes reach the bag and
 * the cells reach the player. The running total of draws unlocks welfare rewards, which are
 * claimed in rounds. Draws and fetches for an unknown wheel are dropped without an answer.
 */
import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { FuliTurntableReqType } from '#game/activity/draws/FuliTurntableReqType';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import {
  PB_RaZhuanPanData,
  PB_SCRaZhuanPanDrawRet,
  PB_SCRaZhuanPanInfo,
  PB_SCRaZhuanPanOneInfo,
} from '#proto';
import { draw } from '../chance';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems, pay } from './bag';
import { claim } from './claims';
import { privilegeParam } from './privilege';

enum Refusal {
  TodayDone = 100028,
}

const keptRecords = 30;
const { FULI_TURNTABLE_0, FULI_TURNTABLE_1, FULI_TURNTABLE_2 } = PRIVILEGE_TYPE;
/**
 * The position in this list is the wheel's number. It also indexes the player's state, the day's
 * draws and `table().other`, and it is matched with `turntable_type`, so the order must stay.
 */
const privileges = [FULI_TURNTABLE_0, FULI_TURNTABLE_1, FULI_TURNTABLE_2];

const wheels = new PlayerState('fuliTurntable', () =>
  privileges.map(() => ({
    draws: 0,
    /** How often all rewards for many draws were claimed. */
    rounds: 0,
    claimed: new Set<number>(),
    record: Array.from({ length: keptRecords }, () => -1),
    next: 0,
  })),
);
const today = new PeriodState('fuliTurntableDraws', () => ({ draws: privileges.map(() => 0) }));

const table = () => Cfg.CfgFuliTurntableData!;

function tell(player: Player, wheel: number): PB_RaZhuanPanData {
  const { draws, rounds, claimed, record, next } = wheels.of(player)[wheel]!;
  return PB_RaZhuanPanData.create({
    drawTimes: draws,
    todayDrawTimes: today.of(player).draws[wheel]!,
    drawRecord: [...record],
    recordIndex: next,
    fetchTimes: rounds,
    fetchFlag: bit.flag([...claimed]),
  });
}

function turn(player: Player, wheel: number, count: number): void {
  const { item_id, first_consume_item_num, consume_num } = table().other[wheel]!;
  const done = today.of(player).draws;
  // `Number` keeps this an addition even if the table holds text. With 5 from the table and 2 from
  // the privilege the limit is 7: after 5 draws, 2 more pass and 3 are refused as a whole.
  const limit = Number(consume_num) + privilegeParam(player, privileges[wheel]!);
  if (count < 1 || done[wheel]! + count > limit) {
    player.refuse(Refusal.TodayDone);
    return;
  }
  // Nothing has been changed up to here, so a failed payment leaves no trace in the counts.
  if (!pay(player, [{ item_id, num: first_consume_item_num * count }])) return;
  const rows = table().turntable_configuration.filter(({ turntable_type }) => turntable_type === wheel);
  const won = Array.from({ length: count }, () => draw(rows));
  const state = wheels.of(player)[wheel]!;
  // The cells are positions among this wheel's rows. `indexOf` compares by identity, so `draw` has
  // to return the row objects themselves.
  const getList = won.map((row) => rows.indexOf(row));
  for (const cell of getList) {
    state.record[state.next] = cell;
    // The record is a ring: after index 29 comes 0, and the oldest cell is overwritten.
    state.next = (state.next + 1) % keptRecords;
  }
  state.draws += count;
  done[wheel]! += count;
  // The page shows the prizes itself, once the wheel stands still.
  addItems(
    player,
    won.flatMap(({ reward }) => reward),
    GET_TYPE.PUT_REASON_NO_NOTICE,
  );
  player.send(PB_SCRaZhuanPanDrawRet.create({ zhuanPanType: wheel, getList }));
}

function fetch(player: Player, wheel: number, seq: number): void {
  const rows = table().turntable_welfare.filter(({ turntable_type }) => turntable_type === wheel);
  // The last row's `num` serves as the length of a round, so the rows of a wheel must end with the
  // highest one.
  const round = rows.at(-1)!.num;
  const state = wheels.of(player)[wheel]!;
  const row = rows.find((one) => one.seq === seq);
  // Draws of finished rounds are taken off. With a round of 100, one finished round and 130 draws,
  // 30 count: a row that needs 20 is reached, one that needs 50 is not.
  const isReached = row !== undefined && state.draws - state.rounds * round >= row.num;
  if (!claim(player, state.claimed, seq, isReached, row?.reward)) return;
  // Once all rows are claimed, the next round begins. `draws` is not reset, so surplus draws count
  // towards the new round.
  if (state.claimed.size === rows.length) {
    state.claimed.clear();
    state.rounds++;
  }
  player.send(PB_SCRaZhuanPanOneInfo.create({ zhuanPanType: wheel, zhuanPanData: tell(player, wheel) }));
}

activityOperations.set(ACTIVITY_TYPE.FuliTurntable, (player, { operaType, param1, param2 }) => {
  if (operaType === FuliTurntableReqType.Info) {
    player.send(
      PB_SCRaZhuanPanInfo.create({ zhuanPanData: privileges.map((_, wheel) => tell(player, wheel)) }),
    );
  } else if (privileges[param1] === undefined) return;
  else if (operaType === FuliTurntableReqType.Draw) turn(player, param1, param2);
  else if (operaType === FuliTurntableReqType.Fetch) fetch(player, param1, param2);
});
