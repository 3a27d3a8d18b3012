/*
 * Runs the window that raises many points of a constellation at once. The costs on show and the
 * points that are raised both come from StarMapOneKeyCheck, which the check getter runs anew, so
 * neither relies on a stored result. A change in the bag redraws the costs; the button checks
 * again, picks what can be paid for and hands it to raiseStars.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { raiseStars } from './raiseStars';
import { affordablePoints, type OneKeyCheck, StarMapOneKeyCheck } from './starOneKey';

/** Raises a whole constellation by one level, or as much of it as the bag can pay for. Its values begin with 1. */
@registView
export class StarMapOneKeyView extends BaseView<{ type: number; grade: number }> {
  protected override viewRegcfg = {
    UIPackName: 'StarMapExtra',
    ViewName: 'StarMapOneKeyView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    num_1: child<UIText>(),
    num_2: child<UIText>(),
    num_3: child<UIText>(),
    icon_1: child<UILoader>(),
    icon_2: child<UILoader>(),
    icon_3: child<UILoader>(),
    BtnSure: child<UIObject>(),
  };

  /**
   * ViewParams count from 1 and the check from 0: 1 and 3 become 0 and 2. The getter needs the
   * params that the window was opened with.
   */
  private get check(): OneKeyCheck {
    const { type, grade } = this.ViewParams!;
    return StarMapOneKeyCheck(type - 1, grade - 1);
  }

  override InitData(): void {
    const { Board, BtnSure } = this.viewNode;
    Board.SetData(new BoardData(this, Language.GemAtelier.GemOneKeyUp));
    BtnSure.onClick(this.OnClickSure, this);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    this.flush();
  }

  private flush(): void {
    const nodes = this.viewNode;
    // Reading the getter once keeps the three numbers and icons from one result, and spares
    // running the check for each node.
    const { check } = this;
    UH.SetText(nodes.num_1, DataHelper.ConverMoney(check.num_1));
    UH.SetText(nodes.num_2, DataHelper.ConverMoney(check.num_2));
    UH.SetText(nodes.num_3, DataHelper.ConverMoney(check.num_3));
    UH.SetIcon(nodes.icon_1, check.icon_1, ICON_TYPE.ITEM);
    UH.SetIcon(nodes.icon_2, check.icon_2, ICON_TYPE.ITEM);
    UH.SetIcon(nodes.icon_3, check.icon_3, ICON_TYPE.ITEM);
  }

  private OnClickSure(): void {
    const { check } = this;
    const { type, grade, num_2, stuffId } = check;
    const points = affordablePoints(check);
    // When not even one point can be paid for, the click turns to the item that is needed and the
    // window stays open.
    if (points.length === 0) {
      Item.OnItemInfo(Item.Create({ item_id: stuffId, num: num_2 }));
      return;
    }
    // Type and grade are those of the check and not of ViewParams, which count from 1. The window
    // stays open when raiseStars does not succeed.
    if (raiseStars(type, grade, points, true)) this.closeView();
  }
}
