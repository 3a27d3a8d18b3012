import Long from 'long';
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { RaceReqType, raceRankings } from '#game/activity/race/raceRankings';
import { PB_SCRANewServerRankList, PB_SCRANewServerRankNode, PB_SCRaNewServerGlobalInfo } from '#proto';
import { dayOf, secondsOfDay, weekOfDay } from '../calendar';
import type { Feature } from '../Feature';
import type { Player } from '../Player';
import { isResident } from '../residents';
import { ServerState } from '../ServerState';
import { activityOperations, periodStart } from './activity';
import { ranked, rankGrowth } from './rank';
import { rewardPlaces } from './rankRewards';
import { isUnlocked, role, roleInfo } from './role';

rankGrowth(RANK_TYPE.BiPinDengJi, 1, (player) => role.of(player).level);

const bands = () => Cfg.CfgXinFuBiPinData!.gift_configure;
const races = () => bands().filter(({ seq }) => seq === 0);
type Race = ReturnType<typeof races>[number];

/** One race follows the other through each week. */
const endOf = (player: Player, { start_time }: Race) => periodStart(player) + start_time * secondsOfDay;

interface Place {
  one: Player;
  value: number;
  rank: number;
}

/** By race, the places at its last end: who grows on comes too late. */
const results = new ServerState('newServerRace', () => new Map<number, Place[]>());

/** The present place of each who takes part: the next one whose band asks for no more than they have reached. */
function placesNow(player: Player, race: number, takesPart = (_one: Player) => true): Place[] {
  let last = 0;
  return ranked(player, raceRankings[race]!)
    .filter(({ one }) => isUnlocked(one, Mod.MoreServer.NewServerCompetition) && takesPart(one))
    .map(({ one, value }) => {
      const band = bands().find(
        ({ rank_type, parameter_2, parameter_3 }) =>
          rank_type === race && parameter_2 > last && parameter_3 <= value,
      );
      last = Math.max(last + 1, band?.parameter_1 ?? 0);
      return { one, value, rank: last };
    });
}

/** The places as they are while a race runs, and as they were when it was over. */
function placesOf(player: Player, race: Race): Place[] {
  const { rank_type } = race;
  if (player.now() < endOf(player, race)) return placesNow(player, rank_type);
  // Before the server's first midnight only residents can have run.
  return results.of(player).get(rank_type) ?? placesNow(player, rank_type, isResident);
}

function sendRanks(player: Player, type: RANK_TYPE): void {
  const race = races().find(({ rank_type }) => raceRankings[rank_type] === type);
  const places = race === undefined ? [] : placesOf(player, race);
  const own = places.find(({ one }) => one === player);
  player.send(
    PB_SCRANewServerRankList.create({
      type,
      ranklist: places.map(({ one, value, rank }) =>
        PB_SCRANewServerRankNode.create({ rank, value: Long.fromNumber(value), roleinfo: roleInfo(one) }),
      ),
      myRank: own?.rank ?? 0,
      myRankValue: Long.fromNumber(own?.value ?? 0),
    }),
  );
}

function sendEnds(player: Player): void {
  const endTime: number[] = raceRankings.map(() => 0);
  for (const race of races()) endTime[race.rank_type] = endOf(player, race);
  player.send(PB_SCRaNewServerGlobalInfo.create({ endTime }));
}

/** Whoever has a place in a race that ends gets its reward by mail. */
function settle(someone: Player, lastDay: number): void {
  for (const { rank_type, start_time } of races()) {
    const roundOf = (day: number) => weekOfDay(day - start_time);
    if (roundOf(lastDay) === roundOf(dayOf(someone))) continue;
    const places = placesNow(someone, rank_type);
    results.of(someone).set(rank_type, places);
    const rows = bands().filter((row) => row.rank_type === rank_type);
    const rewards = rows.map(({ parameter_2, reward_item }) => ({ last: parameter_2, items: reward_item }));
    const name = `巅峰对决·${Language.NewServerCompetition.RankNames[rank_type]}`;
    rewardPlaces(name, new Map(places.map(({ one, rank }) => [one, rank])), rewards);
  }
}

activityOperations.set(ACTIVITY_TYPE.NewServerCompetition, (player, { operaType, param1 }) => {
  if (operaType === RaceReqType.END_TIMES) sendEnds(player);
  else if (operaType === RaceReqType.RANK_LIST && raceRankings.includes(param1)) sendRanks(player, param1);
});

/** The races in what players grow. */
export const newServerRaceFeature: Feature = {
  name: 'newServerRace',
  handlers: [],
  onMidnight: settle,
};
