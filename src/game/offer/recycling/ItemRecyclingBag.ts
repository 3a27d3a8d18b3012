/*
 * Lets the player choose items from the bag and sends them to the statue, previewing the progress
 * they would bring. The choice is held as item ids in chosen, while the list widget knows only
 * positions; flushList and choose translate between the two. After any change of list or selection
 * choose must run, as it renews the ids and then the preview.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ItemRecyclingCtrl } from './ItemRecyclingCtrl';
import { ItemRecyclingData, type RecyclingEntry } from './ItemRecyclingData';

class ItemCellRecyItem extends BaseItemGB<RecyclingEntry> {
  override viewNode = { Name: child<UIText>(), Cell: child<ItemCell>(), RbTxt: child<UIText>() };

  override SetData(entry: RecyclingEntry): void {
    super.SetData(entry);
    const { Name, Cell, RbTxt } = this.viewNode;
    const { itemId, num } = entry;
    UH.SetText(Name, Item.QuaNameOL(itemId, 2));
    Cell.SetData(Item.Create({ item_id: itemId }, { is_click: false }));
    UH.SetText(RbTxt, DataHelper.ConverMoney(num));
  }
}

/** Where the player picks what the statue gets. */
@registView
export class ItemRecyclingBag extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ItemRecyclingBag',
    ViewName: 'ItemRecyclingBag',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ItemCellRecy', ExtendsClass: ItemCellRecyItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnSelect: child<UIObject>(),
    BtnSend: child<UIObject>(),
    ExpBar: child<UIProgressBar>(),
    Level: child<UIText>(),
    ExpValue: child<UIText>(),
    List: child<UIList>(),
    NoneDesc: child<UIObject>(),
  };
  /**
   * The entries now in the list widget. Selected positions are looked up here, so both have to be
   * replaced together.
   */
  private list: RecyclingEntry[] = [];
  /** The chosen items; the list may change under the player's finger. */
  private chosen: number[] = [];

  override InitData(): void {
    const { Board, BtnSelect, BtnSend, List } = this.viewNode;
    Board.SetData(new BoardData(this, Language.ItemRecycling.Title2));
    BtnSelect.onClick(this.OnClickSelect, this);
    BtnSend.onClick(this.OnClickSend, this);
    List.on(UIEvent.ClickItem, () => this.choose());
    this.AddSmartDataCare(ItemRecyclingData.Inst().FlushData, () => this.flushList(), 'flush_bag');
    // A change of the statue's info redraws only the bar and leaves the list and the choice as
    // they are.
    this.AddSmartDataCare(ItemRecyclingData.Inst().FlushData, () => this.flushExp(), 'flush_info');
    this.flushList();
  }

  private flushList(): void {
    const { List, NoneDesc } = this.viewNode;
    this.list = ItemRecyclingData.Inst().bag_list;
    List.SetData(this.list);
    // Positions may have shifted with the new entries, so the selection is rebuilt from the ids.
    // If item 7 was chosen at position 2 and an entry above it is gone, it is selected again at
    // position 1.
    List.selection.clear();
    this.list.forEach(({ itemId }, index) => {
      if (this.chosen.includes(itemId)) List.selection.add(index);
    });
    NoneDesc.visible = this.list.length === 0;
    // Reading the selection back drops chosen items that have left the bag. It also draws the bar,
    // which is why InitData needs no call of its own for that.
    this.choose();
  }

  private choose(): void {
    this.chosen = this.viewNode.List.selection.indices.map((index) => this.list[index]!.itemId);
    this.flushExp();
  }

  private flushExp(): void {
    const data = ItemRecyclingData.Inst();
    const { exp, level } = data;
    const { Level, ExpBar, ExpValue } = this.viewNode;
    // Whole entries are passed on, not just ids, so their amounts are at hand for the sum.
    const gain = data.GetExpOf(this.list.filter(({ itemId }) => this.chosen.includes(itemId)));
    const need = data.GetNeed();
    UH.SetText(Level, Format(Language.Common.LevelShow, level));
    ExpBar.max = need || 1;
    ExpBar.value = need === 0 ? 1 : exp;
    // The second value marks where the bar would get to, capped at the level's need. With 40 of
    // 100 and a gain of 80 it stands at 100, while the text still names the full 80.
    ExpBar.value2 = need === 0 || gain === 0 ? 0 : Math.min(exp + gain, need);
    const { MaxLevel, ExpValue: progress, ExpValue2 } = Language.ItemRecycling;
    if (need === 0) UH.SetText(ExpValue, MaxLevel);
    else UH.SetText(ExpValue, gain > 0 ? Format(ExpValue2, exp, gain, need) : Format(progress, exp, need));
  }

  /** Chooses everything, or nothing when everything is chosen. */
  private OnClickSelect(): void {
    const { selection } = this.viewNode.List;
    // Comparing lengths is enough, because the chosen ids are read from this same list. With an
    // empty list both are 0 and the selection is just cleared.
    if (this.chosen.length === this.list.length) selection.clear();
    else selection.all();
    this.choose();
  }

  private OnClickSend(): void {
    const { MaxLevel, NoSelect } = Language.ItemRecycling;
    // The highest level is checked first, so the player hears of it even with nothing chosen.
    if (ItemRecyclingData.Inst().GetNeed() === 0) PublicPopupCtrl.Inst().Center(MaxLevel);
    else if (this.chosen.length === 0) PublicPopupCtrl.Inst().Center(NoSelect);
    else {
      // Only the ids are sent, without amounts. The view closes without waiting for an answer; the
      // statue's view reacts once the data changes.
      ItemRecyclingCtrl.Inst().SendItemRecycleLevelUpReq(this.chosen);
      this.closeView();
    }
  }
}
