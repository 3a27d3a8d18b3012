import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '../BaseItem';
import { child } from '../nodes';

/** The red dot that tells the player that something can be done here. */
export class RedPoint extends BaseItem {
  override viewNode = { GpPoint: child<UIObject>() };
  num = 0;

  override onConstruct(): void {
    super.onConstruct();
    this.SetNum(0);
  }

  SetNum(num: number): void {
    this.num = num;
    this.viewNode.GpPoint.visible = num > 0;
  }
}
