/*
 * Lists the exchanges with what each takes and gives, and shows above them how much of the paid
 * item the player has. ExchangeGoldData supplies the rows and what is left of each, while the shop
 * keeps the counts and takes the order. A change in the shop's record or in the bag rebuilds the
 * page, so the counts and red dots follow every exchange without the cells watching anything.
 */
import { Language } from '#config/Language';
import type { ShopRow } from '#config/tables/shops';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ShopCtrl } from '../shop/ShopCtrl';
import { ShopData } from '../shop/ShopData';
import { ExchangeGoldData } from './ExchangeGoldData';

/**
 * Whether the bag covers the price. This only decides the red dot; a tap goes through mayPay
 * instead.
 */
const canPay = ({ exchange_item_id, exchange_item_num }: ShopRow) =>
  Item.GetNum(exchange_item_id) >= exchange_item_num;

/** What is given, and what it brings. */
class ExchangeGoldItem extends BaseItem<ShopRow> {
  override viewNode = {
    ItemCell1: child<ItemCell>(),
    ItemCell2: child<ItemCell>(),
    Title: child<UIText>(),
    Desc: child<UIText>(),
    BtnSure: child<CommonButtonBuy>(),
  };

  /**
   * The listener is set once for the cell and not in SetData, where each redraw would set it
   * again.
   */
  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnSure.onClick(() => this.exchange());
  }

  override SetData(row: ShopRow): void {
    super.SetData(row);
    const { ItemCell1, ItemCell2, Title, Desc, BtnSure } = this.viewNode;
    const { item_id, item_num, exchange_item_id, exchange_item_num } = row;
    const left = ExchangeGoldData.GetLeft(row);
    // The first cell is the price and the second the goods.
    ItemCell1.SetData(Item.Create({ item_id: exchange_item_id, num: exchange_item_num }, { is_num: true }));
    ItemCell2.SetData(Item.Create({ item_id, num: item_num }, { is_num: true }));
    UH.SetText(Title, Item.GetName(item_id));
    UH.SetText(Desc, Format(Language.ExchangeGold.LimitDesc, left));
    BtnSure.greyed = left === 0;
    // The dot needs both: with 2 left and a price of 10, it shows from 10 held items on, and with
    // none left it stays off however many are held.
    BtnSure.ShowRedPoint(left > 0 && canPay(row));
  }

  /**
   * Reads the row at the moment of the tap, so it orders what the cell shows now. The shop knows
   * the goods by the row's index.
   */
  private exchange(): void {
    const { index, exchange_item_id, exchange_item_num } = this.GetData();
    if (mayPay(exchange_item_id, exchange_item_num)) ShopCtrl.Inst().SendBuyReq(index);
  }
}

/** The welfare hub's page of what fragments can be exchanged for. */
class ExchangeGoldView extends HubPanel {
  override viewNode = {
    ItemList: child<UIList>(),
    ItemIcon: child<UILoader>(),
    ItemHave: child<UIText>(),
  };

  /**
   * Counts bought come from the shop's record and the held amount from the bag, so both are
   * watched.
   */
  protected override InitPanel(): void {
    this.AddSmartDataCare(ShopData.Inst().ResultData, () => this.Flush());
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.Flush(), 'OtherChange');
    this.Flush();
  }

  private Flush(): void {
    const { ItemList, ItemIcon, ItemHave } = this.viewNode;
    const rows = ExchangeGoldData.GetItemList();
    // The header has room for one item, so it takes the price item of the first row; rows that are
    // used up have been moved to the end.
    const paid = rows[0]?.exchange_item_id;
    ItemList.SetData(rows);
    // The list is set before this check, so an empty one is still shown as empty; only the icon
    // and the amount stay as they were.
    if (paid === undefined) return;
    UH.SetIcon(ItemIcon, Item.GetIconId(paid), ICON_TYPE.ITEM);
    UH.SetText(ItemHave, `x${Item.GetNum(paid)}`);
  }
}

/** For the hub that shows the page. */
export const exchangeGoldComponents: ExtendCfg[] = [
  { ResName: 'ExchangeGoldView', ExtendsClass: ExchangeGoldView },
  { ResName: 'ExchangeGoldItem', ExtendsClass: ExchangeGoldItem },
];
