/*
 * Fills the dialog for activating a skill talent: the title, the skill's text and the price. It
 * differs from the attribute dialog in showing a description instead of values before and after;
 * the cost widgets and the button go to the inherited offer in the same way.
 */
import { Language } from '#config/Language';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { TalentDialog, type TalentParam } from './TalentDialog';

/** Activates a talent that carries a skill. */
@registView
export class StarMapSuperSkillActive extends TalentDialog {
  protected override viewRegcfg = {
    UIPackName: 'StarMapSuperNewChild',
    ViewName: 'SuperNodeSkillActive',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    SkillDesc: child<UIText>(),
    ItemCell: child<ItemCell>(),
    ItemName: child<UIText>(),
    NeedNum: child<UIText>(),
    BtnUp: child<UIObject>(),
  };

  override InitData(param: TalentParam): void {
    // The local ItemCell is the widget. It can share its name with the import because that one is
    // a type and does not exist at run time.
    const { Board, SkillDesc, ItemCell, ItemName, NeedNum, BtnUp } = this.viewNode;
    const { star_name, star_txt } = param.node;
    Board.SetData(new BoardData(this, Language.StarMap.PointOper[0] + star_name));
    UH.SetText(SkillDesc, star_txt);
    this.offer(param, ItemCell, ItemName, NeedNum, BtnUp);
  }
}
