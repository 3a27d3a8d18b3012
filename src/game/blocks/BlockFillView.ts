/*
 * Lets the player fill the worn model by dragging blocks between the bag list and the grid.
 * Touching a block in either place calls carry, which puts a copy under the finger; letting go
 * turns its position into a column and row, and drop decides whether to send a request or put the
 * block back. While a block is carried or a request is pending, FillRemoveIndex in BlockData says
 * how the model is drawn. The data themselves change only through the server's notices.
 */
import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonComboBox } from '#game/widgets/CommonComboBox';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCBlockNode } from '#proto';
import { awaitPicture } from '#ui/awaitPicture';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { whenProved } from '#ui/popups/proofs';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { attrComponent } from './BlockAttrItem';
import { BlockBagItem } from './BlockBagItem';
import { modelSide } from './BlockConfig';
import { BlockCtrl } from './BlockCtrl';
import { BlockData, Lifted } from './BlockData';
import { BlockModelView } from './BlockModelView';
import { fits, isOnGrid, type ModelCell, patternOf } from './blockGrid';
import { GetBlockBagList, initFilters } from './blockLists';
import { gridComponents, type LiftBlock, type ModelGrid, onLift } from './ModelGrid';
import { ModelView, modelNodes } from './ModelView';

/**
 * A row of the bag list that can be dragged. The list creates its rows itself, so they reach the
 * window through a static field that InitData sets and CloseCallBack clears.
 */
class BlockFillViewBagItem extends BlockBagItem {
  /** The window's, for all blocks of its list. */
  static lift: LiftBlock | undefined;

  override onConstruct(): void {
    super.onConstruct();
    this.draggable = true;
    // Both the handler and the block are looked up at the moment of the touch: a row may have been
    // given another block since it was built, and without an open window the optional call does
    // nothing.
    onLift(this, (touchId) => BlockFillViewBagItem.lift?.(this.GetData(), this, touchId));
  }
}

/** The worn model is filled here: blocks are dragged from the bag onto it, about on it, and off it. */
@registView
export class BlockFillView extends ModelView {
  protected override viewRegcfg = {
    UIPackName: 'BlockFill,Block',
    ViewName: 'BlockFillView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.None,
  };
  protected override extendsCfg = [
    ...gridComponents,
    attrComponent,
    { PkgName: 'BlockFill', ResName: 'BagItem', ExtendsClass: BlockFillViewBagItem },
  ];
  protected override viewNode = {
    ...modelNodes(),
    BgSp: child<UILoader>(),
    BgSp2: child<UILoader>(),
    NameShow: child<UIText>(),
    BtnEquip: child<UIButton>(),
    BtnOff: child<UIObject>(),
    BtnModel: child<UIObject>(),
    BtnLeft: child<UIObject>(),
    BtnRight: child<UIObject>(),
    BagList: child<UIList>(),
    CbQuality: child<CommonComboBox>(),
    CbColor: child<CommonComboBox>(),
    DragItem: child<ModelGrid>(),
  };
  /** What the finger carries; one that was lifted off the model leaves its cells free. */
  private carried: { block: PB_SCBlockNode; isFromModel: boolean } | undefined;

  override DoOpenWaitHandle(): void {
    awaitPicture(this, this.viewNode.BgSp, 'loader/block/BeiJing2');
    awaitPicture(this, this.viewNode.BgSp2, 'loader/block/BeiJing3');
  }

  override InitData(): void {
    const { BtnEquip, BtnOff, BtnModel, BtnLeft, BtnRight, BagList } = this.viewNode;
    const { CbQuality, CbColor, DragItem, ModelItem } = this.viewNode;
    BtnEquip.title = Language.Block.BlockFill.BtnWearing;
    BtnEquip.enabled = false;
    BtnOff.onClick(this.OnClickOff, this);
    BtnModel.onClick(() => ViewManager.Inst().OpenView(BlockModelView));
    BtnLeft.onClick(() => BagList.scrollPane.page(-1, true));
    BtnRight.onClick(() => BagList.scrollPane.page(1, true));
    BlockFillViewBagItem.lift = (block, from, touchId) => this.carry(block, false, from, touchId);
    ModelItem.lift = (block, from, touchId) => this.carry(block, true, from, touchId);
    DragItem.on(UIEvent.DragEnd, this.onDragEnd, this);
    DragItem.on(UIEvent.DragBreak, this.onDragBreak, this);
    initFilters(CbQuality, CbColor, () => this.FlushBagList());

    const data = BlockData.Inst();
    // The lifted state lives in BlockData and outlives this window, so it is reset before the
    // first drawing; otherwise a block lifted earlier could be left out of the model.
    data.FillRemoveIndex = Lifted.None;
    this.showModel();
    this.FlushBagList();
    const flushBag = () => this.FlushBagList();
    this.AddSmartDataCare(
      data.FlushData,
      flushBag,
      'FlushInfo',
      'FlushInfoAdd',
      'FlushInfoDelet',
      'FlushInfoInlay',
      'FlushInfoRemove',
    );
    // Lifting a block or returning to None grows this count and redraws the model. Setting
    // Lifted.Asked does not, which keeps the picture still while the server is asked.
    this.AddSmartDataCare(data.FlushData, () => this.FlushModel(), 'FillRemoveIndexFlush');
    hooks.guideAnchor('BlockFillEquipBtn', BtnEquip);
    hooks.guideAnchor('BlockFillModelBtn', BtnModel);
  }

