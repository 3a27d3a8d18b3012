/*
 * Shows inscriptions in groups. The panel gives the groups of GetAtlasList to its outer list, a
 * group writes its title and hands its ids to an inner list, and a cell turns an id into an item
 * to draw.
 */
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { type AtlasGroup, GetAtlasList } from './atlas';

class InscriptionAtlasCell extends BaseItem<number> {
  override viewNode = { ItemCell: child<ItemCell>() };

  override SetData(item_id: number): void {
    super.SetData(item_id);
    // The list carries bare ids while ItemCell wants an item, so one is made here for display.
    this.viewNode.ItemCell.SetData(Item.Create({ item_id }));
  }
}

class InscriptionAtlasShow extends BaseItem<AtlasGroup> {
  override viewNode = { title: child<UIText>(), list: child<UIList>() };

  override SetData(group: AtlasGroup): void {
    super.SetData(group);
    UH.SetText(this.viewNode.title, group.title);
    this.viewNode.list.SetData(group.ids);
  }
}

/** Every inscription that there is. */
export class InscriptionAtlasPanel extends BasePanel {
  /**
   * Ties the two components to the classes above; the lists reach their SetData through this.
   */
  protected override extendsCfg = [
    { ResName: 'AtlasShow', ExtendsClass: InscriptionAtlasShow },
    { ResName: 'AtlasCell', ExtendsClass: InscriptionAtlasCell },
  ];
  protected override viewNode = { atlas_list: child<UIList>() };

  override InitPanelData(): void {
    this.viewNode.atlas_list.SetData(GetAtlasList());
  }
}
