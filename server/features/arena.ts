/*
 * Lets players fight drawn opponents, real players or robots, for score, and avenge fights they
 * lost as defenders. `challenge` and `avenge` both go through `duel`, which takes the ticket,
 * fights, moves the scores and records the fight for a real opponent. Score, fights, opponents and
 * records live in `states`; the ranking, the weekly boxes and the messages are read from there. At
 * midnight the places are taken first and handed to `closeArena`, together with the function that
 * renews a player's week.
 */
import { Cfg } from '#config/tables/index';
import type { ArenaMonsterRow } from '#config/tables/social';
import { TaskCondition } from '#config/tables/TaskCondition';
import { CommonId } from '#framework/enums/CommonId';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { bit } from '#framework/helpers/bit';
import { utf8Bytes } from '#framework/helpers/utf8';
import { Mod } from '#framework/mod/Mod';
import { ARENA_OP_TYPE } from '#game/arena/ARENA_OP_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { ENUM_BATTLE_CHARACTER } from '#game/battle/bodies/SceneObjVoSpine';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { PB_ArenaReport, PB_CSArenaReq, PB_RoleInfo, PB_SCArenaInfo, PB_SCArenaReportList } from '#proto';
import type { Fighter } from '../battle/Fighter';
import { fight } from '../battle/fight';
import { weekOf } from '../calendar';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { dressed, isResident } from '../residents';
import { pay } from './bag';
import { addScore, closeArena, drawRivals, others, residentScore } from './duels';
import { servePeriodRewards } from './periodRewards';
import { placesIn, rankings } from './rank';
import { role, roleInfo } from './role';
import { powerOf } from './roleGrowth';

enum Refusal {
  NotThere = 102,
}

type Opponent = Player | ArenaMonsterRow;

const places = 3;
const firstScore = 1000;
const scorePerLevel = 4;
/** The pieces of costume that robots wear. */
const robotCostume = 4;

const cfg = () => Cfg.CfgArenaData!.arena_cfg[0]!;
/**
 * Robots are told apart by this column alone, so a `Player` must never get a field of that name.
 */
const isRobot = (opponent: Opponent): opponent is ArenaMonsterRow => 'monster_score' in opponent;

/**
 * Serves as the first state and as the reset for a new week. Opponents and records are not part of
 * it, so they outlast the week.
 */
const newWeek = (player: Player) => ({
  score: firstScore + (isResident(player) ? residentScore(player, scorePerLevel) : 0),
  fights: 0,
});

const states = new PlayerState('arena', (player) => ({
  ...newWeek(player),
  opponents: [] as Opponent[],
  reports: firstReports(player),
  /** The records as the player last saw them: they are avenged by their places. */
  seen: [] as PB_ArenaReport[],
}));

/** Somebody has won against the player before their first visit. */
function firstReports(player: Player): PB_ArenaReport[] {
  // The last resident among the others is the winner. The record has a negative score and no mark
  // for attack or victory, which is what `avenge` asks for.
  const rival = others(player).filter(isResident).at(-1);
  if (rival === undefined) return [];
  const { lose_score } = cfg();
  return [
    PB_ArenaReport.create({
      targetInfo: roleInfo(rival),
      targetScore: firstScore,
      score: -lose_score,
      time: player.now(),
    }),
  ];
}

/** For all fights of the week. */
const boxes = servePeriodRewards({
  name: '竞技场每周宝箱',
  mod: Mod.Arena.View,
  period: weekOf,
  // Fights count whether won or lost: a box with `num` 5 opens at the fifth.
  reached: (player) =>
    Cfg.CfgArenaData!.weekly_join_award.filter(({ num }) => states.of(player).fights >= num).map(
      ({ seq, item_list }) => [seq, item_list],
    ),
});

const scoreOf = (opponent: Opponent) =>
  isRobot(opponent) ? opponent.monster_score : states.of(opponent).score;

