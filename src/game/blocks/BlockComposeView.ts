/*
 * Lets the player pick blocks of one quality and trade them for a single new one. The choice is
 * kept as a set of block indexes; the slots and the marks in the list are both drawn from it, so
 * every change goes through that set and then FlushShow. Composing runs from OnClickCompose over
 * the confirmation to compose, which sends the request, and on to showResult, which waits for the
 * effect. While isComposing is set, removed and newly composed blocks do not refresh the list, so
 * the outcome is not given away early.
 */
import { Language } from '#config/Language';
import { ItemColor } from '#framework/enums/ItemColor';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonComboBox } from '#game/widgets/CommonComboBox';
import type { ItemCellBlock } from '#game/widgets/ItemCellBlock';
import { clock, type TimerId } from '#platform/clock';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { PB_SCBlockNode } from '#proto';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { DialogTipsTypes } from '#ui/popups/DialogTipsTypes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { BlockBagItem } from './BlockBagItem';
import { BlockConfig } from './BlockConfig';
import { BlockCtrl } from './BlockCtrl';
import { BlockData } from './BlockData';
import { CfgBlockUpByColor, GetBlockBagList, IsBlockSameQua, initFilters } from './blockLists';

/**
 * Names both the question before a compose and the request itself.
 */
const request = 'compose blocks';
const composing = 4169017;
/** Milliseconds between the server's answer and the result: the effect comes first. */
const suspense = 1000;

/** Why a block can't be composed together with the chosen ones; nothing when it can. */
export function refuseBlock(block: PB_SCBlockNode, chosen: readonly PB_SCBlockNode[]): string | undefined {
  // The order decides which reason is given when several apply: a block of the top quality that is
  // also inlaid is refused with MaxMap.
  const { MaxMap, SelMap, SelSame, SelNum } = Language.Block.BlockCompose;
  if (Item.GetQuality(block.blockId) === ItemColor.Pink) return MaxMap;
  if (block.mapId > 0) return SelMap;
  // With nothing chosen yet this lets any quality pass, so the first block sets the quality for
  // the rest.
  if (chosen.some(({ blockId }) => !IsBlockSameQua(blockId, block.blockId))) return SelSame;
  return chosen.length >= BlockConfig.COMPOSE_NUM ? SelNum : undefined;
}

