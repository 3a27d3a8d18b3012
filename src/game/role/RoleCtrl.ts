import { DataHelper } from '#config/helpers/DataHelper';
import { Cfg } from '#config/tables/index';
import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { AdType, CheckSeqAdCard } from '#framework/enums/AdType';
import { CmdToClientCmd } from '#framework/enums/CmdToClientCmd';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { storedText, storeText } from '#framework/helpers/storage';
import { Mod } from '#framework/mod/Mod';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { CommonRewardView } from '#game/dialogs/CommonRewardView';
import { LevelupView } from '#game/dialogs/LevelupView';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { ReportType } from '#game/host/ReportManager';
import { LoginData } from '#game/login/LoginData';
import { Main } from '#game/login/Main';
import {
  PB_CSAdvertisementFetch,
  PB_CSMailReq,
  PB_CSRoleHeadSetReq,
  PB_CSRoleNameSetReq,
  PB_CSRoleSystemSetReq,
  PB_CSRoleWXInfoSetReq,
  PB_SCAdvertisementInfo,
  PB_SCCmdToClientCmd,
  PB_SCFetchMailAck,
  PB_SCMailDeleteAck,
  PB_SCMailDetail,
  PB_SCMailListAck,
  PB_SCRoleAttrList,
  PB_SCRoleExpChange,
  PB_SCRoleInfoAck,
  PB_SCRoleLevelChange,
  PB_SCRoleSystemSetInfo,
  type PB_system_set,
} from '#proto';
import { afterClose } from '#ui/afterClose';
import { askChange } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import type { MailSeqType } from './MailType';
import { addMails, markFetched, removeMails, showMail } from './mailLists';
import { RoleData } from './RoleData';
import { reportRole } from './roleReports';
import { roleSources } from './roleSources';

const noAdvert = -1;

/** The name under which an advert's reward is asked for. */
export const advertRequest = (seq: number): string => `advert reward ${seq}`;

/** Takes what the server tells of the player's role, and sends what the player wants changed. */
export class RoleCtrl extends BaseCtrl {
  /** The advert asked for last, after which the advert card may be offered. */
  private adType = noAdvert;
  /** The next role message belongs to a login. */
  private isNewLogin = false;

  protected override MsgCfg() {
    return [
      receive(PB_SCRoleInfoAck, this.OnRoleInfoAck),
      receive(PB_SCRoleAttrList, this.OnRoleAttrList),
      receive(PB_SCRoleExpChange, this.OnRoleExpChange),
      receive(PB_SCRoleLevelChange, this.OnRoleLevelChange),
      receive(PB_SCRoleSystemSetInfo, this.OnRoleSystemSetInfo),
      receive(PB_SCMailDeleteAck, this.OnMailDeleteAck),
      receive(PB_SCMailListAck, this.OnMailListAck),
      receive(PB_SCMailDetail, this.OnMailDetail),
      receive(PB_SCFetchMailAck, this.OnFetchMailAck),
      receive(PB_SCAdvertisementInfo, this.OnAdvertisementInfo),
      receive(PB_SCCmdToClientCmd, this.OnPB_SCCmdToClientCmd),
    ];
  }

  protected override initCtrl(): void {
    const count = () => RoleData.Inst().GetMailRedPoint();
    const { MainFlush } = RoleData.Inst();
    this.handleCollector.Add(RemindRegister.Create(Mod.RoleSetting.Mail, MainFlush, count, 'flush_red'));
    EventCtrl.Inst().on(CommonEvent.LOGIN_SUCC, this.onLogin, this);
  }

  // ---- the role

  private onLogin(): void {
    this.isNewLogin = true;
  }

  /** Also tells of a new name, head or look. */
  private OnRoleInfoAck(message: PB_SCRoleInfoAck): void {
    const isLogin = this.isNewLogin;
    this.isNewLogin = false;
    // The server tells them again after this message, but only at a login.
    if (isLogin) RoleData.Inst().MailActList = [];
    RoleData.Inst().SetRoleInfoAck(message);
    // The login screen may wait for the main screen: its mask takes over from that of the connection.
    if (isLogin) Main.Inst().onRole();
    LoginData.Inst().NoteRole(RoleData.Inst().ResultData.roleinfo, isLogin);
    if (isLogin) {
      reportRole(ReportType.roleLogin);
      reportRole(ReportType.beginGame);
    }
    ChannelAgent.Inst().Report(false);
  }

  private OnRoleAttrList({ attrList, capability }: PB_SCRoleAttrList): void {
    for (const { attrType, attrValue } of attrList) RoleData.Inst().SetRoleAttrList(attrType, attrValue);
    RoleData.Inst().SetCapability(Number(capability));
  }

  private OnRoleExpChange({ curExp }: PB_SCRoleExpChange): void {
    RoleData.Inst().SetRoleExp(Number(curExp));
  }

