import { GetWay } from '#config/texts/shared';
import { COLORSTR } from '#framework/enums/COLORS';
import { RichTextOutLine } from '#framework/helpers/richText';
import { Item, type ItemSource } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GetWayData } from './GetWayData';
import { followWay, type GetWayItem } from './GetWayItem';

/** The pages of the controller "Detail". */
enum Detail {
  WithWays = 0,
  WithoutWays = 1,
}

/** More ways than these are scrolled. */
const mostWays = 5;

/** The parts of every window that tells about an item. */
export const itemInfoNodes = () => ({
  Name: child<UIText>(),
  ItemCall: child<ItemCell>(),
  Level: child<UIText>(),
  Desc: child<UIText>(),
  GetWayList: child<UIList>(),
});

/** Tells about an item and where to get it. */
@registView
export class ItemInfoView extends BaseView<Required<Pick<ItemSource, 'item_id'>>> {
  protected override viewRegcfg = {
    UIPackName: 'ItemInfo',
    ViewName: 'ItemInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = itemInfoNodes();

  override InitData({ item_id }: { item_id: number }): void {
    const { Name, ItemCall, Level, Desc } = this.viewNode;
    ItemCall.SetData(Item.Create({ item_id }, { is_click: false }));
    UH.SetText(Name, Item.GetName(item_id), Item.QuaColor(item_id));
    const level = Item.GetLevel(item_id);
    Level.visible = level > 0;
    UH.SetText(Level, RichTextOutLine(GetWay.LevelShow + level, COLORSTR.Black, 2));
    const desc = Item.GetDesc(item_id);
    Desc.visible = desc !== '';
    UH.SetText(Desc, desc);
    this.showWays(item_id);
  }

  private showWays(itemId: number): void {
    const ways = GetWayData.Inst().GetWayList(Item.GetConfig(itemId)?.get_way ?? '');
    this.view!.getController('Detail')!.selectedIndex =
      ways.length > 0 ? Detail.WithWays : Detail.WithoutWays;
    this.viewNode.GetWayList.SetData(ways, (row: GetWayItem) => this.OnClickWay(row));
    this.viewNode.GetWayList.fitContent(mostWays);
  }

  private OnClickWay(row: GetWayItem): void {
    followWay(row.GetData());
    this.closeView();
  }
}
