/*
 * Fills a list row with a block and its inlay mark; the type parameter lets a list use entries
 * that carry more than the plain block.
 */
import type { ItemCellBlock } from '#game/widgets/ItemCellBlock';
import type { UIObject } from '#platform/ui/UIObject';
import type { PB_SCBlockNode } from '#proto';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';

/** A block of the player, marked when it sits on a model. */
export class BlockBagItem<Entry extends PB_SCBlockNode = PB_SCBlockNode> extends BaseItemGB<Entry> {
  override viewNode = { CellShow: child<ItemCellBlock>(), GpInlay: child<UIObject>() };

  override SetData(block: Entry): void {
    super.SetData(block);
    this.viewNode.CellShow.SetData(block);
    // A mapId of 0 means that the block is free.
    this.viewNode.GpInlay.visible = block.mapId > 0;
  }
}
