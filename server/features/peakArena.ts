/*
 * Lets players fight each other for score, at the price of a ticket for each fight. The handler
 * passes a request on by its type; challenges and revenge both end in one duel, which changes the
 * scores of both sides and writes a record for each. The state of a player therefore also changes
 * through what others do. Midnight closes the arena by its ranking, renews scores and fills up
 * tickets.
 */
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { CROSS_AREN_OP_TYPE } from '#game/arena/CROSS_AREN_OP_TYPE';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import {
  PB_CrossArenaReport,
  PB_CSCrossArenaReq,
  PB_SCCrossArenaFightRet,
  PB_SCCrossArenaInfo,
  PB_SCCrossArenaReportList,
} from '#proto';
import { fight } from '../battle/fight';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { isResident } from '../residents';
import { change, itemNum, pay } from './bag';
import { addScore, closeArena, drawRivals, others, residentScore } from './duels';
import { placesIn, rankings } from './rank';
import { roleInfo } from './role';
import { powerOf } from './roleGrowth';

enum Refusal {
  NotThere = 102,
  TooEarly = 100_017,
}

const places = 5;
const gain = 20;
const loss = 8;
const scorePerLevel = 20;
const mostReports = 30;
/** Seconds in which nobody is challenged again after a fight. */
const protection = 300;

const cfg = () => Cfg.CfgDFArena!.df_arena_cfg[0]!;

/**
 * The mark stays until the opponents are drawn again, so each can be fought once per draw.
 */
interface Opponent {
  one: Player;
  isFought: boolean;
}

/**
 * Serves both the new state and the renewal in closeArena, so a renewed score equals the one that
 * a player would start with.
 */
const firstScore = (player: Player) => (isResident(player) ? residentScore(player, scorePerLevel) : 0);

const states = new PlayerState('peakArena', (player) => ({
  score: firstScore(player),
  opponents: [] as Opponent[],
  lastRefresh: 0,
  /** When somebody last fought against the player. */
  lastFight: 0,
  reports: firstReports(player),
  /** The records as the player last saw them: they are avenged by their places. */
  seen: [] as PB_CrossArenaReport[],
}));
const refreshes = new PeriodState('peakArenaRefreshes', () => ({ count: 0 }));

/** Somebody has won against the player before their first visit, when there was no score to lose. */
function firstReports(player: Player): PB_CrossArenaReport[] {
  const rival = others(player).filter(isResident).at(-1);
  if (rival === undefined) return [];
  // Neither isAttack nor isWin is set, so this reads as a lost defence, and no loss of score is
  // entered. The time lies 300 seconds back, a whole protection period.
  return [PB_CrossArenaReport.create({ targetInfo: roleInfo(rival), time: player.now() - protection })];
}

function drawOpponents(player: Player): void {
  const state = states.of(player);
  const last = state.opponents.map(({ one }) => one);
  // The former opponents are read before the list is replaced, because drawRivals takes them into
  // account.
  const drawn = drawRivals(player, others(player), powerOf, places, last);
  state.opponents = drawn.map((one) => ({ one, isFought: false }));
}

function sendPeak(player: Player): void {
  const state = states.of(player);
  // The first opponents are drawn when they are first to be shown; later ones come only from a
  // refresh.
  if (state.opponents.length === 0) drawOpponents(player);
  // Read after the draw, which puts a new array into the state. The lists in the message run
  // parallel, one entry per opponent in the same order.
  const { opponents, lastRefresh } = state;
  player.send(
    PB_SCCrossArenaInfo.create({
      roleinfo: opponents.map(({ one }) => roleInfo(one)),
      targetScore: opponents.map(({ one }) => states.of(one).score),
      todayRefreshTimes: refreshes.of(player).count,
      lastRefreshTime: lastRefresh,
      targetFightTime: opponents.map(({ one }) => states.of(one).lastFight),
      isFight: opponents.map(({ isFought }) => Number(isFought)),
      targetIndex: opponents.map((_, index) => index),
    }),
  );
}

function sendReports(player: Player): void {
  const state = states.of(player);
  for (const report of state.reports) {
    const rival = rivalOf(player, report);
    // The rival may have been fought since the record was written, so the time is brought up to
    // date before sending. A rival who can't be found leaves it as it was.
    if (rival !== undefined) report.targetFightTime = states.of(rival).lastFight;
  }
  // The list is copied but the records are shared: a score that avenge clears through seen is also
  // cleared in reports.
  state.seen = [...state.reports];
  player.send(PB_SCCrossArenaReportList.create({ reportList: state.seen }));
}

const rivalOf = (player: Player, report: PB_CrossArenaReport | undefined) =>
  others(player).find(({ roleId }) => roleId === report?.targetInfo?.roleId);

function record(player: Player, report: Partial<PB_CrossArenaReport>): void {
  const state = states.of(player);
  const entry = PB_CrossArenaReport.create({ ...report, time: player.now() });
  // The newest record comes first and the oldest falls out after 30. A new array is made, so
  // places in seen don't shift when somebody else attacks.
  state.reports = [entry, ...state.reports].slice(0, mostReports);
}

