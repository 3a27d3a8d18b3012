import { Login } from '#config/texts/login';
import { Tip } from '#config/texts/shared';
import { TimeHelper } from '#config/time/TimeHelper';
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { ConstValue } from '#framework/helpers/ConstValue';
import { Format } from '#framework/helpers/Format';
import { HTTP } from '#framework/net/HTTP';
import { NetManager } from '#framework/net/NetManager';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { DialogTipsView } from '#game/dialogs/DialogTipsView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ReportManager, ReportType } from '#game/host/ReportManager';
import { RoleData } from '#game/role/RoleData';
import { Progress } from '#launch/Progress';
import type { ServerEntry } from '#launch/QueryData';
import { reportProgress } from '#launch/reportProgress';
import { withLimit } from '#launch/withLimit';
import type { PB_SCLoginToAccount } from '#proto';
import { afterClose } from '#ui/afterClose';
import { DialogTipsTypes } from '#ui/popups/DialogTipsTypes';
import { ViewManager } from '#ui/ViewManager';
import { LoginAckResult } from './LoginAckResult';
import { LoginCtrl } from './LoginCtrl';
import { LoginData } from './LoginData';
import { LoginView } from './LoginView';
import { prompt, restart } from './prompt';

enum Step {
  Idle,
  /** The server's state is being asked for. */
  Checking,
  /** Let in; the connection opens, or opens again. */
  Connecting,
  /** The login message is out. */
  LoggingIn,
  /** Logged in; the role is on its way. */
  Entering,
}

/** Accounts of this type enter servers that are closed to others. */
const testerAccount = 1;
const loginPatience = 3;
/** Seconds after which an open connection without an answer or a role is given up for a new one. */
const linePatience = 30;
const reconnects = 10;

/**
 * The way from a chosen server to its role. A lost connection comes back by itself and logs in again.
 *
 *           connect            let in               open               answer                role
 *   Idle ────────────▶ Checking ─────▶ Connecting ────────▶ LoggingIn ────────▶ Entering ──────────▶ Idle
 *    ▲                    │ refused       │ │ ▲                 │ lost            │ lost             │ lost
 *    └────────────────────┴───────────────┘ │ └─────────────────┴─────────────────┴──────────────────┘
 *                              given up     ▼
 *                                        restart
 *
 * A busy server answers late, and all the later the more logins it gets. So the answer still counts when the player
 * has been told after 3 s that there is none, and a further tap for the same server goes on waiting for it.
 */
export class ServerConnection {
  private step = Step.Idle;
  private serverId = 0;
  /** Numbers the checks, to tell an answer for an older one. */
  private check = 0;
  private patience: TimerHandle | undefined;
  /** The server that a switch in play has left, to go back to when the new one lets nobody in. */
  private leftServer: number | undefined;
  /** When the login went out that the server has not answered yet. */
  private askedAt: number | undefined;
  /** Takes back what the player was told of the missing answer. */
  private withdrawFailure = () => {};

  connect(id: number): void {
    if (this.step !== Step.Idle) return;
    const server = LoginData.Inst().GetServerItemInfoById(id);
    if (server === undefined) {
      PublicPopupCtrl.Inst().Center(Tip.connectError);
      return;
    }
    if (id === this.serverId && this.isAnswerDue()) {
      PublicPopupCtrl.Inst().ShowWait(Login.WaitTips.tips1, this);
      this.awaitAnswer();
      return;
    }
    // What comes by the open connection now would belong to the former choice.
    this.closeLine();
    this.step = Step.Checking;
    reportProgress(Progress.ConnectBegin);
    PublicPopupCtrl.Inst().ShowWait(Login.WaitTips.tips1, this);
    this.askState(server, () => this.internalConnect(server));
  }

  /** Leaves the server that is played on for another one. */
  switchTo(id: number): void {
    const isPlaying = !ViewManager.Inst().IsOpen(LoginView);
    this.leftServer = isPlaying ? LoginData.Inst().ResultData.currentId : undefined;
    this.endlLogin();
    // The next role may not have unlocked what is open.
    if (isPlaying) ViewManager.Inst().ShowMain();
    RoleData.Inst().inGame = false;
    EventCtrl.Inst().emit(CommonEvent.NET_BEFORE_SWITCH);
    NetManager.Inst().NetNodeStateSwitch();
    this.connect(id);
  }

