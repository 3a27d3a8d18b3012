/** The versions of the bundles, by bundle name. */
export type BundleVersions = Record<string, string | undefined>;

export enum ServerFlag {
  Closed = 0,
  New = 1,
  Busy = 2,
  Full = 3,
  Testing = 4,
  Maintenance = 5,
}

/** One server as the query service lists it, with all its keys. */
export interface ServerEntry {
  id: number;
  name: string;
  /** A bare host name, or an address that begins with "wss://". */
  ip: string;
  port: number;
  flag: ServerFlag;
  /** Unix seconds. */
  open_time: number;
  /** Seconds before the opening from which players are let in. */
  ahead_time: number;
  /** The port of the battle records, where it is not the usual one. */
  fport?: number;
  /** The server's id in the addresses of battle records. */
  fsid?: number;
  /** The account's role there, as the bytes of its name. */
  role_name?: string;
  /** `ip` without its scheme; set by the login. */
  noHeandIp?: string;
}

/** On when present and neither false, 0 nor empty. */
export type Switch = boolean | number | string;

export interface SwitchList {
  update_assets?: Switch;
  wx_audit_version?: Switch;
  audit_version?: Switch;
  user_protocol_mode?: number;
  user_protocol_hook_mode?: number;
  open_gm?: Switch;
  open_chongzhi?: Switch;
  bindParam?: readonly string[];
}

export interface ParamList {
  verify_url?: string;
  server_stat_url?: string;
  user_protocol_url?: string;
  update_notice_query_url?: string;
  report_url?: string;
  role_report_url?: string;
  pay_event_url?: string;
  gm_buy_url?: string;
  gift_fetch_url?: string;
  wx_shareplay_url?: string;
  update_url?: string;
  update_url_white?: string;
  update_url2?: string;
  publish_info?: PublishInfo;
  switch_list?: SwitchList;
}

export interface PublishInfo {
  company: string;
  game_num: string;
}

/** What the query service tells the client at its start. */
export interface QueryData {
  server_info: { spid: string; last_server?: number; server_list: ServerEntry[] };
  param_list: ParamList;
  version_info: { assets_info?: BundleVersions; assets_info_white?: BundleVersions };
  white_flag?: number;
}

/** The answer as query data, or nothing when it is something else, such as an error's body. */
export function readQueryData(answer: unknown): QueryData | undefined {
  const data = answer as Partial<QueryData> | null;
  // Without a server nobody gets in.
  if (!data?.server_info?.server_list?.length) return undefined;
  data.param_list ??= {};
  data.version_info ??= {};
  return data as QueryData;
}
