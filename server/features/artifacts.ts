/*
 * Draws artifact shards on a wheel, spends them on waking and raising artifacts, and turns the
 * result into attributes. `draw` and `levelUp` change the `artifacts` state, send what is new and
 * then call the listeners, which read totals through `artifactGrowth`. Two attribute sources use
 * the same state: one adds up levels by quality, the other looks at the worn artifact and the
 * piece of equipment it strengthens.
 */
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { ReqType, WheelCell } from '#game/artifact/ShenQiConfig';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import {
  PB_CSShenQiReq,
  PB_SCShenQiDrawInfo,
  PB_SCShenQiListInfo,
  PB_SCShenQiOneInfo,
  PB_SCShenQiOtherInfo,
  PB_SCShenQiRecordInfo,
  PB_ShenQiData,
  PB_ShenQiRecordData,
} from '#proto';
import { oneOf } from '../chance';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { addItems, pay } from './bag';
import { attributesOf, wornEquip } from './equip';
import { rankGrowth } from './rank';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  TooFewShards = 108,
  NotActive = 100_031,
  Highest = 100_029,
}

/**
 * Not 0, because 0 is the id of an artifact.
 */
const nothingWorn = -1;
const keptRecords = 20;
/** A double cell brings so many more stops, up to a limit. */
const double = { stops: 2, most: 9 };

const table = () => Cfg.CfgShenQiData!;
const other = () => table().other[0]!;

/** A new account has woken one artifact and can wake or raise a few. */
const samples: Record<number, { level?: number; num: number }> = {
  1: { level: 3, num: 8 },
  4: { num: 1 },
  6: { level: 1, num: 6 },
  0: { num: 5 },
};

/**
 * The list is read by id throughout, so ids must run from 0 without gaps, in the order of the
 * table. Artifacts without a sample start asleep, at level 0.
 */
export const artifacts = new PlayerState('artifacts', () => ({
  list: [...new Set(table().shenqi_type.map(({ id }) => id))].map((id) =>
    PB_ShenQiData.create(samples[id] ?? {}),
  ),
  worn: nothingWorn,
  draws: 0,
  records: [] as PB_ShenQiRecordData[],
}));
const today = new PeriodState('artifactDraws', () => ({ free: other().free_raffle }));

function sendOther(player: Player): void {
  const { free } = today.of(player);
  player.send(PB_SCShenQiOtherInfo.create({ wearingId: artifacts.of(player).worn, freeTimes: free }));
}

function sendOne(player: Player, id: number): void {
  player.send(PB_SCShenQiOneInfo.create({ id, shenqiData: artifacts.of(player).list[id]! }));
}

function levelUp(player: Player, id: number, useChips: boolean): void {
  const artifact = artifacts.of(player).list[id];
  if (artifact === undefined) return;
  // At level 0 this finds the row for level 1, so waking and raising share one path.
  const next = table().shenqi_type.find((row) => row.id === id && row.level === artifact.level + 1);
  if (next === undefined) {
    player.refuse(Refusal.Highest);
    return;
  }
  // With 10 shards needed and 7 there, 3 are missing and are paid in chips.
  const missing = Math.max(0, next.exp - artifact.num);
  // Chips can fill the gap for an artifact that is awake, but can't wake one.
  const mayUseChips = useChips && artifact.level > 0;
  if (missing > 0 && !mayUseChips) {
    player.refuse(Refusal.TooFewShards);
    return;
  }
  // Also called with a price of 0 when there are enough shards.
  if (!pay(player, [{ item_id: other().shenqi_chip, num: missing }])) return;
  // Takes just the artifact's own part: 7 of 7 in the example above, or 10 of 12 if none are
  // missing, which leaves 2.
  artifact.num -= next.exp - missing;
  artifact.level++;
  sendOne(player, id);
  sendAttributes(player);
  tellGrowth(player);
}

function wear(player: Player, id: number): void {
  const state = artifacts.of(player);
  // Catches an unknown id as well as an artifact still asleep.
  if (!state.list[id]?.level) player.refuse(Refusal.NotActive);
  else {
    state.worn = id;
    sendOther(player);
    sendAttributes(player);
  }
}

function drawCells(): number[] {
  const { turntable } = table();
  const cells: number[] = [];
  // `left` includes the present stop. A double on the first stop makes it 3, and two more follow.
  for (let left = 1; left > 0; left--) {
    const row = oneOf(turntable);
    cells.push(row.cell);
    // Totals grow from 1 to 3, 5, 7 and 9. With 7 stops planned the sum is 8 and two more are
    // allowed; with 9 it is 10, and a double adds nothing.
    if (row.type === WheelCell.Double && cells.length + left < double.most) left += double.stops;
  }
  return cells;
}

