import Long from 'long';
import { Cfg } from '#config/tables/index';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { RaceReqType, raceRankings } from '#game/activity/race/raceRankings';
import { PB_SCRANewServerRankList, PB_SCRANewServerRankNode, PB_SCRaNewServerGlobalInfo } from '#proto';
import { dayOf, secondsOfDay, weekOfDay } from '../calendar';
import type { Feature } from '../Feature';
import type { Player } from '../Player';
import { activityOperations, periodStart } from './activity';
import { ranked, rankGrowth } from './rank';
import { rewardPlaces } from './rankRewards';
import { role, roleInfo } from './role';

rankGrowth(RANK_TYPE.BiPinDengJi, 1, (player) => role.of(player).level);

const bands = () => Cfg.CfgXinFuBiPinData!.gift_configure;
const races = () => bands().filter(({ seq }) => seq === 0);
type Race = ReturnType<typeof races>[number];

/** One race follows the other through each week. */
const endOf = (player: Player, { start_time }: Race) => periodStart(player) + start_time * secondsOfDay;

/** Everybody's place: the next one whose band asks for no more than they have reached. */
function placesOf(player: Player, race: number): { one: Player; value: number; rank: number }[] {
  let last = 0;
  return ranked(player, raceRankings[race]!).map(({ one, value }) => {
    const band = bands().find(
      ({ rank_type, parameter_2, parameter_3 }) =>
        rank_type === race && parameter_2 > last && parameter_3 <= value,
    );
    last = Math.max(last + 1, band?.parameter_1 ?? 0);
    return { one, value, rank: last };
  });
}

function sendRanks(player: Player, type: RANK_TYPE): void {
  const places = placesOf(player, raceRankings.indexOf(type));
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
    const places = new Map(placesOf(someone, rank_type).map(({ one, rank }) => [one, rank]));
    const rows = bands().filter((row) => row.rank_type === rank_type);
    const rewards = rows.map(({ parameter_2, reward_item }) => ({ last: parameter_2, items: reward_item }));
    rewardPlaces('巅峰对决', places, rewards);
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
