import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_RoleInfo } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GuildCtrl } from './GuildCtrl';
import { GuildData } from './GuildData';
import { showMember } from './showMember';

class GuildApplyViewShowItem extends BaseItem<PB_RoleInfo> {
  override viewNode = {
    NameShow: child<UIText>(),
    IdShow: child<UIText>(),
    AvatarShow: child<AvatarCell>(),
    BtnAgree: child<UIObject>(),
    BtnRefuse: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    const { BtnAgree, BtnRefuse } = this.viewNode;
    const answer = (agree: boolean) => GuildCtrl.Inst().SendGuildReqApplyGuild(this.GetData().roleId, agree);
    BtnAgree.onClick(() => answer(true));
    BtnRefuse.onClick(() => answer(false));
  }

  override SetData(role: PB_RoleInfo): void {
    super.SetData(role);
    showMember(this.viewNode, role);
    UH.SetText(this.viewNode.IdShow, Format(Language.Guild.IdShow, role.roleId));
  }
}

/** Who wants to join the guild. */
@registView
export class GuildApplyView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GuildApply',
    ViewName: 'GuildApplyView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ShowItem', ExtendsClass: GuildApplyViewShowItem }];
  protected override viewNode = { Board: child<CommonBoard3>(), ShowList: child<UIList>() };

  override InitData(): void {
    this.viewNode.Board.SetData(new BoardData(this));
    this.AddSmartDataCare(GuildData.Inst().ResultData, () => this.FlushList(), 'AppList');
    this.FlushList();
  }

  private FlushList(): void {
    this.viewNode.ShowList.SetData(GuildData.Inst().GetGuildApplyListShow());
  }
}
