/*
 * Draws a chat line that carries an invitation as a card and answers a tap on its help button. Two
 * tests serve both steps, whether the invitation is the player's own and whether ZhuZhanData still
 * knows it: SetData greys the button by them, and OnClickHelp asks them again, because the
 * invitation may have ended since the line was drawn.
 */
import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { HelpCard } from '#game/assist/HelpCard';
import type { HelpInfo } from '#game/assist/HelpInfo';
import { ZhuZhanData } from '#game/assist/ZhuZhanData';
import { ZhuZhanView } from '#game/assist/ZhuZhanView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleData } from '#game/role/RoleData';
import { ViewManager } from '#ui/ViewManager';
import type { ChatMessageData } from './ChatData';

const isOwn = ({ role_id }: HelpInfo) => role_id === RoleData.Inst().GetRoleId();
const isOpen = ({ help_type, role_id, param1, param2 }: HelpInfo) =>
  ZhuZhanData.Inst().ValidExist(help_type, role_id, param1, param2);

/** An invitation in the chat; it leads to the window of invitations. */
export class ChatHelpCell extends HelpCard<ChatMessageData> {
  override SetData(line: ChatMessageData): void {
    super.SetData(line);
    const { helpInfo, roleInfo } = line;
    this.showRole(roleInfo);
    if (helpInfo === undefined) return;
    this.showHelpType(helpInfo.help_type, 'Chat');
    this.viewNode.BtnHelp.greyed = isOwn(helpInfo) || !isOpen(helpInfo);
  }

  protected override OnClickHelp(): void {
    const { helpInfo } = this.GetData();
    const { isOpen: isUnlocked, reason } = hooks.isFunctionOpen(Mod.ZhuZhan.View);
    const { NotHelpSelf, NotExist } = Language.ZhuZhan;
    if (helpInfo === undefined) return;
    // A closed function comes first, so its reason is shown even for the player's own invitation
    // or one that has ended.
    if (!isUnlocked) PublicPopupCtrl.Inst().Center(reason);
    else if (isOwn(helpInfo)) PublicPopupCtrl.Inst().Center(NotHelpSelf);
    else if (isOpen(helpInfo)) ViewManager.Inst().OpenView(ZhuZhanView, helpInfo);
    else PublicPopupCtrl.Inst().Center(NotExist);
  }
}
