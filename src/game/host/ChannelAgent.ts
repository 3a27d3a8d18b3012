import { Tip } from '#config/texts/shared';
import { LogDebug } from '#framework/Debugger';
import type { OPEM_PARAM } from '#framework/enums/OPEM_PARAM';
import { ConstValue } from '#framework/helpers/ConstValue';
import { UtilHelper } from '#framework/helpers/UtilHelper';
import { HTTP } from '#framework/net/HTTP';
import { Singleton } from '#framework/Singleton';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { LoginCtrl } from '#game/login/LoginCtrl';
import { LoginData } from '#game/login/LoginData';
import { prompt, restart } from '#game/login/prompt';
import type { Order_Data } from '#game/orders/Order_Data';
import { RechargeData } from '#game/orders/RechargeData';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { RoleData } from '#game/role/RoleData';
import { GAME_PLANT } from '#launch/GAME_PLANT';
import { PackageData } from '#launch/PackageData';
import { Progress } from '#launch/Progress';
import { reportProgress } from '#launch/reportProgress';
import { environment } from '#platform/env/Environment';
import { CommonTipData, CommonTipView } from '#ui/popups/CommonTipView';
import { ViewManager } from '#ui/ViewManager';
import type { GameToChannel, WordFilterType } from './GameToChannel';
import { NativeAgent } from './NativeAgent';

/** The single door to the sales channel and the platform: features never ask on which one they run. */
export class ChannelAgent extends Singleton {
  private MainAgent: NativeAgent | undefined;

  /** Whether a native host takes the channel calls. */
  get isAgent(): boolean {
    return this.MainAgent?.isAgent ?? false;
  }

  /** Before the query data is asked for. */
  init(): void {
    this.MainAgent = NativeAgent.Inst();
    this.MainAgent.init();
  }

  // ---- account

  login(): void {
    reportProgress(Progress.ChannelLogin);
    this.MainAgent?.login();
  }

  Logout(): void {
    if (this.isAgent) this.MainAgent?.logOut();
    else LoginCtrl.Inst().OnLougout();
  }

  // ---- payment and adverts

  /** Pays the order through the host; a test server may grant it without money. */
  Mai(order: Order_Data): void {
    if (this.MainAgent?.Mai(order)) return;
    const { gm_buy_url, switch_list } = LoginData.GetUrlParm()?.param_list ?? {};
    if (!gm_buy_url || !switch_list?.open_gm) return;
    const id = encodeURIComponent(order.orderId);
    const branch = encodeURIComponent(PackageData.Inst().getBranch());
    const money = RechargeData.GoldToMoney(order.currencyAmount);
    const url = `${gm_buy_url}?money=${money}&app_order_id=${id}&branch_spid=${branch}`;
    LogDebug('充值url:', url);
    HTTP.GetJson(url);
  }

  /** Asks for the reward of an advert at once; the caller has checked that one is due. */
  advert(_kind: GameToChannel, seq: number | string, _tip?: string, isDia = 0, param = 0): void {
    RoleCtrl.Inst().ReqAdverReward(Number(seq), isDia, param);
  }

  // ---- messages and reports

  OnMessage(type: GameToChannel, data?: string): void {
    this.MainAgent?.OnMessage(type, data);
  }

  Behaveious(type: string, param: readonly string[] = []): void {
    this.MainAgent?.Behaveious({ type, param });
  }

  /** Tells the channel's service of the role's level. */
  Report(isLevelUp = true): void {
    const address = LoginData.GetUrlParm()?.param_list.role_report_url;
    if (address) HTTP.GetJson(address + roleQuery());
    if (isLevelUp) this.Behaveious(ConstValue.BehaveType.LevelUp);
  }

  /** No host takes errors yet. */
  reportError(_code: number): void {}

  /** True when the host checks the text and calls back whether it passed. No host does: the caller goes on. */
  CheckContent(_kind: WordFilterType, _text: string, _callback: (isPassed: boolean) => void): boolean {
    return false;
  }

  /** Posts to the separate program that draws the ranking of the player's friends. */
  postMessageToOD(message: OPEM_PARAM): void {
    const { openData } = environment();
    if (openData === undefined) {
      LogDebug('env is null, param = ', message);
      return;
    }
    LogDebug('Message posted');
    openData.postMessage(message);
  }

  // ---- device

  CopyText(text: string): void {
    if (environment().kind === 'native') this.MainAgent?.CopyText(text);
    else UtilHelper.copyStr(text);
  }

  IsCanCopy(): boolean {
    return !GAME_PLANT.KUAISHOU;
  }

  /** A native host ends itself; elsewhere the player closes the game or begins anew. */
  ExitProgram(): void {
    if (this.isAgent) return;
    PublicPopupCtrl.Inst().Center('退出游戏,编辑器模式请手动关闭');
    const question = new CommonTipData(Tip.tip, '连接失败是否重启游戏', restart, 'left', true);
    ViewManager.Inst().OpenView(CommonTipView, question);
  }

  /** The server has newer resources: asks the player to start again, unless they run already. */
  checkGameRes(version: string): void {
    const { resources } = PackageData.Inst().getQueryData()?.version_info.assets_info ?? {};
    if (version !== resources) prompt(Tip.update, restart);
  }
}

function roleQuery(): string {
  const { roleId, name, level } = RoleData.Inst().ResultData.roleinfo;
  const values = {
    spid: PackageData.Inst().getSpid(),
    server_id: LoginData.Inst().GetCurServerInfo()?.id ?? 0,
    user_id: LoginData.Inst().GetLoginRespUserData()?.uid ?? '',
    role_id: roleId,
    role_name: name,
    level,
    vip: 0,
  };
  const parts = Object.entries(values).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  return `?${parts.join('&')}`;
}
