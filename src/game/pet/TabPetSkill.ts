/*
 * Writes one caption into both of a tab's text fields, so the words are the same whether the tab
 * is selected or not.
 */
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** A tab over the pages of skills. */
export class TabPetSkill extends BaseItemGB<string> {
  override viewNode = { title: child<UIText>(), title_select: child<UIText>() };

  override SetData(text: string): void {
    super.SetData(text);
    UH.SetText(this.viewNode.title, text);
    UH.SetText(this.viewNode.title_select, text);
  }
}
