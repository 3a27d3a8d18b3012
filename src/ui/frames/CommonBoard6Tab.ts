/*
 * Reuses the parent button's filling and reminder logic unchanged, and redirects just the dot
 * lookup to a child spelled `RedPoint`.
 */
import type { UIText } from '#platform/ui/UIText';
import { child } from '../nodes';
import { CommonBoard5Tab, type Dot } from './CommonBoard5Tab';

/** A tab's button of the small frame. */
export class CommonBoard6Tab extends CommonBoard5Tab {
  override viewNode = { TitleUp: child<UIText>(), TitleDown: child<UIText>(), RedPoint: child<Dot>() };

  protected override get dot(): Dot {
    return this.viewNode.RedPoint;
  }
}
