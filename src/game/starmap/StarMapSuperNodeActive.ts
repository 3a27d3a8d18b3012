/*
 * Fills the dialog for activating an attribute talent: a title, the attribute before and after,
 * and the price. InitData takes the talent from the parameter and passes the cost widgets and the
 * button to the inherited offer, so this class itself deals just with the title and the attribute
 * texts.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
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

/** Activates a talent that adds an attribute. */
@registView
export class StarMapSuperNodeActive extends TalentDialog {
  protected override viewRegcfg = {
    UIPackName: 'StarMapSuperNewChild',
    ViewName: 'SuperNodeActive',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    CurType: child<UIText>(),
    CurAdd: child<UIText>(),
    NextType: child<UIText>(),
    NextAdd: child<UIText>(),
    CostCell: child<ItemCell>(),
    Name: child<UIText>(),
    CostCount: child<UIText>(),
    BtnUp: child<UIObject>(),
  };

  override InitData(param: TalentParam): void {
    const { Board, CurType, CurAdd, NextType, NextAdd, CostCell, Name, CostCount, BtnUp } = this.viewNode;
    const { star_name, jihuo_att } = param.node;
    // The texts cover the first attribute; further entries of jihuo_att are not shown.
    const [attr] = jihuo_att;
    Board.SetData(new BoardData(this, Language.StarMap.PointOper[0] + star_name));
    this.offer(param, CostCell, Name, CostCount, BtnUp);
    // Comes after offer, so a talent without attributes still gets its price and button.
    if (attr === undefined) return;
    for (const type of [CurType, NextType]) UH.SetText(type, `${AttrListName[attr.type]}:`);
    // A talent is either active or not, so the value before activation is 0 and the one after it
    // is the whole bonus.
    UH.SetText(CurAdd, 0);
    UH.SetText(NextAdd, AttrHelper.Percent(attr.type, attr.add));
  }
}
