/*
 * Fills a window from the table row of one passive skill, whose id is the window's parameter. The
 * cell gets the id itself, while name, description and level come from the row. The row's colour
 * picks both the text colour of the name and its outline.
 */
import { Cfg } from '#config/tables/index';
import { Common } from '#config/texts/shared';
import { QualityColor, QualityColorOL } from '#framework/enums/QualityColor';
import { Format } from '#framework/helpers/Format';
import type { SkillCell } from '#game/widgets/SkillCell';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** Tells about a passive skill. */
@registView
export class SkillInfoView extends BaseView<number> {
  protected override viewRegcfg = {
    UIPackName: 'ItemInfo',
    ViewName: 'SkillInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Name: child<UIText>(),
    SkillCell: child<SkillCell>(),
    Level: child<UIText>(),
    Desc: child<UIText>(),
  };

  override InitData(skillId: number): void {
    const { Name, SkillCell, Level, Desc } = this.viewNode;
    SkillCell.SetData(skillId);
    // Ids count from 1 and rows from 0, so skill 5 is read from index 4. Without a row the three
    // texts stay untouched, though the cell has been set by then.
    const row = Cfg.CfgPassiveSkillData?.passive_cfg[skillId - 1];
    if (row === undefined) return;
    Name.outline = { color: QualityColorOL[row.skill_color] ?? 0, width: 2 };
    UH.SetText(Name, row.skill_name, QualityColor[row.skill_color]);
    UH.SetText(Desc, row.skill_desc);
    UH.SetText(Level, Format(Common.LevelShow, row.skill_level));
  }
}