function drawOpponents(player: Player): void {
  const all: Opponent[] = [...others(player), ...Cfg.CfgArenaData!.arena_monster];
  const power = (opponent: Opponent) => (isRobot(opponent) ? opponent.monster_fight : powerOf(opponent));
  // The strongest stands on the left, where a victory is worth most.
  const state = states.of(player);
  const drawn = drawRivals(player, all, power, places, state.opponents);
  // The order decides the gain: with scores 1200, 1050 and 980, place 0 is the one with 1200. It
  // stays as drawn even if a score changes afterwards.
  state.opponents = drawn.sort((a, b) => scoreOf(b) - scoreOf(a));
}

function sendArena(player: Player): void {
  const state = states.of(player);
  // The first message draws the opponents, so `challenge` finds some after the login.
  if (state.opponents.length === 0) drawOpponents(player);
  // Robots and players without a place go out with rank 0.
  const ranks = placesIn(player, RANK_TYPE.Arena);
  const { opponents, score, fights } = state;
  player.send(
    PB_SCArenaInfo.create({
      roleinfo: opponents.map((one) =>
        isRobot(one) ? PB_RoleInfo.create({ roleId: one.seq }) : roleInfo(one),
      ),
      targetScore: opponents.map(scoreOf),
      targetRank: opponents.map((one) => (isRobot(one) ? 0 : (ranks.get(one) ?? 0))),
      nowScore: score,
      nowRank: ranks.get(player) ?? 0,
      weekBoxProgress: fights,
      weekBoxFetchFlag: bit.flag([...boxes.claimed(player)]),
    }),
  );
}

function sendReports(player: Player): void {
  const state = states.of(player);
  // A copy of the list, since new records move the places in `reports`. The records themselves are
  // shared, so a change to one shows in both lists.
  state.seen = [...state.reports];
  player.send(PB_SCArenaReportList.create({ reportList: state.seen }));
}

function record(player: Player, report: Partial<PB_ArenaReport>): void {
  const state = states.of(player);
  // The newest comes first and the oldest falls off at `combat_log_max`. A new array is made,
  // which leaves `seen` as it was.
  state.reports = [PB_ArenaReport.create({ ...report, time: player.now() }), ...state.reports].slice(
    0,
    cfg().combat_log_max,
  );
}

/** Robots fight like monsters, and wear what their heads in the list show. */
const disguised = (one: Fighter, { seq }: ArenaMonsterRow): Fighter => ({
  ...one,
  kind: ENUM_BATTLE_CHARACTER.ROLE,
  id: seq,
  appearance: dressed(robotCostume, seq - 1),
});

/** Fights for a ticket and answers by how much the player's score has changed, or nothing without a ticket. */
function duel(player: Player, opponent: Opponent, gain: number): number | undefined {
  const { arena_challenge_id, lose_score, succ, lose } = cfg();
  // `undefined` means that no fight took place; a fight may well answer 0.
  if (!pay(player, [{ item_id: arena_challenge_id, num: 1 }])) return undefined;
  const state = states.of(player);
  // The callback settles the player's score and notes the change in the report, from where it is
  // returned below.
  const { won, report } = fight(
    player,
    ENUM_BATTLE.HERO_BATTLE_TYPE_PVP,
    isRobot(opponent) ? opponent.monster_group : opponent,
    (result) => {
      result.report.scoreChange = addScore(state, result.won ? gain : -lose_score);
      return result.won ? succ : lose;
    },
    (one, isEnemy) => (isEnemy && isRobot(opponent) ? disguised(one, opponent) : one),
  );
  state.fights++;
  if (!isRobot(opponent)) {
    // A defender loses score when beaten but gains none for holding out; robots have no score to
    // change.
    const score = addScore(states.of(opponent), won ? -lose_score : 0);
    // The record has no attack mark, so a defender who lost can avenge it. `targetScore` is the
    // attacker's score after the fight.
    record(opponent, { targetInfo: roleInfo(player), targetScore: state.score, isWin: Number(!won), score });
  }
  tellProgress(player, TaskCondition.FightArena);
  return report.scoreChange;
}

