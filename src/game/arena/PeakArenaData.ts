import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import type { DFArenaCfgRow } from '#config/tables/contests';
import { Cfg } from '#config/tables/index';
import { TimeHelper } from '#config/time/TimeHelper';
import { DataBase } from '#framework/DataBase';
import { COLORSTR } from '#framework/enums/COLORS';
import { CommonId } from '#framework/enums/CommonId';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { RankData, type RankRow } from '#game/rank/RankData';
import { hasMedal } from '#game/widgets/showRank';
import type {
  PB_CrossArenaReport,
  PB_RoleInfo,
  PB_SCCrossArenaFightRet,
  PB_SCCrossArenaInfo,
  PB_SCCrossArenaReportList,
} from '#proto';
import { ArenaEqualData } from './ArenaEqualData';
import { type RankRewardBand, rankRewards } from './rankRewards';

/** Seconds in which nobody can be challenged again after a fight. */
export const protection = 300;

export class PeakArenaInfo {
  /** Rises with every list of opponents. */
  @smartdata need_flush = 0;
  /** Rises with every list of records. */
  @smartdata need_r_flush = 0;
}

/** What all lists of the peak arena show of a player. */
interface PlayerShow {
  name: string;
  level: number;
  server: string;
  headChar: string;
  headPicId: number;
  cap: number;
}

export interface PeakOpponent extends PlayerShow {
  /** By which the server knows the opponent. */
  index: number;
  point: number;
  challenged: boolean;
  role_info: PB_RoleInfo;
  /** The server's time from which the protection runs. */
  last_time: number;
}

export interface PeakRecord extends PlayerShow {
  index: number;
  point: number;
  pointChange: string;
  recordShow: string;
  /** The lost fight can be avenged. */
  show_btn: boolean;
  battle_time: string;
  show_time: boolean;
  /** Seconds of protection left now. */
  temp_time: number;
  role_info: PB_RoleInfo;
}

export interface PeakRankRow extends PlayerShow {
  point: string;
  is_top: boolean;
  rank: number;
  roleId: number;
  value: number;
}

/** The player's opponents, records and scores in the arena across servers. */
export class PeakArenaData extends DataBase {
  readonly flush_info = CreateSMD(PeakArenaInfo);
  private base_info: PB_SCCrossArenaInfo | undefined;
  private report_info: PB_SCCrossArenaReportList | undefined;
  private fight_ret_info: PB_SCCrossArenaFightRet | undefined;
  private selected: ArenaEqualData | undefined;

  /** The opponent of the last fight that was asked for. */
  get sel_data(): ArenaEqualData | undefined {
    return this.selected;
  }

  SetSelData(opponent: ArenaEqualData): void {
    this.selected = opponent;
  }

  /** How often the player has asked for other opponents today. */
  get refreshCount(): number {
    return this.base_info?.todayRefreshTimes ?? 0;
  }

  SetCrossArenaInfo(message: PB_SCCrossArenaInfo): void {
    this.base_info = message;
    this.flush_info.need_flush++;
  }

  SetCrossArenaReportInfo(message: PB_SCCrossArenaReportList): void {
    this.report_info = message;
    this.flush_info.need_r_flush++;
  }

  SetCrossArenaCount(message: PB_SCCrossArenaFightRet): void {
    this.fight_ret_info = message;
  }

  /** Both scores after the last fight. */
  GetCrossArenaCount(): PB_SCCrossArenaFightRet | undefined {
    return this.fight_ret_info;
  }

  FixArenaEqualData(role: PB_RoleInfo, score: number, rank: number, index: number): ArenaEqualData {
    return ArenaEqualData.ofPlayer(role, score, rank, index);
  }

  /** The peak arena has no dot of its own. */
  GetRedNum(): number {
    return 0;
  }

  private get cfg(): DFArenaCfgRow | undefined {
    return Cfg.CfgDFArena?.df_arena_cfg[0];
  }

  GetTicketId(): number {
    return this.cfg?.sarena_challenger_id ?? 0;
  }

  GetTicketNum(): number {
    return Item.GetNum(this.GetTicketId());
  }

  private get ticketText(): string {
    return `${this.GetTicketNum()}/${this.cfg?.initial_num ?? 0}`;
  }

