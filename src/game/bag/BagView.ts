import type { BagTable } from '#config/tables/bag';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { uiRoot } from '#platform/ui/UIRoot';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { BagData } from './BagData';
import { BagViewData } from './BagViewData';
import type { CfgItem } from './CfgItem';
import { Item } from './Item';
import { useItem } from './useItem';

class BagTabBtn extends BaseItemGB<BagTable['bag'][number]> {
  override viewNode = { title: child<UIText>(), title_select: child<UIText>() };

  override SetData(row: BagTable['bag'][number]): void {
    super.SetData(row);
    UH.SetText(this.viewNode.title, row.name);
    UH.SetText(this.viewNode.title_select, row.name);
  }
}

class BagItem extends BaseItem<CfgItem> {
  override viewNode = { ItemCell: child<ItemCell>(), BtnUse: child<UIObject>(), TxtName: child<UIText>() };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnUse.onClick(() => useItem(this.GetData().item_id));
  }

  override SetData(entry: CfgItem): void {
    super.SetData(entry);
    this.viewNode.ItemCell.SetData(Item.Create(entry, { is_num: true }));
    UH.SetText(this.viewNode.TxtName, Item.GetName(entry.item_id));
  }
}

/** What the player owns, by tabs. */
@registView
export class BagView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BagView',
    ViewName: 'BagView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.Block,
  };
  protected override extendsCfg = [
    { ResName: 'BagTabBtn', ExtendsClass: BagTabBtn },
    { ResName: 'BagItem', ExtendsClass: BagItem },
  ];
  protected override viewNode = {
    TabList: child<UIList>(),
    ItemsList: child<UIList>(),
    ObjEmpty: child<UIObject>(),
    BtnReturn: child<UIObject>(),
  };

  override InitListener(): void {
    this.WindowSizeChange();
  }

  /** The page uses the whole height of the screen. */
  override WindowSizeChange(): void {
    const view = this.view!;
    view.setSize(view.width, uiRoot.height);
    view.center(uiRoot);
  }

  override InitData(): void {
    const { TabList, BtnReturn } = this.viewNode;
    BtnReturn.onClick(this.closeView, this);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.showItems(), 'All');
    TabList.SetData(BagViewData.Inst().GetConfig()?.bag, () => this.onTab());
  }

  /** Each tab begins at its first item; what arrives later moves nothing. */
  private onTab(): void {
    this.showItems();
    this.viewNode.ItemsList.scrollPane.toStart();
  }

  private showItems(): void {
    const { TabList, ItemsList, ObjEmpty } = this.viewNode;
    const items = BagViewData.Inst().GetItemsByBagIndex(Math.max(TabList.selectedIndex, 0));
    ItemsList.SetData(items);
    ObjEmpty.visible = items.length === 0;
  }
}
