/*
 * Lists what a draw may bring in two lists, rare items and common ones, each row with its chance.
 * A subclass supplies the title and the rows; InitData asks for them and fills the board and both
 * lists. Nothing is watched, so the window shows the rates as they were when it was filled.
 */
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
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

/** What a draw may bring; the rate is in hundredths of a percent. */
export interface DrawRate {
  reward_id: ItemAmount;
  rate: number;
}

class CaveLootGaiItem extends BaseItem<DrawRate> {
  override viewNode = { Cell: child<ItemCell>(), pro: child<UIText>() };

  override SetData(row: DrawRate): void {
    super.SetData(row);
    this.viewNode.Cell.SetData(Item.Create(row.reward_id, { is_num: true }));
    // A rate of 1250 reaches the text as 12.5.
    UH.SetText(this.viewNode.pro, Format(Language.CaveLoot.GaiLu, row.rate / 100));
  }
}

/** In the tables, whether an item is rare. */
enum Rarity {
  Rare = 1,
  Common = 2,
}

/** Tells the chances of a draw: first those of its rare items. */
export abstract class DrawRatesView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'CaveLootPro',
    ViewName: 'CaveLootPro',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Ties the package's row component to the class above, which fills its cell and its text.
   */
  protected override extendsCfg = [{ ResName: 'CaveLootGaiItem', ExtendsClass: CaveLootGaiItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    zhenxi_list: child<UIList>(),
    common_list: child<UIList>(),
  };
  /**
   * Read in InitData, because a subclass's own field is not yet set while this class is being
   * constructed.
   */
  protected abstract readonly title: string;
  /**
   * Called once for each list, with 1 for rare and 2 for common; the subclass does the filtering.
   */
  protected abstract rates(rarity: number): readonly DrawRate[];

  override InitData(): void {
    const { viewNode: nodes } = this;
    nodes.Board.SetData(new BoardData(this, this.title));
    nodes.zhenxi_list.SetData(this.rates(Rarity.Rare));
    nodes.common_list.SetData(this.rates(Rarity.Common));
  }
}
