import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { lookAtRole } from '#game/role/other/lookAtRole';
import { RoleData } from '#game/role/RoleData';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import { headWithLevel } from '#game/widgets/heads';
import type { RoleTitleItem1 } from '#game/widgets/RoleTitleItem';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import type { PB_RoleInfo } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** What the player says stands on the other side, and its bubble has another colour. */
export function showBubble(cell: UIComponent, bubble: UILoader, roleId: number): void {
  const isOwn = roleId === RoleData.Inst().GetRoleId();
  UH.SpriteName(bubble, 'Chat', isOwn ? 'LiaoTianBanLv' : 'LiaoTianBanHuang');
  const side = cell.getController('Side');
  if (side !== null) side.selectedPage = isOwn ? 'own' : 'other';
}

/** Somebody asks for help. A tap on the head tells who it is. */
export abstract class HelpCard<Data> extends BaseItem<Data> {
  override viewNode = {
    NameShow: child<UIText>(),
    AvatarShow: child<AvatarCell>(),
    TitleShow: child<RoleTitleItem1>(),
    BtnHelp: child<CommonButtonBuy>(),
    BgSp: child<UILoader>(),
  };
  private roleId = 0;

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnHelp.onClick(this.OnClickHelp, this);
    this.viewNode.AvatarShow.onClick(this.OnClickAvatar, this);
  }

  protected abstract OnClickHelp(): void;

  protected showRole(role: PB_RoleInfo | null | undefined): void {
    const { NameShow, AvatarShow, TitleShow, BgSp } = this.viewNode;
    this.roleId = role?.roleId ?? 0;
    showBubble(this, BgSp, this.roleId);
    UH.SetText(NameShow, DataHelper.BytesToString(role?.name));
    AvatarShow.SetData(headWithLevel(role));
    TitleShow.SetData({ title: role?.titleId, level: role?.knightLevel });
  }

  /** The icon comes from the window's own package. */
  protected showHelpType(type: number, packageName: string): void {
    const { BtnHelp } = this.viewNode;
    BtnHelp.SetTitle(Language.Chat.HelpType[type] ?? '');
    BtnHelp.SetIcon(true, `HelpType${type}`, packageName);
  }

  private OnClickAvatar(): void {
    lookAtRole(this.roleId);
  }
}
