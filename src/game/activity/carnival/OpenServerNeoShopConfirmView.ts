import { Language } from '#config/Language';
import { COLORS } from '#framework/enums/COLORS';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { goodsNodes, showGoods } from '#game/dialogs/goods';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import { RechargeType } from '#game/orders/RechargeType';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { OpenServerCtrl } from './OpenServerCtrl';
import { type NeoShopEntry, OpenServerData } from './OpenServerData';
import { NEO_SHOP_REQ_TYPE } from './requestTypes';

/** What the shop has in a slot now. */
const goodIn = (slot: number) =>
  OpenServerData.Inst()
    .GetNeoShopParam()
    .shop_list.find(({ seq }) => seq === slot);

/** What the purchase of a slot's good is asked by. */
export const marketPurchase = (slot: number): string => `market shop ${slot}`;

/** Asks before a good of the market shop is bought. */
@registView
export class OpenServerNeoShopConfirmView extends BaseView<NeoShopEntry> {
  protected override viewRegcfg = {
    UIPackName: 'OpenServerActExtra',
    ViewName: 'NeoShopBuyConfirmView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = { ...goodsNodes(), direct: child<UIObject>() };
  private good!: NeoShopEntry;

  override InitData(good: NeoShopEntry): void {
    this.good = good;
    const { IconCost, TxtCost, BtnBuy, direct } = this.viewNode;
    const { item_id, need_num } = good.buy_param;
    const isMoney = item_id === 0;
    const canPay = isMoney || Item.GetNum(item_id) >= need_num;
    showGoods(this, this.viewNode, {
      item_id: good.item.item_id,
      item_num: good.item.num,
      exchange_item_id: item_id,
    });
    IconCost.visible = !isMoney;
    direct.visible = isMoney;
    UH.SetText(
      TxtCost,
      isMoney ? RechargeData.GoldToMoney(need_num) : need_num,
      canPay ? COLORS.White : COLORS.Red1,
    );
    BtnBuy.onClick(this.OnClickBuy, this);
    this.AddSmartDataCare(
      OpenServerData.Inst().flush_info,
      () => {
        if (!this.isOnSale()) this.closeView();
      },
      'neoshop_needflush',
    );
  }

  /** The shop sells by slot, and a refresh puts another good there. */
  private isOnSale(): boolean {
    const { seq, item, buy_param } = this.good;
    const now = goodIn(seq);
    return (
      !OpenServerData.Inst().IsOver(Mod.OpenServer.NeoShop) &&
      now?.is_effect === true &&
      now.item.item_id === item.item_id &&
      now.item.num === item.num &&
      now.buy_param.item_id === buy_param.item_id &&
      now.buy_param.need_num === buy_param.need_num
    );
  }

  private OnClickBuy(): void {
    const { seq, item, buy_param, buyed_times } = this.good;
    const { item_id, need_num } = buy_param;
    const { NeoShopbuyDiaError, NeoShopPriceLack } = Language.OpenServer;
    if (this.isOnSale()) {
      if (item_id === 0) {
        buyOffer(RechargeType.MARKET_SHOP, need_num, Item.GetName(item.item_id), seq);
      } else if (Item.GetNum(item_id) < need_num) {
        const lack =
          item_id === CommonId.Diamond ? NeoShopbuyDiaError : Item.GetName(item_id) + NeoShopPriceLack;
        PublicPopupCtrl.Inst().Center(lack);
        return;
      } else {
        const isAsked = askOnce(
          marketPurchase(seq),
          OpenServerData.Inst().flush_info,
          () => goodIn(seq)?.buyed_times !== buyed_times,
          () => OpenServerCtrl.Inst().SendCSMarketShopReq(NEO_SHOP_REQ_TYPE.BUY_GIFT, seq),
        );
        if (!isAsked) return;
      }
    }
    this.closeView();
  }
}
