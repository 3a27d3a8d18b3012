/*
 * Runs the inscription tower: climbing floors, daily and chapter rewards, a prize wheel, card
 * boxes and a fund tied to the floor reached. Its operations are registered in the map that the
 * inscriptions feature dispatches from, and they work on that feature's runes and runeDay states.
 * Wheel turns and boxes can be bought or come from an advert, and both ways end in the same
 * turnWheel and openBox.
 */
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { bit } from '#framework/helpers/bit';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ZhuZhanType } from '#game/assist/ZhuZhanType';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { RUNE_REQ_TYPE } from '#game/inscription/RUNE_REQ_TYPE';
import { RUNE_RET_INFO_TYPE } from '#game/inscription/RUNE_RET_INFO_TYPE';
import { AdvertDraw } from '#game/inscription/tower/AdvertDraw';
import {
  CfgTowerClearanceLevel,
  CfgTowerDayRewardIndex,
  CfgTowerDayRewardLevel,
  CfgTowerPriceCost,
  CfgTowerRatePrizeGrid,
  CfgTowerTurntableShow,
  GetBoxDrawRateShow,
  towerPrices,
  turntableRounds,
} from '#game/inscription/tower/towerRows';
import { PB_SCRaRuneTowerFundInfo } from '#proto';
import { fight } from '../battle/fight';
import { draw } from '../chance';
import type { Feature } from '../Feature';
import type { Player } from '../Player';
import { advertRewards } from './adverts';
import { addItems, pay } from './bag';
import { commands } from './commands';
import { withHelp } from './help';
import { runeDay, runeOperations, runes, sendRunes, tellRune } from './inscriptions';
import { serveFund, towerClaim } from './serveFund';

enum Refusal {
  NotPassed = 503,
  Claimed = 504,
  TodayDone = 100028,
}

const cardsPerBox = 3;

function climb(player: Player): void {
  const state = runes.of(player);
  // The floor is the last one won, 0 at the start, so a player on floor 11 fights the row of level
  // 12. Without a next row the top is reached.
  const row = CfgTowerClearanceLevel(state.floor + 1);
  if (row === undefined) {
    player.refuse(Refusal.NotPassed);
    return;
  }
  const mode = ENUM_BATTLE.HERO_BATTLE_TYPE_INSCRIPTION_TOWER;
  // Help is looked up for the floor about to be fought; param_2 stays 0, so it matches requests
  // made with 0 there.
  const help = withHelp(player, ZhuZhanType.TYPE_TOWER, row.level);
  // A lost fight yields an empty prize list and leaves the floor as it is, so the same floor can
  // be tried again.
  if (!fight(player, mode, row.monster_group, ({ won }) => (won ? row.win : []), help).won) return;
  state.floor = row.level;
  tellRune(player, RUNE_RET_INFO_TYPE.PASS_LEVEL, row.level);
}

function claimDay(player: Player): void {
  const { floor } = runes.of(player);
  const day = runeDay.of(player);
  const row = CfgTowerDayRewardLevel(floor);
  // Floor 0 is refused even if the table should give a row for it.
  if (floor === 0 || row === undefined) player.refuse(Refusal.NotPassed);
  else if (day.isClaimed) player.refuse(Refusal.Claimed);
  else {
    day.isClaimed = true;
    tellRune(player, RUNE_RET_INFO_TYPE.DAILY_REWARD, 1);
    addItems(player, row.reward, PUT_REASON_TYPE.PUT_REASON_RUNE_TOWER);
  }
}

function claimChapter(player: Player): void {
  const state = runes.of(player);
  // chapter is the index of the next reward to claim. Rewards are therefore taken strictly in
  // order, one per request, even if the floor already covers several.
  const row = CfgTowerDayRewardIndex(state.chapter);
  if (row === undefined || state.floor < row.level_clear) {
    player.refuse(Refusal.NotPassed);
    return;
  }
  state.chapter++;
  tellRune(player, RUNE_RET_INFO_TYPE.PASS_REWARD, state.chapter);
  addItems(player, row.reward_chap, PUT_REASON_TYPE.PUT_REASON_RUNE_TOWER);
}

