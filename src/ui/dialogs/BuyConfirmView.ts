/*
 * Shows one item with its price and lets the player buy it repeatedly without closing the window.
 * `InitData` fills the board, cell and price from the confirm data and watches the bag, so the
 * price colour follows what the player owns. A click passes the checks for a pending purchase, the
 * limit and the price, in that order, before `buy` runs the caller's `buy_fun`. The click and the
 * later answer share the pending flag and the remaining count.
 */
import { Common } from '#config/texts/shared';
import { COLORS } from '#framework/enums/COLORS';
import { CommonId } from '#framework/enums/CommonId';
import { BagData } from '#game/main/bag/BagData';
import { Item } from '#game/main/bag/Item';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '../BaseView';
import { BoardData } from '../BoardData';
import type { CommonBoard3 } from '../frames/CommonBoard3';
import { child } from '../nodes';
import { whenProved } from '../popups/proofs';
import { UH } from '../UH';
import { ViewLayer, ViewMask } from '../ViewLayer';
import { registView } from '../ViewRegistry';
import type { ItemCell } from '../widgets/ItemCell';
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
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Cell: child<ItemCell>(),
    IconCost: child<UILoader>(),
    TxtCost: child<UIText>(),
    BtnBuy: child<UIButton>(),
    TxtDesc: child<UIText>(),
  };
  private confirm_data!: ShopConfirmData;
  /** The last purchase is not answered yet. */
  private isBuying = false;

  override InitData(data: ShopConfirmData): void {
    this.confirm_data = data;
    const { Board, Cell, IconCost, BtnBuy, TxtDesc } = this.viewNode;
    Board.SetData(new BoardData(this, Item.GetName(data.item_id)));
    Cell.SetData(
      Item.Create({ item_id: data.item_id, num: data.item_num }, { is_num: true, is_click: false }),
    );
    UH.GoldIcon(IconCost, data.exchange_item_id);
    UH.SetText(TxtDesc, Item.GetDesc(data.item_id));
    BtnBuy.onClick(this.OnClickBuy, this);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushCost(), 'OtherChange');
    this.FlushCost();
  }

  private get canPay(): boolean {
    const { exchange_item_id, exchange_item_num } = this.confirm_data;
    // Owning exactly the price is enough: with a price of 50, 50 pays and 49 does not.
    return Item.GetNum(exchange_item_id) >= exchange_item_num;
  }

  private FlushCost(): void {
    const color = this.canPay ? COLORS.White : COLORS.Red1;
    UH.SetText(this.viewNode.TxtCost, this.confirm_data.exchange_item_num, color);
  }

  private OnClickBuy(): void {
    const { limit_times, exchange_item_id } = this.confirm_data;
    if (this.isBuying) return;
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
    // Counted down before the answer, in the object that `InitData` received: a limit of 2 becomes
    // 1 here and 2 again if the answer is negative. The unlimited marker stays untouched, since
    // counting it down would turn it into an ordinary limit.
    if (isLimited) data.limit_times--;
    this.isBuying = true;
    whenProved(
      BagData.Inst().BagItemData,
      () => true,
      (isBought) => {
        this.isBuying = false;
        if (!isBought && isLimited) data.limit_times++;
      },
    );
    // Called last, so the flag and the answer's callback are already in place if the purchase
    // changes the bag at once.
    data.buy_fun();
  }
}
