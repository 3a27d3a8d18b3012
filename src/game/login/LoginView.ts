/*
 * Leads the player from the account through the choice of a server to the connection, while the
 * main screen opens beneath the window. A verification ends in onVerify, which brings up the
 * server and play controls, and play hands the chosen server to Main. The arrival of the role data
 * closes the window, at once when the main screen is open and otherwise after a wait. Changes in
 * LoginData's result data keep the server title and the agreement button up to date, and awaitRole
 * clears old waits before each new login.
 */
import { CfgManager } from '#config/CfgManager';
import { Login } from '#config/texts/login';
import { Tip } from '#config/texts/shared';
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { ERRORCODE } from '#framework/enums/ERRORCODE';
import { msgType, OPEM_PARAM } from '#framework/enums/OPEM_PARAM';
import { LooperHandle } from '#framework/handles/LooperHandle';
import { ConstValue } from '#framework/helpers/ConstValue';
import { Format } from '#framework/helpers/Format';
import { storedText, storeText } from '#framework/helpers/storage';
import { Timer, type TimerHandle } from '#framework/Timer';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { NativeAgent } from '#game/host/NativeAgent';
import { AnnounceCtrl } from '#game/notices/AnnounceCtrl';
import { UserProtocolData } from '#game/notices/UserProtocolData';
import { UserProtocolView } from '#game/notices/UserProtocolView';
import { RoleData } from '#game/role/RoleData';
import { GAME_PLANT } from '#launch/GAME_PLANT';
import { PackageData } from '#launch/PackageData';
import { Progress } from '#launch/Progress';
import { reportProgress } from '#launch/reportProgress';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIInput } from '#platform/ui/UIInput';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { AgeTipView } from '#ui/popups/AgeTipView';
import { UH } from '#ui/UH';
import { ViewKey } from '#ui/ViewKey';
import { ViewLayer } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { LoginData, type VerifyAnswer } from './LoginData';
import { Main } from './Main';
import { maskAfter } from './maskAfter';
import { openWindow } from './openWindow';
import { prompt, restart } from './prompt';
import { ServerSelectView } from './ServerSelectView';
import { showScene } from './showScene';

const accountKey = 'Account';
const designWidth = 800;
const designHeight = 1500;
/** Seconds between a game that became ready late and the end of the login screen. */
const closeDelay = 1.5;

/** The first window: account, server and agreement, while the game loads beneath it. */
@registView
export class LoginView extends BaseView {
  protected override viewRegcfg = { UIPackName: 'Login', ViewName: 'LoginView', LayerType: ViewLayer.Normal };
  protected override viewNode = {
    accountInput: child<UIInput>(),
    passInput: child<UIInput>(),
    ButtonLogin: child<UIButton>(),
    login: child<UIObject>(),
    server: child<UIObject>(),
    change: child<UIButton>(),
    play: child<UIButton>(),
    notice: child<UIButton>(),
    BtnAgeTip: child<UIButton>(),
    BtnProtocol: child<UIButton>(),
    PublishInfo: child<UIText>(),
    version: child<UIText>(),
    TxtProtocol: child<UIRichText>(),
    ToggleProtocol: child<UIButton>(),
    WebShow: child<UIObject>(),
    bg: child<UILoader>(),
    logo: child<UILoader>(),
    fullscreen: child<UIObject>(),
  };
  private readonly resultData = LoginData.Inst().ResultData;
  /** While on, the agreement window does not open by itself. */
  private isopened_userprotocol = true;
  /**
   * The delayed close after a late start; endWait cancels it.
   */
  private ttime: TimerHandle | undefined;
  /**
   * Takes away the mask of an early tap on play; does nothing until there has been one.
   */
  private endEarlyTap = () => {};

  // ---- opening

  override InitData(): void {
    this.AddSmartDataCare(this.resultData, () => this.freshCurrentId(), 'currentId');
    this.AddSmartDataCare(this.resultData, () => this.ShowUserProtocol(), 'user_protocol_change');
    // Clears inGame and old waits before the listener is added, so the next role data counts as a
    // fresh arrival.
    this.awaitRole();
    EventCtrl.Inst().on(CommonEvent.LOGIN_SUCC_ROLEDATA, this.onRoleData, this);
    EventCtrl.Inst().on(CommonEvent.SWITCH_USERPROTOCOL, this.showAgreement, this);
  }

