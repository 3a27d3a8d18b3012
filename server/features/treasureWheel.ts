/*
 * Runs two prize wheels, one for each pool, on which players pay tickets to draw from a limited
 * stock. Each player has an own stock, luck and free refreshes for each pool, while the lists of
 * recent winners are shared by the server. Free refreshes are not counted up by the clock but
 * caught up in `poolOf`, which is why the code reads the pool through it before relying on their
 * number. Drawing lowers the stock and raises the luck, luck opens the rewards in `fetch`, and a
 * refresh replaces only the stock.
 */
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { utf8Bytes } from '#framework/helpers/utf8';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { DUO_BAO_REQ_TYPE } from '#game/dungeon/wheel/DUO_BAO_REQ_TYPE';
import { PrizePool } from '#game/dungeon/wheel/PrizePool';
import {
  PB_CSDuoBaoReq,
  PB_DuoBaoData,
  PB_DuoBaoItem,
  PB_DuoBaoRecord,
  PB_SCDuoBaoInfo,
  PB_SCDuoBaoItemInfo,
  PB_SCDuoBaoRecordInfo,
} from '#proto';
import { draw } from '../chance';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { ServerState } from '../ServerState';
import { time } from '../time';
import { addItems, pay } from './bag';
import { claim } from './claims';
import { role } from './role';

enum Refusal {
  WrongCount = 104,
  NothingLeft = 552,
}

const secondsPerHour = 3600;
const mostDraws = 10;
const keptRecords = 30;
/**
 * The lists made from this are indexed by the value of the pool, so the order here must follow the
 * values of PrizePool.
 */
const pools = [PrizePool.Junior, PrizePool.Senior];

const table = () => Cfg.CfgDuoBaoData!;
const other = () => table().other[0]!;
const prizeRow = (index: number) => table().duobao.find((row) => row.index === index)!;

/** One prize for each cell of the wheel, out of those for the player's level. */
function stock(player: Player, pool: PrizePool): PB_DuoBaoItem[] {
  const { level } = role.of(player);
  const rows = table().duobao.filter(
    ({ duobao_type, level_min, level_max }) =>
      duobao_type === pool && level >= level_min && level <= level_max,
  );
  // Several rows compete for one cell, so the cells are made unique first. Sorting them by number
  // fixes the order in which the client gets the prizes.
  const cells = [...new Set(rows.map(({ eight_grid }) => eight_grid))].sort((one, next) => one - next);
  return cells.map((cell) => {
    const choices = rows.filter(({ eight_grid }) => eight_grid === cell);
    const { index } = draw(choices.map((row) => ({ index: row.index, rate: row.rate_grid })));
    return PB_DuoBaoItem.create({ index });
  });
}

/**
 * The stock fits the level at which it was made. A player who rises keeps it until the next
 * refresh.
 */
const wheels = new PlayerState('treasureWheel', (player) =>
  pools.map((pool) => ({
    prizes: stock(player, pool),
    luck: 0,
    claimed: new Set<number>(),
    refreshes: other().mianfei_refresh,
    /** When the next free refresh comes back. */
    refreshAt: 0,
  })),
);
const records = new ServerState('treasureWheel', () => pools.map((): PB_DuoBaoRecord[] => []));

/**
 * How often the prize can still be won: with an `acquire_num` of 3 and a `getNum` of 2 it is once
 * more.
 */
const left = ({ index, getNum }: PB_DuoBaoItem) => prizeRow(index).acquire_num - getNum;

/** The pool with the free refreshes that have come back by now. */
function poolOf(player: Player, pool: PrizePool) {
  const state = wheels.of(player)[pool]!;
  const { mianfei_refresh, refresh_time } = other();
  // Catches up on several refreshes at once. With a limit of 3, none left, 2 hours each and
  // `refreshAt` at 10:00, a call at 13:00 grants those of 10:00 and 12:00 and leaves `refreshAt`
  // at 14:00.
  while (state.refreshes < mianfei_refresh && player.now() >= state.refreshAt) {
    state.refreshes++;
    state.refreshAt += refresh_time * secondsPerHour;
  }
  return state;
}

function sendPools(player: Player): void {
  const dataList = pools.map((pool) => {
    const { luck, claimed, refreshes, refreshAt } = poolOf(player, pool);
    return PB_DuoBaoData.create({
      fetchFlag: bit.flag([...claimed]),
      integral: luck,
      freeRefreshNum: refreshes,
      freeRefreshTime: refreshAt,
    });
  });
  player.send(PB_SCDuoBaoInfo.create({ dataList }));
}

function sendPrizes(player: Player, pool: PrizePool): void {
  const itemList = poolOf(player, pool).prizes;
  player.send(PB_SCDuoBaoItemInfo.create({ duobaoType: pool, itemList }));
}

function sendRecords(player: Player, pool: PrizePool): void {
  const recordList = records.of(player)[pool]!;
  player.send(PB_SCDuoBaoRecordInfo.create({ duobaoType: pool, recordList }));
}

