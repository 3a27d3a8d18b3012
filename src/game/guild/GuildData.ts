import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type {
  GuildBossItemRow,
  GuildBossPropertyRow,
  GuildHelpRow,
  GuildPlayerExerciseRow,
} from '#config/tables/social';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import {
  PB_SCGuildAppList,
  PB_SCGuildInfo,
  PB_SCGuildMemberList,
  type PB_SCGuildMemberNode,
  PB_SCGuildReportList,
  type PB_SCGuildReportNode,
  PB_SCGuildRoleInfo,
  PB_SCGuildSearchList,
} from '#proto';
import {
  type GuildHelpType,
  type GuildPartType,
  GuildReportType,
  MemberOperType,
  PositionType,
  partsOfType,
} from './GuildConfig';

/** How a report list was sent. */
enum SendType {
  All = 0,
  One = 1,
}

export class GuildResultData {
  @smartdata SearchList = PB_SCGuildSearchList.create();
  /** Its guild's id is 0 while the player is in none. */
  @smartdata Info = PB_SCGuildInfo.create();
  @smartdata ReportList = PB_SCGuildReportList.create();
  @smartdata MemberList = PB_SCGuildMemberList.create();
  @smartdata AppList = PB_SCGuildAppList.create();
  @smartdata RoleInfo = PB_SCGuildRoleInfo.create();
  /** Grows with every change of the events. */
  @smartdata ReportListFlush = 0;
}

const { exit, kick_out, appoint_up, appoint_down, appoint_to, appoint_tov } = MemberOperType;

/** The player's guild, and the guilds that they could join. */
export class GuildData extends DataBase {
  readonly ResultData = CreateSMD(GuildResultData);
  /** Something new stands at the end of the events: whoever shows them next scrolls there. */
  ListToDown = false;

  // ---- what the server tells

  SetGuildSearchList(list: PB_SCGuildSearchList): void {
    this.ResultData.SearchList = list;
  }

  /** What is known of another guild than before goes. */
  SetGuildInfo(info: PB_SCGuildInfo): void {
    const { ResultData } = this;
    const isOther = info.guildId !== ResultData.Info.guildId;
    ResultData.Info = info;
    if (!isOther) return;
    ResultData.ReportList = PB_SCGuildReportList.create();
    ResultData.MemberList = PB_SCGuildMemberList.create();
    ResultData.AppList = PB_SCGuildAppList.create();
    ResultData.ReportListFlush++;
  }

  /** The whole list, or one event: a known request for help changes in its place, anything else comes last. */
  SetGuildReportList(message: PB_SCGuildReportList): void {
    const { ResultData } = this;
    const [event] = message.reportList;
    if (message.sendType === SendType.All) {
      this.ListToDown = true;
      ResultData.ReportList = message;
    } else if (message.sendType === SendType.One && event !== undefined) {
      const { reportList } = ResultData.ReportList;
      const index = reportList.findIndex(
        ({ type, reportKey }) => type === GuildReportType.help && reportKey === event.reportKey,
      );
      if (index < 0) {
        this.ListToDown = true;
        reportList.push(event);
      } else reportList[index] = event;
    }
    ResultData.ReportListFlush++;
  }

  SetGuildMemberList(list: PB_SCGuildMemberList): void {
    this.ResultData.MemberList = list;
  }

  SetGuildAppList(list: PB_SCGuildAppList): void {
    this.ResultData.AppList = list;
  }

  SetGuildRoleInfo(info: PB_SCGuildRoleInfo): void {
    this.ResultData.RoleInfo = info;
  }

  // ---- members

  IsInGuild(): boolean {
    return this.ResultData.Info.guildId > 0;
  }

  IsGuildManager(): boolean {
    return this.ResultData.Info.mPosition !== PositionType.member;
  }

  CfgOtherFound(): readonly ItemAmount[] {
    return Cfg.CfgGuildData?.other[0]?.found ?? [];
  }

  /** The most members of a guild. */
  CfgOtherGuildPopNum(): number {
    return Cfg.CfgGuildData?.other[0]?.guild_pop_num ?? 0;
  }

  /** By office; within one as the server has them. */
  GetGuildMemberListShow(): PB_SCGuildMemberNode[] {
    return [...this.ResultData.MemberList.memberList].sort((a, b) => a.position - b.position);
  }

  GetGuildApplyListShow(): PB_SCGuildAppList['roleList'] {
    return this.ResultData.AppList.roleList;
  }

  /** What the player can do about a member of an office. */
  GetGuildMemberFuncs(position: PositionType, isOwnRow: boolean): MemberOperType[] {
    const { mPosition } = this.ResultData.Info;
    if (isOwnRow) return mPosition === PositionType.president ? [] : [exit];
    if (mPosition === PositionType.president) {
      if (position === PositionType.vice_president) return [appoint_to, appoint_down, kick_out];
      if (position === PositionType.member) return [appoint_to, appoint_up, kick_out];
    }
    const isBelow = mPosition === PositionType.vice_president && position === PositionType.member;
    return isBelow ? [appoint_tov, kick_out] : [];
  }