  override InitUI(): void {
    const nodes = this.viewNode;
    nodes.accountInput.text = storedText(accountKey) ?? '';
    nodes.passInput.text = '';
    nodes.ButtonLogin.onClick(this.onClickLogin, this);
    nodes.change.onClick(this.onClickChange, this);
    nodes.play.onClick(this.onClickPlay, this);
    nodes.notice.onClick(this.onClickNotice, this);
    nodes.BtnAgeTip.onClick(this.onClickAgeTip, this);
    nodes.BtnProtocol.onClick(() => this.onClickProtocol(0), this);
    // The link's target is the number of the text to open; a target that is not a number gives NaN
    // and falls back to 0.
    nodes.TxtProtocol.on(UIEvent.Link, (target: string) => this.onClickProtocol(Number(target) || 0), this);
    nodes.ToggleProtocol.on(UIEvent.Changed, this.onProtocolToggle, this);
    const query = LoginData.GetUrlParm();
    UH.SetText(nodes.version, Format(Login.version, query?.version_info.assets_info?.resources ?? ''));
    const publisher = LoginData.Inst().GetPublishInfo();
    // Without publish info undefined is passed on, and no text is built from missing fields.
    UH.SetText(nodes.PublishInfo, publisher && `${publisher.company}\n${publisher.game_num}`);
    UH.SetText(nodes.TxtProtocol, Login.Protocol);
    nodes.WebShow.visible = GAME_PLANT.WEB;
    // The agreement texts and the consent may be there before the window is, so both are shown now
    // without waiting for a change.
    this.ShowUserProtocol();
    this.showAgreement();
  }

  /** The window shows when its background is there. */
  override DoOpenWaitHandle(): void {
    const { bg, logo } = this.viewNode;
    const loaded = this.createWaitHandle('loadBG');
    this.AddWaitHandle(loaded);
    logo.icon = PackageData.Inst().getLogin_logo();
    // Set before the icon is assigned below, so that a picture that loads at once is not missed.
    bg.setLoadedCallback(() => {
      loaded.complete = true;
      showScene();
      ViewManager.Inst().windowSizeChange();
      this.ReSetWindowSize();
      // Comes last, because it reads the size of fullscreen, which the two calls before it may
      // change.
      this.refreshBgSize();
    });
    bg.icon = PackageData.Inst().getLogin_bg();
  }

  /** The background covers the screen in its own proportions. */
  private refreshBgSize(): void {
    const { bg, fullscreen } = this.viewNode;
    // The larger of the two ratios leaves no gap: a screen of 1000 by 1500 gives 1.25 and 1, so
    // the background becomes 1000 by 1875 and hangs over equally above and below.
    const scale = Math.max(fullscreen.width / designWidth, fullscreen.height / designHeight);
    bg.setSize(designWidth * scale, designHeight * scale);
    bg.center();
  }

  override WindowSizeChange(): void {
    this.refreshBgSize();
  }

  override OpenCallBack(): void {
    // Also without the background, when that does not come.
    showScene();
    NativeAgent.Inst().LoadComplete();
    reportProgress(Progress.LoginViewOpened);
    // The main screen needs two things in turn: the common package, then the tables, which
    // openGame waits for.
    ViewManager.Inst().LoadCommonPack(() => this.openGame());
    Main.Inst().RequestUserProtocol();
    AudioManager.Inst()?.PlayBg(AudioTag.ZhuJieMian);
    // With a host the login begins unasked; otherwise the player has to tap the button.
    if (ChannelAgent.Inst().isAgent) this.logInByHost();
  }

  /** Without this window there is nothing that the player could do. */
  override LoadFailed(): void {
    ChannelAgent.Inst().reportError(ERRORCODE.err2);
    reportProgress(Progress.LoginViewFailed);
    prompt(Tip.loginError, restart);
  }

  /** Opens the main screen beneath this window as soon as the tables are there. */
  private openGame(): void {
    this.whenReady(
      'WaitCfgReady',
      () => CfgManager.Inst().checkLoadComplete(),
      () => {
        for (const key of [ViewKey.Main, ViewKey.TopLayer]) {
          // A screen that is open already, as it may be after a return to this window, is left
          // alone.
          if (!ViewManager.Inst().IsOpen(key)) ViewManager.Inst().OpenView(key, undefined, true);
        }
        // Until here the flag has held the agreement window back, even if its texts had arrived.
        // The check follows directly to make up for that.
        this.isopened_userprotocol = false;
        this.checkOpenUserProtocol();
      },
    );
  }

