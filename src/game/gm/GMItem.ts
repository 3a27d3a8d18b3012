import type { UIButton } from '#platform/ui/UIButton';
import { BaseItem } from '#ui/BaseItem';
import { child, childList } from '#ui/nodes';
import type { GMCommand } from './GMCmdConfig';
import { GMCmdCtrl } from './GMCmdCtrl';
import type { GMParamItem } from './GMParamItem';

const fieldCount = 3;

/** One prepared command of the debug panel, with its fields. */
export class GMItem extends BaseItem<GMCommand> {
  override viewNode = { btn: child<UIButton>(), item: childList<GMParamItem>(fieldCount) };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.btn.onClick(this.OnClick, this);
  }

  override SetData(command: GMCommand): void {
    super.SetData(command);
    this.viewNode.btn.title = command.name;
    this.viewNode.item.forEach((field, index) => {
      field.SetData(command.params[index]);
    });
  }

  OnClick(): void {
    if (this.IsCanGM()) GMCmdCtrl.Inst().Run(this.GetData().key, this.GetParams());
  }

  GetParams(): string {
    return this.fields.map((field) => field.GetParam()).join(' ');
  }

  /** An empty field holds the command back. */
  IsCanGM(): boolean {
    return this.fields.every((field) => field.GetParam() !== '');
  }

  private get fields(): GMParamItem[] {
    return this.viewNode.item.filter(({ visible }) => visible);
  }
}
