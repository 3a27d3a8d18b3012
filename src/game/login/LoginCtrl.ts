import Long from 'long';
import { Login } from '#config/texts/login';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { ConstValue } from '#framework/helpers/ConstValue';
import { NetManager } from '#framework/net/NetManager';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { PackageData } from '#launch/PackageData';
import { clock } from '#platform/clock';
import { PB_CSLoginToAccount, PB_SCDisconnectNotice, PB_SCHeartbeatResp, PB_SCLoginToAccount } from '#proto';
import { AnswerWait } from '#ui/popups/proofs';
import { ViewManager } from '#ui/ViewManager';
import { LoginData } from './LoginData';
import { LoginView } from './LoginView';
import { Main } from './Main';
import { prompt } from './prompt';

const loggedInElsewhere = 1;

/** The messages of the connection itself, and the logout. */
export class LoginCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCHeartbeatResp, () => {}),
      receive(PB_SCLoginToAccount, this.recvLoginResult),
      receive(PB_SCDisconnectNotice, this.recvDisconnectNotice),
    ];
  }

  SendLoginReq(account: string, serverId: number): void {
    const message = this.GetProtocol(PB_CSLoginToAccount);
    // The server takes whole seconds, written in milliseconds.
    message.loginTime = Long.fromNumber(Math.floor(clock.now / 1000) * 1000);
    message.loginStr = account;
    message.pname = account;
    message.server = serverId;
    message.platSpid = LoginData.Inst().palt_spid;
    message.deviceId = PackageData.Inst().getDevice();
    this.SendToServer(message);
  }

  private recvLoginResult(message: PB_SCLoginToAccount): void {
    Main.Inst().onLoginResult(message);
  }

  private recvDisconnectNotice({ reason }: PB_SCDisconnectNotice): void {
    if (reason !== loggedInElsewhere) return;
    // The server closes the connection next; coming back by itself would throw the other device out.
    NetManager.Inst().NetNodeStateClosed();
    Main.Inst().abort();
    prompt(Login.OtherLoginTips, () => this.OnLougout(), Login.OtherLoginTitle);
  }

  /** Ends the connection and everything that came by it, and returns to the login screen. */
  OnLougout(): void {
    Main.Inst().abort();
    // The channel still hears who leaves.
    ChannelAgent.Inst().Behaveious(ConstValue.BehaveType.RoleLogout);
    NetManager.Inst().LoginOutServer();
    // The next role waits for nothing that this one has asked.
    AnswerWait.drop();
    const views = ViewManager.Inst();
    if (views.IsOpened(LoginView)) {
      views.getView<LoginView>(LoginView)?.onClickLogin();
    } else {
      views.ShowMain();
      // A dialog that was closed just now may have led here too.
      if (!views.IsOpen(LoginView)) views.OpenView(LoginView, undefined, true);
    }
  }
}
