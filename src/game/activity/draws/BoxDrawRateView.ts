import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { TabCfg } from '#ui/frames/BoardCfg';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { BoxDrawType } from './BoxDrawType';
import type { BoxDrawParam, BoxPrize } from './boxDraws';

class BoxDrawRateItem extends BaseItem<BoxPrize> {
  override viewNode = { Cell: child<ItemCell>(), TxtName: child<UIText>(), TxtRate: child<UIText>() };

  override SetData({ win: [item], rate }: BoxPrize): void {
    if (item === undefined) return;
    const { Cell, TxtName, TxtRate } = this.viewNode;
    Cell.SetData(Item.Create(item, { is_num: true }));
    UH.SetText(TxtName, Item.QuaNameOL(item.item_id));
    UH.SetText(TxtRate, `${rate / 100}%`);
  }
}

/** The best prizes of a box, set off from the others. */
class BoxDrawSpecialItem extends BaseItem<readonly BoxPrize[]> {
  override viewNode = { List: child<UIList>() };

  override SetData(prizes: readonly BoxPrize[]): void {
    this.viewNode.List.SetData(prizes);
  }
}

const specialPrizes = 2;

/** The rows of a box; the best prizes of the best box with inscriptions make one row. */
export function rateRows({ ad_type, rate_func }: BoxDrawParam, box: BoxDrawType) {
  const prizes = rate_func(box);
  const hasSpecial = ad_type === AdType.inscription_tower_draw && box === BoxDrawType.High;
  return hasSpecial ? [prizes.slice(0, specialPrizes), ...prizes.slice(specialPrizes)] : prizes;
}

/** The chances of everything that the boxes may bring. */
@registView
export class BoxDrawRateView extends BaseView<BoxDrawParam> {
  protected override viewRegcfg = {
    UIPackName: 'BoxDrawRate',
    ViewName: 'BoxDrawRateView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'BoxDrawRateItem', ExtendsClass: BoxDrawRateItem },
    { ResName: 'BoxDrawSpecialItem', ExtendsClass: BoxDrawSpecialItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    List: child<UIList>(),
    TabList: child<UIList>(),
  };

  override InitData(param: BoxDrawParam): void {
    const { Board, List, TabList } = this.viewNode;
    const { RateTitle, RateTag } = Language.Pet;
    Board.SetData(new BoardData(this, RateTitle));
    const show = (box: BoxDrawType) => {
      const rows = rateRows(param, box);
      List.rowFor = (index) => (Array.isArray(rows[index]) ? 'BoxDrawSpecialItem' : 'BoxDrawRateItem');
      List.SetData(rows);
    };
    const tabs: TabCfg[] = RateTag.map((titleName) => ({ titleName }));
    TabList.SetData(tabs, () => show(TabList.selectedIndex), BoxDrawType.Normal);
    show(BoxDrawType.Normal);
  }
}
