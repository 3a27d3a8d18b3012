import { UIEvent, type UITouch } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { PB_SCBlockNode } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { ModelCell } from './blockGrid';

/** A finger moves on a block that is shown by an object. */
export type LiftBlock = (block: PB_SCBlockNode, from: UIObject, touchId: number) => void;

const glow = 4208002;

/** Lets the finger lift what an object shows: the object itself stays, and no list scrolls. */
export function onLift(object: UIObject, lift: (touchId: number) => void): void {
  object.on(UIEvent.DragStart, ({ touchId }: UITouch) => {
    object.stopDrag();
    lift(touchId);
  });
}

class BlockCell extends BaseItem<ModelCell & { lift?: LiftBlock }> {
  override viewNode = { icon: child<UILoader>(), UIEffectShow: child<UIEffectShow>() };

  override onConstruct(): void {
    super.onConstruct();
    onLift(this, (touchId) => {
      const { block, lift } = this.GetData();
      if (block !== undefined) lift?.(block, this, touchId);
    });
  }

  override SetData(cell: ModelCell & { lift?: LiftBlock }): void {
    super.SetData(cell);
    this.draggable = cell.lift !== undefined && cell.block !== undefined;
    UH.SpriteName(this.viewNode.icon, 'CommonAtlas', `Block${cell.color}`);
  }

  EffectShow(isOn: boolean): void {
    const { UIEffectShow } = this.viewNode;
    if (isOn) UIEffectShow.PlayEff(glow);
    else UIEffectShow.StopEff(glow);
  }
}

/** The cells of a model, or of a block. */
export class ModelGrid extends BaseItem<readonly ModelCell[]> {
  override viewNode = { BlockList: child<UIList>() };
  /** Set where blocks can be taken off. */
  lift: LiftBlock | undefined;

  override SetData(cells: readonly ModelCell[]): void {
    super.SetData(cells);
    this.viewNode.BlockList.SetData(cells.map((cell) => ({ ...cell, lift: this.lift })));
  }

  EffectShow(cell: number, isOn: boolean): void {
    (this.viewNode.BlockList.getChildAt(cell) as BlockCell | null)?.EffectShow(isOn);
  }
}

/** The components of the package "Block" that show cells. */
export const gridComponents = [
  { PkgName: 'Block', ResName: 'BlockItem', ExtendsClass: BlockCell },
  { PkgName: 'Block', ResName: 'ModelItem', ExtendsClass: ModelGrid },
  { PkgName: 'Block', ResName: 'DragItem', ExtendsClass: ModelGrid },
];
