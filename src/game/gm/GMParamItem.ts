import type { UIInput } from '#platform/ui/UIInput';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** One field of a debug command: "label:default". */
export class GMParamItem extends BaseItem<string | undefined> {
  override viewNode = { name: child<UIText>(), param: child<UIInput>() };

  override SetData(text: string | undefined): void {
    super.SetData(text);
    const [label, value] = (text ?? '').split(':');
    this.visible = text !== undefined;
    UH.SetText(this.viewNode.name, label);
    this.viewNode.param.text = value ?? '';
  }

  GetParam(): string {
    return this.viewNode.param.text;
  }
}
