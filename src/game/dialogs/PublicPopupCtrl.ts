import { AttrHelper } from '#config/helpers/AttrHelper';
import { DataHelper } from '#config/helpers/DataHelper';
import { errorText } from '#config/helpers/errorText';
import { AttrListName } from '#config/names/AttrNames';
import { Cfg } from '#config/tables/index';
import { Common } from '#config/texts/shared';
import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { PB_SCItemNotEnoughNotice, PB_SCMarqueeNoticeInfo, PB_SCNoticeNum } from '#proto';
import { isUnanswered } from '#ui/popups/askOnce';
import type { DialogTipsTypes } from '#ui/popups/DialogTipsTypes';
import { FloatingTextDate } from '#ui/popups/FloatingTextDate';
import { AnswerWait, whenProved } from '#ui/popups/proofs';
import { WaitView } from '#ui/popups/WaitView';
import { ViewManager } from '#ui/ViewManager';
import { type DialogTipsParam, DialogTipsView } from './DialogTipsView';

enum NoticeType {
  Center = 0,
  Marquee = 1,
}

/** Currencies that are missing lead to their shop. */
const shops: ReadonlyMap<number, number> = new Map([
  [CommonId.Gold, Mod.Shop.GoldShop],
  [CommonId.Diamond, Mod.Shop.DiamondShop],
]);

/** What a placeholder "{kind;value}" of a server text stands for, by its kind. */
const placeholders = new Map<string, (value: string) => string>([['i', (itemId) => Item.QuaNameOL(itemId)]]);

/** The one way to tell the player something in short: floating texts, the marquee, the wait mask and questions. */
export class PublicPopupCtrl extends BaseCtrl {
  /** The texts of those who wait, the newest last. */
  private readonly waits = new Map<object, string>();

  protected override MsgCfg() {
    return [
      receive(PB_SCNoticeNum, this.onSCNoticeNum),
      receive(PB_SCItemNotEnoughNotice, this.onSCItemNotEnoughNotice),
      receive(PB_SCMarqueeNoticeInfo, this.onSCMarqueeNoticeInfo),
    ];
  }

  protected override initCtrl(): void {
    const events = EventCtrl.Inst();
    // A new login answers nothing that was asked before, also not what was asked while there was no line.
    for (const event of [CommonEvent.NET_RECONS, CommonEvent.NET_SWITCH, CommonEvent.LOGIN_SUCC]) {
      events.on(event, AnswerWait.drop, AnswerWait);
    }
  }

  // ---- floating texts and marquee

  Center(desc: string): void {
    FloatingTextDate.Inst().AddFloatText({ desc });
  }

  /** With an arrow: above 0 the green one that rises, else the red one that falls. */
  CenterAttr(desc: string, arrow: number): void {
    FloatingTextDate.Inst().AddFloatText({ desc, arrow });
  }

  /** What an attribute has gained (direction 1) or lost. */
  CenterAttr2({ type, add }: { type: number; add: number }, direction: number): void {
    const sign = direction === 1 ? '+' : '-';
    this.CenterAttr(`${AttrListName[type]}  ${sign}${AttrHelper.Percent(type, add)}`, direction);
  }

  /**
   * Claims a success only once the data shows it: `CenterProved(Language.Pet.Done, data.info, () => data.level > before)`.
   * Says nothing when the server refuses or does not answer.
   */
  CenterProved(desc: string, data: object, isProved: () => boolean): void {
    whenProved(data, isProved, (isTrue) => isTrue && this.Center(desc));
  }

  Marquee(desc: string): void {
    FloatingTextDate.Inst().AddMarqueeInfo({ desc });
  }

  // ---- wait mask

  /** Keeps the player from tapping until whoever waits calls `HideWait`; a second call of theirs changes the text. */
  ShowWait(text: string, waiting: object = this): void {
    this.waits.delete(waiting);
    this.waits.set(waiting, text);
    FloatingTextDate.Inst().WaitDesc = text;
    if (!ViewManager.Inst().IsOpen(WaitView)) ViewManager.Inst().OpenView(WaitView);
  }

  /** Ends one's own wait. The mask stays for the others, with the newest text of theirs. */
  HideWait(waiting: object = this): void {
    if (!this.waits.delete(waiting)) return;
    const text = [...this.waits.values()].at(-1);
    if (text === undefined) ViewManager.Inst().CloseView(WaitView);
    else FloatingTextDate.Inst().WaitDesc = text;
  }

  // ---- questions

  DialogTips(
    desc: string,
    type?: DialogTipsTypes,
    cb?: () => void,
    not_tips = false,
    confirmText?: string,
  ): void {
    this.DialogTips2({ desc, type, cb, not_tips, confirmText });
  }

  /** The same from a record, which may ask for a cancel button. */
  DialogTips2(param: DialogTipsParam): void {
    ViewManager.Inst().OpenView(DialogTipsView, param);
  }

  /**
   * Asks before the request of that name goes out; not while the last one is unanswered. When the question reads
   * otherwise by the time the player agrees, the new one is asked. `show` puts it in another window than the usual one.
   */
  AskFirst(
    request: string,
    question: () => DialogTipsParam | undefined,
    show: (question: DialogTipsParam) => void = (one) => this.DialogTips2(one),
  ): void {
    const ask = (shown = isUnanswered(request) ? undefined : question()) => {
      if (shown !== undefined) show({ ...shown, cb: () => agree(shown.desc) });
    };
    const agree = (desc: string) => {
      if (isUnanswered(request)) return;
      const now = question();
      if (now?.desc === desc) now.cb?.();
      else if (now !== undefined) ask(now);
    };
    ask();
  }

  // ---- missing items

  /** Tells what is missing and leads the player to where it can be got. */
  ItemNotEnoughNotice(itemId: number): void {
    const text = Item.GetName(itemId) + Common.NotHasTip;
    const shop = shops.get(itemId);
    if (shop !== undefined) {
      ViewManager.Inst().OpenViewByKey(shop);
      this.Center(text);
      return;
    }
    const [firstWay = ''] = String(Item.GetConfig(itemId)?.get_way ?? '').split('|');
    const way = Cfg.CfgGetWayData?.get_way[firstWay];
    this.Center(way === undefined ? text : text + Format(Common.GetWayTip, way.desc));
    Item.OnItemInfo(Item.Create({ item_id: itemId }));
  }

  // ---- the server's notices

  private onSCNoticeNum({ noticeNum }: PB_SCNoticeNum): void {
    AnswerWait.refuse();
    this.Center(errorText(noticeNum));
  }

  private onSCItemNotEnoughNotice({ itemId }: PB_SCItemNotEnoughNotice): void {
    AnswerWait.refuse();
    this.ItemNotEnoughNotice(itemId);
  }

  private onSCMarqueeNoticeInfo({ text, noticeType }: PB_SCMarqueeNoticeInfo): void {
    const desc = this.ParseText(DataHelper.BytesToString(text));
    if (noticeType === NoticeType.Center) this.Center(desc);
    else if (noticeType === NoticeType.Marquee) this.Marquee(desc);
  }

  /** Fills in the placeholder of each line; one of an unknown kind stays as it is. */
  ParseText(text: string): string {
    return text.replace(/\{(.*)\}/g, (placeholder, inner: string) => {
      const [kind = '', value = ''] = inner.split(';');
      return placeholders.get(kind)?.(value) ?? placeholder;
    });
  }
}
