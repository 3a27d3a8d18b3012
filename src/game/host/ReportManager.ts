import { Base64 } from '#framework/helpers/Base64';
import { HTTP } from '#framework/net/HTTP';
import { Singleton } from '#framework/Singleton';
import { gameClock } from '#framework/time/gameClock';
import { LoginData } from '#game/login/LoginData';
import { PackageData } from '#launch/PackageData';

/** The milestones of a run that the report service hears of. */
export enum ReportType {
  loading = 10,
  openGame = 100,
  beginQuery = 160,
  endQuery = 180,
  beginLoadConfig = 200,
  endLoadConfig = 300,
  beginUpdataSource = 400,
  endUpdataSource = 500,
  beginLogin = 600,
  endLogin = 700,
  beginConnectServer = 800,
  endConnectServer = 900,
  beginCreateRole = 1000,
  endCreateRole = 1100,
  roleLogin = 1200,
  beginGame = 2000,
  /** The role has a new level. */
  scoket = 2100,
}

type Value = string | number;

/** Sends the milestones of the start-up and the login; nobody hears whether they arrive. */
export class ReportManager extends Singleton {
  private loginTime: number | undefined;

  /** Dropped as long as the query data has not named the service. */
  sendPoint(point: ReportType, values: readonly Value[] = []): void {
    const address = LoginData.GetUrlParm()?.param_list.report_url;
    if (!address) return;
    // The service takes the Base64 text as it is.
    HTTP.GetJson(`${address}?data=${Base64.encode(this.getHttpParam(point, values))}`);
  }

  /** The report's line: what is known of the installation and the run, then the point's own values. */
  getHttpParam(point: ReportType, values: readonly Value[]): string {
    const data = PackageData.Inst();
    const line: Value[] = [
      point,
      data.getSpid() || data.getPackage_spid(),
      data.getDevice(),
      data.getPkg(),
      LoginData.GetUrlParm()?.version_info.assets_info?.version || data.getVersion(),
      0,
      this.getLoginTime(),
      1,
      Math.floor(gameClock.client),
      data.getIMEA(),
      data.getPlatSpid() || 0,
    ];
    return [...line, ...values].join('\t');
  }

  /** The second in which the first line of this run was made. */
  getLoginTime(): number {
    this.loginTime ??= Math.floor(gameClock.client);
    return this.loginTime;
  }
}
