/*
 * Shows the worn model as a page with buttons to the compose, shop, achievement and fill views.
 * The base class draws the model and redraws it on changes in BlockData, asking cellsOf for the
 * cells and going through FlushModel, which is extended here so that a redraw also renews the
 * achievement red point. InitData connects buttons, subscription and guide anchors; CloseCallBack
 * releases the anchors.
 */
import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import { awaitPicture } from '#ui/awaitPicture';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { BlockAchieveView } from './BlockAchieveView';
import { attrComponent } from './BlockAttrItem';
import { BlockComposeView } from './BlockComposeView';
import { BlockData } from './BlockData';
import { BlockFillView } from './BlockFillView';
import { BlockShopView } from './BlockShopView';
import type { ModelCell } from './blockGrid';
import { gridComponents } from './ModelGrid';
import { ModelView, modelNodes } from './ModelView';

/** The worn model, and the ways to fill it. */
@registView
export class BlockView extends ModelView {
  protected override viewRegcfg = {
    UIPackName: 'Block',
    ViewName: 'BlockView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.None,
  };
  protected override extendsCfg = [...gridComponents, attrComponent];
  /**
   * Replaces the base field as a whole, so the base nodes are spread in first: showModel and
   * FlushShow rely on them.
   */
  protected override viewNode = {
    ...modelNodes(),
    BgSp: child<UILoader>(),
    BtnCompose: child<UIObject>(),
    BtnShop: child<UIObject>(),
    BtnAchieve: child<UIObject>(),
    BtnFill: child<UIObject>(),
    RedPointAchieve: child<RedPoint>(),
  };

  override DoOpenWaitHandle(): void {
    awaitPicture(this, this.viewNode.BgSp, 'loader/block/BeiJing1');
  }

  override InitData(): void {
    const { BtnCompose, BtnShop, BtnAchieve, BtnFill } = this.viewNode;
    const views = ViewManager.Inst();
    BtnCompose.onClick(() => views.OpenView(BlockComposeView));
    BtnShop.onClick(() => views.OpenView(BlockShopView));
    BtnAchieve.onClick(() => views.OpenView(BlockAchieveView));
    BtnFill.onClick(() => {
      // Filling needs a worn model; with an InfoMapId of 0 a tip appears instead of the view.
      if (BlockData.Inst().InfoMapId > 0) views.OpenView(BlockFillView);
      else PublicPopupCtrl.Inst().Center(Language.Block.BlockModel.EmptyTips);
    });
    // This notice is not among those that showModel listens to, so the red point has to follow it
    // separately.
    this.AddSmartDataCare(BlockData.Inst().FlushData, () => this.FlushRed(), 'FlushInfoAchieve');
    // Its first FlushShow reaches the FlushModel below, which also gives the red point its first
    // number.
    this.showModel();
    hooks.guideAnchor('BlockShopBtn', BtnShop);
    hooks.guideAnchor('BlockFillBtn', BtnFill);
    hooks.guideAnchor('BlockComposeBtn', BtnCompose);
  }

  protected override cellsOf(model: number): readonly ModelCell[] {
    return BlockData.Inst().GetBlockModelShow(model);
  }

  protected override FlushModel(): void {
    super.FlushModel();
    this.FlushRed();
  }

  private FlushRed(): void {
    this.viewNode.RedPointAchieve.SetNum(BlockData.Inst().GetBlockAchieveRedPoint());
  }

  override CloseCallBack(): void {
    super.CloseCallBack();
    // These names must match the ones in InitData, or an anchor would keep a button of the closed
    // view.
    for (const anchor of ['BlockShopBtn', 'BlockFillBtn', 'BlockComposeBtn']) hooks.guideAnchor(anchor, null);
  }
}
