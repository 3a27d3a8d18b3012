import { Singleton } from '#framework/Singleton';
import { AudioManager } from '#game/audio/AudioManager';
import { LoginCtrl } from '#game/login/LoginCtrl';
import { LoginData } from '#game/login/LoginData';
import { LoginView } from '#game/login/LoginView';
import { Main } from '#game/login/Main';
import type { Order_Data } from '#game/orders/Order_Data';
import { RoleData } from '#game/role/RoleData';
import { callHost } from '#launch/hostMethods';
import { Progress } from '#launch/Progress';
import { readHostJson } from '#launch/readHostJson';
import { reportProgress } from '#launch/reportProgress';
import { publishGlobal } from '#platform/env/globals';
import { ViewManager } from '#ui/ViewManager';
import { channelToGame } from './channelToGame';

/** A behaviour of the player that the channel wants to hear of. */
export interface Behaviour {
  type: string;
  param: readonly string[];
}

/** What the host's own login answers. */
interface HostAccount {
  uid: string;
  token: string;
  account: string;
}

/**
 * The link to the native host program, which finds the class under its global name and calls its static operations
 * at any time. Elsewhere every call to the host does nothing.
 */
export class NativeAgent extends Singleton {
  /** Whether the host takes the channel calls. */
  isAgent = false;
  static isLoadComplete = false;

  // ---- to the host

  init(): boolean {
    this.isAgent = callHost('Init') === true;
    return this.isAgent;
  }

  /** The host answers with `OnLogin`. */
  login(): void {
    callHost('Login');
  }

  /** The host answers with `OnLogOut`. */
  logOut(): void {
    if (this.isAgent) callHost('LogOut');
  }

  /** Whether the host takes the payment. */
  Mai(order: Order_Data): boolean {
    if (!this.isAgent) return false;
    callHost('SetUserInfo', this.GetUserInfo());
    callHost('Mai', JSON.stringify(order));
    return true;
  }

  OnMessage(type: string, msg?: string): void {
    callHost('OnMessage', JSON.stringify({ type, msg }));
  }

  Behaveious(behaviour: Behaviour): void {
    callHost('SetUserInfo', this.GetUserInfo());
    callHost('Behaveious', JSON.stringify(behaviour));
  }

  CopyText(text: string): void {
    callHost('CopyText', text);
  }

  /** Tells the host once in a run that it may take its cover away. */
  LoadComplete(): void {
    if (NativeAgent.isLoadComplete) return;
    NativeAgent.isLoadComplete = true;
    callHost('LoadComplete');
  }

  /** Who plays, and where; all 0 before that is known. */
  GetUserInfo(): string {
    const server = LoginData.Inst().GetCurServerInfo();
    const user = LoginData.Inst().GetLoginRespUserData();
    const isKnown = server !== undefined && user !== undefined;
    const { roleId, name, level } = RoleData.Inst().ResultData.roleinfo;
    return JSON.stringify({
      server_id: isKnown ? server.id : 0,
      server_name: isKnown ? server.name : 0,
      user_id: isKnown ? user.uid : 0,
      role_id: isKnown ? roleId : 0,
      role_name: isKnown ? name : 0,
      level: isKnown ? level : 0,
      serverOpenTime: isKnown ? server.open_time : 0,
    });
  }

  // ---- from the host

  /** The host pauses and resumes the music. */
  static SetAudio(isOn: boolean): void {
    AudioManager.Inst()?.HoldBg(isOn !== true);
  }

  static OnLogOut(): void {
    LoginCtrl.Inst().OnLougout();
  }

  /** Hosts also call it during play: with a new token, or with another account that the player has chosen there. */
  static OnLogin(text: string): void {
    reportProgress(Progress.ChannelLoginDone);
    const account = readHostJson<HostAccount>('OnLogin', text);
    if (account === undefined) return;
    const login = LoginData.Inst().GetLoginData();
    const isOther = login.uid !== account.uid;
    const isInUse = Main.Inst().isInUse;
    if (isInUse && isOther) LoginCtrl.Inst().OnLougout();
    login.uid = account.uid;
    login.token = account.token;
    login.accountId = account.account;
    if (isInUse && !isOther) return;
    Main.Inst().MainLogin((answer) => {
      const views = ViewManager.Inst();
      // One that is about to open asks the host by itself.
      if (views.IsOpened(LoginView)) views.getView<LoginView>(LoginView)?.onVerify(answer, true);
    });
  }

  static Message(type: string, data?: string): void {
    channelToGame.get(type)?.(data);
  }
}

publishGlobal('NativeAgent', NativeAgent);
