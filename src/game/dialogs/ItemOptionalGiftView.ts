import type { GiftEntry } from '#config/tables/items';
import { Common } from '#config/texts/shared';
import { bit } from '#framework/helpers/bit';
import { BagCtrl } from '#game/bag/BagCtrl';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILabel } from '#platform/ui/UILabel';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { CountView } from './CountView';
import { PublicPopupCtrl } from './PublicPopupCtrl';

/** An entry to choose; its cell leaves the tap to the row. */
class OptionalItem extends BaseItemGB<GiftEntry> {
  override viewNode = { ItemCell: child<ItemCell>() };

  override SetData(entry: GiftEntry): void {
    super.SetData(entry);
    this.viewNode.ItemCell.SetData(Item.Create(entry, { is_num: true, is_click: false }));
  }
}

const nothing = -1;
/** More than these are scrolled. */
const mostEntries = 12;

/** Opens gifts of which the player gets the entry of his choice. */
@registView
export class ItemOptionalGiftView extends CountView<{ itemId: number }> {
  protected override viewRegcfg = {
    UIPackName: 'ItemInfo',
    ViewName: 'ItemOptionalGiftView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'OptionalItem', ExtendsClass: OptionalItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Name: child<UIText>(),
    Desc: child<UIText>(),
    Num: child<UILabel>(),
    ItemCell: child<ItemCell>(),
    ItemList: child<UIList>(),
    BtnUse: child<UIButton>(),
    BtnSub: child<UIButton>(),
    BtnAdd: child<UIButton>(),
  };
  private item_id = 0;
  private maxNum = 1;
  private ItemIndex = nothing;

  override InitData({ itemId }: { itemId: number }): void {
    this.item_id = itemId;
    this.maxNum = Item.GetNum(itemId);
    const { Board, Name, Desc, ItemCell, ItemList, BtnUse, BtnSub, BtnAdd } = this.viewNode;
    Board.SetData(new BoardData(this));
    Name.outline = { color: Item.QuaColorOL(itemId), width: 2 };
    UH.SetText(Name, Item.GetName(itemId), Item.QuaColor(itemId));
    UH.SetText(Desc, Item.GetDesc(itemId));
    ItemCell.SetData(Item.Create({ itemId }, { is_click: false }));
    ItemList.SetData(Item.GetGiftlist(itemId), (row: OptionalItem) => this.OnClickItem(row), nothing);
    ItemList.fitContent(mostEntries);
    BtnUse.onClick(this.OnClickUse, this);
    BtnSub.onClick(this.OnClickReduce, this);
    BtnAdd.onClick(this.OnClickAdd, this);
    this.FlushNum();
  }

  /** A tap on the chosen entry tells about it. */
  private OnClickItem(row: OptionalItem): void {
    const { selectedIndex } = this.viewNode.ItemList;
    if (selectedIndex === this.ItemIndex) Item.OnItemInfo(Item.Create(row.GetData()));
    this.ItemIndex = selectedIndex;
  }

  protected override refuseMore(): string | undefined {
    return this.cur_num >= this.maxNum ? Common.NotEnoughNum : undefined;
  }

  protected override FlushNum(): void {
    this.viewNode.Num.title = this.cur_num;
  }

  private OnClickUse(): void {
    if (this.ItemIndex === nothing) {
      PublicPopupCtrl.Inst().Center(Common.ItemSelect);
      return;
    }
    BagCtrl.Inst().SendUseItem(this.item_id, this.cur_num, bit.flag([this.ItemIndex]));
    this.closeView();
  }
}