  /** Whether an account is on its way into the game, or in it. */
  get isInUse(): boolean {
    return this.step !== Step.Idle || NetManager.Inst().isWorking;
  }

  private isAnswerDue(): boolean {
    const isRecent = this.askedAt !== undefined && gameClock.client - this.askedAt < linePatience;
    return isRecent && NetManager.Inst().isWorking;
  }

  private closeLine(): void {
    this.askedAt = undefined;
    NetManager.Inst().CloseSocket();
  }

  // ---- checking

  private askState(server: ServerEntry, done: () => void): void {
    const address = LoginData.GetUrlParm()?.param_list.server_stat_url;
    if (!address) {
      done();
      return;
    }
    const check = ++this.check;
    const receive = withLimit((status, answer) => {
      if (check !== this.check || this.step !== Step.Checking) return;
      if (status === 200) takeState(server, answer);
      done();
    });
    HTTP.GetJson(`${address}?sid=${server.id}`, receive);
  }

  private internalConnect(server: ServerEntry): void {
    const refusal = refusalOf(server);
    if (refusal === undefined) {
      this.open(server);
      return;
    }
    this.endlLogin();
    PublicPopupCtrl.Inst().DialogTips(refusal, DialogTipsTypes.login);
    if (this.leftServer !== undefined) afterClose(DialogTipsView, () => this.goBack(server.id));
  }

  private goBack(refusedId: number): void {
    if (this.leftServer === refusedId) LoginCtrl.Inst().OnLougout();
    else if (this.leftServer !== undefined) this.connect(this.leftServer);
  }

  // ---- connecting

  private open(server: ServerEntry): void {
    this.step = Step.Connecting;
    this.serverId = server.id;
    ReportManager.Inst().sendPoint(ReportType.beginConnectServer, [account(), server.id]);
    NetManager.Inst().ConnectServer(
      server.ip,
      server.port,
      (isConnected) => {
        if (isConnected) this.sendLoginReq();
        else this.giveUp();
      },
      reconnects,
    );
  }

  /** The connection is lost and will be tried again. */
  reconnect(): void {
    Timer.Inst().CancelTimer(this.patience);
    this.step = Step.Connecting;
    PublicPopupCtrl.Inst().ShowWait(Login.WaitTips.def, this);
  }

  private giveUp(): void {
    reportProgress(Progress.ConnectFailed);
    this.endlLogin();
    prompt(Tip.connectError, restart);
  }

  // ---- logging in

  private sendLoginReq(): void {
    reportProgress(Progress.Connected);
    const { serverId } = this;
    ReportManager.Inst().sendPoint(ReportType.endConnectServer, [account(), serverId]);
    const isNew = LoginData.Inst()
      .GetLastServerList()
      .every(({ id }) => id !== serverId);
    RoleData.Inst().isCreateRole = isNew;
    if (isNew) {
      reportProgress(Progress.NoRoleYet);
      ReportManager.Inst().sendPoint(ReportType.beginCreateRole, [account(), serverId, account()]);
    }
    reportProgress(Progress.LoginSent);
    LoginCtrl.Inst().SendLoginReq(account(), serverId);
    this.askedAt = gameClock.client;
    this.awaitAnswer();
  }

  private awaitAnswer(): void {
    this.await(Step.LoggingIn, loginPatience, () => {
      if (RoleData.Inst().isCreateRole) reportProgress(Progress.NewRoleUnanswered);
      this.tellSilence();
    });
  }

  /** A role that only comes back is on the screen already: nobody is stopped when the server does not tell it again. */
  private awaitRole(): void {
    const isBack = RoleData.Inst().inGame;
    PublicPopupCtrl.Inst().ShowWait(Login.WaitTips.tips1, this);
    this.await(Step.Entering, isBack ? loginPatience : linePatience, () => {
      if (isBack) EventCtrl.Inst().emit(CommonEvent.IN_PLAY);
      else this.tellSilence();
    });
  }

