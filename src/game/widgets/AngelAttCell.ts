import type { AttChangeData } from '#config/helpers/AttrEntry';
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** An attribute's value now, and beside it the one after the next step if there is one. */
export class AngelAttCell extends BaseItem<AttChangeData> {
  override viewNode: Record<'GpCur' | 'GpNext', UIObject> & Record<'TxtName' | 'TxtCur' | 'TxtNext', UIText> =
    {
      GpCur: child<UIObject>(),
      GpNext: child<UIObject>(),
      TxtName: child<UIText>(),
      TxtCur: child<UIText>(),
      TxtNext: child<UIText>(),
    };

  override SetData(change: AttChangeData): void {
    super.SetData(change);
    const { type, cur_num, next_num } = change;
    const { GpCur, GpNext, TxtName, TxtCur, TxtNext } = this.viewNode;
    UH.SetText(TxtName, AttrListName[type]);
    UH.SetText(TxtCur, AttrHelper.Percent(type, cur_num));
    UH.SetText(TxtNext, AttrHelper.Percent(type, next_num));
    GpNext.visible = next_num !== 0;
    GpCur.x = next_num !== 0 ? 0 : this.alonePlace;
  }

  /** Where the present value stands without a next one. */
  protected get alonePlace(): number {
    return 120;
  }
}
