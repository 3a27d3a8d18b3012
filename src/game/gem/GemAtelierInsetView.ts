/*
 * Lets the player drag gems between the bag list and the cells of one drawing, and fill the
 * drawing with one tap. A drag starts in takeNew or takePlaced, passes through carry with a
 * CarriedGem as its data, and ends in a drop handler that may send a request to lay, move or
 * remove. The drawing is redrawn when flush_info reports news. For a gem already laid, endTake
 * undoes the temporary hiding at the end of the touch. While the one-tap effect runs, carry and
 * inlayAll refuse to start.
 */
import { Language } from '#config/Language';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { isHeldByCore } from '#game/cores/isHeldByCore';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import { type Drop, dragDrop } from '#platform/input/DragDrop';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent, type UITouch } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { isUnanswered } from '#ui/popups/askOnce';
import { whenProved } from '#ui/popups/proofs';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { drawingName } from './drawingName';
import { GetGemDetail } from './drawings';
import { GEM_ATELIER_REQ_TYPE } from './GEM_ATELIER_REQ_TYPE';
import { GemIconCfg } from './GemAtelierConfig';
import { GemAtelierCtrl } from './GemAtelierCtrl';
import { GemAtelierData } from './GemAtelierData';
import { GemAtelierDrawOneKeyView, gemPurchase } from './GemAtelierDrawOneKeyView';
import { GemAtelierUpGradeView } from './GemAtelierUpGradeView';
import { GemInsetOneKeyOper } from './GemInsetOneKeyOper';
import { type GemEntry, GetGemsList } from './gemLists';
import { CheckGridTryEnterDraw, freeCells, gemTypeOf } from './gemPlaces';
import { InsetOperGemShow } from './InsetOperGemShow';
import { GetDrawUpNeedDetail, GetOneKeyOperDetail, OperOnekeyRemove, TryOneKeySend } from './oneKeyInlay';

/** From the corner of a carried gem's picture to the finger, less half a cell: a gem goes to the nearest cells. */
const dropOffset = 150;

/** What a drag carries: a gem of the bag, or one that lies in a slot of the drawing. */
interface CarriedGem {
  itemId: number;
  /**
   * Undefined marks a gem from the bag. Slot 0 counts as a slot, so the handlers compare with
   * undefined and don't test for a falsy value.
   */
  slot?: number;
}

interface InsetRow {
  entry: GemEntry;
  onTake: (touch: UITouch) => void;
}

class GemInsetItem extends BaseItem<InsetRow> {
  override viewNode = { ItemCall: child<ItemCell>(), DragArea: child<UIObject>(), LevelStr: child<UIText>() };

  override onConstruct(): void {
    super.onConstruct();
    const { DragArea } = this.viewNode;
    DragArea.draggable = true;
    DragArea.on(UIEvent.DragStart, (touch: UITouch) => {
      // The area's own drag is stopped at once and the touch handed to the view, whose carry
      // starts a picture of the gem for the same finger.
      DragArea.stopDrag();
      this.GetData().onTake(touch);
    });
  }

  override SetData(row: InsetRow): void {
    super.SetData(row);
    const { item_id, num, level } = row.entry;
    this.viewNode.ItemCall.SetData(Item.Create({ item_id, num }, { is_num: true, is_click: false }));
    UH.SetText(this.viewNode.LevelStr, Language.GemAtelier.LvShow + level);
  }
}

export interface InsetParam {
  show_id: number;
}