  /** One word at a time: the answer takes back only the last. */
  private tellSilence(): void {
    this.withdrawFailure();
    this.withdrawFailure = tellFailure();
  }

  private await(step: Step, seconds: number, onSilence: () => void): void {
    const giveUp = () => {
      this.endlLogin();
      onSilence();
    };
    this.step = step;
    Timer.Inst().CancelTimer(this.patience);
    this.patience = Timer.Inst().AddRunTimer(giveUp, seconds, 1, false);
  }

  /** Also takes an answer that comes late. */
  answer({ result }: PB_SCLoginToAccount): void {
    this.askedAt = undefined;
    this.withdrawFailure();
    const login = LoginData.Inst();
    const { ResultData } = login;
    ResultData.currentId = this.serverId;
    ResultData.result = result;
    ResultData.resultFlush++;
    const server = login.GetCurServerInfo();
    login.HTTPS = ConstValue.HTTPS_VALUE.some((scheme) => server?.ip.includes(scheme));
    if (server !== undefined) server.noHeandIp = server.ip.split('//').at(-1);
    if (result === LoginAckResult.LOGIN_RESULT_SUC) {
      this.leftServer = undefined;
      reportProgress(Progress.LoginSucceeded);
      this.awaitRole();
      EventCtrl.Inst().emit(CommonEvent.LOGIN_SUCC);
    } else {
      this.endlLogin();
      reportProgress(Progress.LoginRefused);
      // The server may end the connection, which then must not come back by itself to be refused again.
      this.closeLine();
      tellFailure();
    }
  }

  /** The role is there, if need be after the player was told that it does not come. */
  enter(): void {
    this.withdrawFailure();
    this.endlLogin();
    EventCtrl.Inst().emit(CommonEvent.IN_PLAY);
  }

  /** The player leaves: nothing that is under way counts any more. */
  abort(): void {
    this.leftServer = undefined;
    this.askedAt = undefined;
    this.endlLogin();
  }

  /** Ends the step that is under way and lets the player tap again. */
  private endlLogin(): void {
    if (this.step === Step.Idle) return;
    this.step = Step.Idle;
    Timer.Inst().CancelTimer(this.patience);
    PublicPopupCtrl.Inst().HideWait(this);
  }
}

const account = () => LoginData.Inst().GetLoginRespUserData()?.account ?? '';

/** At the login screen the player taps again; who was in the game already needs a new start. Answers how to take it back. */
function tellFailure(): () => void {
  if (!ViewManager.Inst().IsOpen(LoginView)) return prompt(Tip.connectServerFail, restart);
  PublicPopupCtrl.Inst().Center(Tip.connectFail);
  return () => {};
}

function takeState(server: ServerEntry, answer: unknown): void {
  const states = (answer as { server_stat?: Record<string, Partial<ServerEntry>> } | null)?.server_stat;
  const { open_time, flag, ahead_time } = states?.[server.id] ?? {};
  server.open_time = open_time ?? server.open_time;
  server.flag = flag ?? server.flag;
  server.ahead_time = ahead_time ?? server.ahead_time;
}

/** Why the server lets the account not in, if it does not. */
function refusalOf({ open_time, ahead_time = 0, flag }: ServerEntry): string | undefined {
  if (LoginData.Inst().GetLoginRespUserData()?.account_type === testerAccount) return undefined;
  const { NotOpenTips, DeviceTimeTips, BadTips } = Login.ServerTips;
  const isOpen = !(open_time > gameClock.server + ahead_time);
  if (isOpen) return BadTips[flag];
  const { year, month, day, hour, minute, second } = TimeHelper.FormatUnixTimeDate(open_time);
  const refusal = Format(NotOpenTips, year, month, day, hour, minute, second);
  // Before the first login only the device tells the time, and its clock may be days behind.
  return gameClock.isServerKnown
    ? refusal
    : refusal + Format(DeviceTimeTips, TimeHelper.TimeformatYMDHMS(gameClock.client));
}