  GetMainDetail() {
    const { base_info, cfg } = this;
    const ticketIcon = Item.GetIconId(this.GetTicketId());
    const playerList: PeakOpponent[] = [];
    const detail = {
      playerList,
      ticketIcon,
      ticketNum: '',
      temp_time: 0,
      huobiIcon: CommonId.Diamond,
      huobiNeed: 0,
    };
    if (!base_info?.roleinfo.length) return detail;
    for (const [place, role] of base_info.roleinfo.entries()) {
      const index = base_info.targetIndex[place];
      if (index === undefined) continue;
      playerList.push({
        ...playerShow(role),
        index,
        point: base_info.targetScore[place] ?? 0,
        challenged: base_info.isFight[place] === 1,
        role_info: role,
        last_time: base_info.targetFightTime[place] ?? 0,
      });
    }
    return {
      ...detail,
      ticketNum: this.ticketText,
      temp_time: timeLeft(base_info.lastRefreshTime, cfg?.refresh_interval_s),
      huobiNeed: base_info.todayRefreshTimes * (cfg?.diamond_expend ?? 0),
    };
  }

  GetRecordDetail(): { numShow: string; list: PeakRecord[] } {
    const reports = this.report_info?.reportList ?? [];
    const list = reports.flatMap((report, index) =>
      report.targetInfo == null ? [] : recordShow(report, report.targetInfo, index),
    );
    return { numShow: this.ticketText, list };
  }

  /** The ranking as far as it has arrived; without rows there is no own entry either. */
  GetRankDetail(): { list: PeakRankRow[]; my_info?: PeakRankRow } {
    const { list, own } = RankData.Inst().GetRankList(RANK_TYPE.CrossArena);
    if (list.length === 0 || own === undefined) return { list: [] };
    const server = Format(Language.PeakArena.ServerShow2, RankData.Inst().GetWarZone());
    return { list: list.map(rankShow), my_info: { ...rankShow(own), server } };
  }

  /** Kind 0 is the daily rewards, any other the weekly ones. */
  GetRewardList(kind: number): RankRewardBand[] {
    const { df_everyday_award, df_weekly_award } = Cfg.CfgDFArena ?? {};
    return rankRewards(kind === 0 ? df_everyday_award : df_weekly_award);
  }

  override onSwitch(): void {
    this.base_info = undefined;
    this.report_info = undefined;
    this.fight_ret_info = undefined;
    this.selected = undefined;
    this.flush_info.need_flush++;
    this.flush_info.need_r_flush++;
  }
}

/** The seconds left of a pause that began at a time of the server. */
export function timeLeft(since: number, pause = 0): number {
  return Math.max(0, since + pause - gameClock.server);
}

function playerShow(role: PB_RoleInfo): PlayerShow {
  return {
    name: DataHelper.BytesToString(role.name),
    level: role.level,
    server: Format(Language.PeakArena.ServerShow, DataHelper.Uid2ServerId(role.roleId)),
    headChar: DataHelper.BytesToString(role.headChar),
    headPicId: role.headPicId,
    cap: Number(role.cap),
  };
}

function recordShow(report: PB_CrossArenaReport, role: PB_RoleInfo, index: number): PeakRecord {
  const { isAttack, isWin, score, time, targetScore, targetFightTime } = report;
  const { RecordType, RecordShow } = Language.PeakArena;
  const color = isWin === 1 ? COLORSTR.Green3 : COLORSTR.Red5;
  return {
    ...playerShow(role),
    index,
    point: targetScore,
    pointChange: ColorStr(score > 0 ? `+${score}` : score, color),
    recordShow: ColorStr(`${RecordType[isAttack]}${RecordShow[isWin]}`, color),
    role_info: role,
    // A row may come into view long after the records have come.
    get battle_time() {
      return timeAgo(time);
    },
    get temp_time() {
      return timeLeft(targetFightTime, protection);
    },
    get show_time() {
      return this.temp_time > 0;
    },
    get show_btn() {
      return isAttack !== 1 && isWin !== 1 && score < 0 && !this.show_time;
    },
  };
}

/** Every unit that is not 0; nothing for a moment ago. */
function timeAgo(time: number): string {
  const parts = TimeHelper.FormatDHMS(Math.max(0, gameClock.server - time));
  const units = ['day', 'hour', 'minute', 'second'] as const;
  const text = units.map((unit) => (parts[unit] > 0 ? parts[unit] + Language.Date[unit] : '')).join('');
  return text === '' ? '' : text + Language.PeakArena.TimePlus;
}

function rankShow({ info, rank, value_show }: RankRow): PeakRankRow {
  const role = info.roleinfo as PB_RoleInfo;
  const value = Number(info.value);
  return {
    ...playerShow(role),
    point: Format(value_show, value),
    is_top: hasMedal(rank),
    rank,
    roleId: role.roleId,
    value,
  };
}
