/*
 * Fills a window that describes one talent by title, picture, name and text, and offers no action.
 * All of it is set once in InitData from the talent row in the parameter; the picture also needs
 * the configuration of the talent's route.
 */
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { showTalent } from './TalentCells';
import type { TalentParam } from './TalentDialog';
import { StarMapSuperNewCfg } from './talentTree';

/** Tells what a talent does. */
@registView
export class StarMapSuperNodeShow extends BaseView<TalentParam> {
  /**
   * UIPackName holds two package names in one string, parted by a comma.
   */
  protected override viewRegcfg = {
    UIPackName: 'StarMapSuperNewChild,StarMapSuperNew',
    ViewName: 'SuperNodeShow',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    SkillBG: child<UILoader>(),
    SkillIcon: child<UILoader>(),
    SkillName: child<UIText>(),
    SkillDesc: child<UIText>(),
  };

  override InitData({ node }: TalentParam): void {
    const { Board, SkillBG, SkillIcon, SkillName, SkillDesc } = this.viewNode;
    Board.SetData(new BoardData(this, node.star_name));
    // The route is the index into the configuration, and it must have an entry there, since
    // nothing here handles a route without one.
    showTalent(SkillBG, SkillIcon, node, StarMapSuperNewCfg[node.route]!);
    UH.SetText(SkillName, node.star_name);
    UH.SetText(SkillDesc, node.star_txt);
  }
}
