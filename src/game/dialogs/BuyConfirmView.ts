/*
 * Sells one offer, a purchase per tap, for a currency from the bag. InitData draws the goods and
 * watches the bag, so the cost changes colour when the balance no longer covers it. OnClickBuy
 * makes its checks in order and hands over to buy, which lowers the remaining count, calls the
 * caller's buy_fun and lets whenProved wait for a changed balance. Until that wait ends, isBuying
 * blocks further taps.
 */
import { Common } from '#config/texts/shared';
import { COLORS } from '#framework/enums/COLORS';
import { CommonId } from '#framework/enums/CommonId';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { BaseView } from '#ui/BaseView';
import { holdOffer } from '#ui/popups/holdOffer';
import { whenProved } from '#ui/popups/proofs';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { goodsNodes, showGoods } from './goods';
import { PublicPopupCtrl } from './PublicPopupCtrl';
import { type ShopConfirmData, unlimited } from './ShopConfirmData';

/** Sells goods one by one and stays open for the next purchase. */
@registView
export class BuyConfirmView extends BaseView<ShopConfirmData> {
  protected override viewRegcfg = {
    UIPackName: 'ShopBuyConfirm',
    ViewName: 'BuyConfirmView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = goodsNodes();
  private confirm_data!: ShopConfirmData;
  /** The last purchase is not answered yet. */
  private isBuying = false;
  /** Whether a purchase still brings what is shown. */
  private holds = () => true;

  override InitData(data: ShopConfirmData): void {
    this.confirm_data = data;
    showGoods(this, this.viewNode, data);
    this.viewNode.BtnBuy.onClick(this.OnClickBuy, this);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushCost(), 'OtherChange');
    // Without an offer to hold on to, the test passes every time.
    this.holds = data.offer === undefined ? () => true : holdOffer(this, data.offer);
    this.FlushCost();
  }

  private get canPay(): boolean {
    const { exchange_item_id, exchange_item_num } = this.confirm_data;
    return Item.GetNum(exchange_item_id) >= exchange_item_num;
  }

  private FlushCost(): void {
    const color = this.canPay ? COLORS.White : COLORS.Red1;
    UH.SetText(this.viewNode.TxtCost, this.confirm_data.exchange_item_num, color);
  }

  private OnClickBuy(): void {
    const { limit_times, exchange_item_id } = this.confirm_data;
    if (this.isBuying || !this.holds()) return;
    // The unlimited marker is ruled out first, so its value is not mistaken for a used-up count.
    if (limit_times !== unlimited && limit_times <= 0) {
      PublicPopupCtrl.Inst().Center(Common.buy_limit);
    } else if (!this.canPay) {
      // The shop of the currency takes this window's place.
      if (exchange_item_id === CommonId.Gold || exchange_item_id === CommonId.Diamond) this.closeView();
      PublicPopupCtrl.Inst().ItemNotEnoughNotice(exchange_item_id);
    } else {
      this.buy();
    }
  }

  private buy(): void {
    const data = this.confirm_data;
    const isLimited = data.limit_times !== unlimited;
    // Counted down before the answer, in the very object given to InitData. With one purchase left
    // it drops to 0, and the next tap gets the limit notice; if the purchase is not proved, the
    // callback below restores it to 1.
    if (isLimited) data.limit_times--;
    // Must be read before buy_fun runs, because a balance that differs from it is the proof of the
    // purchase.
    const paid = Item.GetNum(data.exchange_item_id);
    this.isBuying = true;
    whenProved(
      BagData.Inst().BagItemData,
      () => Item.GetNum(data.exchange_item_id) !== paid,
      (isBought) => {
        // Taps are let in again whether or not the purchase was proved.
        this.isBuying = false;
        if (!isBought && isLimited) data.limit_times++;
      },
    );
    // Called last, so the wait is already set up even if the answer comes at once.
    data.buy_fun();
  }
}
