/*
 * Shows a block by the quality of its id and hands its list one number per position, unpacked from
 * the decimal digits of `color`.
 */
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** A block; `color` has a decimal digit per position. */
export interface BlockPiece {
  blockId: number;
  color: number;
}

/** The positions of a block. */
export const BLOCK_POS_NUM = 9;

export class ItemCellBlock extends BaseItemGB<BlockPiece> {
  override viewNode = { QuaIcon: child<UILoader>(), BlockList: child<UIList>() };

  override SetData(block: BlockPiece): void {
    super.SetData(block);
    UH.SpriteName(this.viewNode.QuaIcon, 'CommonAtlas', `PinZhi${Item.GetQuality(block.blockId)}`);
    // A number drops its leading zeros, so they are put back: 1020 becomes "000001020" and then
    // [0,0,0,0,0,1,0,2,0].
    const digits = String(block.color).padStart(BLOCK_POS_NUM, '0');
    this.viewNode.BlockList.SetData(Array.from(digits, Number));
  }
}
