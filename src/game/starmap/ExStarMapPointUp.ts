import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import { hooks } from '#framework/hooks';
import { BagData } from '#game/bag/BagData';
import { heldText } from '#game/bag/heldText';
import { Item } from '#game/bag/Item';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { freshParam, heldByPoints, type PointParam, raisePoint } from './pointStep';
import { StarMapData } from './StarMapData';
import type { PointAttr } from './starPoints';
import { GetSuperStarPointUpOneKeyParam } from './superStar';

export const raiseAnchor = 'StarMapPointBtnAct';

function showAttr(name: UIText, value: UIText, { attr_name }: PointAttr, amount: number): void {
  UH.SetText(name, `${AttrListName[attr_name]}:`);
  UH.SetText(value, AttrHelper.Percent(attr_name, amount));
}

/** Activates or raises a point. For the old talent map it can raise every point on the way there, too. */
@registView
export class ExStarMapPointUp extends BaseView<PointParam> {
  protected override viewRegcfg = {
    UIPackName: 'StarMapExtra',
    ViewName: 'ExStarMapPointUp',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    SpTitle: child<UIText>(),
    SpTitleShow: child<UIObject>(),
    CostDesc: child<UIText>(),
    CostCount: child<UIText>(),
    BtnUp: child<UIButton>(),
    CostCell: child<ItemCell>(),
    Name: child<UIText>(),
    CurType: child<UIText>(),
    CurAdd: child<UIText>(),
    NextType: child<UIText>(),
    NextAdd: child<UIText>(),
    MaxLevel: child<UIObject>(),
    NextGroup: child<UIObject>(),
    BtnClose: child<UIObject>(),
    OneKeyCheck: child<UIObject>(),
    OneKey: child<UIObject>(),
    is_one_key: child<UIObject>(),
  };
  private param!: PointParam;

  override InitData(param: PointParam): void {
    const { Board, SpTitleShow, BtnUp, BtnClose, OneKeyCheck, OneKey, is_one_key } = this.viewNode;
    this.param = param;
    Board.SetData(new BoardData(this, param.name));
    Board.SetTitleShow(!param.is_special);
    Board.SetCloseVisible(false);
    SpTitleShow.visible = param.is_special;
    OneKey.visible = param.is_super;
    is_one_key.visible = false;
    BtnUp.onClick(this.OnClickUp, this);
    BtnClose.onClick(this.closeView, this);
    OneKeyCheck.onClick(this.OnClickOneKey, this);
    hooks.guideAnchor(raiseAnchor, BtnUp);
    this.AddSmartDataCare(StarMapData.Inst().flush_info, () => this.flush(), 'needflush');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    this.flush();
  }

  /** What is raised along the way, while the player wants that. */
  private get way() {
    const { param } = this;
    return param.is_super && this.viewNode.is_one_key.visible
      ? GetSuperStarPointUpOneKeyParam(param.index)
      : undefined;
  }

  /** The price of the point, or that of the whole way. */
  private get costs() {
    const { way } = this;
    const [first, ...others] = this.param.cost_list;
    if (way === undefined || first === undefined) return this.param.cost_list;
    return [{ ...first, cost_num: way.cost_num }, ...others];
  }

  private flush(): void {
    const nodes = this.viewNode;
    this.param = freshParam(this.param);
    const { btn_name, name, cur_attr_list, next_attr_list, is_special } = this.param;
    nodes.BtnUp.title = btn_name;
    nodes.BtnUp.greyed = this.way === undefined && heldByPoints(this.param) !== undefined;
    UH.SetText(nodes.CostDesc, btn_name + Language.StarMap.Cost);
    if (is_special) UH.SetText(nodes.SpTitle, name);
    else nodes.Board.SetTitle(name);
    const [current] = cur_attr_list;
    const [next] = next_attr_list;
    const shown = current ?? next;
    if (shown !== undefined) showAttr(nodes.CurType, nodes.CurAdd, shown, current?.value ?? 0);
    if (next !== undefined) showAttr(nodes.NextType, nodes.NextAdd, next, next.value);
    nodes.MaxLevel.visible = next === undefined;
    nodes.NextGroup.visible = next !== undefined;
    this.showCost();
  }

  private showCost(): void {
    const [cost] = this.costs;
    if (cost === undefined) return;
    const { CostCell, Name, CostCount } = this.viewNode;
    const { item_id, cost_num } = cost;
    CostCell.SetData(Item.Create({ item_id }));
    UH.SetText(Name, Item.GetName(item_id));
    UH.SetText(CostCount, heldText({ item_id, num: cost_num }));
  }

  private OnClickOneKey(): void {
    const { is_one_key } = this.viewNode;
    is_one_key.visible = !is_one_key.visible;
    this.flush();
  }

  private OnClickUp(): void {
    if (raisePoint(this.param, this.costs, this.way?.point_list) && !this.param.is_super) this.closeView();
  }

  override CloseCallBack(): void {
    hooks.guideAnchor(raiseAnchor, null);
    GuideCtrl.Inst().ForceStop();
  }
}
