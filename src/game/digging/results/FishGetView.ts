/*
 * Shows a find beside the showcase slots of its kind, and carries it into the slot that the player
 * picks. A press on an open slot leaves the former item, the slot's position and two callbacks
 * with `FishData`; the window watches `WaBaoGetAnim` and starts the flight from there. When the
 * flight ends, the request is sent, and the window waits for the server's showcase change before
 * it closes or redraws. Selling and choosing are blocked from the start of the flight until that
 * outcome is known.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Timer, type TimerHandle } from '#framework/Timer';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_WaBaoItemData } from '#proto';
import { child } from '#ui/nodes';
import { whenProved } from '#ui/popups/proofs';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';
import { FishBoxViewAttrItem, FishBoxViewShowItem } from '../showcase/FishBoxViewShowItem';
import { findAttrs, type ShowcaseSlot, showcaseSlots, slotHint } from '../showcase/showcaseSlots';
import { FindView } from './FindView';

/** The way between the find and its slot, in steps of so many seconds. */
const flight = { steps: 20, interval: 0.02 };

/** A find's picture and the plate of its quality beneath it. */
function showFindIcon(plate: UILoader, icon: UILoader, itemId: number): void {
  // The colour number is part of the sprite name: colour 3 gives `PinZhi3`.
  UH.SpriteName(plate, 'CommonAtlas', `PinZhi${Item.GetColor(itemId)}`);
  UH.SetIcon(icon, Item.GetIconId(itemId), ICON_TYPE.KaoGu);
}

/** A slot of the showcase that takes the find. */
class FishGetViewShowItem extends FishBoxViewShowItem {
  override onConstruct(): void {
    super.onConstruct();
    // Bound once for the item. The handler reads the slot at the time of the press, so it also
    // fits when the list gives this item another slot.
    this.getChild('BtnBox')!.onClick(this.OnClickBox, this);
  }

  override SetData(slot: ShowcaseSlot): void {
    super.SetData(slot);
    // On a closed slot the button is hidden, and the press is left to the list, whose handler
    // tells how the slot opens.
    this.getChild('BtnBox')!.visible = slot.is_open;
  }

  private OnClickBox(): void {
    const { type, index } = this.GetData();
    const { QuaIcon, ItemIcon } = this.viewNode;
    const data = FishData.Inst();
    const { itemData } = data.GetWaBaoCollectionListInfoItem(type, index) ?? {};
    // An entry with item id 0 counts as an empty slot, as does a missing entry. The first callback
    // sends the request and runs after the flight; the second hides the slot's own icons and runs
    // as the flight starts.
    data.SetWabaoGetAnim(
      itemData?.itemId ? itemData : undefined,
      ItemIcon.localToRoot(),
      () => FishCtrl.Inst().SendWaBaoReqPutCollection(type, index),
      () => {
        QuaIcon.visible = false;
        ItemIcon.visible = false;
      },
    );
  }
}

/** Something was dug up: it is sold, or shown in one of the slots of its kind. */
@registView
export class FishGetView extends FindView {
  protected override viewRegcfg = {
    UIPackName: 'FishGet',
    ViewName: 'FishGetView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [
    { ResName: 'ItemAttr', ExtendsClass: FishBoxViewAttrItem },
    { ResName: 'ItemShow', ExtendsClass: FishGetViewShowItem },
    { ResName: 'ItemShowAttr', ExtendsClass: FishBoxViewAttrItem },
  ];
  protected override viewNode = {
    BtnSell: child<UIButton>(),
    NameShow: child<UIText>(),
    SellNum: child<UIText>(),
    SellIcon: child<UILoader>(),
    TypeName: child<UIText>(),
    AttrList: child<UIList>(),
    ShowList: child<UIList>(),
    QuaIcon: child<UILoader>(),
    ItemIcon: child<UILoader>(),
    NewObj: child<UIObject>(),
    GpRecord: child<UIObject>(),
    AnimIcon1: child<UILoader>(),
    AnimIcon2: child<UILoader>(),
    AnimQuaIcon1: child<UILoader>(),
    AnimQuaIcon2: child<UILoader>(),
  };
  /**
   * The same array that the list was filled with, so the selected index can be looked up in it.
   */
  private slots: ShowcaseSlot[] = [];
  private timer: TimerHandle | undefined;

  override InitData(): void {
    const { ResultData } = FishData.Inst();
    this.AddSmartDataCare(ResultData, () => this.Flush(), 'WaBaoCollectionFlush');
    this.AddSmartDataCare(ResultData, () => this.place(), 'WaBaoGetAnim');
    this.hideFlight();
    super.InitData();
    this.viewNode.ShowList.SetData(null, () => this.OnClickSlot());
  }

  protected override showFind(find: PB_WaBaoItemData): void {
    const { TypeName, QuaIcon, ItemIcon, AttrList, ShowList } = this.viewNode;
    const type = Item.GetWaBaoType(find.itemId);
    showFindIcon(QuaIcon, ItemIcon, find.itemId);
    // `place` hides both icons for the flight, so a redraw after a swap or an unanswered request
    // has to bring them back.
    QuaIcon.visible = true;
    ItemIcon.visible = true;
    UH.SetText(TypeName, Language.Fish.BoxTypeShows[type]);
    AttrList.SetData(findAttrs(find));
    this.slots = showcaseSlots(type);
    ShowList.SetData(this.slots);
  }

