import { BagData } from '#game/bag/BagData';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import type { GemShowItem } from './GemShowItem';
import { type GemEntry, GetGemUpList } from './gemLists';

/** A window in which one of the loose gems is picked; it stays picked while the bag changes. */
export abstract class GemPickView extends BaseView {
  protected abstract override viewNode: { GemList: UIList };
  protected picked: GemEntry | undefined;

  /** Shows what can be done with the picked gem. */
  protected abstract showPicked(): void;

  override InitData(): void {
    this.picked = undefined;
    this.viewNode.GemList.on(UIEvent.ClickItem, (row: GemShowItem) => this.pick(row.GetData()));
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'GemItemChange');
    this.flush();
  }

  protected pick(gem: GemEntry): void {
    this.picked = gem;
    this.showPicked();
  }

  private flush(): void {
    const { GemList } = this.viewNode;
    const entries = GetGemUpList();
    GemList.SetData(entries);
    GemList.selectedIndex = entries.findIndex(({ item_id }) => item_id === this.picked?.item_id);
    this.showPicked();
  }
}
