/*
 * Shows a passive skill by looking up its row, and opens the skill's window on a tap. An id
 * without a row hides both pictures.
 */
import { Cfg } from '#config/tables/index';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';

/** A passive skill by its id; a tap tells about it. */
export class SkillCell extends BaseItem<number> {
  override viewNode = { QuaIcon: child<UILoader>(), Icon: child<UILoader>() };

  override onConstruct(): void {
    super.onConstruct();
    this.onClick(this.OnClick, this);
  }

  override SetData(skillId: number): void {
    super.SetData(skillId);
    const { QuaIcon, Icon } = this.viewNode;
    // Ids start at 1 and rows at 0: skill 1 reads row 0, while id 0 reads index -1 and finds
    // nothing. A table that is absent gives undefined too.
    const row = Cfg.CfgPassiveSkillData?.passive_cfg[skillId - 1];
    QuaIcon.visible = row !== undefined;
    Icon.visible = row !== undefined;
    if (row === undefined) return;
    UH.SpriteName(QuaIcon, 'CommonAtlas', `PinZhi${row.skill_color}`);
    UH.SetIcon(Icon, row.skill_icon, ICON_TYPE.SKILL);
  }

  OnClick(): void {
    // An id of 0 or none opens no window.
    if (this.GetData()) ViewManager.Inst().OpenView('SkillInfoView', this.GetData());
  }
}
