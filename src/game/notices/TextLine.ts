import { environment } from '#platform/env/Environment';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** One line of an agreement or a notice. Its links open in the system's browser. */
export class TextLine extends BaseItem<string> {
  override viewNode = { title: child<UIRichText>() };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.title.on(UIEvent.Link, (target: string) => {
      if (/^https?:\/\//i.test(target)) environment().openAddress(target);
    });
  }

  override SetData(line: string): void {
    super.SetData(line);
    UH.SetText(this.viewNode.title, line);
  }
}
