import { DataHelper } from '#config/helpers/DataHelper';
import { Cfg } from '#config/tables/index';
import type { ArenaCfgRow, ArenaRankAwardRow, ArenaWeeklyJoinAwardRow } from '#config/tables/social';
import { DataBase } from '#framework/DataBase';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ForeverCardData } from '#game/offer/forevercard/ForeverCardData';
import { RoleData } from '#game/role/RoleData';
import type { PB_ArenaReport, PB_SCArenaInfo, PB_SCArenaReportList } from '#proto';
import { isUnanswered } from '#ui/popups/askOnce';
import { ARENA_OP_TYPE } from './ARENA_OP_TYPE';
import { ArenaCtrl } from './ArenaCtrl';
import { ArenaEqualData } from './ArenaEqualData';
import { type RankRewardBand, rankRewards } from './rankRewards';

/** The request for new opponents. Until it is answered, nobody knows who stands in the places on show. */
export const arenaRefresh = 'arena refresh';

/** How many more tickets the owner of the forever card may hold. */
const cardTickets = 3;
/** The length of the bar that the weekly boxes stand on. */
const barLength = 660;

export class ArenaResultData {
  @smartdata arena_info: PB_SCArenaInfo | undefined = undefined;
  @smartdata arena_report: PB_SCArenaReportList | undefined = undefined;
}

export class ArenaRankSmData {
  /** Grows to ask the open ranking to go back to its top. */
  @smartdata flush_pos = 0;
}

export interface ArenaRecord {
  info: PB_ArenaReport;
  index: number;
}

/** A box for taking part, on its stretch of the bar. */
export interface WeeklyBox {
  cfg: ArenaWeeklyJoinAwardRow;
  w: number;
  /** 1 once it is claimed. */
  flag: number;
  is_can_fetch: boolean;
}

/** The player's week in the arena: opponents, score, tickets and records. */
export class ArenaData extends DataBase {
  readonly result_info = CreateSMD(ArenaResultData);
  readonly rank_sm_info = CreateSMD(ArenaRankSmData);
  private selected: ArenaEqualData | undefined;

  /** The opponent of the last fight that was asked for. */
  get sel_data(): ArenaEqualData | undefined {
    return this.selected;
  }

  setArenaInfo(message: PB_SCArenaInfo): void {
    this.result_info.arena_info = message;
  }

  setArenaReportList(message: PB_SCArenaReportList): void {
    this.result_info.arena_report = message;
  }

  GetArenaMainData(): PB_SCArenaInfo | undefined {
    return this.result_info.arena_info;
  }

  GetArenaRank(): number {
    return this.GetArenaMainData()?.nowRank ?? 0;
  }

  GetMyScore(): number {
    return this.GetArenaMainData()?.nowScore ?? 0;
  }

  private get cfg(): ArenaCfgRow | undefined {
    return Cfg.CfgArenaData?.arena_cfg[0];
  }

  // ---- tickets

  GetChallengeCostId(): number {
    return this.cfg?.arena_challenge_id ?? 0;
  }

  GetFightTimes(): number {
    return Item.GetNum(this.GetChallengeCostId());
  }

  /** The most tickets that boxes and shops fill up to; more may come from elsewhere. */
  GetChallengeTimeLimit(): number {
    const fromCard = ForeverCardData.Inst().IsActiveForeverCard() ? cardTickets : 0;
    return (
      (this.cfg?.initial_num ?? 0) + (RoleData.Inst().GetAttributeData(BATTLE_ATTR.GLADIATUS) ?? 0) + fromCard
    );
  }

  IsChallengeTimeMax(): boolean {
    return this.GetArenaMainData() === undefined || this.GetFightTimes() >= this.GetChallengeTimeLimit();
  }

  // ---- opponents

  GetEquilList(): ArenaEqualData[] {
    const { roleinfo = [], targetScore = [], targetRank = [] } = this.GetArenaMainData() ?? {};
    return roleinfo.map((role, index) => {
      const rank = targetRank[index] ?? 0;
      return DataHelper.IsRobot(role.roleId)
        ? robot(role.roleId, rank, index)
        : ArenaEqualData.ofPlayer(role, targetScore[index] ?? 0, rank, index);
    });
  }

