import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { Mod } from '#framework/mod/Mod';
import { HTTP } from '#framework/net/HTTP';
import { Timer } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { LoginData } from '#game/login/LoginData';
import { LoginView } from '#game/login/LoginView';
import { maskAfter } from '#game/login/maskAfter';
import { openWindow } from '#game/login/openWindow';
import { FunOpen } from '#game/unlocks/FunOpen';
import { PackageData } from '#launch/PackageData';
import { withLimit } from '#launch/withLimit';
import { PB_CSNoticeTimeReq, PB_SCNoticeTimeRet } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { AnnounceView } from './AnnounceView';
import { NoticeTimeType } from './NoticeTimeType';

/** A notice as the window shows it. */
export interface Announce {
  title: string;
  content: string;
  /** When it was published, in seconds; marks what the player has seen. */
  add_time: number;
}

interface ServiceNotice extends Announce {
  /** The notice is in force from one second to the other, both included. */
  beg_time: number;
  end_time: number;
}

/** Fetches the notices of the game's makers; new ones are shown by themselves, once in a run. */
export class AnnounceCtrl extends BaseCtrl {
  private announce_list: readonly Announce[] = [];
  private marked_time = 0;
  private login_mark = 0;

  protected override MsgCfg() {
    return [receive(PB_SCNoticeTimeRet, this.onSCNoticeTimeRetInfo)];
  }

  /** Opens the window even when there is nothing to tell, or when the service does not answer. */
  TryOpenAnnounce(): void {
    const endMask = maskAfter();
    this.fetch(() => {
      endMask();
      openWindow(AnnounceView);
    });
  }

  private onSCNoticeTimeRetInfo({ noticeTime }: PB_SCNoticeTimeRet): void {
    this.marked_time = noticeTime;
    if (this.login_mark !== 0 || !FunOpen.Inst().GetFunIsOpen(Mod.Announce.Main).is_open) return;
    this.login_mark = 1;
    this.fetch(() => this.openOnMain());
  }

  /** Waits until the player has closed what lies above the main screen: it may ask for a decision. */
  private openOnMain(): void {
    const open = () => {
      const views = ViewManager.Inst();
      const isGuided = GuideCtrl.Inst().CurGuide() !== undefined;
      if (isGuided || !views.CurViewOnlyMain() || views.IsOpen(LoginView)) return;
      EventCtrl.Inst().off(CommonEvent.VIEW_CLOSE, look);
      if (this.newestTime > this.marked_time) openWindow(AnnounceView, { init_flag: true });
    };
    // What closes a window may open the next one.
    const look = () => Timer.Inst().AddRunFrameTimer(open, 1, 1, false);
    EventCtrl.Inst().on(CommonEvent.VIEW_CLOSE, look);
    open();
  }

  private fetch(done: () => void): void {
    const address = LoginData.GetUrlParm()?.param_list.update_notice_query_url;
    const take = (answer: unknown) => {
      this.SetAnnounceInfo(noticesInForce(answer));
      done();
    };
    const spid = encodeURIComponent(PackageData.Inst().getSpid());
    const heard = withLimit((_status, answer) => take(answer));
    if (address) HTTP.GetJson(`${address}?spid=${spid}`, heard);
    else take(null);
  }

  /** The notices in force, the newest first. */
  GetAnnounceInfo(): readonly Announce[] {
    return this.announce_list;
  }

  SetAnnounceInfo(list: readonly Announce[]): void {
    this.announce_list = list;
  }

  get newestTime(): number {
    return this.announce_list[0]?.add_time ?? 0;
  }

  SendCSNoticeTimeReq(type = NoticeTimeType.Closed, param = 0): void {
    const message = this.GetProtocol(PB_CSNoticeTimeReq);
    message.type = type;
    message.param = param;
    this.SendToServer(message);
  }
}

function noticesInForce(answer: unknown): Announce[] {
  const { ret, data } = (answer ?? {}) as { ret?: number; data?: Record<string, ServiceNotice> };
  if (ret !== 0) return [];
  const now = gameClock.server;
  return Object.values(data ?? {})
    .filter(({ beg_time, end_time }) => beg_time <= now && now <= end_time)
    .map(({ title, content, add_time }) => ({ title, content: FixRichTextForUrl(content), add_time }))
    .sort((a, b) => b.add_time - a.add_time);
}

/** The service writes markup in brackets of its own, and leaves out the scheme of some links. */
export function FixRichTextForUrl(content: string): string {
  return content
    .replaceAll('{【}', '[')
    .replaceAll('{】}', ']')
    .replace(/\[url=(?!https?:\/\/)/gi, '[url=http://');
}
