import { DataBase } from '#framework/DataBase';
import { Base64 } from '#framework/helpers/Base64';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { gameClock } from '#framework/time/gameClock';
import { PackageData } from '#launch/PackageData';
import type { PublishInfo, QueryData, ServerEntry } from '#launch/QueryData';
import type { LoginAckResult } from './LoginAckResult';
import { plLoginData } from './plLoginData';
import { groupCount, groupOf } from './serverGroups';

/** The account as the verification knows it. */
export interface ResponseUserInfo {
  account: string;
  /** 1 enters servers that are closed to others. */
  account_type: number;
  fcm_flag?: number;
  login_sign?: string;
  login_time?: number;
  uid: string;
  openid?: string;
  merger_spid?: string;
}

/** The account's role on one server. */
export interface ServerRole {
  /** The bytes of the name, one per character. */
  role_name: string;
  level: number;
  last_login_time: number;
  server_id: number | string;
}

export interface VerifyAnswer {
  ret: number;
  user: ResponseUserInfo;
  role_data?: Record<string, ServerRole> | null;
}

export interface UserProtocolTexts {
  user_agree_content: string;
  content: string;
}

export class LoginResultData {
  /** The last login answer; nothing before the first. */
  @smartdata result?: LoginAckResult;
  /** The server that is chosen or played on. */
  @smartdata currentId = 0;
  /** Grows at every login answer. */
  @smartdata resultFlush = 0;
  /** Grows when agreement texts arrive. */
  @smartdata user_protocol_change = 0;
}

/** What the start-up learns about the account and the servers. It outlives logouts and server switches. */
export class LoginData extends DataBase {
  private static url_parm: QueryData | undefined;
  readonly ResultData = CreateSMD(LoginResultData);
  server_info: QueryData['server_info'] | undefined;
  publish_info: PublishInfo | undefined;
  server_list: ServerEntry[] = [];
  readonly server_map = new Map<number, ServerEntry>();
  readonly server_role_list = new Map<number, ServerRole>();
  last_server_list: ServerEntry[] = [];
  private readonly _LoginData = new plLoginData();
  private rspUserInfo: ResponseUserInfo | undefined;
  private rspUserProtocol: UserProtocolTexts | undefined;
  /** Whether the current server's address is a secure one; known from the login answer on. */
  HTTPS = false;

  // ---- query data

  /** The whole query data; nothing before the login sequence has begun. */
  static GetUrlParm(): QueryData | undefined {
    return LoginData.url_parm;
  }

  static SetUrlParm(query: QueryData): void {
    LoginData.url_parm = query;
  }

  static IsWhite(): boolean {
    return LoginData.url_parm?.white_flag === 1;
  }

  SetServerInfo(info: QueryData['server_info']): void {
    this.server_info = info;
    this.server_list = info.server_list.sort((a, b) => a.id - b.id);
    this.server_map.clear();
    for (const entry of this.server_list) this.server_map.set(entry.id, entry);
  }

  SetPublishInfo(info: PublishInfo | undefined): void {
    this.publish_info = info;
  }

  GetPublishInfo(): PublishInfo | undefined {
    return this.publish_info;
  }

  // ---- account

  GetLoginData(): plLoginData {
    return this._LoginData;
  }

  GetLoginRespUserData(): ResponseUserInfo | undefined {
    return this.rspUserInfo;
  }

  /** Takes over the account and preselects the server that it played on last. */
  SetLoginData({ user, role_data }: VerifyAnswer): void {
    this.rspUserInfo = { ...user };
    this.SetRoleData(role_data ?? {});
    this.last_server_list = [];
    let latest: ServerRole | undefined;
    for (const [id, role] of [...this.server_role_list].sort(([a], [b]) => a - b)) {
      const entry = this.server_map.get(id);
      if (entry === undefined) continue;
      entry.role_name = role.role_name;
      this.last_server_list.push(entry);
      if (latest === undefined || role.last_login_time > latest.last_login_time) latest = role;
    }
    this.CheckLastLogin(latest);
  }

  private CheckLastLogin(latest: ServerRole | undefined): void {
    const last = this.server_info?.last_server;
    const first = this.server_list[0]?.id ?? 0;
    if (latest !== undefined) this.ResultData.currentId = Number(latest.server_id);
    else this.ResultData.currentId = last !== undefined && this.server_map.has(last) ? last : first;
  }

  SetRoleData(roles: Record<string, ServerRole> = {}): void {
    this.server_role_list.clear();
    for (const [id, role] of Object.entries(roles)) this.server_role_list.set(Number(id), role);
  }

  /** What is known of the role that plays now, for whoever looks at the servers before the next verification. */
  NoteRole({ name, level }: { name: string; level: number }, isLogin = false): void {
    const entry = this.GetCurServerInfo();
    if (entry === undefined) return;
    const { id } = entry;
    const role_name = Base64.utf8_encode(name);
    const known = isLogin ? undefined : this.server_role_list.get(id);
    const last_login_time = known?.last_login_time ?? Math.floor(gameClock.server);
    this.server_role_list.set(id, { role_name, level, last_login_time, server_id: id });
    entry.role_name = role_name;
    if (!this.last_server_list.includes(entry)) this.last_server_list.push(entry);
  }

  // ---- servers

  GetServerRoleInfoById(id: number): ServerRole | undefined {
    return this.server_role_list.get(id);
  }

  /** The servers where the account has a role. */
  GetLastServerList(): ServerEntry[] {
    return this.last_server_list;
  }

  GetServerList(): ServerEntry[] {
    return this.server_list;
  }

  /** The first server stands in for one that is not listed; nothing when the list is empty. */
  GetServerItemInfoById(id: number): ServerEntry | undefined {
    return this.server_map.get(id) ?? this.server_list[0];
  }

  GetCurServerInfo(): ServerEntry | undefined {
    return this.server_map.get(this.ResultData.currentId);
  }

  GetServerName(id: number): string {
    return this.server_map.get(id)?.name ?? '';
  }

  GetServerGroupCount(): number {
    return groupCount(this.server_list.length);
  }

  GetShowServerShowListByGroup(group: number): ServerEntry[] {
    if (group === 0) return this.last_server_list.sort((a, b) => b.id - a.id);
    return groupOf(this.server_list, group);
  }

  // ---- agreement

  SetLoginUserProtocol([texts]: readonly UserProtocolTexts[]): void {
    this.rspUserProtocol = texts;
    this.ResultData.user_protocol_change++;
  }

  GetLoginUserProtocol(): UserProtocolTexts | undefined {
    return this.rspUserProtocol;
  }

  /** The channel id as the game server takes it: three characters in the upper bytes of a signed number. */
  get palt_spid(): number {
    const spid = PackageData.Inst().getSpid();
    // A missing character has no code, which shifts to 0.
    return (spid.charCodeAt(0) << 8) + (spid.charCodeAt(1) << 16) + (spid.charCodeAt(2) << 24);
  }
}
