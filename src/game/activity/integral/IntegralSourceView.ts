/*
 * Opens a window that lists items with the points each of them gives. The rows come from the
 * config table through IntegralTurntableData, and the list hands each row to a SourceItemCell.
 * Nothing here depends on the server's state, so the window fills itself once and watches no data.
 */
import { Language } from '#config/Language';
import type { IntegralTurntableTable } from '#config/tables/events';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { IntegralTurntableData } from './IntegralTurntableData';

type Source = IntegralTurntableTable['item_configuration'][number];

/**
 * Gets its row from the list; the ResName in extendsCfg ties this class to the component of that
 * name.
 */
class SourceItemCell extends BaseItem<Source> {
  override viewNode = { Cell: child<ItemCell>(), Score: child<UIText>() };

  override SetData(source: Source): void {
    super.SetData(source);
    const { Cell, Score } = this.viewNode;
    // Created from the id alone, since the row tells what one kind of item is worth and not how
    // many the player owns.
    Cell.SetData(Item.Create({ item_id: source.consume_item }));
    UH.SetText(Score, Format(Language.IntegralTurntable.score, source.get_score));
  }
}

/** Tells which items bring points when they are used up. */
@registView
export class IntegralSourceView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'IntegralSource',
    ViewName: 'IntegralSourceView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'SourceItemCell', ExtendsClass: SourceItemCell }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Title: child<UIText>(),
    List: child<UIList>(),
  };

  /**
   * Without a loaded table the list is given an empty array, so the window still opens with its
   * texts.
   */
  override InitData(): void {
    const { Board, Title, List } = this.viewNode;
    const { source, consume } = Language.IntegralTurntable;
    Board.SetData(new BoardData(this, source));
    UH.SetText(Title, consume);
    List.SetData(IntegralTurntableData.Inst().GetIntegralSourceShowData());
  }
}