/** Tells of each free refresh when it comes back. */
function awaitRefresh(player: Player, pool: PrizePool): void {
  time.later(wheels.of(player)[pool]!.refreshAt - player.now(), () => {
    // Sending goes through `poolOf`, which moves `refreshAt` on. That has to happen before the
    // next wait is measured from it; the chain ends when all refreshes are back.
    sendPools(player);
    if (poolOf(player, pool).refreshes < other().mianfei_refresh) awaitRefresh(player, pool);
  });
}

function refresh(player: Player, pool: PrizePool): void {
  const state = poolOf(player, pool);
  if (state.refreshes === 0) {
    player.refuse(Refusal.NothingLeft);
    return;
  }
  // Only a refresh taken from the full number starts the clock and the timer. A further one leaves
  // `refreshAt` alone, so it neither delays the refresh under way nor starts a second chain of
  // timers.
  const isFirst = state.refreshes === other().mianfei_refresh;
  state.refreshes--;
  if (isFirst) {
    state.refreshAt = player.now() + other().refresh_time * secondsPerHour;
    awaitRefresh(player, pool);
  }
  // Prizes that were not won are dropped with the old stock, while luck and claimed rewards stay.
  state.prizes = stock(player, pool);
  sendPools(player);
  sendPrizes(player, pool);
}

function drawPrizes(player: Player, pool: PrizePool, count: number): void {
  const state = poolOf(player, pool);
  // Compared with the count before paying, so that each of the draws below still finds a prize
  // that is left.
  const stocked = state.prizes.reduce((sum, prize) => sum + left(prize), 0);
  // Written as a negation so that a missing count, for which both comparisons are false, is
  // refused too.
  if (!(count > 0 && count <= mostDraws)) player.refuse(Refusal.WrongCount);
  else if (count > stocked) player.refuse(Refusal.NothingLeft);
  else {
    const ticket = pool === PrizePool.Junior ? other().chuji_id : other().gaoji_id;
    if (!pay(player, [{ item_id: ticket, num: count }])) return;
    // The draws run one after another, and each lowers the stock that the next one sees. A prize
    // with one piece left cannot come twice in the same request.
    const gains = Array.from({ length: count }, () => drawOne(player, pool)).flat();
    sendPools(player);
    sendPrizes(player, pool);
    sendRecords(player, pool);
    const { PUT_REASON_DUO_BAO_DRAW_PRIMIRY, PUT_REASON_DUO_BAO_DRAW_SENIOR } = PUT_REASON_TYPE;
    const isJunior = pool === PrizePool.Junior;
    addItems(player, gains, isJunior ? PUT_REASON_DUO_BAO_DRAW_PRIMIRY : PUT_REASON_DUO_BAO_DRAW_SENIOR);
  }
}

function drawOne(player: Player, pool: PrizePool): readonly ItemAmount[] {
  const state = poolOf(player, pool);
  const chances = state.prizes
    .filter((prize) => left(prize) > 0)
    .map((prize) => {
      const { eight_grid } = prizeRow(prize.index);
      const chance = table().duobao_rate.find(
        (row) => row.duobao_type === pool && row.eight_grid === eight_grid,
      );
      return { prize, rate: chance!.rate };
    });
  const { prize } = draw(chances);
  const { integral, win } = prizeRow(prize.index);
  prize.getNum++;
  state.luck += integral;
  const list = records.of(player)[pool]!;
  const name = utf8Bytes(role.of(player).name);
  list.push(PB_DuoBaoRecord.create({ name, itemId: win[0]!.item_id }));
  // Drops the oldest records from the front: with 31 it removes one. Below 30 the number is
  // negative, which `splice` takes as 0.
  list.splice(0, list.length - keptRecords);
  return win;
}

function fetch(player: Player, pool: PrizePool, level: number): void {
  // Luck is compared, not spent, so one total can open several levels. A level without a row
  // counts as not reached.
  const { luck, claimed } = poolOf(player, pool);
  const row = table().jifen_jiangli.find((entry) => entry.duobao_type === pool && entry.level === level);
  const isReached = row !== undefined && luck >= row.integral;
  const reason = PUT_REASON_TYPE.PUT_REASON_DUO_BAO_INTEGRAL;
  if (claim(player, claimed, level, isReached, row?.win, reason)) sendPools(player);
}

/** The treasure wheel: prizes for tickets until the pool is empty or stocked anew. */
export const treasureWheelFeature: Feature = {
  name: 'treasureWheel',
  handlers: [
    on(PB_CSDuoBaoReq, (player, { opType, param1, param2 }) => {
      // The pool comes from the client and is used as an index further on, so unknown ones end
      // here without an answer.
      if (!pools.includes(param1)) return;
      if (opType === DUO_BAO_REQ_TYPE.DRAW) drawPrizes(player, param1, param2);
      else if (opType === DUO_BAO_REQ_TYPE.REFRESH) refresh(player, param1);
      else if (opType === DUO_BAO_REQ_TYPE.FETCH) fetch(player, param1, param2);
      else if (opType === DUO_BAO_REQ_TYPE.RECORD_INFO) sendRecords(player, param1);
    }),
  ],
  onLogin(player) {
    sendPools(player);
    for (const pool of pools) {
      sendPrizes(player, pool);
      sendRecords(player, pool);
    }
  },
};
