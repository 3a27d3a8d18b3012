/*
 * Shows one point with its attributes now and after the next level, the cost, and a button to
 * raise it. What is drawn comes from a PointParam: InitData keeps the one the window was opened
 * with, and flush swaps it for a fresh one when levels or the bag change. A click hands the kept
 * param to raisePoint, so it acts on what was last drawn.
 */
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import { COLORS } from '#framework/enums/COLORS';
import { hooks } from '#framework/hooks';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { raiseAnchor } from './ExStarMapPointUp';
import { freshParam, heldByPoints, type PointParam, raisePoint } from './pointStep';
import { StarMapData } from './StarMapData';
import { highestStarLevel, type PointAttr, type PointCost } from './starPoints';

class StarMapPointUpButton extends BaseItemGB {
  ReName(title: string): void {
    this.title = title;
  }
}

class StarMapAttr extends BaseItem<PointAttr> {
  override viewNode = {
    attr_name: child<UIText>(),
    attr_value: child<UIText>(),
    starmap_line: child<UIObject>(),
    superstar_line: child<UIObject>(),
  };

  /**
   * The fields are renamed to type and value because the nodes taken on the next line have the
   * same names.
   */
  override SetData({ attr_name: type, attr_value: value, is_special }: PointAttr): void {
    const { attr_name, attr_value, starmap_line, superstar_line } = this.viewNode;
    UH.SetText(attr_name, AttrListName[type], is_special ? COLORS.Blue4 : COLORS.Yellow2);
    UH.SetText(attr_value, value);
    starmap_line.visible = !is_special;
    superstar_line.visible = is_special;
  }
}

/**
 * One item of the cost, with the number held against the number needed. It also accepts undefined,
 * which flush passes when a point costs nothing.
 */
class StarMapItem extends BaseItem<PointCost | undefined> {
  override viewNode = {
    ItemCell: child<ItemCell>(),
    enough_num: child<UIText>(),
    no_enough_num: child<UIText>(),
    ItemName: child<UIText>(),
  };

  override SetData(cost: PointCost | undefined): void {
    const { ItemCell, enough_num, no_enough_num, ItemName } = this.viewNode;
    // Without a cost, held and text stay undefined, and the cell and the texts are given undefined
    // as well.
    const held = cost && Item.GetNum(cost.item_id);
    const text = cost && `${held}/${cost.cost_num}`;
    // Holding just the needed number is enough: 5/5 shows enough_num, 4/5 shows no_enough_num.
    // Both nodes get the same text and exactly one of them is visible. Without a cost this is
    // false.
    const isEnough = cost !== undefined && held! >= cost.cost_num;
    ItemCell.SetData(cost && Item.Create({ item_id: cost.item_id }));
    UH.SetText(ItemName, cost && Item.GetName(cost.item_id));
    UH.SetText(enough_num, text);
    UH.SetText(no_enough_num, text);
    enough_num.visible = isEnough;
    no_enough_num.visible = !isEnough;
  }
}

/** Activates or raises a point, with all that its next level changes. */
@registView
export class StarMapPointUpView extends BaseView<PointParam> {
  protected override viewRegcfg = {
    UIPackName: 'StarMapExtra',
    ViewName: 'StarMapPointUp',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'BtnAct', ExtendsClass: StarMapPointUpButton },
    { ResName: 'StarMapAttr', ExtendsClass: StarMapAttr },
    { ResName: 'StarMapItem', ExtendsClass: StarMapItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    AttrCurList: child<UIList>(),
    AttrNextList: child<UIList>(),
    ItemCostList: child<UIList>(),
    ItemCostShow: child<StarMapItem>(),
    OperTitle: child<UIText>(),
    BtnAct: child<StarMapPointUpButton & UIButton>(),
    empty_cur: child<UIObject>(),
    empty_next: child<UIObject>(),
    super_empty_cur: child<UIObject>(),
    super_empty_next: child<UIObject>(),
    starmap_bg: child<UIObject>(),
    superstar_bg: child<UIObject>(),
  };
  private param!: PointParam;

  override InitData(param: PointParam): void {
    const { Board, BtnAct, ItemCostList, ItemCostShow, starmap_bg, superstar_bg } = this.viewNode;
    // Has to be set before flush runs at the end, since flush derives the fresh param from it.
    this.param = param;
    Board.SetData(new BoardData(this, param.name));
    BtnAct.visible = param.level < highestStarLevel;
    BtnAct.onClick(this.OnClickAct, this);
    // Two or more costs are shown in the list, one or none in the single cell. flush fills both,
    // and the choice made here decides which is seen.
    ItemCostList.visible = param.cost_list.length > 1;
    ItemCostShow.visible = param.cost_list.length <= 1;
    starmap_bg.visible = !param.is_special;
    superstar_bg.visible = param.is_special;
    hooks.guideAnchor(raiseAnchor, BtnAct);
    // Both sources matter: a level changes the attributes and the cost, while the bag changes the
    // numbers held.
    this.AddSmartDataCare(StarMapData.Inst().flush_info, () => this.flush(), 'needflush');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    this.flush();
  }

  private flush(): void {
    const nodes = this.viewNode;
    // The old param goes in and the fresh one takes its place, so the next flush and the next
    // click start from what is drawn now.
    this.param = freshParam(this.param);
    const { name, btn_name, is_special, cur_attr_list, next_attr_list, cost_list } = this.param;
    nodes.Board.SetTitle(name);
    nodes.BtnAct.ReName(btn_name);
    // Any result other than undefined greys the button. The click handler stays attached, so a
    // click still reaches raisePoint.
    nodes.BtnAct.greyed = heldByPoints(this.param) !== undefined;
    nodes.AttrCurList.SetData(cur_attr_list);
    nodes.AttrNextList.SetData(next_attr_list);
    nodes.ItemCostList.SetData(cost_list);
    // For an empty cost list this is undefined, which StarMapItem accepts.
    nodes.ItemCostShow.SetData(cost_list[0]);
    UH.SetText(nodes.OperTitle, btn_name + Language.StarMap.Cost);
    // Each side has two notes for an empty list, one for ordinary and one for special points, and
    // at most one of the two shows. A special point with no attributes now and two after the next
    // level shows only super_empty_cur.
    nodes.empty_cur.visible = cur_attr_list.length === 0 && !is_special;
    nodes.empty_next.visible = next_attr_list.length === 0 && !is_special;
    nodes.super_empty_cur.visible = cur_attr_list.length === 0 && is_special;
    nodes.super_empty_next.visible = next_attr_list.length === 0 && is_special;
  }

  private OnClickAct(): void {
    // raisePoint runs first for both kinds. After a success the window closes, except for an
    // is_super point, where it stays open and flush can draw the next step.
    if (raisePoint(this.param) && !this.param.is_super) this.closeView();
  }

  override CloseCallBack(): void {
    // The anchor's name comes from ExStarMapPointUp, so it is cleared here to keep the guide from
    // holding on to this window's button.
    hooks.guideAnchor(raiseAnchor, null);
    GuideCtrl.Inst().ForceStop();
  }
}