  protected override cellsOf(model: number): readonly ModelCell[] {
    // Leaves out the lifted block. The drop checks against these same cells, so a block may be
    // moved by one column although it overlaps its own old place.
    return BlockData.Inst().GetBlockModelInfoShow(model);
  }

  protected override FlushShow(): void {
    super.FlushShow();
    UH.SetText(this.viewNode.NameShow, Item.GetName(BlockData.Inst().InfoMapId));
  }

  private FlushBagList(): void {
    const { BagList, CbQuality, CbColor } = this.viewNode;
    BagList.SetData(GetBlockBagList(Number(CbQuality.value), Number(CbColor.value)));
  }

  private OnClickOff(): void {
    const data = BlockData.Inst();
    const model = data.InfoMapId;
    const blocks = data.GetBlocksByModelId(model);
    if (blocks.length === 0) {
      PublicPopupCtrl.Inst().Center(Language.Block.BlockFill.Block0Tips);
      return;
    }
    // The request counts as done when no block is left on this model. The model is part of the key
    // and is captured here, so wearing another one meanwhile does not change what is asked.
    askOnce(
      `blocks off ${model}`,
      data.FlushData,
      () => data.GetBlocksByModelId(model).length === 0,
      () => {
        // There is one request for each block. The list was copied by the filter at the click, so
        // notices that arrive later do not disturb it.
        for (const { blockIndex } of blocks) BlockCtrl.Inst().SendShenQiReqRemove(model, blockIndex);
      },
    );
  }

  // ---- carrying blocks

  /** The block goes along with the finger, its corner where the touched object has its own. */
  private carry(block: PB_SCBlockNode, isFromModel: boolean, from: UIObject, touchId: number): void {
    const { DragItem } = this.viewNode;
    // Remembers where the block came from, since the same drop outside the grid takes a block off
    // the model but means nothing for one from the bag.
    this.carried = { block, isFromModel };
    DragItem.SetData(patternOf(block.color).map((color) => ({ color })));
    // The touched object sits in a list or grid with coordinates of its own, so its corner goes
    // through the root into those of this window.
    const { x, y } = this.view!.rootToLocal(from.localToRoot());
    DragItem.setPosition(x, y);
    DragItem.visible = true;
    DragItem.startDrag(touchId);
    // This comes last because it has the model redrawn without the block, and by now the position
    // of the touched object has been read.
    if (isFromModel) BlockData.Inst().FillRemoveIndex = block.blockIndex;
  }

  private onDragBreak(): void {
    this.viewNode.DragItem.visible = false;
    this.carried = undefined;
    // A broken drag sends nothing; returning to None draws the block in its old place again.
    BlockData.Inst().FillRemoveIndex = Lifted.None;
  }

  private onDragEnd(): void {
    const { DragItem, ModelItem } = this.viewNode;
    const { carried } = this;
    DragItem.visible = false;
    this.carried = undefined;
    if (carried === undefined) return;
    // The model is modelSide cells wide, so a width of 300 gives a pitch of 50.
    const pitch = ModelItem.width / modelSide;
    // Rounding snaps to the nearest cell. With a pitch of 50 and the dragged corner 120 to the
    // right of the model's, 2.4 becomes 2 and the column is 3. The result can lie outside the
    // grid, which drop takes as a drop beside the model.
    const column = Math.round((DragItem.x - ModelItem.x) / pitch) + 1;
    const row = Math.round((DragItem.y - ModelItem.y) / pitch) + 1;
    this.drop(carried.block, carried.isFromModel, column, row);
  }

  private drop(
    { blockIndex, color }: PB_SCBlockNode,
    isFromModel: boolean,
    column: number,
    row: number,
  ): void {
    const data = BlockData.Inst();
    const model = data.InfoMapId;
    const isPlaced = isOnGrid(column, row);
    // On the grid the block has to fit. Beside it, only a block from the model has something to
    // do, namely to come off; one from the bag simply returns.
    const isLegal = isPlaced ? fits(this.cellsOf(model), color, column, row) : isFromModel;
    if (!isLegal) {
      data.FillRemoveIndex = Lifted.None;
      return;
    }
    // Has to follow the check above, which needs the cells of the lifted block to be free, and
    // precede the waiting below, which looks for this state.
    data.FillRemoveIndex = Lifted.Asked;
    const isAnswered = () => {
      // A block that is gone from the list yields undefined in all three, which matches neither
      // outcome. Off the model, mapId is 0.
      const { mapId, posX, posY } = data.GetBlock(blockIndex) ?? {};
      return isPlaced ? mapId === model && posX === column && posY === row : mapId === 0;
    };
    // What the server refuses is back in its old place.
    whenProved(data.FlushData, isAnswered, () => {
      // By now the player may have lifted another block; its index must stay, so only the waiting
      // state is cleared.
      if (data.FillRemoveIndex === Lifted.Asked) data.FillRemoveIndex = Lifted.None;
    });
    // Moving a block within the model sends both requests, removal first, so that its old cells
    // are free for the inlay. From the bag only the inlay goes out, and a drop beside the model
    // sends only the removal.
    if (isFromModel) BlockCtrl.Inst().SendShenQiReqRemove(model, blockIndex);
    if (isPlaced) BlockCtrl.Inst().SendBlockReqInlay(model, blockIndex, column, row);
  }

  override CloseCallBack(): void {
    super.CloseCallBack();
    // The function holds on to this window, so the static field must not keep it after closing.
    BlockFillViewBagItem.lift = undefined;
    for (const anchor of ['BlockFillEquipBtn', 'BlockFillModelBtn']) hooks.guideAnchor(anchor, null);
  }
}