function draw(player: Player): void {
  const { list, records } = artifacts.of(player);
  const { shenqi_energy_id, shenqi_chip, lottery_cost } = other();
  const day = today.of(player);
  // Free draws go first; without one, a failed payment ends the draw before anything has changed.
  if (day.free > 0) day.free--;
  else if (!pay(player, [{ item_id: shenqi_energy_id, num: lottery_cost }])) return;
  const cellList = drawCells();
  for (const cell of cellList) {
    // Cells are looked up by index, so `cell` must equal the row's place in the table. `pram` is a
    // number of chips on a shards cell and an artifact's id on an artifact cell.
    const { type, pram, shenqi_energy } = table().turntable[cell]!;
    const gains = [{ item_id: shenqi_energy_id, num: shenqi_energy }];
    if (type === WheelCell.Shards) gains.push({ item_id: shenqi_chip, num: pram });
    addItems(player, gains, GET_TYPE.PUT_REASON_NO_NOTICE);
    if (type !== WheelCell.Artifact) continue;
    list[pram]!.num++;
    sendOne(player, pram);
  }
  records.unshift(PB_ShenQiRecordData.create({ time: Math.floor(player.now()), cellList }));
  // The minimum matters: setting a greater length would fill the list with holes.
  records.length = Math.min(records.length, keptRecords);
  sendOther(player);
  player.send(PB_SCShenQiDrawInfo.create({ cellList }));
  // Counted before the listeners run, as they read this number. A chain of doubles is still one
  // draw.
  artifacts.of(player).draws++;
  tellGrowth(player);
  tellProgress(player, TaskCondition.DrawArtifact);
}

/** Told when a player has drawn or raised artifacts. */
export const artifactListeners: ((player: Player) => void)[] = [];

function tellGrowth(player: Player): void {
  for (const listener of artifactListeners) listener(player);
}

/** How often a player has drawn, and the levels of all artifacts together. */
export function artifactGrowth(player: Player): { draws: number; levels: number } {
  const { draws, list } = artifacts.of(player);
  return { draws, levels: list.reduce((sum, { level }) => sum + level, 0) };
}

/** The levels of each quality strengthen the role. */
attributeSources.push((player) => {
  const { list } = artifacts.of(player);
  return table().activation_att.flatMap(({ type, jihuo_att, up_att, level_interval }) => {
    // Artifacts are found through their wheel cells: one without a cell would add nothing, one
    // with two would count twice.
    const cells = table().turntable.filter((row) => row.type === WheelCell.Artifact && row.color === type);
    const total = cells.reduce((sum, { pram }) => sum + list[pram]!.level, 0);
    const steps = Math.floor(total / level_interval);
    // With `level_interval` 10, a total of 7 gives `jihuo_att` seven times; a total of 23 gives it
    // nine times and `up_att` twice.
    const perLevel = jihuo_att.map((attr) => ({
      ...attr,
      add: attr.add * (steps > 0 ? level_interval - 1 : total),
    }));
    return [...perLevel, ...up_att.map((attr) => ({ ...attr, add: attr.add * steps }))];
  });
});

/** The pieces that artifacts strengthen, by `att_type`. Those of another type make blows critical. */
const strengthened: Readonly<Record<number, EQUIP_TYPE | undefined>> = {
  1: EQUIP_TYPE.WU_QI,
  2: EQUIP_TYPE.TOU_KUI,
  3: EQUIP_TYPE.DUN_PAI,
  4: EQUIP_TYPE.KAI_JIA,
  5: EQUIP_TYPE.XIE_ZI,
  6: EQUIP_TYPE.JIE_ZHI,
  7: EQUIP_TYPE.XIANG_LIAN,
};
/**
 * `parm1` counts in ten-thousandths: 1500 of an attribute of 200 is 30.
 */
const whole = 10_000;

/** What the worn artifact promises. */
attributeSources.push((player) => {
  const { list, worn } = artifacts.of(player);
  // The id is compared first, so with nothing worn `list[-1]` is never read.
  const row = table().shenqi_type.find(({ id, level }) => id === worn && level === list[id]!.level);
  if (row === undefined) return [];
  const slot = strengthened[row.att_type];
  if (slot === undefined) return [{ type: BATTLE_ATTR.CRITICAL, add: row.parm1 }];
  const piece = wornEquip(player).get(slot);
  // An empty slot leaves nothing to strengthen, so the worn artifact then brings no attributes.
  const attrs = piece === undefined ? [] : attributesOf(piece);
  return attrs.map(({ type, add }) => ({ type, add: Math.floor((add * row.parm1) / whole) }));
});

rankGrowth(RANK_TYPE.BiPinShenQiDengJi, 0.3, (player) => artifactGrowth(player).levels);

/** Artifacts: drawn on a wheel, woken and raised with their shards, one of them worn. */
export const artifactsFeature: Feature = {
  name: 'artifacts',
  handlers: [
    on(PB_CSShenQiReq, (player, { reqType, param1, param2 }) => {
      if (reqType === ReqType.level_up) levelUp(player, param1, param2 === 1);
      else if (reqType === ReqType.wearing) wear(player, param1);
      else if (reqType === ReqType.draw) draw(player);
      else {
        // Any other request type is answered with the records.
        const recordList = artifacts.of(player).records;
        player.send(PB_SCShenQiRecordInfo.create({ recordList }));
      }
    }),
  ],
  onDay: sendOther,
  onLogin(player) {
    player.send(PB_SCShenQiListInfo.create({ shenqiList: artifacts.of(player).list }));
    sendOther(player);
  },
};
