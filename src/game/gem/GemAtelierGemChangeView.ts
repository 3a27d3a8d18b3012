/*
 * Lets the player pick a gem and a target, then asks the server to turn the one into the other.
 * The source is kept in this window as picked, but the target lives in GemAtelierData, because it
 * is chosen in a separate window. Setting the target ticks flush_change, and the watch on it
 * repaints both parts.
 */
import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { askGems } from './askGems';
import { GEM_ATELIER_REQ_TYPE } from './GEM_ATELIER_REQ_TYPE';
import { GemAtelierCtrl } from './GemAtelierCtrl';
import { GemAtelierData } from './GemAtelierData';
import { GemChangeTargetView } from './GemChangeTargetView';
import { GemPickView } from './GemPickView';
import { GemShowItem } from './GemShowItem';
import { GemShowPart } from './GemShowPart';
import { type GemEntry, GetChangeSelectList } from './gemLists';

/** Turns a gem into another of its level and kind. */
@registView
export class GemAtelierGemChangeView extends GemPickView {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierUpGrade',
    ViewName: 'GemAtelierGemChangeView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { PkgName: 'CommonItem', ResName: 'GemShowItem', ExtendsClass: GemShowItem },
    { ResName: 'GemShowPart', ExtendsClass: GemShowPart },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    GemShowSelect: child<GemShowPart>(),
    GemShowNext: child<GemShowPart>(),
    GemList: child<UIList>(),
    BtnChange: child<UIButton>(),
  };

  override InitData(): void {
    super.InitData();
    const { Board, GemShowNext, BtnChange } = this.viewNode;
    Board.SetData(new BoardData(this, Language.GemAtelier.ChangeGem));
    GemShowNext.onClick(this.onTarget, this);
    BtnChange.onClick(this.onChange, this);
    this.AddSmartDataCare(GemAtelierData.Inst().flush_info, () => this.showPicked(), 'flush_change');
  }

  /**
   * Without a source the target is shown as empty, even if GemAtelierData still holds one.
   */
  protected override showPicked(): void {
    this.viewNode.GemShowSelect.SetData(this.picked);
    this.viewNode.GemShowNext.SetData(this.picked && GemAtelierData.Inst().GetChangeSelect());
  }

  /** What was chosen for another gem stays chosen where this one can become it too. */
  protected override pick(source: GemEntry): void {
    const data = GemAtelierData.Inst();
    const target = data.GetChangeSelect()?.item_id;
    // Set before the target is touched, because the repaint that follows reads it.
    this.picked = source;
    // A target that is kept causes no tick of flush_change, so the repaint is called directly.
    // Dropping the target ticks the counter, and the watch does the repainting.
    if (GetChangeSelectList(source.item_id).some(({ item_id }) => item_id === target)) this.showPicked();
    else data.SetChangeSelect(undefined);
  }

  /**
   * A target can be chosen only once there is a source, as the source's item id is what the target
   * window is opened with.
   */
  private onTarget(): void {
    if (this.picked === undefined) PublicPopupCtrl.Inst().Center(Language.GemAtelier.GemChangeEmpty);
    else ViewManager.Inst().OpenView(GemChangeTargetView, { item_id: this.picked.item_id });
  }

  private onChange(): void {
    const { picked: source } = this;
    const data = GemAtelierData.Inst();
    const target = data.GetChangeSelect();
    if (source === undefined || target === undefined) {
      PublicPopupCtrl.Inst().Center(Language.GemAtelier.ChangeEmpty);
      return;
    }
    // The callback works with the source and target read at the click, so a later change of choice
    // does not alter what is sent.
    askGems([source.item_id], () => {
      const { TRANSFORM } = GEM_ATELIER_REQ_TYPE;
      GemAtelierCtrl.Inst().SendCSGemReq(TRANSFORM, source.item_id, target.item_id);
      // Cleared before the target, so that the repaint set off by SetChangeSelect finds both gone.
      this.picked = undefined;
      data.SetChangeSelect(undefined);
    });
  }
}
