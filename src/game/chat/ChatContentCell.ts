/*
 * Fills one line of the chat with what a player has said: the bubble, the text and the speaker's
 * name, head, title and server. All of it is set anew from the message passed to `SetData`, except
 * that the player's own lines take level and title from the client's role data.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { showBubble } from '#game/assist/HelpCard';
import { LoginData } from '#game/login/LoginData';
import { ManualData } from '#game/role/ManualData';
import { RoleData } from '#game/role/RoleData';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { headOf } from '#game/widgets/heads';
import type { RoleTitleItem1 } from '#game/widgets/RoleTitleItem';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { ChatMessageData } from './ChatData';

/** What a player has said. */
export class ChatContentCell extends BaseItem<ChatMessageData> {
  override viewNode = {
    Content: child<UIText>(),
    Name: child<UIText>(),
    TitleShow: child<RoleTitleItem1>(),
    AvatarShow: child<AvatarCell>(),
    BgSp: child<UILoader>(),
    Server: child<UIText>(),
  };

  override SetData(line: ChatMessageData): void {
    super.SetData(line);
    const { Content, Name, TitleShow, AvatarShow, BgSp, Server } = this.viewNode;
    const { roleInfo, text } = line;
    // A line without role info counts as role 0, and its name, level and title are passed on as
    // undefined.
    const roleId = roleInfo?.roleId ?? 0;
    const own = RoleData.Inst();
    // The player's own lines show the level and title of this moment, not those the message was
    // sent with.
    const isOwn = roleId === own.GetRoleId();
    showBubble(this, BgSp, roleId);
    UH.SetText(Content, text);
    UH.SetText(Name, DataHelper.BytesToString(roleInfo?.name));
    AvatarShow.SetData({ ...headOf(roleInfo), level: isOwn ? own.GetRoleLevel() : roleInfo?.level });
    TitleShow.SetData(
      isOwn
        ? { title: own.GetTitleId(), level: ManualData.Inst().GetLevel() }
        : { title: roleInfo?.titleId, level: roleInfo?.knightLevel },
    );
    // Robots belong to no server.
    const serverId = DataHelper.Uid2ServerId(DataHelper.IsRobot(roleId) ? own.GetRoleId() : roleId);
    // A robot's id was replaced by the player's own above, so its line bears the name of the
    // player's server.
    UH.SetText(Server, LoginData.Inst().GetServerName(serverId));
  }
}
