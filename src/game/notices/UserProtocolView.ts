/*
 * Shows the user agreement and the privacy policy as two tabs over one list of lines, and stores
 * the player's answer through UserProtocolData. With is_auto the group GpBtn is visible, and the
 * board is given the refusal as its callback. A refusal is stored first, then the program is told
 * to exit.
 */
import { UserProtocol } from '#config/texts/login';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { LoginData } from '#game/login/LoginData';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { TextLine } from './TextLine';
import { TitleTag } from './TitleTag';
import { ProtocolMode, UserProtocolData } from './UserProtocolData';

interface UserProtocolParam {
  /** The text to begin with: 0 for the user agreement, 1 for the privacy policy. */
  type?: number;
  /** The window opened by itself and wants an answer. */
  is_auto?: boolean;
}

/** The texts that the player agrees to. Refusing them ends the game; a tap beside the window leaves it open. */
@registView
export class UserProtocolView extends BaseView<UserProtocolParam | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'UserProtocol',
    ViewName: 'UserProtocolView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TagList: child<UIList>(),
    DescList: child<UIList>(),
    BtnNo: child<UIButton>(),
    BtnYes: child<UIButton>(),
    GpBtn: child<UIObject>(),
  };
  protected override extendsCfg = [
    { ResName: 'TitleTagBtn', ExtendsClass: TitleTag },
    { ResName: 'UserProtocolText', ExtendsClass: TextLine },
  ];

  override InitData({ type = 0, is_auto = false }: UserProtocolParam = {}): void {
    const { Board, TagList, DescList, BtnNo, BtnYes, GpBtn } = this.viewNode;
    Board.SetData(new BoardData(this, null, null, is_auto ? () => this.refuse() : null));
    GpBtn.visible = is_auto;
    BtnNo.onClick(this.OnClickNo, this);
    BtnYes.onClick(this.OnClickYes, this);
    // Falls back to empty texts while LoginData has none, so that split has a string to work on.
    const { user_agree_content = '', content = '' } = LoginData.Inst().GetLoginUserProtocol() ?? {};
    // The order must match the tabs: index 0 goes with Title1, index 1 with Title2.
    const texts = [user_agree_content, content];
    const tabs = [{ title: UserProtocol.Title1 }, { title: UserProtocol.Title2 }];
    const show = () => {
      // The index is read at each call. One outside the texts, such as -1, passes undefined to the
      // list instead of failing in split.
      DescList.SetData(texts[TagList.selectedIndex]?.split('\n'));
      DescList.scrollPane.toStart();
    };
    TagList.SetData(tabs, show, type);
  }

  OnClickYes(): void {
    // In CheckBoxOnly mode a yes just closes the window, and the stored answer stays as it was.
    if (UserProtocolData.protocolMode() !== ProtocolMode.CheckBoxOnly)
      UserProtocolData.SetUserProtocolAgree(true);
    this.closeView();
  }

  OnClickNo(): void {
    this.closeView();
    this.refuse();
  }

  private refuse(): void {
    // Where the channel's switches don't want the player asked, InitUserProtocolAgreeStatus sets
    // the answer back to given at the next start.
    UserProtocolData.SetUserProtocolAgree(false);
    ChannelAgent.Inst().ExitProgram();
  }
}
