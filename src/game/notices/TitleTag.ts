/*
 * Writes the one title of a tab into two text nodes, title and select_title, so that both carry
 * the same words whichever is on display.
 */
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** The tab of an agreement or a notice. */
export class TitleTag extends BaseItemGB<{ title: string }> {
  override viewNode = { title: child<UIText>(), select_title: child<UIText>() };

  override SetData(data: { title: string }): void {
    super.SetData(data);
    UH.SetText(this.viewNode.title, data.title);
    UH.SetText(this.viewNode.select_title, data.title);
  }
}
