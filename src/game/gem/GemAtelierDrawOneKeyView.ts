/*
 * Lists what a drawing's layout needs and sells the missing gems for diamonds at a share of their
 * full price. The caller hands in a finished PurchaseDetail, which is painted once and not
 * refreshed while the window is open. Confirming checks the diamonds, sends the purchase and notes
 * the drawing in GemAtelierData, so that the gems can be laid there when they arrive.
 */
import { Language } from '#config/Language';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { tellLack } from '#game/bag/lacks';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { purchaseShare } from './GemAtelierConfig';
import { GemAtelierCtrl } from './GemAtelierCtrl';
import { GemAtelierData } from './GemAtelierData';
import type { LayoutNeed, PurchaseDetail } from './oneKeyInlay';

/**
 * The key under which askOnce knows this purchase; it is the same for all drawings.
 */
export const gemPurchase = 'gem purchase';

class GemAtelierDrawOneKeyCell extends BaseItem<LayoutNeed> {
  override viewNode = {
    name: child<UIText>(),
    item_cell: child<ItemCell>(),
    enough: child<UIObject>(),
    enough_low: child<UIObject>(),
    un_enough_t: child<UIText>(),
    GpPrice: child<UIObject>(),
    need_icon: child<UILoader>(),
    OldPrice: child<UIText>(),
    NowPrice: child<UIText>(),
  };

  override SetData(need: LayoutNeed): void {
    super.SetData(need);
    const nodes = this.viewNode;
    const { item_id, base_id, isHeld, need_num, need_cast } = need;
    // A need_num above 0 means gems must be bought, which shows the lack text and the prices. At 0
    // with isHeld false, enough_low is shown instead.
    const isBought = need_num > 0;
    UH.SetText(nodes.name, Item.GetName(item_id));
    nodes.item_cell.SetData(Item.Create({ item_id }));
    nodes.enough.visible = isHeld;
    nodes.enough_low.visible = !isHeld && !isBought;
    nodes.un_enough_t.visible = isBought;
    nodes.GpPrice.visible = isBought;
    // Names base_id, not item_id: the count is in gems of the base item, while the cell itself
    // shows the gem the layout wants.
    UH.SetText(
      nodes.un_enough_t,
      Format(Language.GemAtelier.OneKeyGemLackNeed, need_num, Item.GetName(base_id)),
    );
    UH.GoldIcon(nodes.need_icon, CommonId.Diamond);
    UH.SetText(nodes.OldPrice, need_cast);
    // With a need_cast of 100 the old price reads 100 and the new one 50.
    UH.SetText(nodes.NowPrice, need_cast * purchaseShare);
  }
}

/** Sells the gems that lack for a drawing's layout. */
@registView
export class GemAtelierDrawOneKeyView extends BaseView<PurchaseDetail> {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierDrawOneKey',
    ViewName: 'GemAtelierDrawOneKeyView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'DrawOneKeyCell', ExtendsClass: GemAtelierDrawOneKeyCell }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    List: child<UIList>(),
    BtnSure: child<UIButton>(),
    need_icon: child<UILoader>(),
    OldPrice: child<UIText>(),
    NowPrice: child<UIText>(),
  };

  override InitData(detail: PurchaseDetail): void {
    const { Board, List, BtnSure, need_icon, OldPrice, NowPrice } = this.viewNode;
    Board.SetData(new BoardData(this, Language.GemAtelier.GemDrawTitle));
    List.SetData(detail.list);
    UH.GoldIcon(need_icon, CommonId.Diamond);
    // Here need_num is the full price in diamonds for the whole list, unlike need_num of a single
    // cell, which counts gems.
    UH.SetText(OldPrice, detail.need_num);
    UH.SetText(NowPrice, detail.need_num * purchaseShare);
    BtnSure.onClick(() => this.buy(detail));
  }

  private buy({ drawing_id, need_num, send_list }: PurchaseDetail): void {
    // Tests the reduced price, the same as shown: at a full price of 300, holding 150 diamonds is
    // enough and 149 is not.
    if (Item.GetNum(CommonId.Diamond) < need_num * purchaseShare) {
      tellLack(CommonId.Diamond);
      return;
    }
    const data = GemAtelierData.Inst();
    const { flush_info } = data;
    // Taken before sending, so that any later tick of the counter reads as the arrival of the
    // gems.
    const before = flush_info.onekey_change;
    const isAsked = askOnce(
      gemPurchase,
      flush_info,
      () => flush_info.onekey_change !== before,
      () => GemAtelierCtrl.Inst().SendCSGemBuyReq(send_list),
    );
    // If the request was not taken, the window stays open and the drawing noted for an earlier
    // purchase is not overwritten.
    if (!isAsked) return;
    // Noted at once instead of on arrival, since the notice of bought gems only ticks a counter
    // and does not say which drawing they are for.
    data.onekey_drawing = drawing_id;
    this.closeView();
  }
}