  /** Looks every frame while the window is open. */
  private whenReady(name: string, isReady: () => boolean, done: () => void): void {
    const check = () => {
      if (!isReady()) return;
      // The check is removed before done runs; otherwise it would call done again at every frame.
      this.handleCollector.KeyRemove(name);
      done();
    };
    this.handleCollector.KeyAdd(name, LooperHandle.Create(check));
  }

  // ---- account

  /** Begins anew, also after a logout that came before the game was ready. */
  onClickLogin(): void {
    this.awaitRole();
    if (ChannelAgent.Inst().isAgent) {
      this.logInByHost();
      return;
    }
    AudioManager.Inst()?.Play(AudioTag.TongYongClick);
    const { accountInput, ButtonLogin, login } = this.viewNode;
    // Phone keyboards put a blank behind a suggested word.
    const account = accountInput.text.trim();
    // Set even when the field is empty, so that no earlier account stays behind in the login data.
    LoginData.Inst().GetLoginData().accountId = account;
    if (account === '') {
      PublicPopupCtrl.Inst().Center(Login.EmptyAccount);
      return;
    }
    storeText(accountKey, account);
    // Before the query data is there nothing can be verified. The button is still visible at this
    // point, so the player can tap again.
    if (LoginData.GetUrlParm() === undefined) return;
    ButtonLogin.visible = false;
    login.visible = false;
    Main.Inst().MainLogin((answer) => this.onVerify(answer));
  }

  /**
   * The host asks for the account itself, so the input, server and play controls go. The login
   * button stays and leads back here through onClickLogin for another try.
   */
  private logInByHost(): void {
    const { ButtonLogin, login, server, play } = this.viewNode;
    login.visible = false;
    server.visible = false;
    play.visible = false;
    ButtonLogin.visible = true;
    ChannelAgent.Inst().login();
  }

  /** The account's verification has ended, in vain when there is no answer. */
  onVerify(answer?: VerifyAnswer, playVisible = true): void {
    const { ButtonLogin, login, server, play } = this.viewNode;
    // After a failure the button comes back for another try. The account fields return with it
    // only when there is no host or the white flag is set.
    if (answer === undefined) {
      ButtonLogin.visible = true;
      if (!ChannelAgent.Inst().isAgent || LoginData.IsWhite()) login.visible = true;
      return;
    }
    const openid = LoginData.Inst().GetLoginRespUserData()?.openid;
    console.log(`login openid = ${openid}`);
    const message = new OPEM_PARAM();
    message.type = msgType.openid;
    message.value = openid;
    ChannelAgent.Inst().postMessageToOD(message);
    ButtonLogin.visible = false;
    // With playVisible false the button keeps the state it has; it is not hidden here.
    if (playVisible) play.visible = true;
    // More than display: isVerified reads this visibility to tell whether an account has been
    // verified.
    server.visible = true;
    ChannelAgent.Inst().OnMessage(GameToChannel.showEnterGame);
    // The verification may choose the same server as before, which need not count as a change, so
    // the title is written here as well.
    this.freshCurrentId();
  }

  // ---- server

  private freshCurrentId(): void {
    // An id that is not listed shows the name of the first server, and an empty list gives an
    // empty title.
    const server = LoginData.Inst().GetServerItemInfoById(this.resultData.currentId);
    this.viewNode.change.title = server?.name ?? '';
  }

  private onClickChange(): void {
    AudioManager.Inst()?.Play(AudioTag.TongYongClick);
    openWindow(ServerSelectView);
  }

  /** The host's own button to play, which may be tapped at any time. */
  EnterGame(): void {
    // Ignores a tap that comes before the verification or when the role is already in the game.
    if (this.isVerified && !RoleData.Inst().inGame) this.onClickPlay();
  }

  private onClickPlay(): void {
    reportProgress(Progress.PlayTapped);
    reportProgress(Progress.PlayTapped2);
    if (CfgManager.Inst().checkLoadComplete()) {
      this.play();
      return;
    }
    // An early tap counts once the tables are there.
    this.endEarlyTap();
    // The mask of an earlier tap has just been ended; otherwise its end function would be
    // overwritten here and that mask would stay up.
    this.endEarlyTap = maskAfter(0);
    // The player may have gone back to the account while the tables loaded, so isVerified is asked
    // again at that moment.
    CfgManager.Inst().IsLoadComplete(() => {
      // The mask stays for the connection: a new one would come after the main screen, which is being built now.
      if (this.isVerified) this.play();
      // Also reached when play was not called, so the mask goes either way.
      this.endEarlyTap();
    });
  }