/** A won cell is out for the round; the grand prize brings all that is left and ends it. */
function turnWheel(player: Player): void {
  const state = runes.of(player);
  // Rounds count from 0 in the state but from 1 in the table.
  const cells = CfgTowerTurntableShow(state.round + 1);
  // The list does not run empty as long as the table holds the grand cell, because winning that
  // cell clears state.cells.
  const left = Cfg.CfgInscriptionTowerData!.rate.filter(
    ({ eight_grid }) => !state.cells.includes(eight_grid),
  );
  const { eight_grid: won } = draw(left);
  const prizeOf = (cell: number): ItemAmount[] =>
    cells.find(({ cur_index }) => cur_index === cell)?.win ?? [];
  const isGrand = won === CfgTowerRatePrizeGrid();
  // left still contains the grand cell itself, so its own prize is included. With cells 2 and 5
  // already won, the grand prize brings every cell except those two.
  const prizes = isGrand ? left.flatMap(({ eight_grid }) => prizeOf(eight_grid)) : prizeOf(won);
  addItems(player, prizes, GET_TYPE.PUT_REASON_INSCRIPTION_TURNTABLE);
  state.cells = isGrand ? [] : [...state.cells, won];
  // Wraps to the first round after the last: with three rounds the state goes 0, 1, 2, 0.
  if (isGrand) state.round = (state.round + 1) % turntableRounds;
  // The flags describe the wheel after the turn, so they are those of an empty list when the grand
  // prize has just started a new round.
  tellRune(player, RUNE_RET_INFO_TYPE.TURNTABLE_RET, bit.flag(state.cells));
}

function buyTurn(player: Player): void {
  const day = runeDay.of(player);
  // Tested before pay, so a player without turns left is not charged.
  if (day.draws === 0) player.refuse(Refusal.TodayDone);
  else if (pay(player, [CfgTowerPriceCost()])) {
    // Lowered once the payment has succeeded, and only here: a turn from an advert goes straight
    // to turnWheel and leaves the daily number alone.
    day.draws--;
    tellRune(player, RUNE_RET_INFO_TYPE.TURNTABLE_NUM, day.draws);
    turnWheel(player);
  }
}

function openBox(player: Player, box: number): void {
  // Three separate draws from the full table, so the same card can come more than once.
  const cards = Array.from({ length: cardsPerBox }, () => draw(GetBoxDrawRateShow(box)).win).flat();
  addItems(player, cards, GET_TYPE.PUT_REASON_INSCRIPTION_BOX);
}

runeOperations.set(RUNE_REQ_TYPE.FIGHT, climb);
runeOperations.set(RUNE_REQ_TYPE.FETCHDAYREWARD, claimDay);
runeOperations.set(RUNE_REQ_TYPE.PASS_REWARD, claimChapter);
runeOperations.set(RUNE_REQ_TYPE.TURNTABLE, buyTurn);
runeOperations.set(RUNE_REQ_TYPE.RUNE_BOX, (player, { p1: box }) => {
  const { price1 = [], price2 = [], price3 = [] } = towerPrices() ?? {};
  // Box numbers 0, 1 and 2 pick the three prices; another number gives undefined and the request
  // ends without a reply.
  const price = [price1, price2, price3][box];
  if (price !== undefined && pay(player, price)) openBox(player, box);
});

// No price is charged here. Any param other than the wheel's opens the first box.
advertRewards.set(AdType.inscription_tower_draw, (player, param) => {
  if (param === AdvertDraw.Turntable) turnWheel(player);
  else openBox(player, 0);
});

const sendRuneFund = serveFund({
  activity: ACTIVITY_TYPE.InscripeChengJiu,
  reason: PUT_REASON_TYPE.PUT_REASON_RA_RUNE_TOWER_FUND,
  // The fund expects the required progress under need, which this table calls num; the other
  // columns pass through.
  rows: () =>
    Cfg.CfgInscriptionChengJiuData!.gift_configure.map(({ num, ...row }) => ({ ...row, need: num })),
  prices: () => Cfg.CfgInscriptionChengJiuData!.phase_configure,
  progress: (player) => runes.of(player).floor,
  tell: ({ common, higher, phases }) =>
    PB_SCRaRuneTowerFundInfo.create({
      commonFetchFlag: common,
      seniorFetchFlag: higher,
      phaseBuyFlag: phases,
    }),
  claimOf: towerClaim,
});

/** The tower of the inscriptions, its wheel and its fund. Its requests come with those of the inscriptions. */
export const inscriptionTowerFeature: Feature = {
  name: 'inscriptionTower',
  handlers: [],
  onLogin: sendRuneFund,
};

enum Command {
  Draws = 1,
  Floor = 2,
}

commands.set('gmrune', (player, what = 0, num = 0) => {
  // Written as a negated comparison so that NaN is turned down along with 0 and negative numbers.
  if (!(num > 0)) return false;
  // Adds to what is left today: 20 on top of 100 gives 120, above the usual daily number.
  if (what === Command.Draws) runeDay.of(player).draws += num;
  else if (what === Command.Floor && CfgTowerClearanceLevel(num) !== undefined) runes.of(player).floor = num;
  else return false;
  sendRunes(player);
  return true;
});