/** Makes one block of the next quality out of three. */
@registView
export class BlockComposeView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BlockCompose',
    ViewName: 'BlockComposeView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'BagItem', ExtendsClass: BlockBagItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnClose: child<UIObject>(),
    BtnCompose: child<UIObject>(),
    BagList: child<UIList>(),
    CellShow0: child<ItemCellBlock>(),
    CellShow1: child<ItemCellBlock>(),
    CellShow2: child<ItemCellBlock>(),
    CellShow3: child<ItemCellBlock>(),
    CbQuality: child<CommonComboBox>(),
    CbColor: child<CommonComboBox>(),
    UIEffectShow: child<UIEffectShow>(),
  };
  private show_list: readonly PB_SCBlockNode[] = [];
  /**
   * Holds blockIndex values and not the blocks, so the choice survives a refill of the list with
   * new objects.
   */
  private chosen: ReadonlySet<number> = new Set();
  /** A compose of this window is under way. */
  private isComposing = false;
  private timer: TimerId | undefined;

  override InitData(): void {
    const { Board, BtnClose, BtnCompose, BagList, CbQuality, CbColor } = this.viewNode;
    Board.SetData(new BoardData(this));
    // The window has a close button of its own.
    Board.SetCloseVisible(false);
    BtnClose.onClick(() => this.closeView());
    BtnCompose.onClick(this.OnClickCompose, this);
    this.slots.forEach((slot, index) => {
      slot.onClick(() => this.OnClickCell(index));
    });
    // The list starts empty here just to receive its tap handler; FlushBagList fills it later
    // without passing the handler again.
    BagList.SetData([], (row: BlockBagItem) => this.OnClickBagItem(row.GetData()));
    initFilters(CbQuality, CbColor, () => {
      // A new filter can hide chosen blocks, so the choice starts afresh.
      this.chosen = new Set();
      this.FlushBagList();
    });
    const { FlushData } = BlockData.Inst();
    this.AddSmartDataCare(FlushData, () => this.FlushBagList(), 'FlushInfo', 'FlushInfoAdd');
    // What a compose of this window takes and makes shows after the effect.
    const flushOthers = () => this.isComposing || this.FlushBagList();
    this.AddSmartDataCare(FlushData, flushOthers, 'FlushInfoDelet', 'FlushInfoCompose');
    this.FlushBagList();
  }

  private get slots(): readonly ItemCellBlock[] {
    const { CellShow1, CellShow2, CellShow3 } = this.viewNode;
    return [CellShow1, CellShow2, CellShow3];
  }

  private get chosenBlocks(): PB_SCBlockNode[] {
    // Chosen blocks come in list order, not in the order of the taps, and an index that has left
    // the list drops out by itself.
    return this.show_list.filter(({ blockIndex }) => this.chosen.has(blockIndex));
  }

  private FlushBagList(): void {
    const { BagList, CbQuality, CbColor } = this.viewNode;
    this.show_list = GetBlockBagList(Number(CbQuality.value), Number(CbColor.value));
    BagList.SetData(this.show_list);
    this.FlushShow();
  }

  // ---- choosing

  private choose(blocks: readonly PB_SCBlockNode[]): void {
    this.chosen = new Set(blocks.map(({ blockIndex }) => blockIndex));
    this.FlushShow();
  }

  private FlushShow(): void {
    const blocks = this.chosenBlocks;
    // Any redraw removes the last result, so showResult has to reveal it after its own refresh.
    this.viewNode.CellShow0.visible = false;
    this.slots.forEach((slot, index) => {
      const block = blocks[index];
      slot.visible = block !== undefined;
      if (block !== undefined) slot.SetData(block);
    });
    this.markChosen();
  }

  private markChosen(): void {
    const { selection } = this.viewNode.BagList;
    // Marks are kept by row, the choice by blockIndex, so they are rebuilt whenever rows or choice
    // change.
    selection.clear();
    this.show_list.forEach(({ blockIndex }, index) => {
      if (this.chosen.has(blockIndex)) selection.add(index);
    });
  }

  private OnClickBagItem(block: PB_SCBlockNode): void {
    // A tapped block that is already chosen is left out here, so choosing the others deselects it.
    const others = this.chosenBlocks.filter((other) => other !== block);
    if (this.chosen.has(block.blockIndex)) {
      this.choose(others);
      return;
    }
    const refusal = refuseBlock(block, others);
    if (refusal === undefined) {
      this.choose([...others, block]);
      return;
    }
    PublicPopupCtrl.Inst().Center(refusal);
    // The list has marked the tapped row.
    this.markChosen();
  }

  private OnClickCell(slot: number): void {
    // Slot numbers match chosenBlocks because FlushShow fills the slots from the same order.
    this.choose(this.chosenBlocks.filter((_, index) => index !== slot));
  }

  // ---- composing

  private OnClickCompose(): void {
    const blocks = this.chosenBlocks;
    const { SelNum, ComposeTips } = Language.Block.BlockCompose;
    const popups = PublicPopupCtrl.Inst();
    if (blocks.length < BlockConfig.COMPOSE_NUM) {
      popups.Center(SelNum);
      return;
    }
    if (this.isComposing) return;
    // The chosen blocks share one quality, so the first stands for all. The rate is in hundredths
    // of a percent: 2500 is shown as 25.
    const rate = CfgBlockUpByColor(Item.GetQuality(blocks[0]!.blockId))?.rate ?? 0;
    popups.AskFirst(request, () => ({
      desc: Format(ComposeTips, rate / 100),
      type: DialogTipsTypes.block_compose,
      // Uses the blocks that were chosen when the button was tapped.
      cb: () => this.compose(blocks),
    }));
  }

  private compose(blocks: readonly PB_SCBlockNode[]): void {
    const { FlushData } = BlockData.Inst();
    // Both values are copied before sending; a later difference in one of them is the answer, and
    // which one differs tells success from failure.
    const { FlushInfoCompose, FlushInfoComposeFail } = FlushData;
    const isMade = () => FlushData.FlushInfoCompose !== FlushInfoCompose;
    const isAnswered = () => isMade() || FlushData.FlushInfoComposeFail !== FlushInfoComposeFail;
    const send = () => BlockCtrl.Inst().SendShenQiReqCompose(blocks.map(({ blockIndex }) => blockIndex));
    const done = (isDone: boolean) => {
      if (isDone) this.showResult(isMade() ? BlockData.Inst().InfoBlockListLast : undefined);
      else this.isComposing = false;
    };
    // Keeps the flag set just when askOnce reports that the request was taken up.
    this.isComposing = askOnce(request, FlushData, isAnswered, send, done);
    // Empties the slots at once, while the list keeps its rows until the result is shown.
    this.choose([]);
    this.viewNode.UIEffectShow.PlayEff(composing);
  }

  /** The new block, or that nothing came of it. */
  private showResult(made: PB_SCBlockNode | undefined): void {
    // Closing the window clears the flag, so an answer that comes afterwards shows nothing.
    if (!this.isComposing) return;
    this.timer = clock.setTimeout(() => {
      this.isComposing = false;
      // Catches up on the refreshes held back during the compose, and must come before CellShow0
      // is shown because it hides that cell.
      this.FlushBagList();
      if (made === undefined) {
        PublicPopupCtrl.Inst().Center(Language.Block.BlockCompose.FailTips);
        return;
      }
      this.viewNode.CellShow0.SetData(made);
      this.viewNode.CellShow0.visible = true;
    }, suspense);
  }

  override CloseCallBack(): void {
    // Stops a result that is still waiting for the effect from appearing after the close.
    clock.clear(this.timer);
    this.isComposing = false;
  }
}
