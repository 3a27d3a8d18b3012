import Long from 'long';
import { Cfg } from '#config/tables/index';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { RaceReqType, raceRankings } from '#game/activity/race/raceRankings';
import { MailType } from '#game/role/MailType';
import { PB_SCRANewServerRankList, PB_SCRANewServerRankNode, PB_SCRaNewServerGlobalInfo } from '#proto';
import { secondsOfDay } from '../calendar';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { activityOperations, periodStart } from './activity';
import { sendMail } from './mail';
import { ranked, rankGrowth } from './rank';
import { role, roleInfo } from './role';

rankGrowth(RANK_TYPE.BiPinDengJi, 1, (player) => role.of(player).level);

const bands = () => Cfg.CfgXinFuBiPinData!.gift_configure;
const races = () => bands().filter(({ seq }) => seq === 0);
type Race = ReturnType<typeof races>[number];

/** One race follows the other through each week. */
const endOf = (player: Player, { start_time }: Race) => periodStart(player) + start_time * secondsOfDay;

/** By race, the end up to which the player has been rewarded; who comes new has missed the races before. */
const settled = new PlayerState('newServerRace', (player) => ({
  since: player.now(),
  ends: new Map<number, number>(),
}));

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

/** Whoever has a place in a race that is over gets its reward by mail. */
function settle(player: Player): void {
  const { since, ends } = settled.of(player);
  for (const race of races()) {
    const next = endOf(player, race);
    const end = next > player.now() ? next - 7 * secondsOfDay : next;
    if (end <= (ends.get(race.rank_type) ?? since)) continue;
    ends.set(race.rank_type, end);
    const rank = placesOf(player, race.rank_type).find(({ one }) => one === player)?.rank ?? 0;
    const band = bands().find(
      ({ rank_type, parameter_1, parameter_2 }) =>
        rank_type === race.rank_type && parameter_1 <= rank && rank <= parameter_2,
    );
    if (band === undefined) continue;
    sendMail(player, {
      type: MailType.Act,
      subject: '巅峰对决奖励',
      text: `恭喜您在巅峰对决中获得第${rank}名，这是您的奖励，请查收。`,
      items: band.reward_item,
    });
  }
}

activityOperations.set(ACTIVITY_TYPE.NewServerCompetition, (player, { operaType, param1 }) => {
  settle(player);
  if (operaType === RaceReqType.END_TIMES) sendEnds(player);
  else if (operaType === RaceReqType.RANK_LIST && raceRankings.includes(param1)) sendRanks(player, param1);
});

/** The races in what players grow. */
export const newServerRaceFeature: Feature = {
  name: 'newServerRace',
  handlers: [],
  onLogin: settle,
  onDay: settle,
};