function challenge(player: Player, place: number): void {
  const opponent = states.of(player).opponents[place];
  // Covers a place out of range as well as a list not drawn yet.
  if (opponent === undefined) {
    player.refuse(Refusal.NotThere);
    return;
  }
  const { left_score, centre_score, right_score } = cfg();
  // One gain for each place, from left to right; raising `places` would need more entries here.
  const gain = [left_score, centre_score, right_score][place]!;
  // Read before the fight, because a defeat lowers the score of a real opponent.
  const targetScore = scoreOf(opponent);
  const score = duel(player, opponent, gain);
  // Without a ticket the same opponents stay.
  if (score === undefined) return;
  const targetInfo = isRobot(opponent)
    ? PB_RoleInfo.create({
        roleId: opponent.seq,
        name: utf8Bytes(opponent.name_name),
        level: opponent.monster_level,
        headPicId: opponent.monstor_icon,
      })
    : roleInfo(opponent);
  // The attack mark keeps the player's own challenges from being avenged.
  record(player, { targetInfo, targetScore, isAttack: 1, isWin: Number(score > 0), score });
  // A fight uses up the draw, won or lost; the new opponents must be there before the message is
  // built.
  drawOpponents(player);
  sendArena(player);
}

/** A victory turns the lost score into a gain; the record can't be avenged again. */
function avenge(player: Player, place: number): void {
  // The place refers to the list last sent, not to `reports`, which may have grown since.
  const report = states.of(player).seen[place];
  const rival = others(player).find(({ roleId }) => roleId === report?.targetInfo?.roleId);
  if (report === undefined || rival === undefined || report.isAttack || report.isWin || report.score >= 0) {
    player.refuse(Refusal.NotThere);
    return;
  }
  const score = duel(player, rival, cfg().centre_score) ?? 0;
  // After a defeat or without a ticket the score stays negative, so the player may try again. A
  // record of -10 avenged for 15 becomes 15, in `reports` too.
  if (score > 0) report.score = score;
  sendArena(player);
  sendReports(player);
}

function claim(player: Player, seq: number): void {
  if (boxes.claim(player, seq, PUT_REASON_TYPE.PUT_REASON_ARENA_WEEK_BOX)) sendArena(player);
}

rankings.set(RANK_TYPE.Arena, (player) => states.of(player).score);

/** Beginners have a score, but win nothing with it before the arena is open to them. */
function winners(someone: Player): Map<Player, number> {
  const { award_level_min } = cfg();
  // Filtering comes after the ranking, so places keep their gaps: if the second is below the
  // level, the third still counts as third.
  const places = [...placesIn(someone, RANK_TYPE.Arena)];
  return new Map(places.filter(([player]) => role.of(player).level >= award_level_min));
}

/** The arena of a server: three opponents at a time, a ticket for each fight. */
export const arenaFeature: Feature = {
  name: 'arena',
  handlers: [
    on(PB_CSArenaReq, (player, { type, p1 }) => {
      // For a refresh the payment is part of the condition; if it fails, neither a draw nor a
      // message follows.
      if (type === ARENA_OP_TYPE.FIGHT) challenge(player, p1);
      else if (type === ARENA_OP_TYPE.REVEBGE) avenge(player, p1);
      else if (type === ARENA_OP_TYPE.REPORT) sendReports(player);
      else if (type === ARENA_OP_TYPE.BOX_REWARD) claim(player, p1);
      else if (type === ARENA_OP_TYPE.ARENA_OP_INFO) sendArena(player);
      else if (
        type === ARENA_OP_TYPE.REFRESH &&
        pay(player, [{ item_id: CommonId.Gold, num: cfg().gold_expend }])
      ) {
        drawOpponents(player);
        sendArena(player);
      }
    }),
  ],
  onLogin: sendArena,
  onMidnight(someone, lastDay) {
    const { everyday_award, weekly_award } = Cfg.CfgArenaData!;
    closeArena(someone, lastDay, {
      name: '竞技场',
      places: winners(someone),
      daily: everyday_award,
      weekly: weekly_award,
      // Overwrites score and fights in the existing state and leaves its other fields alone.
      renew: (player) => Object.assign(states.of(player), newWeek(player)),
    });
  },
  onDay: sendArena,
};
