/*
 * Fills a window with the details of one find, taken from the `Item` it is opened with. Name, kind
 * and description are looked up by the item's id, while the record size comes from what the server
 * has told `FishData`. All of it is set once in `InitData`, and nothing here follows later
 * changes.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FishData } from './FishData';

/** Tells about a find of the digging mode. */
@registView
export class FishInfoView extends BaseView<Item> {
  protected override viewRegcfg = {
    UIPackName: 'FishInfo',
    ViewName: 'FishInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    NameShow: child<UIText>(),
    RecordShow: child<UIText>(),
    DescShow: child<UIText>(),
    CellShow: child<ItemCell>(),
  };

  override InitData({ vo, item_id }: Item): void {
    const { Board, NameShow, RecordShow, DescShow, CellShow } = this.viewNode;
    const { BoxTypeShows, FishInfo } = Language.Fish;
    // A find without a record is shown with size 0.
    const size = FishData.Inst().GetWaBaoIntegrityInfoItem(item_id)?.maxIntegrity ?? 0;
    Board.SetData(new BoardData(this, Item.GetName(item_id)));
    // The cell gets a new item made from the same `vo`, so that clicks are turned off for this
    // cell and the item passed in keeps its own options.
    CellShow.SetData(Item.Create(vo, { is_click: false }));
    UH.SetText(NameShow, BoxTypeShows[Item.GetWaBaoType(item_id)]);
    UH.SetText(RecordShow, Format(FishInfo.RecordShow, size));
    UH.SetText(DescShow, Item.GetDesc(item_id));
  }
}
