import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';

/** The red dot that tells the player that something can be done here. */
export class RedPoint extends BaseItem {
  override viewNode = { GpPoint: child<UIObject>() };
  num = 0;

  override onConstruct(): void {
    super.onConstruct();
    this.SetNum(0);
  }

  /** Shows for a number above 0, or for true. */
  SetNum(num: number | boolean): void {
    this.num = Number(num);
    this.viewNode.GpPoint.visible = this.num > 0;
  }
}
