/*
 * Lists the gems that can be raised and sends one request for those the player marks. The list's
 * selection is by row while `chosen` holds item ids, because a bag change refills the rows and a
 * row number may then mean another gem. Taps turn rows into ids, and flush turns ids back into
 * rows.
 */
import { Language } from '#config/Language';
import { BagData } from '#game/bag/BagData';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { askGems } from './askGems';
import { GemAtelierCtrl } from './GemAtelierCtrl';
import { GemShowItem } from './GemShowItem';
import { type GemEntry, GetGemUpList } from './gemLists';

/** Raises all gems of the chosen kinds at once. */
@registView
export class GemAtelierOneKeyView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierOneKey',
    ViewName: 'GemAtelierOneKeyView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { PkgName: 'CommonItem', ResName: 'GemShowItem', ExtendsClass: GemShowItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    List: child<UIList>(),
    BtnUp: child<UIButton>(),
    Tip: child<UIText>(),
  };
  /**
   * Kept in the order of the rows, so that a selected index finds its entry.
   */
  private entries: GemEntry[] = [];
  /** The chosen gems' item ids. */
  private chosen: number[] = [];

  override InitData(): void {
    const { Board, List, BtnUp, Tip } = this.viewNode;
    // Each opening starts with nothing marked.
    this.chosen = [];
    Board.SetData(new BoardData(this, Language.GemAtelier.GemOneKeyUp));
    UH.SetText(Tip, Language.GemAtelier.GemUpTip);
    BtnUp.onClick(this.onUp, this);
    List.on(UIEvent.ClickItem, () => {
      this.chosen = List.selection.indices.map((index) => this.entries[index]!.item_id);
    });
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'GemItemChange');
    this.flush();
  }

  private flush(): void {
    const { List } = this.viewNode;
    this.entries = GetGemUpList();
    // The old selection is cleared before the new rows are set, then rebuilt from the ids: a
    // chosen gem that moves from row 2 to row 1 is marked at 1.
    List.selection.clear();
    List.SetData(this.entries);
    this.entries.forEach(({ item_id }, index) => {
      if (this.chosen.includes(item_id)) List.selection.add(index);
    });
  }

  private onUp(): void {
    askGems(this.chosen, () => GemAtelierCtrl.Inst().SendCSGemOneKeyUpLevelReq(this.chosen));
  }
}
