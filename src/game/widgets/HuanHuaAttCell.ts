/*
 * Extends the attribute row with a second name text, filled from the same type as the first. The
 * parent's SetData does the rest and asks alonePlace where the present value goes when there is no
 * next one.
 */
import type { AttChangeData } from '#config/helpers/AttrEntry';
import { AttrListName } from '#config/names/AttrNames';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { AngelAttCell } from './AngelAttCell';

/** The wide row: it names the attribute beside the next value too. */
export class HuanHuaAttCell extends AngelAttCell {
  override viewNode = {
    GpCur: child<UIObject>(),
    GpNext: child<UIObject>(),
    TxtName: child<UIText>(),
    TxtCur: child<UIText>(),
    TxtNext: child<UIText>(),
    TxtNextName: child<UIText>(),
  };

  override SetData(change: AttChangeData): void {
    super.SetData(change);
    UH.SetText(this.viewNode.TxtNextName, AttrListName[change.type]);
  }

  protected override get alonePlace(): number {
    // Centres the present value: a row 400 wide with a group 100 wide puts it at 150.
    return (this.width - this.viewNode.GpCur.width) / 2;
  }
}