  /** Challenges an opponent or avenges a lost defence; without a ticket the player hears where to get one. */
  sendChallenge(opponent: ArenaEqualData, type: ARENA_OP_TYPE.FIGHT | ARENA_OP_TYPE.REVEBGE): void {
    if (this.GetFightTimes() <= 0) {
      PublicPopupCtrl.Inst().ItemNotEnoughNotice(this.GetChallengeCostId());
      return;
    }
    if (type === ARENA_OP_TYPE.FIGHT && isUnanswered(arenaRefresh)) return;
    if (ArenaCtrl.Inst().SendArenaReq(type, opponent.index)) this.selected = opponent;
  }

  GetRecordList(): ArenaRecord[] | undefined {
    return this.result_info.arena_report?.reportList.map((info, index) => ({ info, index }));
  }

  /** When the arena's week ends, on the server's clock. */
  GetEndTime(): number {
    return TimeCtrl.Inst().GetNextWeekMonTime();
  }

  /** What a victory over the left, middle and right opponent brings. */
  GetBaseScore(): number[] {
    const { left_score = 0, centre_score = 0, right_score = 0 } = this.cfg ?? {};
    return [left_score, centre_score, right_score];
  }

  /** The gold that new opponents cost. */
  RefreshEqualCost(): number {
    return this.cfg?.gold_expend ?? 0;
  }

  /** Seconds between two refreshes. */
  RefreshEqualCd(): number {
    return this.cfg?.refresh_interval_s ?? 0;
  }

  // ---- rewards

  GetDayRewardList(): ArenaRankAwardRow[] {
    return Cfg.CfgArenaData?.everyday_award ?? [];
  }

  GetWeekRewardList(): ArenaRankAwardRow[] {
    return Cfg.CfgArenaData?.weekly_award ?? [];
  }

  /** Kind 0 is the daily rewards, any other the weekly ones. */
  GetRewardList(kind: number): RankRewardBand[] {
    return rankRewards(kind === 0 ? this.GetDayRewardList() : this.GetWeekRewardList());
  }

  GetWeeklyJoinMaxValue(): number {
    return Cfg.CfgArenaData?.weekly_join_award.at(-1)?.num ?? 0;
  }

  GetWeeklyJoinListData(): WeeklyBox[] {
    const rows = Cfg.CfgArenaData?.weekly_join_award ?? [];
    return rows.map((cfg, index) => {
      const isFetched = this.IsFetched(cfg.seq);
      const stretch = cfg.num - (rows[index - 1]?.num ?? 0);
      return {
        cfg,
        w: (stretch * barLength) / this.GetWeeklyJoinMaxValue(),
        flag: Number(isFetched),
        is_can_fetch: this.IsCanFetch(cfg.num) && !isFetched,
      };
    });
  }

  IsCanFetch(num: number): boolean {
    return num <= (this.GetArenaMainData()?.weekBoxProgress ?? 0);
  }

  IsFetched(seq: number): boolean {
    return (((this.GetArenaMainData()?.weekBoxFetchFlag ?? 0) >>> seq) & 1) === 1;
  }

  /** 1 while a weekly box waits. */
  GetRed(): number {
    return Number(this.GetWeeklyJoinListData().some(({ is_can_fetch }) => is_can_fetch));
  }

  override onSwitch(): void {
    ResetSMD(this.result_info);
    this.selected = undefined;
  }
}

function robot(seq: number, rank: number, index: number): ArenaEqualData {
  const opponent = Object.assign(new ArenaEqualData(), { index });
  const row = Cfg.CfgArenaData?.arena_monster[seq - 1];
  if (row === undefined) return opponent;
  return Object.assign(opponent, {
    role_id: row.seq,
    name: row.name_name,
    level: row.monster_level,
    cap: row.monster_fight,
    head_pic: row.monstor_icon,
    score: row.monster_score,
    rank,
  });
}
