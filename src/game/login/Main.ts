import { CfgManager } from '#config/CfgManager';
import { CommonEvent } from '#framework/CommonEvent';
import { ConstValue } from '#framework/helpers/ConstValue';
import { HTTP } from '#framework/net/HTTP';
import { Singleton } from '#framework/Singleton';
import { ReportManager, ReportType } from '#game/host/ReportManager';
import { UserProtocolData } from '#game/notices/UserProtocolData';
import { launchSettings } from '#launch/LaunchSettings';
import { PackageData } from '#launch/PackageData';
import { Progress } from '#launch/Progress';
import type { QueryData } from '#launch/QueryData';
import { reportProgress } from '#launch/reportProgress';
import type { PB_SCLoginToAccount } from '#proto';
import { loadAll } from '#ui/CommonPackages';
import { QuoteCtrl } from '#ui/QuoteCtrl';
import { ViewManager } from '#ui/ViewManager';
import { AccountVerification, type VerifyCallback } from './AccountVerification';
import { LoginData, type UserProtocolTexts } from './LoginData';
import { LoginView } from './LoginView';
import { ServerConnection } from './ServerConnection';

/** The login sequence: query data, account, server, connection, login answer. */
export class Main extends Singleton {
  private readonly verification = new AccountVerification();
  private readonly connection = new ServerConnection();

  /** The managers are ready; the query data has been there since the preload. */
  MainStart(): void {
    reportProgress(Progress.LoginSequence);
    this.takeQuery(PackageData.Inst().getQueryData()!);
  }

  private takeQuery(query: QueryData): void {
    const login = LoginData.Inst();
    login.SetServerInfo(query.server_info);
    login.SetPublishInfo(query.param_list.publish_info);
    LoginData.SetUrlParm(query);
    UserProtocolData.InitUserProtocolAgreeStatus();
    loadAll(ConstValue.LoginPackNames, () => {
      for (const name of ConstValue.LoginPackNames) QuoteCtrl.Inst().Add(name, CommonEvent.UI_PACKAGE);
      ViewManager.Inst().OpenView(LoginView, undefined, true);
    });
    ReportManager.Inst().sendPoint(ReportType.beginLoadConfig);
    CfgManager.Inst().Init();
    if (query.param_list.switch_list?.update_assets)
      ReportManager.Inst().sendPoint(ReportType.beginUpdataSource);
  }

  /** Has the account of the local login record verified. */
  MainLogin(done: VerifyCallback, address = LoginData.GetUrlParm()?.param_list.verify_url ?? ''): void {
    this.verification.start(done, address);
  }

  /** Goes to the server and logs in there; ignored while a connection step is under way. */
  connect(serverId: number): void {
    this.connection.connect(serverId);
  }

  /** The same from another server that is played on. */
  switchServer(serverId: number): void {
    this.connection.switchTo(serverId);
  }

  onReconnect(): void {
    this.connection.reconnect();
  }

  onLoginResult(message: PB_SCLoginToAccount): void {
    this.connection.answer(message);
  }

  /** The login has brought the role. */
  onRole(): void {
    this.connection.enter();
  }

  /** Whether an account is on its way into the game, or in it. */
  get isInUse(): boolean {
    return this.connection.isInUse;
  }

  /** Drops whatever of the login is under way. */
  abort(): void {
    this.verification.cancel();
    this.connection.abort();
  }

  RequestUserProtocol(): void {
    const { server_info, param_list } = LoginData.GetUrlParm()!;
    const { privacyNoticeHost } = launchSettings();
    const service =
      param_list.user_protocol_url ??
      (privacyNoticeHost && `https://${privacyNoticeHost}/api/c2s/fetch_privacy_notice.php`);
    if (!service) return;
    const spid = encodeURIComponent(server_info.spid || 'dev');
    HTTP.GetJson(`${service}?spid=${spid}`, (_status, answer) => {
      const { ret, data } = (answer ?? {}) as { ret?: number; data?: UserProtocolTexts[] };
      if (ret === 0 && Array.isArray(data)) LoginData.Inst().SetLoginUserProtocol(data);
    });
  }
}
