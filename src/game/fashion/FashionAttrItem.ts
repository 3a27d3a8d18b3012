/*
 * Shows one attribute as a name and a value, and hides itself when there is none, as for the next
 * level of a piece already at its highest.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** What a costume piece gives. */
export class FashionAttrItem extends BaseItem<AttrAmount | undefined> {
  override viewNode = { TxtName: child<UIText>(), TxtNum: child<UIText>() };

  override SetData(attr: AttrAmount | undefined): void {
    super.SetData(attr);
    this.visible = attr !== undefined;
    // The old texts stay in the hidden item and are overwritten when the next attribute arrives.
    if (attr === undefined) return;
    UH.SetText(this.viewNode.TxtName, `${AttrListName[attr.type]}:`);
    UH.SetText(this.viewNode.TxtNum, AttrHelper.Percent(attr.type, attr.add));
  }
}
