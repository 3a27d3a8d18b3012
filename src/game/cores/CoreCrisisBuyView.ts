/*
 * Offers the boxes of core chips in a window. coreBoxOffers builds the offers from the price table
 * and the advert type, BoxOfferItem draws them, and a draw goes through CoreCrisisCtrl to the
 * server. The list is built anew at opening and whenever AdFlush changes.
 */
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { CommonId } from '#framework/enums/CommonId';
import { BoxOfferItem } from '#game/activity/draws/BoxOfferItem';
import { boxDrawOffers } from '#game/activity/draws/boxDraws';
import { RoleData } from '#game/role/RoleData';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { CoreCrisisBoxData } from './CoreCrisisBoxData';
import { CoreCrisisCtrl } from './CoreCrisisCtrl';
import { LIMIT_CORE_OP_TYPE } from './LIMIT_CORE_OP_TYPE';

/** The boxes that hold core chips: the first is paid for by an advert, the others with diamonds. */
function coreBoxOffers() {
  // A missing table or row gives 0 for both prices instead of an error.
  const { price1 = 0, price2 = 0 } = Cfg.CfgLimitCore?.other[0] ?? {};
  // `price` has entries for the paid boxes alone, price1 first; a price1 of 20 becomes a list with
  // one entry of 20 diamonds.
  const offers = {
    ad_type: AdType.box_choujiang,
    price: [price1, price2].map((num) => [{ item_id: CommonId.Diamond, num }]),
    // The box number travels as p1 of the request.
    draw_func: (box: number) => CoreCrisisCtrl.Inst().SendCSLimitCoreReq(LIMIT_CORE_OP_TYPE.DRAW, box),
  };
  return boxDrawOffers(offers, CoreCrisisBoxData.Inst());
}

@registView
export class CoreCrisisBuyView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'CoreCrisisBuy',
    ViewName: 'CoreCrisisBuyView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'CoreCrisisBuyItem', ExtendsClass: BoxOfferItem }];
  protected override viewNode = { List: child<UIList>(), BtnClose: child<UIObject>() };

  override InitData(): void {
    const { List, BtnClose } = this.viewNode;
    const flush = () => List.SetData(coreBoxOffers());
    this.AddSmartDataCare(RoleData.Inst().AdFlush, flush);
    flush();
    BtnClose.onClick(this.closeView, this);
  }
}
