/*
 * Shows the guild's notice and its members, with the buttons that the player's office allows. Each
 * row asks the guild data what can be done about its member and hides its button when the answer
 * is empty. A click on that button passes the possible actions and the button's place to the
 * bubble that carries them out. The panel redraws from the shared data when the guild's info,
 * members or applications change.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { lookAtRole } from '#game/role/other/lookAtRole';
import { RoleData } from '#game/role/RoleData';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCGuildMemberNode } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { GuildApplyView } from './GuildApplyView';
import { PositionIcon } from './GuildConfig';
import { GuildCtrl } from './GuildCtrl';
import { GuildData } from './GuildData';
import { GuildManageView } from './GuildManageView';
import { GuildNoticeView } from './GuildNoticeView';
import { showMember } from './showMember';

class GuildInfoPanelMemberItem extends BaseItem<PB_SCGuildMemberNode> {
  override viewNode = {
    GpManager: child<UIObject>(),
    GpMember: child<UIObject>(),
    NameShow: child<UIText>(),
    JobSp: child<UILoader>(),
    JobShow: child<UIText>(),
    AvatarShow: child<AvatarCell>(),
    BtnOper: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    const { AvatarShow, BtnOper } = this.viewNode;
    AvatarShow.onClick(() => lookAtRole(this.roleId));
    BtnOper.onClick(this.OnClickOper, this);
  }

  /**
   * A member without role info gets id 0, which the code below treats as nobody.
   */
  private get roleId(): number {
    return this.GetData().roleInfo?.roleId ?? 0;
  }

  /** Nothing can be done about somebody whom the server doesn't name. */
  private get funcs() {
    if (this.roleId === 0) return [];
    const isOwnRow = this.roleId === RoleData.Inst().GetRoleId();
    return GuildData.Inst().GetGuildMemberFuncs(this.GetData().position, isOwnRow);
  }

  override SetData(member: PB_SCGuildMemberNode): void {
    super.SetData(member);
    const { GpManager, GpMember, JobSp, JobShow, BtnOper } = this.viewNode;
    const { roleInfo, position } = member;
    showMember(this.viewNode, roleInfo);
    // Only some offices have an icon. Its absence picks the plain member look, so a new entry in
    // PositionIcon also changes which of the two groups is shown.
    const icon = PositionIcon[position];
    GpManager.visible = icon !== undefined;
    GpMember.visible = icon === undefined;
    if (icon !== undefined) UH.SpriteName(JobSp, 'Guild', icon);
    UH.SetText(JobShow, Language.Guild.PositionShow[position]);
    // This hides the button on a president's own row, for example, or when a vice president looks
    // at the president.
    BtnOper.visible = this.funcs.length > 0;
  }

  private OnClickOper(): void {
    const { BtnOper } = this.viewNode;
    // The actions are worked out again at the click, from the office the player holds by then.
    // Each one carries the role id, so the bubble needs nothing more from this row.
    const funcs = this.funcs.map((type) => ({ type, roleId: this.roleId }));
    ViewManager.Inst().OpenView(GuildManageView, { funcs, pos: BtnOper.localToRoot() });
  }
}

/** The guild's notice and its members. */
export class GuildInfoPanel extends BasePanel {
  protected override extendsCfg = [{ ResName: 'ItemMember', ExtendsClass: GuildInfoPanelMemberItem }];
  protected override viewNode = {
    BtnApply: child<UIObject>(),
    BtnNotice: child<UIObject>(),
    BtnClose: child<UIObject>(),
    NoticeShow: child<UIText>(),
    MemberList: child<UIList>(),
  };

  override InitPanelData(): void {
    const { BtnApply, BtnNotice, BtnClose } = this.viewNode;
    const { ResultData } = GuildData.Inst();
    BtnApply.onClick(() => ViewManager.Inst().OpenView(GuildApplyView));
    BtnNotice.onClick(() => ViewManager.Inst().OpenView(GuildNoticeView));
    BtnClose.onClick(() => this.parentView.closeView());
    // What can be done about the members depends on the player's own office.
    this.AddSmartDataCare(ResultData, () => this.FlushList(), 'MemberList', 'Info');
    // The application button depends both on the player's office and on the list of applications,
    // so either change has to redraw it.
    this.AddSmartDataCare(ResultData, () => this.FlushInfo(), 'Info', 'AppList');
    // The store may already hold data from before, so both parts are drawn once without waiting
    // for a change.
    this.FlushInfo();
    this.FlushList();
    this.AskWhileOpen(() => GuildCtrl.Inst().SendGuildReqMemberList());
  }

  private FlushInfo(): void {
    const data = GuildData.Inst();
    // Info also changes when the player leaves the guild. The panel then keeps what it showed
    // last, as there is no notice or office to draw.
    if (!data.IsInGuild()) return;
    const { BtnApply, BtnNotice, NoticeShow } = this.viewNode;
    const notice = DataHelper.BytesToString(data.ResultData.Info.guildNotice);
    // An empty notice is falsy and gives way to the standard text.
    UH.SetText(NoticeShow, notice || Language.Guild.GuildInfo.NoticeShowEmpty);
    BtnNotice.visible = data.IsGuildManager();
    BtnApply.visible = data.IsGuildManager() && data.GetGuildApplyListShow().length > 0;
  }

  private FlushList(): void {
    // The list is a sorted copy, so the store keeps the server's order. Lower position values come
    // first.
    this.viewNode.MemberList.SetData(GuildData.Inst().GetGuildMemberListShow());
  }
}
