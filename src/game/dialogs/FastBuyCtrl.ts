import { Cfg } from '#config/tables/index';
import { Singleton } from '#framework/Singleton';
import { ViewManager } from '#ui/ViewManager';
import { FastBuyView } from './FastBuyView';

export class FastBuyCtrl extends Singleton {
  /** Offers the first goods of the shop that are this item; nothing when the shop does not sell it. */
  checkFastBuy(itemId: number): void {
    const row = Cfg.CfgShopData?.shop.find(({ item_id }) => item_id === itemId);
    if (row !== undefined) ViewManager.Inst().OpenView(FastBuyView, row);
  }
}
