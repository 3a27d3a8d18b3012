/*
 * Draws the rows of the guild's event list: a line of text for an event, and a card with progress
 * and a help button for a request. The card hands its whole event on to the progress box, which
 * looks up the limit in the guild's tables. A click on the button sends the request's key to the
 * server, and nothing is changed locally.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { HelpCard } from '#game/assist/HelpCard';
import { RoleData } from '#game/role/RoleData';
import { levelText } from '#game/widgets/levelText';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCGuildReportNode } from '#proto';
import { BaseItem, BaseItemGP } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { GuildCtrl } from './GuildCtrl';
import { GuildData } from './GuildData';

/** Something that has happened. */
export class GuildHelpPanelItemChatSystem extends BaseItem<PB_SCGuildReportNode> {
  override viewNode = { ContentShow: child<UIText>() };

  override SetData(event: PB_SCGuildReportNode): void {
    super.SetData(event);
    const names = [event.nameA, event.nameB].map((name) => DataHelper.BytesToString(name));
    // A type without a text of its own gives an empty line.
    const text = Language.Guild.GuildHelp.ContentShow[event.type] ?? '';
    UH.SetText(this.viewNode.ContentShow, Format(text, ...names));
  }
}

/** How much of the help that a request can receive has come. */
export class GuildHelpPanelProgressBox extends BaseItemGP<PB_SCGuildReportNode> {
  override viewNode = { ValShow: child<UIText>() };

  override SetData(request: PB_SCGuildReportNode): void {
    super.SetData(request);
    const { param_1: type, param_2: level, param_3: received } = request;
    const most = GuildData.Inst().GetHelpInfoByTypeLevel(type, level)?.help_num;
    const { ProgressValShow } = Language.Guild.GuildHelp;
    // Without a table row for this kind and level the bar stands at 0 of 1 with no text. With a
    // limit of 10 and 3 received it stands at 3 of 10.
    this.max = most ?? 1;
    this.value = most === undefined ? 0 : received;
    UH.SetText(this.viewNode.ValShow, most === undefined ? '' : Format(ProgressValShow, received, most));
  }
}

/** A member asks for help. */
export class GuildHelpPanelItemChatRole extends HelpCard<PB_SCGuildReportNode> {
  override SetData(request: PB_SCGuildReportNode): void {
    super.SetData(request);
    const { roleInfo, param_1: type, param_2: level, param_4: isDone } = request;
    const { BtnHelp } = this.viewNode;
    this.showRole(roleInfo);
    this.getChild<GuildHelpPanelProgressBox>('ProgressBox')?.SetData(request);
    // The button is grey on the player's own request and on one that is marked as done. Without
    // role info only the mark decides.
    BtnHelp.greyed = roleInfo?.roleId === RoleData.Inst().GetRoleId() || isDone !== 0;
    BtnHelp.SetTitle(levelText(level));
    BtnHelp.SetIcon(true, `BaoXiang${type}`, 'Guild');
  }

  protected override OnClickHelp(): void {
    GuildCtrl.Inst().SendGuildHelpRet(this.GetData().reportKey);
  }
}
