/*
 * Shows the guild's progress on one piece of work, found by its type and level. While there is no
 * request for it the progress part is hidden and its text left alone.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';
import { GuildData } from '#game/guild/GuildData';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** Asks the guild for help, and shows how much has come. */
export class CommonButtonHelp extends BaseItemGB<{ type: number; level: number }> {
  override viewNode = { GpProgress: child<UIObject>(), ValShow: child<UIText>() };

  override SetData(work: { type: number; level: number }): void {
    super.SetData(work);
    const { GpProgress, ValShow } = this.viewNode;
    const request = GuildData.Inst().GetGuildRepotInfoByTypeLevel(work.type, work.level);
    GpProgress.visible = request !== undefined;
    if (request === undefined) return;
    // The request's own parameters find the limit; if none is found it counts as 0, so three helps
    // would read 3/0.
    const most = GuildData.Inst().GetHelpInfoByTypeLevel(request.param_1, request.param_2)?.help_num ?? 0;
    UH.SetText(ValShow, `${ColorStr(request.param_3, COLORSTR.Yellow1)}/${most}`);
  }
}