/** Lays gems on a drawing: they are carried there, about it and off it by the finger. */
@registView
export class GemAtelierInsetView extends BaseView<InsetParam> {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierInset,GemAtelier',
    ViewName: 'GemAtelierInsetView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'GemInsetItem', ExtendsClass: GemInsetItem },
    { ResName: 'OperGemShow', ExtendsClass: InsetOperGemShow },
    { ResName: 'OneKeyGemOper', ExtendsClass: GemInsetOneKeyOper },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnGemUp: child<UIButton>(),
    BtnOneKey: child<UIButton>(),
    RecipeName: child<UIText>(),
    GemList: child<UIList>(),
    EmptyShow: child<UIObject>(),
    GemShow: child<InsetOperGemShow>(),
    DragLimit: child<UIObject>(),
    DragOther: child<UIObject>(),
    DragGem: child<UIObject>(),
    OneKeyGemOper: child<GemInsetOneKeyOper>(),
  };
  /**
   * Set early in InitData, because flush and the drag handlers read it to know which drawing they
   * work on.
   */
  private drawingId = 0;
  /** The slot whose gem was just taken off: it stays hidden until the server answers. */
  private leaving: number | undefined;

  override InitData({ show_id }: InsetParam): void {
    const { Board, BtnGemUp, BtnOneKey, GemShow, GemList, DragGem, DragOther } = this.viewNode;
    const data = GemAtelierData.Inst();
    const { flush_info } = data;
    this.drawingId = show_id;
    Board.SetData(new BoardData(this, Language.GemAtelier.InsetTitle));
    BtnGemUp.onClick(() => ViewManager.Inst().OpenView(GemAtelierUpGradeView));
    // Bought gems are laid when they arrive, and may use up those that another drawing would take.
    BtnOneKey.onClick(() => isUnanswered(gemPurchase) || this.inlayAll());
    GemShow.onTake = (slot, touch) => this.takePlaced(slot, touch);
    GemShow.on(UIEvent.Drop, this.onDropOnDrawing, this);
    for (const area of [GemList, DragGem]) area.on(UIEvent.Drop, this.onTakenOff, this);
    // Dropped there, a gem goes back like everywhere else beside the drawing.
    DragOther.on(UIEvent.Drop, () => {});
    this.AddSmartDataCare(flush_info, () => this.flush(), 'needflush');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flushList(), 'GemItemChange');
    // Runs the one-tap laying again once onekey_change is reported, but just for the drawing on
    // show; news for another drawing is passed over.
    const layBought = () => data.onekey_drawing === show_id && this.inlayAll();
    this.AddSmartDataCare(flush_info, layBought, 'onekey_change');
    this.flush();
    GemShow.StartFlyShow(GetOneKeyOperDetail(show_id, 1));
  }

  private flush(): void {
    UH.SetText(this.viewNode.RecipeName, drawingName(GetGemDetail(this.drawingId)));
    this.viewNode.GemShow.SetData(this.drawingId);
    this.flushList();
  }

  /**
   * Bag changes lead here alone, so the list is refilled without redrawing the gems on the
   * drawing.
   */
  private flushList(): void {
    const { GemList, EmptyShow } = this.viewNode;
    const entries = GetGemsList(this.drawingId);
    EmptyShow.visible = entries.length === 0;
    GemList.SetData(
      entries.map((entry): InsetRow => {
        return { entry, onTake: (touch) => this.takeNew(entry.item_id, touch) };
      }),
    );
  }

  // ---- carrying gems

  private takeNew(itemId: number, touch: UITouch): void {
    const { level } = GetGemDetail(this.drawingId);
    if (isHeldByCore(CoreCrisisType.Gem, level, Language.CoreCrisis.CoreLimitForGemTips)) return;
    this.carry({ itemId }, touch);
  }

  /**
   * Takes up a gem that lies on the drawing. The gem is hidden and the two drop areas appear only
   * after carry has returned a picture; on null no drag was started, and hiding the gem then would
   * leave no touch end to bring it back.
   */
  private takePlaced(slot: number, touch: UITouch): void {
    const { GemShow, DragGem, DragOther } = this.viewNode;
    const { itemId } = GemAtelierData.Inst().GetNetGemInfo(this.drawingId)[slot]!;
    const picture = this.carry({ itemId, slot }, touch);
    if (picture === null) return;
    GemShow.HideGem(slot);
    DragGem.visible = true;
    DragOther.visible = true;
    picture.on(UIEvent.TouchEnd, () => this.endTake());
  }

  /** A second finger ends what the first one carries. */
  private carry(gem: CarriedGem, { touchId }: UITouch): UIObject | null {
    if (this.viewNode.OneKeyGemOper.isRunning) return null;
    if (dragDrop.isRunning) {
      dragDrop.cancel();
      this.endTake();
      return null;
    }
    const address = `GemAtelierInset/${GemIconCfg[gemTypeOf(gem.itemId)]}`;
    return dragDrop.start(address, { data: gem, touchId, within: this.viewNode.DragLimit });
  }

  private endTake(): void {
    const { GemShow, DragGem, DragOther } = this.viewNode;
    DragGem.visible = false;
    DragOther.visible = false;
    // FlushGems comes before HideGem, since redrawing the gems would show the one whose removal is
    // still unanswered. The drop has to be handled before the touch end for this: onTakenOff sets
    // `leaving`, which is read here once and then cleared.
    GemShow.FlushGems();
    if (this.leaving !== undefined) GemShow.HideGem(this.leaving);
    this.leaving = undefined;
  }

  private onDropOnDrawing({ x, y, data }: Drop): void {
    const { drawingId } = this;
    const { itemId, slot } = data as CarriedGem;
    const atelier = GemAtelierData.Inst();
    // A gem from the bag needs a free slot; one that is being moved keeps the slot it has, so a
    // full drawing doesn't stop it.
    if (slot === undefined && !atelier.HasFreeSlot(drawingId)) {
      PublicPopupCtrl.Inst().Center(Language.GemAtelier.FullDrawTips);
      return;
    }
    const slots = atelier.GetNetGemInfo(drawingId);
    const free = freeCells(drawingId, slots, slot);
    // The drop point is shifted by dropOffset on both axes: a drop at 400, 350 is looked up at
    // 250, 200. An undefined result means no place was found, and nothing is sent.
    const place = CheckGridTryEnterDraw(gemTypeOf(itemId), x - dropOffset, y - dropOffset, free);
    if (place === undefined) return;
    // A moved gem dropped where it already lies sends no request.
    if (slot === undefined) GemAtelierCtrl.Inst().SendInlay(drawingId, itemId, place);
    else if (place !== slots[slot]?.pos) GemAtelierCtrl.Inst().SendMove(drawingId, slot, place);
  }

  private onTakenOff({ data }: Drop): void {
    const { slot } = data as CarriedGem;
    // A gem from the bag dropped back on the list was never laid, so there is nothing to remove.
    if (slot === undefined) return;
    this.leaving = slot;
    const { drawingId } = this;
    const atelier = GemAtelierData.Inst();
    // Reads the slots afresh at each call, so it can see the server's answer. A missing slot and
    // an item id of 0 both count as taken off.
    const isOff = () => !atelier.GetNetGemInfo(drawingId)[slot]?.itemId;
    // What the server refuses to take off shows again.
    whenProved(atelier.flush_info, isOff, (isDone) => isDone || atelier.flush());
    GemAtelierCtrl.Inst().SendCSGemReq(GEM_ATELIER_REQ_TYPE.REMOVE, drawingId, slot);
  }

  // ---- one tap for all

  /** Lays the drawing's layout; what lacks for it is offered for sale. */
  private inlayAll(): void {
    const { drawingId } = this;
    const { GemShow, OneKeyGemOper } = this.viewNode;
    const { level } = GetGemDetail(drawingId);
    // Called by the button and by onekey_change, so a second run is refused while the effect plays
    // or the purchase view is open.
    if (OneKeyGemOper.isRunning || ViewManager.Inst().IsOpen(GemAtelierDrawOneKeyView)) return;
    const detail = GetDrawUpNeedDetail(drawingId, level);
    // With entries in send_list, this call ends in the purchase view and lays nothing; layBought
    // starts it over when the change is reported.
    if (detail.send_list.length > 0) {
      OperOnekeyRemove(drawingId);
      if (detail.need_num > 0) PublicPopupCtrl.Inst().Center(Language.GemAtelier.OneKeyGemLack);
      ViewManager.Inst().OpenView(GemAtelierDrawOneKeyView, detail);
      return;
    }
    const layout = GetOneKeyOperDetail(drawingId, level);
    // The drawn gems are cleared before the effect plays the layout. The lock is released when the
    // effect ends, and CloseCallBack releases it too, for a view closed midway.
    GemShow.ClearGems();
    TryOneKeySend(drawingId, layout);
    OneKeyGemOper.PlayEff(layout, () => GemAtelierData.Inst().ChangeLock(false));
  }

  override CloseCallBack(): void {
    GuideCtrl.Inst().ForceStop();
    // The view can close in mid-drag; cancelling keeps the carried picture from outliving it.
    dragDrop.cancel();
    GemAtelierData.Inst().ChangeLock(false);
  }
}
