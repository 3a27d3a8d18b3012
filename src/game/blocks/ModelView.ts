/*
 * Base for views that draw the worn model: its cells, what its colours give, a bonus line and the
 * running lights. A subclass calls showModel once its nodes exist and supplies the cells through
 * cellsOf; from then on the listed notices of BlockData lead to FlushShow, which reads the state
 * afresh.
 */
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { BlockData } from './BlockData';
import { modelPanel } from './blockAttrs';
import { isFull, type ModelCell } from './blockGrid';
import { ModelGlow } from './ModelGlow';
import type { ModelGrid } from './ModelGrid';

export const modelNodes = () => ({
  BtnReturn: child<UIObject>(),
  ModelItem: child<ModelGrid>(),
  AttrList: child<UIList>(),
  AttrShow: child<UIText>(),
});

/** The worn model with what it gives; a full one is lit. */
export abstract class ModelView extends BaseView {
  protected override viewNode = modelNodes();
  /**
   * Looks up viewNode when a light changes, not now, so the nodes that a subclass assigns later
   * are used.
   */
  private readonly glow = new ModelGlow((cell, isOn) => this.viewNode.ModelItem.EffectShow(cell, isOn));

  /** Follows the worn model and its blocks. */
  protected showModel(): void {
    this.viewNode.BtnReturn.onClick(() => this.closeView());
    const flush = () => this.FlushShow();
    this.AddSmartDataCare(
      BlockData.Inst().FlushData,
      flush,
      'FlushInfo',
      'FlushInfoInlay',
      'FlushInfoRemove',
      'FlushInfoMapWear',
    );
    flush();
  }

  protected abstract cellsOf(model: number): readonly ModelCell[];

  protected FlushModel(): void {
    this.viewNode.ModelItem.SetData(this.cellsOf(BlockData.Inst().InfoMapId));
  }

  protected FlushShow(): void {
    const { AttrList, AttrShow } = this.viewNode;
    const model = BlockData.Inst().InfoMapId;
    const blocks = BlockData.Inst().GetBlocksByModelId(model);
    const { colors, bonus } = modelPanel(model, blocks);
    this.FlushModel();
    AttrList.SetData(colors);
    UH.SetText(AttrShow, bonus);
    // While a model stays full, repeated calls change nothing, so a redraw doesn't restart the
    // pattern.
    this.glow.show(isFull(blocks));
  }

  /**
   * Otherwise the glow's timer would go on lighting cells after closing; overrides must call
   * super.
   */
  override CloseCallBack(): void {
    this.glow.stop();
  }
}
