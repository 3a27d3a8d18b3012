/*
 * Shows the player's name, level, id, server, title and avatar, and wires the buttons that copy
 * the id, change name or head, reach the channel's service, switch server or log out.
 * InitPanelData sets up the buttons and the watch on RoleData, and InitPanel does the drawing,
 * which the watch repeats when role data changes. The buttons hold no state of their own: they
 * open other views or call the ChannelAgent.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { ServerSelectView } from '#game/login/ServerSelectView';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { RoleTitleItem1 } from '#game/widgets/RoleTitleItem';
import { PackageData } from '#launch/PackageData';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIText } from '#platform/ui/UIText';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { CommonConfirmTipData, CommonConfirmTipView } from '#ui/popups/CommonConfirmTipView';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { ManualData } from '../ManualData';
import { RoleChangeNameView } from '../profile/RoleChangeNameView';
import { RoleHeadSelectView } from '../profile/RoleHeadSelectView';
import { RoleData } from '../RoleData';

/** Who the player is, and the ways to change it. */
export class RoleSettingInfoPanel extends BasePanel {
  protected override viewNode = {
    AvatarShow: child<AvatarCell>(),
    NameShow: child<UIText>(),
    LevelShow: child<UIText>(),
    UidShow: child<UIText>(),
    ServerShow: child<UIText>(),
    TitleShow: child<RoleTitleItem1>(),
    BtnCopy: child<UIButton>(),
    BtnName: child<UIButton>(),
    BtnHead: child<UIButton>(),
    BtnKeFu: child<UIButton>(),
    BtnServer: child<UIButton>(),
    BtnLogout: child<UIButton>(),
  };

  override InitPanelData(): void {
    const { BtnCopy, BtnName, BtnHead, BtnKeFu, BtnServer, BtnLogout } = this.viewNode;
    const agent = ChannelAgent.Inst();
    // Takes whatever OpenView accepts as its first argument, so the type follows that method if it
    // changes.
    const opens = (button: UIButton, view: Parameters<ViewManager['OpenView']>[0]) =>
      button.onClick(() => ViewManager.Inst().OpenView(view));
    // Not every channel can copy, so the button is hidden where the agent says it can't.
    BtnCopy.visible = agent.IsCanCopy();
    // The id is read at the click and copied bare, without the label that UidShow puts around it.
    BtnCopy.onClick(() => agent.CopyText(String(RoleData.Inst().GetRoleId())));
    // Whether this button shows is up to the package's data, not the channel agent.
    BtnKeFu.visible = PackageData.Inst().getShowKh();
    BtnKeFu.onClick(() => agent.OnMessage(GameToChannel.KeFu));
    opens(BtnServer, ServerSelectView);
    opens(BtnName, RoleChangeNameView);
    opens(BtnHead, RoleHeadSelectView);
    BtnLogout.onClick(this.OnClickLogout, this);
    // The three keys cover the whole role record as well as its level and val on their own, so a
    // change to any of them redraws the panel.
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.InitPanel(), 'roleinfo', 'roleLevel', 'val');
  }

  override InitPanel(): void {
    const { NameShow, LevelShow, UidShow, ServerShow, TitleShow, AvatarShow } = this.viewNode;
    const { Info } = Language.RoleSetting;
    const { ResultData, avatar_out_texture } = RoleData.Inst();
    const { name, level, roleId, titleId } = ResultData.roleinfo;
    UH.SetText(NameShow, name);
    UH.SetText(LevelShow, Format(Info.LevelShow, level));
    UH.SetText(UidShow, Format(Info.UidShow, roleId));
    // The server is worked out from the role id, not taken from the login's current server.
    UH.SetText(ServerShow, Format(Info.ServerShow, DataHelper.Uid2ServerId(roleId)));
    // The title's id comes from the role, its level from ManualData.
    TitleShow.SetData({ title: titleId, level: ManualData.Inst().GetLevel() });
    // A texture kept in RoleData goes before the default picture. The else branch is needed on a
    // redraw too, to put the default back when there is no such texture.
    if (avatar_out_texture) AvatarShow.SeSpriteFrame(avatar_out_texture);
    else AvatarShow.DefaultShow();
  }

  /**
   * Logging out is only the callback of the question, so a click on the button alone leaves the
   * player logged in.
   */
  private OnClickLogout(): void {
    const { OtherLoginTitle, logout } = Language.Login;
    const question = new CommonConfirmTipData(OtherLoginTitle, logout, () => ChannelAgent.Inst().Logout());
    ViewManager.Inst().OpenView(CommonConfirmTipView, question);
  }
}
