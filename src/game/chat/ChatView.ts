/*
 * Runs the chat window: it shows the lines of the selected tab's channel and sends what the player
 * types. ChatData holds the lines; a change there, or in the role, manual or invitation data that
 * is watched, leads to Flush, which hands the whole list to ListContent again. A typed text passes
 * the local word filter and then the host's check before it goes to ChatCtrl. ShowStatus in
 * ChatData is false from InitData until CloseCallBack.
 */
import { BannedWordFilter } from '#config/filter/BannedWordFilter';
import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { ZhuZhanData } from '#game/assist/ZhuZhanData';
import { ZhuZhanView } from '#game/assist/ZhuZhanView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { WordFilterType } from '#game/host/GameToChannel';
import { ManualData } from '#game/role/ManualData';
import { RoleData } from '#game/role/RoleData';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIInput } from '#platform/ui/UIInput';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { ChatContentCell } from './ChatContentCell';
import { ChatCtrl } from './ChatCtrl';
import { ChatData, type ChatMessageData, ChatMessageType } from './ChatData';
import { ChatHelpCell } from './ChatHelpCell';
import type { ChatType } from './ChatType';

class ChatButtonTab extends BaseItemGB<string> {
  override viewNode = { TitleUp: child<UIText>(), TitleDown: child<UIText>() };

  override SetData(title: string): void {
    super.SetData(title);
    UH.SetText(this.viewNode.TitleUp, title);
    UH.SetText(this.viewNode.TitleDown, title);
  }
}

/** The talk of this server and of all servers. */
@registView
export class ChatView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Chat',
    ViewName: 'ChatView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ChatButtonTab', ExtendsClass: ChatButtonTab },
    { ResName: 'ChatContentCell', ExtendsClass: ChatContentCell },
    { ResName: 'ChatHelpCell', ExtendsClass: ChatHelpCell },
  ];
  protected override viewNode = {
    TabList: child<UIList>(),
    ListContent: child<UIList>(),
    Input: child<UIInput>(),
    BtnSend: child<UIButton>(),
    BtnClose: child<UIButton>(),
    BtnZhuZhan: child<UIButton>(),
  };

  private lastLine: ChatMessageData | undefined;

  override InitData(): void {
    const { TabList, ListContent, BtnSend, BtnClose, BtnZhuZhan } = this.viewNode;
    const data = ChatData.Inst();
    data.ShowStatus = false;
    BtnSend.onClick(this.OnClickSend, this);
    BtnClose.onClick(this.closeView, this);
    BtnZhuZhan.onClick(this.OnClickZhuZhan, this);
    // Rows come in two kinds, chosen by index out of the same channel list that Flush passes to
    // SetData, so index and line agree.
    ListContent.rowFor = (index) => {
      const isCard = data.GetChatListByType(this.channel)[index]?.showType === ChatMessageType.HELP;
      return isCard ? 'Chat/ChatHelpCell' : 'Chat/ChatContentCell';
    };
    // Wrapped so that `this` is kept and toEnd stays false whatever a watcher passes along.
    const flush = () => this.Flush();
    this.AddSmartDataCare(data.flush_data, flush, 'flush');
    this.AddSmartDataCare(RoleData.Inst().ResultData, flush, 'roleLevel');
    this.AddSmartDataCare(ManualData.Inst().result_data, flush);
    this.AddSmartDataCare(ZhuZhanData.Inst().ActInfo, flush);
    TabList.SetData(Language.Chat.Tab, () => this.Flush(true));
  }

  /**
   * The tab's index is used as the ChatType itself, so the order of Language.Chat.Tab must follow
   * the enum: tab 0 is BenFu, tab 1 KuaFu.
   */
  private get channel(): ChatType {
    return this.viewNode.TabList.selectedIndex;
  }

  /** Whoever reads older lines stays there, unless they speak themselves. */
  private Flush(toEnd = false): void {
    const { ListContent } = this.viewNode;
    // Taken before SetData, because new lines move the end. A reader at 400 of 400 still counts as
    // being at the end when the list then grows to 460.
    const { posY, endY } = ListContent.scrollPane;
    const lines = ChatData.Inst().GetChatListByType(this.channel);
    const last = lines.at(-1);
    // Lines are compared by identity: a flush that finds the same last line does not pull the
    // player down to their own words again.
    const hasSpoken = last !== this.lastLine && last?.roleInfo?.roleId === RoleData.Inst().GetRoleId();
    this.lastLine = last;
    ListContent.SetData(lines);
    if (toEnd || hasSpoken || posY >= endY) ListContent.scrollToView(lines.length - 1);
  }

  private OnClickSend(): void {
    const { text } = this.viewNode.Input;
    const { EmptyStr, IllegalContent } = Language.Chat;
    // Kept from the moment of the tap, since the host may answer after the player has changed
    // tabs.
    const { channel } = this;
    if (text === '') PublicPopupCtrl.Inst().Center(EmptyStr);
    else if (BannedWordFilter.ins.filterWord(text).has) PublicPopupCtrl.Inst().Center(IllegalContent);
    else {
      const isTaken = ChannelAgent.Inst().CheckContent(WordFilterType.CHAT, text, (isPassed) => {
        if (isPassed) this.send(channel, text);
        else PublicPopupCtrl.Inst().Center(IllegalContent);
      });
      // When the agent does not take the text, no answer is awaited and it goes out at once.
      if (!isTaken) this.send(channel, text);
    }
  }

  private send(channel: ChatType, text: string): void {
    ChatCtrl.Inst().SendChatReq(channel, text);
    // The host's answer may come after the window has closed; then there is no input left to
    // empty.
    if (this.view !== null) this.viewNode.Input.text = '';
  }

  private OnClickZhuZhan(): void {
    const { isOpen, reason } = hooks.isFunctionOpen(Mod.ZhuZhan.View);
    if (isOpen) ViewManager.Inst().OpenView(ZhuZhanView);
    else PublicPopupCtrl.Inst().Center(reason);
  }

  override CloseCallBack(): void {
    ChatData.Inst().ShowStatus = true;
  }
}