  // ---- help

  /** The player's own open request for help with a kind of work at a level. */
  GetGuildRepotInfoByTypeLevel(helpType: GuildHelpType, level: number): PB_SCGuildReportNode | undefined {
    return this.ResultData.ReportList.reportList.find(
      ({ type, roleInfo, param_1, param_2 }) =>
        type === GuildReportType.help &&
        roleInfo?.roleId === hooks.roleId() &&
        param_1 === helpType &&
        param_2 === level,
    );
  }

  /** How often the player has asked for help with a kind of work. */
  ownRequests(helpType: GuildHelpType): number {
    return this.ResultData.ReportList.reportList.filter(
      ({ type, roleInfo, param_1 }) =>
        type === GuildReportType.help && roleInfo?.roleId === hooks.roleId() && param_1 === helpType,
    ).length;
  }

  /** How much help has come for a request. */
  helpReceived(key: number): number | undefined {
    return this.ResultData.ReportList.reportList.find(({ reportKey }) => reportKey === key)?.param_3;
  }

  /** How much help a request can receive. */
  GetHelpInfoByTypeLevel(helpType: GuildHelpType, level: number): GuildHelpRow | undefined {
    return Cfg.CfgGuildData?.help.find((row) => row.help_type === helpType && row.level === level);
  }

  // ---- the boss

  GetBossRewardsShow(): readonly GuildBossPropertyRow[] {
    return Cfg.CfgGuildData?.guild_boss_property ?? [];
  }

  CfgBossInfoBySeq(seq: number): GuildBossPropertyRow | undefined {
    return this.GetBossRewardsShow().find(({ boss_seq }) => boss_seq === seq);
  }

  /** What the day's fight of this number costs; the first is 1. */
  CfgBossFightInfoByTime(time: number): GuildBossItemRow | undefined {
    return Cfg.CfgGuildData?.guild_boss_item.find(({ fight_time }) => fight_time === time);
  }

  /** The fights of a day. */
  CfgBossFightTimeMax(): number {
    return Cfg.CfgGuildData?.guild_boss_item.at(-1)?.fight_time ?? 0;
  }

  /** What a fight is worth. */
  CfgOtherWin(): ItemAmount | undefined {
    return Cfg.CfgGuildData?.other[0]?.win[0];
  }

  get nextFight(): GuildBossItemRow | undefined {
    return this.CfgBossFightInfoByTime(this.ResultData.Info.bossFightTime + 1);
  }

  /** Every boss of the round is beaten. */
  IsGuildBossPass(): boolean {
    return this.CfgBossInfoBySeq(this.ResultData.Info.bossLevel) === undefined;
  }

  GetGuildBossRewardIsGet(seq: number): { is_get: boolean; can_get: boolean } {
    const { RoleInfo, Info } = this.ResultData;
    return { is_get: bit.hasflag(RoleInfo.fightBossRewardFlag, seq), can_get: Info.bossLevel > seq };
  }

  /** A free fight is left. */
  GetGuildBossRedPoint(): number {
    return Number(this.IsInGuild() && !this.IsGuildBossPass() && this.nextFight?.fight_item_num === 0);
  }

  GetGuildRedPoint(): number {
    return hooks.isFunctionOpen(Mod.Guild.Main).isOpen ? this.GetGuildBossRedPoint() : 0;
  }

  // ---- training

  /** The levels of a type's parts. */
  GetPartLevels(partType: GuildPartType): number[] {
    const { exercisePartLevel } = this.ResultData.RoleInfo;
    return Array.from(
      { length: partsOfType },
      (_, id) => exercisePartLevel[partType * partsOfType + id] ?? 0,
    );
  }

  GetPartTotal(partType: GuildPartType): number {
    return this.GetPartLevels(partType).reduce((sum, level) => sum + level, 0);
  }

  GetPlayerExerciseInfoByTypeIdLevel(
    partType: GuildPartType,
    partId: number,
    level: number,
  ): GuildPlayerExerciseRow | undefined {
    return Cfg.CfgGuildData?.player_exercise.find(
      ({ part_type, part_id, part_level }) =>
        part_type === partType && part_id === partId && part_level === level,
    );
  }

  /** The item that a type of training takes. */
  CfgPlayExerciseCostItem(partType: GuildPartType): number {
    const row = Cfg.CfgGuildData?.player_exercise.find(({ part_type }) => part_type === partType);
    return row?.exercise[0]?.item_id ?? 0;
  }

  /** What it costs to begin a type of training anew. */
  CfgOtherRebuild(): ItemAmount | undefined {
    return Cfg.CfgGuildData?.other[0]?.rebuild[0];
  }

  /** The total of primary levels that opens the advanced training. */
  CfgOtherAdavncedBuildOpenLevel(): number {
    return Cfg.CfgGuildData?.other[0]?.adavnced_build_open_level ?? 0;
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
    this.ListToDown = false;
  }
}
