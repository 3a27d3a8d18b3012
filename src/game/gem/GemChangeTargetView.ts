/*
 * Opens a window with the gems that one gem can become. InitData takes the item id, fills the list
 * for it and waits for a click. The clicked entry goes to GemAtelierData, and the window closes.
 */
import { Language } from '#config/Language';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GemAtelierData } from './GemAtelierData';
import { GemKindItem } from './GemShowItem';
import { GetChangeSelectList } from './gemLists';

/** What a gem can be turned into. */
@registView
export class GemChangeTargetView extends BaseView<{ item_id: number }> {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierMixSure',
    ViewName: 'GemChangeTargetView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * GemKindItem leaves out the counts, since the list also holds gems of which the player has
   * none.
   */
  protected override extendsCfg = [
    { PkgName: 'CommonItem', ResName: 'GemShowItem', ExtendsClass: GemKindItem },
  ];
  protected override viewNode = { Board: child<CommonBoard3>(), GemList: child<UIList>() };

  override InitData({ item_id }: { item_id: number }): void {
    const { Board, GemList } = this.viewNode;
    Board.SetData(new BoardData(this, Language.GemAtelier.ChangeTarget));
    GemList.SetData(GetChangeSelectList(item_id));
    // Row data is the whole GemEntry, which GemShowItem hands to its base class. It is stored
    // before the window closes.
    GemList.on(UIEvent.ClickItem, (row: GemKindItem) => {
      GemAtelierData.Inst().SetChangeSelect(row.GetData());
      this.closeView();
    });
  }
}
