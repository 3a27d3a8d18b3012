import type { GiftEntry } from '#config/tables/items';
import { Common } from '#config/texts/shared';
import { Format } from '#framework/helpers/Format';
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
import { GetWayData } from './GetWayData';
import { followWay, type GetWayItem } from './GetWayItem';
import { PublicPopupCtrl } from './PublicPopupCtrl';

/** What one use of the item gives. */
class RewardItem extends BaseItemGB<GiftEntry> {
  override viewNode = { ItemCell: child<ItemCell>() };

  override SetData(entry: GiftEntry): void {
    super.SetData(entry);
    this.viewNode.ItemCell.SetData(Item.Create(entry, { is_num: true }));
  }
}

/** More than these are scrolled. */
const most = { gifts: 8, ways: 3 };

/** Uses items of the bag, as many at once as the player likes. */
@registView
export class ItemInfoUseView extends CountView<{ itemId: number }> {
  protected override viewRegcfg = {
    UIPackName: 'ItemInfoUse',
    ViewName: 'ItemInfoUseView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'RewardItem', ExtendsClass: RewardItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    ItemCell: child<ItemCell>(),
    Desc: child<UIText>(),
    RewardList: child<UIList>(),
    GetWayList: child<UIList>(),
    BtnUse: child<UIButton>(),
    BtnReduce: child<UIButton>(),
    BtnAdd: child<UIButton>(),
    ItemNum: child<UILabel>(),
  };
  private itemId = 0;

  override InitData({ itemId }: { itemId: number }): void {
    this.itemId = itemId;
    const { Board, ItemCell, Desc, RewardList, GetWayList, BtnUse, BtnReduce, BtnAdd } = this.viewNode;
    Board.SetData(new BoardData(this, Item.GetName(itemId)));
    ItemCell.SetData(Item.Create({ itemId, num: this.maxNum }, { is_num: true, is_click: false }));
    UH.SetText(Desc, Item.GetDesc(itemId));
    const gifts = Item.GetGiftlist(itemId);
    RewardList.visible = gifts.length > 0;
    RewardList.SetData(gifts);
    RewardList.fitContent(most.gifts);
    const ways = GetWayData.Inst().GetWayList(Item.GetConfig(itemId)?.get_way ?? '');
    GetWayList.visible = ways.length > 0;
    GetWayList.SetData(ways, (row: GetWayItem) => this.OnClickWay(row));
    GetWayList.fitContent(most.ways);
    BtnUse.onClick(this.OnClickUse, this);
    BtnReduce.onClick(this.OnClickReduce, this);
    BtnAdd.onClick(this.OnClickAdd, this);
    this.SetNum(Math.max(this.maxNum, 1));
  }

  private get maxNum(): number {
    return Item.GetNum(this.itemId);
  }

  protected override refuseMore(): string | undefined {
    return this.cur_num >= this.maxNum ? Common.NotEnoughNum : undefined;
  }

  protected override FlushNum(): void {
    this.viewNode.ItemNum.title = this.cur_num;
  }

  private OnClickUse(): void {
    const { itemId, cur_num } = this;
    PublicPopupCtrl.Inst().DialogTips2({
      desc: Format(Common.ItemUseAlert, cur_num, Item.QuaNameOL(itemId)),
      confirmText: Common.use,
      hasCancel: true,
      cb: () => {
        BagCtrl.Inst().SendUseItem(itemId, cur_num);
        this.closeView();
      },
    });
  }

  private OnClickWay(row: GetWayItem): void {
    followWay(row.GetData());
    this.closeView();
  }
}
