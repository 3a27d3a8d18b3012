import { DataHelper } from '#config/helpers/DataHelper';
import type { XinFuBiPinGiftConfigureRow } from '#config/tables/activities';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { TimeType } from '#framework/enums/TimeType';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { gameClock } from '#framework/time/gameClock';
import { RoleData } from '#game/role/RoleData';
import type { AvatarData } from '#game/widgets/AvatarCell';
import { headWithLevel, ownHead } from '#game/widgets/heads';
import type { PB_SCRANewServerRankList, PB_SCRANewServerRankNode, PB_SCRaNewServerGlobalInfo } from '#proto';
import { arenaRace, raceRankings } from './raceRankings';

/** In the order in which the races are listed. */
export enum RaceState {
  Running,
  Future,
  Ended,
}

/** The places from `parameter_1` to `parameter_2`; the first band of a race also stands for the race. */
export type RaceBand = XinFuBiPinGiftConfigureRow;

export interface RacePlayer extends AvatarData {
  roleId: number;
  name: string;
}

/** A place in a race. */
export interface RaceRank {
  race: number;
  rank: number;
  value: number;
  /** Absent while nobody has taken the place. */
  player?: RacePlayer;
  /** What the place asks for and brings. */
  band: RaceBand | undefined;
}

export class NewServerCompetitionResultData {
  @smartdata GlobalInfo: PB_SCRaNewServerGlobalInfo | undefined;
  /** Grows with every list that arrives. */
  @smartdata FlushRank = 0;
}

/** The races of a new server, each a day long, in what players grow. The server measures and ranks. */
export class NewServerCompetitionData extends DataBase {
  readonly ResultData = CreateSMD(NewServerCompetitionResultData);
  private readonly lists = new Map<number, PB_SCRANewServerRankList>();
  /** The race that the player has looked at last. */
  rankTypeSel: number | undefined;

  SetRANewServerRankList(message: PB_SCRANewServerRankList): void {
    this.lists.set(message.type, message);
    this.ResultData.FlushRank++;
  }

  // ---- the races

  private get bands(): readonly RaceBand[] {
    const { timestamp = [], gift_configure = [] } = Cfg.CfgXinFuBiPinData ?? {};
    const now = timestamp.findLast(({ ver_timestamp }) => ver_timestamp < gameClock.server)?.version ?? 0;
    return gift_configure.filter(({ version }) => version === now);
  }

  /** What runs, then what is still to come, then what is over. */
  GetRaces(): RaceBand[] {
    const races = this.bands.filter(({ seq }) => seq === 0);
    return races.sort((a, b) => this.GetState(a) - this.GetState(b));
  }

  /** 0 for a race whose end the server has not told. */
  GetEndTime(race: number): number {
    return this.ResultData.GlobalInfo?.endTime[race] ?? 0;
  }

  private begin({ rank_type, continuou_times }: RaceBand): number {
    return this.GetEndTime(rank_type) - continuou_times * TimeType.TIME_DAY_SECOND_NUM;
  }

  GetState(race: RaceBand): RaceState {
    const end = this.GetEndTime(race.rank_type);
    const now = gameClock.server;
    if (end === 0 || this.begin(race) > now) return RaceState.Future;
    return end < now ? RaceState.Ended : RaceState.Running;
  }

  IsStarted(race: RaceBand): boolean {
    return this.GetState(race) !== RaceState.Future;
  }

  /** The days until the race begins; nothing while that is not known. */
  GetDaysToBegin(race: RaceBand): number | undefined {
    if (this.GetEndTime(race.rank_type) === 0) return undefined;
    return Math.ceil((this.begin(race) - gameClock.server) / TimeType.TIME_DAY_SECOND_NUM);
  }

  // ---- the places of a race

  private bandsOf(race: number): RaceBand[] {
    const rankReward = 1;
    return this.bands.filter(
      ({ rank_type, reward_type, parameter_1, parameter_2 }) =>
        rank_type === race && reward_type === rankReward && parameter_1 <= parameter_2,
    );
  }

  /** The last place that brings something. */
  GetLastRank(race: number): number {
    return Math.max(0, ...this.bandsOf(race).map(({ parameter_2 }) => parameter_2));
  }

  /** Who stands there, if they have reached what the place asks for. */
  GetRank(race: number, rank: number): RaceRank {
    const band = this.bandsOf(race).find(({ parameter_2 }) => parameter_2 >= rank);
    const node = this.listOf(race)?.ranklist.find((one) => one.rank === rank);
    const value = Number(node?.value ?? 0);
    const isListed = node !== undefined && (race === arenaRace || value >= (band?.parameter_3 ?? 0));
    return isListed ? { race, rank, value, player: playerOf(node), band } : { race, rank, value: 0, band };
  }

  /** The player's own place; 0 without one. */
  GetOwnRank(race: number): RaceRank {
    const { myRank: rank = 0, myRankValue = 0 } = this.listOf(race) ?? {};
    const band = this.bandsOf(race).find(
      ({ parameter_1, parameter_2 }) => parameter_1 <= rank && rank <= parameter_2,
    );
    const role = RoleData.Inst();
    const player = { ...ownHead(), roleId: role.GetRoleId(), name: role.GetRoleName() };
    return { race, rank, value: Number(myRankValue), player, band };
  }

  private listOf(race: number): PB_SCRANewServerRankList | undefined {
    return this.lists.get(raceRankings[race]!);
  }

  override onSwitch(): void {
    this.lists.clear();
    this.rankTypeSel = undefined;
    ResetSMD(this.ResultData);
  }
}

function playerOf({ roleinfo }: PB_SCRANewServerRankNode): RacePlayer {
  const { roleId = 0, name } = roleinfo ?? {};
  return { ...headWithLevel(roleinfo), roleId, name: DataHelper.BytesToString(name) };
}
