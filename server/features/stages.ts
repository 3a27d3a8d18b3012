/*
 * Runs the main stages and the income that comes from them. A won fight raises the cleared level,
 * which opens chapter rewards, counts for tasks and ranks, and sets the row that idle income is
 * worked out from. Idle boxes are not stored but derived from the time since lastFetch, while
 * quick income is bought and counted in a state of its own. Successful operations end by sending
 * the whole state again.
 */
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { CommonId } from '#framework/enums/CommonId';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { TimeType } from '#framework/enums/TimeType';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { ADVENTURE_OP_TYPE } from '#game/battle/stages/ADVENTURE_OP_TYPE';
import { dailyBoxes, idleBoxes, idleSeconds, quickPrice, stageRow } from '#game/battle/stages/idleIncome';
import { PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { PB_CSMainFbReq, PB_SCMainFbInfo } from '#proto';
import { fight } from '../battle/fight';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { addItems, pay } from './bag';
import { privilegeParam } from './privilege';
import { rankGrowth } from './rank';
import { taskStates } from './task';

enum Refusal {
  NotDone = 545,
  NoBoxes = 565,
  NoQuickIncome = 566,
  AllCleared = 100_044,
}

export const stages = new PlayerState('stages', () => ({
  /** The highest level that is cleared. */
  level: 0,
  /** The chapter rewards that were taken. */
  chapters: 0,
  /** When the idle boxes were last taken, 0 before they begin to come. */
  lastFetch: 0,
}));
const quickIncome = new PeriodState('quickIncome', () => ({ used: 0 }));

taskStates.set(TaskCondition.AdventureStage, (player) => stages.of(player).level);
rankGrowth(RANK_TYPE.BiPinMaoXian, 1.2, (player) => stages.of(player).level);

function sendStages(player: Player): void {
  const { level, chapters, lastFetch } = stages.of(player);
  const diaFetchNum = quickIncome.of(player).used;
  player.send(PB_SCMainFbInfo.create({ level, stage: chapters, lastFetchTime: lastFetch, diaFetchNum }));
}

function challenge(player: Player): void {
  const state = stages.of(player);
  // The number of cleared stages is also the index of the next one: at level 0 the first row is
  // fought, and past the last row nothing is left.
  const row = Cfg.CfgMaoXianData!.clearance[state.level];
  if (row === undefined) {
    player.refuse(Refusal.AllCleared);
    return;
  }
  const mode = ENUM_BATTLE.HERO_BATTLE_TYPE_MAIN_FB;
  const { won } = fight(player, mode, row.monster_group, (result) => (result.won ? row.win : []));
  // The level has to rise before the state is sent, or the message would still show the old one.
  if (won) clear(player);
  sendStages(player);
}

function clear(player: Player): void {
  const state = stages.of(player);
  state.level++;
  const { start_level } = Cfg.CfgMaoXianData!.other[0]!;
  // Idle time starts once the next stage to fight reaches start_level: with 5, that is after
  // clearing stage 4. The check for 0 keeps later wins from restarting the clock.
  if (state.lastFetch === 0 && state.level + 1 >= start_level) state.lastFetch = player.now();
  tellProgress(player, TaskCondition.AdventureStage);
}

function takeChapter(player: Player): void {
  const state = stages.of(player);
  // Chapters are taken strictly in order, as the number already taken is the index of the next.
  // With 2 taken, the third row decides which level is needed.
  const chapter = Cfg.CfgMaoXianData!.jieduan_reward[state.chapters];
  if (chapter === undefined || state.level < chapter.clearance_condition) {
    player.refuse(Refusal.NotDone);
    return;
  }
  state.chapters++;
  addItems(player, chapter.win, PUT_REASON_TYPE.PUT_REASON_MAIN_FB);
  sendStages(player);
}

/** The stage that sets the player's idle income, with what their cards add to it. */
const income = (player: Player) =>
  [stageRow(stages.of(player).level + 1)!, privilegeParam(player, PRIVILEGE_TYPE.GUAJI)] as const;

function takeIdleBoxes(player: Player): void {
  const state = stages.of(player);
  const [row, bonus] = income(player);
  const seconds = idleSeconds(state.lastFetch, player.now());
  // A lastFetch of 0 means that idle income has not begun, and gives 0 boxes instead of counting
  // from time zero.
  const num = state.lastFetch && idleBoxes(row, bonus, seconds);
  if (num === 0) {
    player.refuse(Refusal.NoBoxes);
    return;
  }
  // What has passed towards the next box stays.
  const paid = Math.ceil((num * TimeType.TIME_DAY_SECOND_NUM) / dailyBoxes(row, bonus));
  // Say 100 boxes come in a day of 86,400 seconds, one every 864. If 2,000 seconds give 2 boxes,
  // 1,728 are paid and lastFetch is set 272 seconds before now. Rounding paid up keeps the
  // remainder from growing by fractions that were already used.
  state.lastFetch = player.now() - (seconds - paid);
  addItems(player, [{ item_id: CommonId.Box, num }], PUT_REASON_TYPE.PUT_REASON_MAIN_FB_FETCH_GAU_JI);
  sendStages(player);
}

function takeQuickIncome(player: Player): void {
  const today = quickIncome.of(player);
  const [row, bonus] = income(player);
  // Quick income is closed until idle income has begun, and then up to quick_num uses are open.
  if (stages.of(player).lastFetch === 0 || today.used >= row.quick_num) {
    player.refuse(Refusal.NoQuickIncome);
    return;
  }
  // The price depends on the uses so far, so it is worked out before the count rises; a failed
  // payment uses up nothing.
  if (!pay(player, [{ item_id: CommonId.Diamond, num: quickPrice(row, today.used) }])) return;
  today.used++;
  // A full day's boxes are given and lastFetch stays as it is, so the waiting idle boxes are not
  // touched.
  const boxes = [{ item_id: CommonId.Box, num: dailyBoxes(row, bonus) }];
  addItems(player, boxes, PUT_REASON_TYPE.PUT_REASON_MAIN_FB_FETCH_GAU_JI_QUICK);
  sendStages(player);
}

const operations: Record<ADVENTURE_OP_TYPE, (player: Player) => void> = {
  [ADVENTURE_OP_TYPE.CHALLENGE]: challenge,
  [ADVENTURE_OP_TYPE.RECEIVE]: takeChapter,
  [ADVENTURE_OP_TYPE.FETCH_GUAJI]: takeIdleBoxes,
  [ADVENTURE_OP_TYPE.QUICK_FETCH_GUAJI]: takeQuickIncome,
};

/** The main stages: fights one after the other, the chapters' rewards, and the boxes that come in meanwhile. */
export const stagesFeature: Feature = {
  name: 'stages',
  handlers: [on(PB_CSMainFbReq, (player, { type }) => operations[type as ADVENTURE_OP_TYPE]?.(player))],
  onLogin: sendStages,
  onDay: sendStages,
};
