import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { utf8Bytes } from '#framework/helpers/utf8';
import { Mod } from '#framework/mod/Mod';
import {
  PB_CSGuildReq,
  PB_SCGuildAppList,
  PB_SCGuildInfo,
  PB_SCGuildMemberList,
  PB_SCGuildReportList,
  PB_SCGuildRoleInfo,
  PB_SCGuildSearchList,
} from '#proto';
import { askAnother } from '#ui/popups/askAnother';
import { askChange } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { type GuildHelpType, type GuildPartType, GuildReqType, type PositionType } from './GuildConfig';
import { GuildData } from './GuildData';
import { openGuild } from './openGuild';

const guildWindows = [
  'GuildManageView',
  'GuildApplyView',
  'GuildNoticeView',
  'GuildSettingView',
  'GuildBossRewardView',
  'GuildBossView',
  'GuildTrainView',
  'GuildView',
];

/** The name by which a request is known until it is answered. */
export const guildRequest = (reqType: GuildReqType, param?: number): string =>
  `guild ${reqType} ${param ?? ''}`;

export class GuildCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCGuildSearchList, this.OnGuildSearchList),
      receive(PB_SCGuildInfo, this.OnGuildInfo),
      receive(PB_SCGuildReportList, this.OnGuildReportList),
      receive(PB_SCGuildMemberList, this.OnGuildMemberList),
      receive(PB_SCGuildAppList, this.OnGuildAppList),
      receive(PB_SCGuildRoleInfo, this.OnGuildRoleInfo),
    ];
  }

  protected override ModCfg() {
    return Object.values(Mod.Guild).map((modKey) => ({ modKey, open: openGuild }));
  }

  protected override initCtrl(): void {
    const data = GuildData.Inst();
    const count = () => data.GetGuildRedPoint();
    this.handleCollector.Add(RemindRegister.Create(Mod.Guild.Main, data.ResultData, count));
  }

  private OnGuildSearchList(message: PB_SCGuildSearchList): void {
    GuildData.Inst().SetGuildSearchList(message);
  }

  /** With their guild the player leaves all that was open of it. */
  private OnGuildInfo(message: PB_SCGuildInfo): void {
    const data = GuildData.Inst();
    const { guildId } = data.ResultData.Info;
    data.SetGuildInfo(message);
    if (guildId === 0 || message.guildId === guildId) return;
    for (const window of guildWindows) ViewManager.Inst().CloseView(window);
  }

  private OnGuildReportList(message: PB_SCGuildReportList): void {
    GuildData.Inst().SetGuildReportList(message);
  }

  private OnGuildMemberList(message: PB_SCGuildMemberList): void {
    GuildData.Inst().SetGuildMemberList(message);
  }

  private OnGuildAppList(message: PB_SCGuildAppList): void {
    GuildData.Inst().SetGuildAppList(message);
  }

  private OnGuildRoleInfo(message: PB_SCGuildRoleInfo): void {
    GuildData.Inst().SetGuildRoleInfo(message);
  }

  private request(reqType: GuildReqType, param: number[] = [], text = ''): PB_CSGuildReq {
    return Object.assign(this.GetProtocol(PB_CSGuildReq), { reqType, param, strParam: utf8Bytes(text) });
  }

  private SendGuildReq(reqType: GuildReqType, param?: number[], text?: string): void {
    this.SendToServer(this.request(reqType, param, text));
  }

  /** The same for what only reads. */
  private read(reqType: GuildReqType, text?: string): void {
    this.AskServer(this.request(reqType, [], text));
  }

  /** The same, once until it is answered. `mark` is what the answer changes. */
  private ask(mark: () => unknown, reqType: GuildReqType, param: number[] = [], text = ''): void {
    const send = () => this.SendGuildReq(reqType, param, text);
    askChange(guildRequest(reqType, param[0]), GuildData.Inst().ResultData, mark, send);
  }

  // ---- from outside a guild

  SendGuildReqGuildList(): void {
    this.read(GuildReqType.guild_list);
  }

  /** An empty text finds any guild. */
  SendGuildReqSearchGuild(text: string): void {
    this.read(GuildReqType.search_guild, text);
  }

  SendGuildReqCreateGuild(icon: number, name: string): void {
    this.ask(() => GuildData.Inst().IsInGuild(), GuildReqType.create_guild, [icon], name);
  }

  SendGuildReqJoinGuild(guildId: number): void {
    this.ask(() => GuildData.Inst().IsInGuild(), GuildReqType.join_guild, [guildId]);
  }

  // ---- help

  /** Asks the other members for help with a kind of work. */
  SendGuildReqHelp(helpType: GuildHelpType): void {
    this.ask(() => GuildData.Inst().ownRequests(helpType), GuildReqType.help, [helpType]);
  }

  /** Helps somebody who has asked. */
  SendGuildHelpRet(reportKey: number): void {
    this.ask(() => GuildData.Inst().helpReceived(reportKey), GuildReqType.help_ret, [reportKey]);
  }

  SendGuildReqReportList(): void {
    if (GuildData.Inst().IsInGuild()) this.read(GuildReqType.report_list);
  }

  // ---- members

  SendGuildReqMemberList(): void {
    this.read(GuildReqType.member_list);
  }

  /** Accepts or refuses somebody who wants to join. */
  SendGuildReqApplyGuild(roleId: number, agree: boolean): void {
    const applies = () => GuildData.Inst().ResultData.AppList.roleList.some((role) => role.roleId === roleId);
    const { apply_guild } = GuildReqType;
    askAnother(guildRequest(apply_guild, roleId), GuildData.Inst().ResultData, applies, () =>
      this.SendGuildReq(apply_guild, [roleId, Number(agree)]),
    );
  }

  SendGuildReqAppoint(roleId: number, position: PositionType): void {
    this.SendGuildReq(GuildReqType.appoint, [roleId, position]);
  }

  SendGuildReqKickOut(roleId: number): void {
    this.SendGuildReq(GuildReqType.kick_out, [roleId]);
  }

  SendGuildReqQuit(): void {
    this.SendGuildReq(GuildReqType.quit);
  }

  SendGuildReqDismiss(): void {
    this.ask(() => GuildData.Inst().IsInGuild(), GuildReqType.dismiss);
  }

  /** The two choices are 0 or 1. */
  SendGuildReqSetGuild(appLevel: number, autoApp: number, canSearch: number): void {
    this.SendGuildReq(GuildReqType.set_guild, [appLevel, autoApp, canSearch]);
  }

  SendGuildReqSetNotice(text: string): void {
    this.SendGuildReq(GuildReqType.set_notice, [], text);
  }

  // ---- boss and training

  SendGuildReqFightBoss(): void {
    this.SendGuildReq(GuildReqType.fight_boss);
  }

  SendGuildReqFetchPassReward(bossSeq: number): void {
    const isTaken = () => GuildData.Inst().GetGuildBossRewardIsGet(bossSeq).is_get;
    this.ask(isTaken, GuildReqType.fetch_pass_reward, [bossSeq]);
  }

  SendGuildExercise(partType: GuildPartType, partId: number): void {
    this.SendGuildReq(GuildReqType.exercise, [partType, partId]);
  }

  SendGuildReqExerciseReset(partType: GuildPartType): void {
    this.ask(() => GuildData.Inst().GetPartTotal(partType), GuildReqType.exercise_reset, [partType]);
  }
}