  /**
   * The visibility of server stands for a verified account: onVerify turns it on and logInByHost
   * turns it off. The nodes are read only once isFilled holds.
   */
  private get isVerified(): boolean {
    return this.isFilled && this.viewNode.server.visible;
  }

  private play(): void {
    // The consent is checked at every attempt. Without it no connection is made, and the player
    // can agree and tap again.
    if (!UserProtocolData.IsUserProtocolAgree()) {
      PublicPopupCtrl.Inst().Center(Login.ProtocolTip);
      return;
    }
    reportProgress(Progress.PlayAgreed);
    reportProgress(Progress.PlayConnects);
    AudioManager.Inst()?.Play(AudioTag.TongYongClick);
    Main.Inst().connect(this.resultData.currentId);
  }

  // ---- notices and agreement

  private onClickNotice(): void {
    AnnounceCtrl.Inst().TryOpenAnnounce();
  }

  private onClickAgeTip(): void {
    openWindow(AgeTipView);
  }

  private ShowUserProtocol(): void {
    // The button shows only when there are texts to open.
    this.viewNode.BtnProtocol.visible = LoginData.Inst().GetLoginUserProtocol() !== undefined;
    this.checkOpenUserProtocol();
  }

  private onClickProtocol(type: number, is_auto = false): void {
    if (LoginData.Inst().GetLoginUserProtocol() === undefined) return;
    // Keeps checkOpenUserProtocol from opening the window a second time; openGame is what lowers
    // the flag.
    this.isopened_userprotocol = true;
    openWindow(UserProtocolView, { type, is_auto });
  }

  private checkOpenUserProtocol(): void {
    // While the audit switch is on, the window opens by itself even for a player who has agreed
    // already.
    const isAudit = LoginData.GetUrlParm()?.param_list.switch_list?.wx_audit_version;
    const asks = !UserProtocolData.IsUserProtocolAgree() || Boolean(isAudit);
    if (asks && !this.isopened_userprotocol) this.onClickProtocol(0, true);
  }

  private onProtocolToggle(): void {
    UserProtocolData.SetUserProtocolAgree(this.viewNode.ToggleProtocol.selected);
  }

  private showAgreement(): void {
    this.viewNode.ToggleProtocol.selected = UserProtocolData.IsUserProtocolAgree();
  }

  // ---- the role arrives

  /** The next role ends this window; one that has arrived already does not any more. */
  private awaitRole(): void {
    RoleData.Inst().inGame = false;
    // A check left over from an earlier role could otherwise close the window while the next
    // account is still logging in.
    this.handleCollector.KeyRemove('WaitViewReady');
    this.endWait();
  }

  /**
   * An arrow function, because whenReady calls it without an object and it would lose its this as
   * a method.
   */
  private readonly isGameReady = (): boolean => {
    const views = ViewManager.Inst();
    return views.commonPkgLoaded && views.IsOpened(ViewKey.Main) && views.IsOpened(ViewKey.TopLayer);
  };

  private onRoleData(): void {
    // The game was ready before the role came, so the window can close without delay.
    if (this.isGameReady()) {
      reportProgress(Progress.LoginViewClosed);
      ChannelAgent.Inst().Behaveious(ConstValue.BehaveType.EnterServer);
      this.closeView();
      return;
    }
    // The role came first: a waiting text shows, the check runs each frame, and 1.5 seconds after
    // it succeeds the window closes.
    PublicPopupCtrl.Inst().ShowWait(Login.WaitTips.tips1, this);
    this.whenReady('WaitViewReady', this.isGameReady, () => {
      this.ttime = Timer.Inst().AddRunTimer(() => this.closeView(), closeDelay, 1, false);
    });
  }

  /**
   * Also called by awaitRole at the opening, when there is neither a timer nor a waiting text to
   * end.
   */
  private endWait(): void {
    Timer.Inst().CancelTimer(this.ttime);
    PublicPopupCtrl.Inst().HideWait(this);
  }

  override CloseCallBack(): void {
    this.endWait();
    // Each listener is taken off with the same event, function and owner that InitData gave.
    EventCtrl.Inst().off(CommonEvent.LOGIN_SUCC_ROLEDATA, this.onRoleData, this);
    EventCtrl.Inst().off(CommonEvent.SWITCH_USERPROTOCOL, this.showAgreement, this);
    // The guide opens as this window closes, unless it is open already.
    if (!ViewManager.Inst().IsOpen(ViewKey.Guide))
      ViewManager.Inst().OpenView(ViewKey.Guide, undefined, true);
  }
}
