/*
 * Shows the showcase as one scrolling list that mixes three kinds of row: a top, a head for each
 * digging type and two rows of slots under each head. Flush builds the rows as one array and tells
 * the list which resource fits each index; the cell classes then fill themselves from their row.
 * The red dot is refreshed apart from the list, because it also depends on the bag and on the book
 * data. Raising the level is left to FishBoxUpView, opened from here.
 */
import { Language } from '#config/Language';
import { BagData } from '#game/bag/BagData';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { openHelp } from '#ui/frames/openHelp';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { FishConfig } from '../FishConfig';
import { FishData } from '../FishData';
import { FishBoxUpView } from './FishBoxUpView';
import { FishBoxViewAttrItem, FishBoxViewShowItem } from './FishBoxViewShowItem';
import { type ShowcaseSlot, showcaseSlots, slotHint } from './showcaseSlots';

const helpText = 9;

/** The cabinet's top, the head of a digging type, or half a row of its slots. */
type ShelfRow = null | number | readonly ShowcaseSlot[];

/**
 * Its row carries null, so it has nothing to fill in and needs no SetData of its own.
 */
class FishBoxViewTopItem extends BaseItem<null> {}

class FishBoxViewTypeItem extends BaseItem<number> {
  override viewNode = { NameShow: child<UIText>() };

  override SetData(type: number): void {
    super.SetData(type);
    UH.SetText(this.viewNode.NameShow, Language.Fish.BoxTypeShows[type]);
  }
}

class FishBoxViewListItem extends BaseItem<readonly ShowcaseSlot[]> {
  override viewNode = { ShowList: child<UIList>() };

  override SetData(slots: readonly ShowcaseSlot[]): void {
    super.SetData(slots);
    this.viewNode.ShowList.SetData(slots, (cell: FishBoxViewShowItem) => {
      const slot = cell.GetData();
      // Only a slot that is still closed answers here, with a hint about it; taps on open slots
      // are not handled in this callback.
      if (!slot.is_open) PublicPopupCtrl.Inst().Center(slotHint(slot));
    });
  }
}

/** The showcase: finds that lie in it give the role their attributes. */
@registView
export class FishBoxView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FishBox',
    ViewName: 'FishBoxView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ItemTop', ExtendsClass: FishBoxViewTopItem },
    { ResName: 'ItemType', ExtendsClass: FishBoxViewTypeItem },
    { ResName: 'ItemList', ExtendsClass: FishBoxViewListItem },
    { ResName: 'ItemShow', ExtendsClass: FishBoxViewShowItem },
    { ResName: 'ItemAttr', ExtendsClass: FishBoxViewAttrItem },
  ];
  protected override viewNode = {
    BtnReturn: child<UIObject>(),
    BtnUp: child<UIButton>(),
    BtnHelp: child<UIObject>(),
    ShowList: child<UIList>(),
    RedPointShow: child<RedPoint>(),
  };

  override InitData(): void {
    const { BtnReturn, BtnUp, BtnHelp } = this.viewNode;
    const { ResultData } = FishData.Inst();
    const flushDot = () => this.FlushDot();
    BtnReturn.onClick(() => this.closeView());
    BtnUp.onClick(() => ViewManager.Inst().OpenView(FishBoxUpView));
    BtnHelp.onClick(() => openHelp(helpText));
    this.AddSmartDataCare(ResultData, () => this.Flush(), 'WaBaoInfo', 'WaBaoCollectionFlush');
    // A subscription separate from the one above, so that bag and book changes update the dot
    // without rebuilding the whole list.
    this.AddSmartDataCare(ResultData, flushDot, 'WaBaoInfo', 'WaBaoCollectionBookInfo', 'WaBaoBookListInfo');
    this.AddSmartDataCare(BagData.Inst().BagItemData, flushDot, 'OtherChange');
    this.Flush();
    this.FlushDot();
  }

  private Flush(): void {
    const { ShowList } = this.viewNode;
    const half = FishConfig.BOX_ITEMS_PER;
    // The leading null stands for the top row, which shifts the rest by one: type 0 has its head
    // at index 1 and its slots at 2 and 3, and type 1 starts at index 4.
    const rows: ShelfRow[] = [null];
    for (let type = 0; type < FishConfig.BOX_TYPE_MAX; type++) {
      const slots = showcaseSlots(type);
      // The second slice takes all that is left after the first. If BOX_ITEMS_PER were 4, eight
      // slots would split into 0 to 3 and 4 to 7; with four or fewer the second row is still
      // added, but empty.
      rows.push(type, slots.slice(0, half), slots.slice(half));
    }
    // Set before SetData, so that the list never lays out the new rows with a function that still
    // looks into the previous array.
    ShowList.rowFor = (index) => {
      const row = rows[index];
      // Compared with null and not tested for truth, because type 0 is a valid row and would
      // otherwise pass for the top. Without this check null would end up as ItemList, since its
      // typeof is 'object'.
      if (row === null) return 'ItemTop';
      return typeof row === 'number' ? 'ItemType' : 'ItemList';
    };
    ShowList.SetData(rows);
  }

  private FlushDot(): void {
    this.viewNode.RedPointShow.SetNum(FishData.Inst().GetWabaoBoxUpRedPoint());
  }
}