/** Fights for a ticket and answers whether the player won, or nothing when there was no fight. */
function duel(player: Player, rival: Player): boolean | undefined {
  const theirs = states.of(rival);
  const own = states.of(player);
  // The rival's last fight as defender counts, not the player's own. After a fight at 1000 a
  // challenge at 1299 is refused and one at 1300 goes through.
  if (theirs.lastFight + protection > player.now()) {
    player.refuse(Refusal.TooEarly);
    return undefined;
  }
  // Paid after the check of the time, so a refused challenge costs no ticket.
  if (!pay(player, [{ item_id: cfg().sarena_challenger_id, num: 1 }])) return undefined;
  const { won } = fight(player, ENUM_BATTLE.CROSS_ARENA, rival);
  // A victory is worth 20 to the attacker and costs the defender 8; a defeat costs the attacker 8
  // and brings the defender nothing.
  const attackerChange = addScore(own, won ? gain : -loss);
  const defenderChange = addScore(theirs, won ? -loss : 0);
  // Set whoever won, so a failed attack protects the defender too.
  theirs.lastFight = player.now();
  player.send(
    PB_SCCrossArenaFightRet.create({
      attackerScore: own.score,
      attackerChange,
      defenderScore: theirs.score,
      defenderChange,
    }),
  );
  record(player, {
    targetInfo: roleInfo(rival),
    targetScore: theirs.score,
    isAttack: 1,
    isWin: Number(won),
    score: attackerChange,
  });
  // The defender's record leaves isAttack out, and that is how avenge tells it from an attack of
  // the player's own.
  record(rival, {
    targetInfo: roleInfo(player),
    targetScore: own.score,
    isWin: Number(!won),
    score: defenderChange,
  });
  return won;
}

function challenge(player: Player, index: number): void {
  const opponent = states.of(player).opponents[index];
  // The index comes from the request and may name no opponent.
  if (opponent === undefined || opponent.isFought) {
    player.refuse(Refusal.NotThere);
    return;
  }
  // Compared with undefined because false means a lost fight, which uses the opponent up as well.
  // Without a fight the opponent stays open.
  if (duel(player, opponent.one) === undefined) return;
  opponent.isFought = true;
  sendPeak(player);
}

/** A victory takes the loss back; the record can't be avenged again. */
function avenge(player: Player, place: number): void {
  // The place refers to the list as last sent; in reports it could mean another record by now.
  const report = states.of(player).seen[place];
  const rival = rivalOf(player, report);
  // Only a lost defence that cost score can be avenged. Clearing the score to 0 after a victory
  // makes this check refuse the next attempt.
  if (report === undefined || rival === undefined || report.isAttack || report.isWin || report.score >= 0) {
    player.refuse(Refusal.NotThere);
    return;
  }
  const won = duel(player, rival);
  if (won === undefined) return;
  // After a defeat the loss stays, so the same record can be tried again.
  if (won) report.score = 0;
  sendPeak(player);
  // Also renews seen, in which the duel's own record now comes first and moves the others on.
  sendReports(player);
}

function refresh(player: Player): void {
  const state = states.of(player);
  const today = refreshes.of(player);
  // The price grows with the refreshes already made: if diamond_expend were 50, the first would
  // cost 0, the second 50 and the third 100.
  const { refresh_interval_s, diamond_expend } = cfg();
  if (state.lastRefresh + refresh_interval_s > player.now()) player.refuse(Refusal.TooEarly);
  else if (pay(player, [{ item_id: CommonId.Diamond, num: today.count * diamond_expend }])) {
    today.count++;
    state.lastRefresh = player.now();
    drawOpponents(player);
    sendPeak(player);
  }
}

/** Each day begins with all the tickets that the window promises. */
function fillTickets(player: Player): void {
  const { sarena_challenger_id, initial_num } = cfg();
  // Tickets beyond the promised number are kept: with 5 promised, a player with 3 gets 2 and one
  // with 7 loses none.
  const missing = initial_num - itemNum(player, sarena_challenger_id);
  if (missing > 0) change(player, sarena_challenger_id, missing);
}

rankings.set(RANK_TYPE.CrossArena, (player) => states.of(player).score);

/** The arena across servers; here everybody comes from the same one. */
export const peakArenaFeature: Feature = {
  name: 'peakArena',
  onMidnight(someone, lastDay) {
    const { df_everyday_award, df_weekly_award } = Cfg.CfgDFArena!;
    // The places are worked out as an argument, before closeArena can renew a score.
    closeArena(someone, lastDay, {
      name: '跨服竞技场',
      places: placesIn(someone, RANK_TYPE.CrossArena),
      daily: df_everyday_award,
      weekly: df_weekly_award,
      // Only the score starts anew; opponents, records and the time of the last fight stay.
      renew: (player) => {
        states.of(player).score = firstScore(player);
      },
    });
    for (const player of someone.everybody()) fillTickets(player);
  },
  onDay: sendPeak,
  handlers: [
    on(PB_CSCrossArenaReq, (player, { type, p1 }) => {
      if (type === CROSS_AREN_OP_TYPE.FIGHT) challenge(player, p1);
      else if (type === CROSS_AREN_OP_TYPE.REVENGE) avenge(player, p1);
      else if (type === CROSS_AREN_OP_TYPE.REFRESH) refresh(player);
      else if (type === CROSS_AREN_OP_TYPE.REPORT) sendReports(player);
      else if (type === CROSS_AREN_OP_TYPE.MAIN_INFO) sendPeak(player);
    }),
  ],
};