  private OnRoleLevelChange({ level, exp }: PB_SCRoleLevelChange): void {
    const isNew = level !== RoleData.Inst().GetRoleLevel();
    RoleData.Inst().SetRoleLevel(level);
    LoginData.Inst().NoteRole(RoleData.Inst().ResultData.roleinfo);
    if (isNew) ViewManager.Inst().OpenView(LevelupView);
    RoleData.Inst().SetRoleExp(Number(exp));
    ChannelAgent.Inst().Report();
    reportRole(ReportType.scoket);
  }

  private OnRoleSystemSetInfo(message: PB_SCRoleSystemSetInfo): void {
    RoleData.Inst().SetRoleSystemSetInfo(message);
  }

  /** Offers the server the name and avatar that the platform knows. */
  SendOutUserInfo(name: string, url: string): void {
    const message = this.GetProtocol(PB_CSRoleWXInfoSetReq);
    message.name = DataHelper.StringToByte(name);
    message.headChar = DataHelper.StringToByte(url);
    this.SendToServer(message);
  }

  SendRoleHeadSet(seq: number): void {
    const message = this.GetProtocol(PB_CSRoleHeadSetReq);
    message.headImg = seq;
    this.SendToServer(message);
  }

  SendRoleNameSet(name: string): void {
    const message = this.GetProtocol(PB_CSRoleNameSetReq);
    message.name = DataHelper.StringToByte(name);
    this.SendToServer(message);
  }

  SendRoleSystemSetReq(list: PB_system_set[]): void {
    const message = this.GetProtocol(PB_CSRoleSystemSetReq);
    message.systemSetList = list;
    this.SendToServer(message);
  }

  // ---- mails

  private OnMailListAck({ mailBriefData }: PB_SCMailListAck): void {
    addMails(mailBriefData);
  }

  private OnMailDetail(message: PB_SCMailDetail): void {
    showMail(message);
  }

  private OnMailDeleteAck({ askInfo }: PB_SCMailDeleteAck): void {
    removeMails(askInfo);
  }

  private OnFetchMailAck({ askInfo }: PB_SCFetchMailAck): void {
    markFetched(askInfo);
  }

  SendMailReq(type: MailSeqType, p1 = 0, p2 = 0): void {
    const message = this.GetProtocol(PB_CSMailReq);
    message.type = type;
    message.p_1 = p1;
    message.p_2 = p2;
    this.SendToServer(message);
  }

  // ---- adverts

  /** `isDia` is 1 for a reward without an advert; `param` is the feature's own value. */
  ReqAdverReward(seq: number, isDia = 0, param = 0, noPrompt = false): void {
    const data = RoleData.Inst();
    const send = () => {
      this.adType = noPrompt ? noAdvert : seq;
      this.SendToServer(Object.assign(this.GetProtocol(PB_CSAdvertisementFetch), { seq, isDia, param }));
    };
    askChange(advertRequest(seq), data.AdFlush, () => data.GetAdvertisementInfoBySeq(seq), send);
  }

  private OnAdvertisementInfo(message: PB_SCAdvertisementInfo): void {
    RoleData.Inst().SetAdvertisementInfo(message);
    const seq = message.adList[0]?.seq;
    if (message.isInit !== 0 || seq !== this.adType || !CheckSeqAdCard.has(seq)) return;
    // The page would take the place of what the advert has brought.
    if (ViewManager.Inst().IsOpen(CommonRewardView)) afterClose(CommonRewardView, () => this.checkAdCard());
    else this.checkAdCard();
  }

  /** Where the time of the role's last offer is stored. */
  getAdTag(): string {
    return `AdCardShowTime${RoleData.Inst().GetRoleId()}`;
  }

  /** Offers the card that spares the adverts, after an advert and not too often. */
  checkAdCard(): void {
    const interval = Cfg.CfgAdData?.other[0]?.cd_time ?? 0;
    const shown = storedText(this.getAdTag());
    const now = TimeCtrl.Inst().ServerTime;
    if (this.adType <= 0 || (shown !== null && now - Number(shown) < interval)) return;
    const key = Mod.ServerActivity.AdEquity;
    if (ActivityRandData.Inst().IsShown(key) && this.needsAdCard()) {
      ViewManager.Inst().OpenViewByKey(key);
      storeText(this.getAdTag(), String(now));
    }
    this.adType = noAdvert;
  }

  private needsAdCard(): boolean {
    if (roleSources.hasAdEquity()) return false;
    if (RoleData.Inst().CfgAdTypeSeq(this.adType)?.is_open === 0) return false;
    return this.adType !== AdType.knight_card || roleSources.isKnightRewardTaken();
  }

  // ---- commands

  private OnPB_SCCmdToClientCmd({ id, str }: PB_SCCmdToClientCmd): void {
    if (id !== CmdToClientCmd.update) return;
    const check = () => ChannelAgent.Inst().checkGameRes(DataHelper.BytesToString(str));
    if (!roleSources.waitForBattle(check)) check();
  }
}
