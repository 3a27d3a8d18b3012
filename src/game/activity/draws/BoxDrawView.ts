/*
 * Opens the choice of boxes for one feature and keeps it current. The opening param decides
 * everything: it picks the title, goes to boxDrawOffers for the rows and is handed on to the
 * window of rates. The offers are not stored here but worked out again for each refill of the
 * list.
 */
import { Language } from '#config/Language';
import { RoleData } from '#game/role/RoleData';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { BoxDrawItem } from './BoxDrawItem';
import { BoxDrawRateView } from './BoxDrawRateView';
import './BoxDrawRewardView';
import { type BoxDrawParam, boxDrawOffers } from './boxDraws';

/** Three boxes of the feature that opens the window. */
@registView
export class BoxDrawView extends BaseView<BoxDrawParam> {
  protected override viewRegcfg = {
    UIPackName: 'BoxDraw',
    ViewName: 'BoxDrawView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'BoxDrawItem', ExtendsClass: BoxDrawItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    List: child<UIList>(),
    BtnRate: child<UIObject>(),
  };

  override InitData(param: BoxDrawParam): void {
    const { Board, List, BtnRate } = this.viewNode;
    const { AdFlush, ResultData } = RoleData.Inst();
    Board.SetData(new BoardData(this, Language.BoxDraw.TitleNames[param.ad_type]));
    const flush = () => List.SetData(boxDrawOffers(param));
    this.AddSmartDataCare(AdFlush, flush);
    // An offer can depend on the role's level as well as on adverts watched, so both refill the
    // list.
    this.AddSmartDataCare(ResultData, flush, 'roleLevel');
    // The watchers answer to changes; this call makes the first fill.
    flush();
    BtnRate.onClick(() => ViewManager.Inst().OpenView(BoxDrawRateView, param));
  }
}
