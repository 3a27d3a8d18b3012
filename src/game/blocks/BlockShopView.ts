/*
 * Shows the block shop as one list of mixed lines: titles, pages of goods and spaces. Each line
 * picks its component by its shape, and a page passes its goods on to an inner list whose items
 * show the price and send the purchase. Whether something is sold out is worked out from the bag
 * and the buy counts, both when an item is drawn and when it is clicked. A change of the limits
 * rebuilds the whole list.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import type { ShopRow } from '#config/tables/shops';
import { CommonId } from '#framework/enums/CommonId';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { hooks } from '#framework/hooks';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ShopData } from '#game/offer/shop/ShopData';
import type { Currency } from '#game/widgets/Currency';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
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
import { GetShopShowList, type ShopLine } from './shopList';

/**
 * One name for all items of the shop, so at most one of them should hold it at a time.
 */
const buyAnchor = 'BlockShopBuy1';

class BlockShopViewTypeItem extends BaseItem<{ title: string }> {
  override viewNode = { TitleShow: child<UIText>() };

  override SetData({ title }: { title: string }): void {
    UH.SetText(this.viewNode.TitleShow, title);
  }
}

class BlockShopViewPageItem extends BaseItem<{ goods: ShopRow[] }> {
  override viewNode = { ShowList: child<UIList>() };

  override SetData({ goods }: { goods: ShopRow[] }): void {
    this.viewNode.ShowList.SetData(goods);
  }
}

class BlockShopViewMonoItem extends BaseItemGB<ShopRow> {
  override viewNode = {
    CellShow: child<ItemCell>(),
    NameShow: child<UIText>(),
    PriceShow: child<UIText>(),
    IconShow: child<UILoader>(),
    GpMask: child<UIObject>(),
  };
  /**
   * Whether this item has put itself forward as the anchor, and so is the one to withdraw it.
   */
  private isAnchor = false;

  override onConstruct(): void {
    super.onConstruct();
    // Attached once when the item is built. The row is read at the click, because SetData may have
    // given the item other goods since, and the stock is checked afresh then too.
    this.onClick(() => {
      if (isSoldOut(this.GetData())) PublicPopupCtrl.Inst().Center(Language.Common.buy_limit);
      else ShopData.Inst().sendBuy(this.GetData());
    });
  }

  override SetData(row: ShopRow): void {
    super.SetData(row);
    const { CellShow, NameShow, PriceShow, IconShow, GpMask } = this.viewNode;
    const { item_id, item_num: num } = row;
    CellShow.SetData(Item.Create({ item_id, num }, { is_click: false, is_num: true }));
    UH.SetText(NameShow, Item.QuaNameOL(item_id, 2));
    UH.SetText(PriceShow, row.exchange_item_num);
    UH.SetIcon(IconShow, Item.GetIconId(row.exchange_item_id), ICON_TYPE.ITEM);
    GpMask.visible = isSoldOut(row);
    // The tutorial lets the player buy what costs a coupon.
    this.setAnchor(row.exchange_item_id === couponId());
  }

  private setAnchor(isAnchor: boolean): void {
    // An item that does not hold the anchor must not clear it. If one item with a coupon price
    // registers itself and the next one costs something else, that second item does nothing here;
    // without the check it would wipe out the first.
    if (isAnchor || this.isAnchor) hooks.guideAnchor(buyAnchor, isAnchor ? this : null);
    this.isAnchor = isAnchor;
  }

  override onDestroy(): void {
    super.onDestroy();
    // Withdraws the anchor only if this item held it, so destroying other items leaves it in
    // place.
    this.setAnchor(false);
  }
}

/** A second model of a kind is good for nothing. */
function isSoldOut({ item_id, index, param }: ShopRow): boolean {
  // Ownership counts only for ids in the model table. Other goods, such as gifts, can be bought
  // again while some are still in the bag.
  const isOwned = Cfg.CfgBlockModelItemData?.[item_id] !== undefined && Item.GetNum(item_id) > 0;
  // A param of 0 sets no limit. With 3, two purchases leave the item on sale and the third sells
  // it out.
  return isOwned || (param > 0 && ShopData.Inst().GetBuyCount(index) >= param);
}

/**
 * Read at each call and not when the module loads, so it does not depend on the tables being there
 * by then; without them it is 0.
 */
const couponId = (): number => Cfg.CfgBlockData?.other[0]?.jimuquan_id ?? 0;

function componentOf(line: ShopLine): string {
  // The string has to be ruled out first, because the in operator throws on anything that is not
  // an object.
  if (line === 'space') return 'SpaceItem';
  return 'title' in line ? 'TypeItem' : 'PageItem';
}

/** Sells gifts with blocks in them, and models. */
@registView
export class BlockShopView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BlockShop',
    ViewName: 'BlockShopView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'TypeItem', ExtendsClass: BlockShopViewTypeItem },
    { ResName: 'PageItem', ExtendsClass: BlockShopViewPageItem },
    { ResName: 'MonoItem', ExtendsClass: BlockShopViewMonoItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    ShowList: child<UIList>(),
    CurrencyShow1: child<Currency>(),
    CurrencyShow2: child<Currency>(),
  };

  override InitData(): void {
    const { Board, CurrencyShow1, CurrencyShow2 } = this.viewNode;
    Board.SetData(new BoardData(this));
    CurrencyShow1.SetCurrencyId(CommonId.Diamond);
    CurrencyShow2.SetCurrencyId(couponId(), true);
    // Neither currency offers its add button in this window.
    for (const currency of [CurrencyShow1, CurrencyShow2]) currency.BtnAddShow(false);
    this.AddSmartDataCare(ShopData.Inst().ResultData, () => this.FlushShow(), 'is_limit_change');
    this.FlushShow();
  }

  private FlushShow(): void {
    const { ShowList } = this.viewNode;
    const lines = GetShopShowList();
    // Set before the data, so that the component of each line is known when the list builds its
    // rows. The function closes over these very lines, so both are replaced together on each
    // refresh.
    ShowList.rowFor = (index) => componentOf(lines[index]!);
    ShowList.SetData(lines);
  }
}
