import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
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
import { affordablePoints, GetIsUpLevel, type OneKeyCheck, StarMapOneKeyCheck } from './starOneKey';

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
  private check!: OneKeyCheck;

  override InitData({ type, grade }: { type: number; grade: number }): void {
    const nodes = this.viewNode;
    const check = StarMapOneKeyCheck(type - 1, grade - 1);
    this.check = check;
    nodes.Board.SetData(new BoardData(this, Language.GemAtelier.GemOneKeyUp));
    UH.SetText(nodes.num_1, DataHelper.ConverMoney(check.num_1));
    UH.SetText(nodes.num_2, DataHelper.ConverMoney(check.num_2));
    UH.SetText(nodes.num_3, DataHelper.ConverMoney(check.num_3));
    UH.SetIcon(nodes.icon_1, check.icon_1, ICON_TYPE.ITEM);
    UH.SetIcon(nodes.icon_2, check.icon_2, ICON_TYPE.ITEM);
    UH.SetIcon(nodes.icon_3, check.icon_3, ICON_TYPE.ITEM);
    nodes.BtnSure.onClick(this.OnClickSure, this);
  }

  private OnClickSure(): void {
    const { type, grade, num_2, stuffId } = this.check;
    const points = num_2 > 0 ? affordablePoints(this.check) : GetIsUpLevel(type, grade);
    if (points.length === 0) {
      Item.OnItemInfo(Item.Create({ item_id: stuffId, num: num_2 }));
      return;
    }
    raiseStars(type, grade, points, true);
    this.closeView();
  }
}
