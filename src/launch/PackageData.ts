import { Debugger } from '#framework/Debugger';
import { storedText, storeText } from '#framework/helpers/storage';
import { Singleton } from '#framework/Singleton';
import { clock } from '#platform/clock';
import { environment } from '#platform/env/Environment';
import { readGlobal } from '#platform/env/globals';
import { GAME_PLANT } from './GAME_PLANT';
import { givenPackage, isOn } from './givenPackage';
import { launchSettings } from './LaunchSettings';
import { PreloadToolFuncs } from './PreloadToolFuncs';
import type { BundleVersions, QueryData } from './QueryData';

const deviceKey = 'CaculDeviceID';

/** The login screen's own pictures. */
const pictures = { login_bg: 'loader/login/login_bg', login_logo: 'loader/login/login_logo2' };

/** Channels whose packages look different. */
const withService = 'tz9';
const ownLogo: readonly string[] = ['mr4', 'mm4'];

/** Some hosts write these as texts. */
const switches = ['isDebug', 'isOut', 'showKf', 'hotUpdate'] as const;
const isSwitch = (key: string): key is (typeof switches)[number] => switches.some((name) => name === key);

/** What is known of this installation. Keys that the host adds are kept too. */
class PackageInfo {
  branch_spid = launchSettings().branch;
  /** The installation's own channel id; the host gives it as `spid`. */
  package_spid = 'dev';
  /** The channel id that the query service assigns. */
  spid = 'dev';
  merger_spid?: string;
  plat_spid = '0';
  version = '1.0.0';
  pkg = '1.0.0';
  device = 'chrome';
  IMEA = '0';
  isDebug = false;
  /** A debug package that asks the public query service all the same. */
  isOut = false;
  showKf = false;
  queryUrl?: string;
  hotUpdate = false;
  WxVibrate = 'medium';
  /** The channel's pictures, where it has some. */
  Deploy?: Partial<typeof pictures> | null;
  checkSMD?: boolean;
  update_url?: string;
  update_info?: BundleVersions;
}

/** What the native host or the launch page says about this installation, and the query data once it is here. */
export class PackageData extends Singleton {
  g_UserInfo = new PackageInfo();
  private queryData: QueryData | undefined;

  init(given: object = givenPackage()): void {
    this.setGameUserInfo(given);
    this.setH5Device();
    Debugger.isDebug = this.g_UserInfo.isDebug;
    GAME_PLANT.WEB = environment().kind === 'browser';
    GAME_PLANT.KUAISHOU = readGlobal('wx') !== undefined;
    GAME_PLANT.QQ = readGlobal('qq') !== undefined;
  }

  private setGameUserInfo(given: object): void {
    const info = new PackageInfo();
    for (const [key, value] of Object.entries(given)) {
      if (key === 'spid') info.package_spid = value;
      else if (isSwitch(key)) info[key] = isOn(value);
      else Object.assign(info, { [key]: value });
    }
    this.g_UserInfo = info;
  }

  /** The id is made once per installation and replaces whatever the host calls the device. */
  private setH5Device(): void {
    let device = storedText(deviceKey);
    if (!device) {
      const seed = Math.random().toString(36).slice(2) + clock.now.toString(36);
      const digits = PreloadToolFuncs.md5Encode(seed);
      device = digits.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
      storeText(deviceKey, device);
    }
    this.g_UserInfo.device = device;
  }

  get query_url(): string {
    const { queryUrl, isDebug, isOut, version, pkg, device } = this.g_UserInfo;
    const spid = encodeURIComponent(this.g_UserInfo.package_spid);
    const { debugQueryHost, queryHost } = launchSettings();
    const service =
      isDebug && !isOut
        ? `http://${debugQueryHost}/${spid}/${spid}-query-r58.php`
        : `https://${queryHost}/${spid}/query.php`;
    const [ver, pack, id] = [version, pkg, device].map(encodeURIComponent);
    return `${queryUrl || service}?plat=${spid}&version=${ver}&pkg=${pack}&device=${id}&v=${clock.now}`;
  }

  /** White-listed clients get other resources than the rest. */
  setQueryData(query: QueryData): void {
    if (query.white_flag === 1) {
      query.param_list.update_url = query.param_list.update_url_white;
      query.version_info.assets_info = query.version_info.assets_info_white;
    }
    this.queryData = query;
    this.setSpid(query.server_info.spid);
    this.setPlatSpid(query.server_info.spid);
  }

  getQueryData(): QueryData | undefined {
    return this.queryData;
  }

  getGameUserInfo(): PackageInfo {
    return this.g_UserInfo;
  }
  getSpid(): string {
    return this.g_UserInfo.spid;
  }
  setSpid(spid: string): void {
    this.g_UserInfo.spid = spid;
  }
  getPackage_spid(): string {
    return this.g_UserInfo.package_spid;
  }
  getPlatSpid(): string {
    return this.g_UserInfo.plat_spid;
  }
  setPlatSpid(spid: string): void {
    this.g_UserInfo.plat_spid = spid;
  }
  getMerger_spid(): string | undefined {
    return this.g_UserInfo.merger_spid;
  }
  setMerger_spid(spid: string | undefined): void {
    this.g_UserInfo.merger_spid = spid;
  }
  getBranch(): string {
    return this.g_UserInfo.branch_spid;
  }
  getVersion(): string {
    return this.g_UserInfo.version;
  }
  getPkg(): string {
    return this.g_UserInfo.pkg;
  }
  getDevice(): string {
    return this.g_UserInfo.device;
  }
  getIMEA(): string {
    return this.g_UserInfo.IMEA;
  }
  getIsDebug(): boolean {
    return this.g_UserInfo.isDebug;
  }
  getHotUpdate(): boolean {
    return this.g_UserInfo.hotUpdate;
  }
  getWxVibrate(): string {
    return this.g_UserInfo.WxVibrate;
  }

  /** Whether failures of smart-data callbacks stop for the developer. */
  getCheckSMD(): boolean {
    return this.g_UserInfo.isDebug && Boolean(this.g_UserInfo.checkSMD);
  }

  /** Whether the customer-service entry shows. */
  getShowKh(): boolean {
    const { spid, showKf } = this.g_UserInfo;
    return spid === withService || (showKf && !ownLogo.includes(spid));
  }

  getLogin_bg(): string {
    return this.g_UserInfo.Deploy?.login_bg || pictures.login_bg;
  }

  getLogin_logo(): string {
    const { spid, Deploy } = this.g_UserInfo;
    return ownLogo.includes(spid) ? 'loader/login/login_logo_mr4' : Deploy?.login_logo || pictures.login_logo;
  }
}