  private OnClickSlot(): void {
    const slot = this.slots[this.viewNode.ShowList.selectedIndex];
    // Open slots are passed over here, because their `BtnBox` handles the press.
    if (slot !== undefined && !slot.is_open) PublicPopupCtrl.Inst().Center(slotHint(slot));
  }

  // ---- into the showcase

  private hideFlight(): void {
    const { AnimIcon1, AnimIcon2, AnimQuaIcon1, AnimQuaIcon2 } = this.viewNode;
    for (const icon of [AnimIcon1, AnimIcon2, AnimQuaIcon1, AnimQuaIcon2]) icon.visible = false;
  }

  /**
   * `place` turns input off and `settle` turns it on again. Any new way out of the flight must do
   * the same, or the window stays locked.
   */
  private setTouchable(isOn: boolean): void {
    this.viewNode.ShowList.touchable = isOn;
    this.viewNode.BtnSell.touchable = isOn;
  }

  /** The find flies into its slot, and what lay there comes back. */
  private place(): void {
    const { QuaIcon, ItemIcon, AnimIcon1, AnimIcon2, AnimQuaIcon1, AnimQuaIcon2 } = this.viewNode;
    const { itemData: former, pos, cbe, cbs } = FishData.Inst().ResultData.WaBaoGetAnim;
    const { find } = this;
    if (find === undefined || pos === undefined) return;
    // Both ends are turned into coordinates of the parent of `AnimIcon1`, since the find's icon
    // and the slot lie in different containers. All four flying icons use these numbers, so they
    // must share that parent.
    const from = AnimIcon1.parent!.rootToLocal(ItemIcon.localToRoot());
    const to = AnimIcon1.parent!.rootToLocal(pos);
    // A distance of 400 across makes 20 per step, covered in 20 steps.
    const step = { x: (to.x - from.x) / flight.steps, y: (to.y - from.y) / flight.steps };
    showFindIcon(AnimQuaIcon1, AnimIcon1, find.itemId);
    if (former !== undefined) showFindIcon(AnimQuaIcon2, AnimIcon2, former.itemId);
    for (const icon of [AnimQuaIcon1, AnimIcon1]) {
      icon.setPosition(from.x, from.y);
      icon.visible = true;
    }
    for (const icon of [AnimQuaIcon2, AnimIcon2]) {
      icon.setPosition(to.x, to.y);
      // An empty slot sends nothing back, so the second pair stays hidden.
      icon.visible = former !== undefined;
    }
    QuaIcon.visible = false;
    ItemIcon.visible = false;
    // Hides the slot's icons only now that their flying copies stand in the same place, so the
    // former item does not vanish for a moment.
    cbs?.();
    this.setTouchable(false);
    const move = () => {
      for (const icon of [AnimQuaIcon1, AnimIcon1]) icon.setPosition(icon.x + step.x, icon.y + step.y);
      for (const icon of [AnimQuaIcon2, AnimIcon2]) icon.setPosition(icon.x - step.x, icon.y - step.y);
    };
    // Find and former item are held from the start of the flight, as the data they came from may
    // change before it ends.
    const end = () => this.settle(find, former, cbe);
    Timer.Inst().CancelTimer(this.timer);
    // The steps add up to 0.4 seconds. `move` shifts by a fixed amount, so the number of steps and
    // the length must be changed together through `flight`.
    this.timer = Timer.Inst().AddCountDownTT(
      move,
      end,
      flight.steps * flight.interval,
      flight.interval,
      false,
    );
  }

  /** Tells what the change has brought once the server shows it; else everything is as before. */
  private settle(find: PB_WaBaoItemData, former: PB_WaBaoItemData | undefined, send?: () => void): void {
    const { ResultData } = FishData.Inst();
    // Both are read before the request goes out. Read later, they could already hold the answer,
    // and the change would go unnoticed.
    const { WaBaoCollectionFlush: before, WaBaoCollectionListInfo: showcase } = ResultData;
    const isTold = () => ResultData.WaBaoCollectionFlush !== before;
    whenProved(ResultData, isTold, (isAnswered) => {
      // A new login tells of the whole showcase anew and answers nothing.
      const isTrue = isAnswered && ResultData.WaBaoCollectionListInfo === showcase;
      if (isTrue) {
        // Only a find put into an empty slot is finished with. After a swap the window stays open
        // and draws whatever find waits then.
        if (former === undefined) FishData.Inst().settleFind();
        const popups = PublicPopupCtrl.Inst();
        // The lost attributes are told first with 0, then the gained ones with 1. This comes
        // before the window check, so the player is told even if the window has closed.
        for (const attr of former === undefined ? [] : findAttrs(former)) popups.CenterAttr2(attr, 0);
        for (const attr of findAttrs(find)) popups.CenterAttr2(attr, 1);
      }
      // The answer may arrive after the window is gone, and its nodes must not be touched then.
      if (!this.view || this.view.isDisposed) return;
      this.hideFlight();
      this.setTouchable(true);
      if (isTrue && former === undefined) this.closeView();
      else this.Flush();
    });
    // Sent last, when the wait for the answer is already set up.
    send?.();
  }

  override CloseCallBack(): void {
    // Stops a flight under way, so its steps do not move icons of a closed window. The base call
    // must stay, as it runs `IsAutoWabao` after each find.
    Timer.Inst().CancelTimer(this.timer);
    super.CloseCallBack();
  }
}
