/*
 * Lists the harness pieces of one slot type and opens a menu when one is clicked; the concrete
 * views choose the slot and the kind of menu. Their InitData calls showList, which titles the
 * board, gives the list its click handler, subscribes to the mount data and fills the list. From
 * then on every 'needflush' mark runs flush, which reads the slot field afresh, so a subclass can
 * change the slot and call flush itself.
 */
import { Language } from '#config/Language';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { MountData } from '../MountData';
import { type HarnessMenu, openHarnessMenu } from './harnessMenu';
import { GetHarnessList, type HarnessDetail } from './harnessPieces';

class MountEquipBagItem extends BaseItemGB<HarnessDetail> {
  override viewNode = { ItemCell: child<ItemCell>(), ItemName: child<UIText>() };

  override SetData(detail: HarnessDetail): void {
    super.SetData(detail);
    const { id, name } = detail.row;
    this.viewNode.ItemCell.SetData(Item.Create({ item_id: id }, { is_click: false }));
    UH.SetText(this.viewNode.ItemName, name);
  }
}

export const listNodes = () => ({
  Board: child<CommonBoard2>(),
  BagList: child<UIList>(),
  empty: child<UIObject>(),
  emptytitle: child<UIText>(),
});

/** The pieces that are not worn, of one slot type at a time. */
export abstract class HarnessListView<Param = unknown> extends BaseView<Param> {
  protected override extendsCfg = [{ ResName: 'BagItem', ExtendsClass: MountEquipBagItem }];
  protected override viewNode = listNodes();
  /**
   * Picks both the pieces and the slot name in the empty hint, so it has to be set before flush
   * runs; it starts at the first slot type.
   */
  protected slot = 0;
  protected abstract readonly menu: HarnessMenu;

  protected showList(title: string): void {
    const { Board, BagList } = this.viewNode;
    Board.SetData(new BoardData(this, title));
    // The handler goes in with an empty list because flush passes the pieces alone and counts on
    // this handler staying set.
    BagList.SetData([], (cell: MountEquipBagItem) => {
      // The piece is read from the cell at the click, so a cell that has since been given other
      // data opens the menu for what it shows now.
      openHarnessMenu(this.menu, cell.GetData().piece.index, cell);
    });
    this.AddSmartDataCare(MountData.Inst().flush_info, () => this.flush(), 'needflush');
    this.flush();
  }

  protected flush(): void {
    const { BagList, empty, emptytitle } = this.viewNode;
    const { EmptyEquip, EquipTypeName } = Language.Mount;
    const pieces = GetHarnessList(this.slot);
    BagList.SetData(pieces);
    empty.visible = pieces.length === 0;
    UH.SetText(emptytitle, EmptyEquip + EquipTypeName[this.slot]);
  }
}
