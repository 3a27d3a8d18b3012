/*
 * Shows a step's reward with its state: open to take, taken or neither. A tap on the block calls
 * the `fetch` of the subclass, and the look changes only when SetData brings the new state.
 */
import { Item } from '#game/bag/Item';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { ItemCell } from './ItemCell';
import type { RedPoint } from './RedPoint';
import type { StepReward } from './stepRewards';

/** Shows the reward of a step; a tap takes it. */
export abstract class StepRewardCell extends BaseItem<StepReward> {
  override viewNode = {
    Cell: child<ItemCell>(),
    Block: child<UIObject>(),
    ObjFetched: child<UIObject>(),
    redPoint: child<RedPoint>(),
    Pro: child<UILoader>(),
  };
  /**
   * Called only while the step shown can be taken; `seq` tells which step it is.
   */
  protected abstract fetch(seq: number): void;

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.Block.onClick(() => {
      // Read at the time of the tap, because the handler is set once while the cell may be given
      // other steps later.
      const { seq, can_fetch } = this.GetData();
      if (can_fetch) this.fetch(seq);
    });
  }

  override SetData(step: StepReward): void {
    super.SetData(step);
    const { Cell, Block, ObjFetched, redPoint, Pro } = this.viewNode;
    const { reward, is_fetch, can_fetch } = step;
    Cell.SetData(Item.Create(reward, { is_num: true }));
    Block.visible = can_fetch;
    ObjFetched.visible = is_fetch;
    redPoint.SetNum(can_fetch);
    // The separator is lit for every step reached, whether its reward is taken or still waiting.
    UH.SpriteName(Pro, 'CommonAtlas', is_fetch || can_fetch ? 'FenGeFuGaoLiang' : 'FenGeFu');
  }
}
