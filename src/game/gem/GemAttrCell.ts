/*
 * Fills one row of an attribute list: SetData turns an attribute's type into its name and its
 * amount into text for that type.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** An attribute that drawings give. */
export class GemAttrCell extends BaseItem<AttrAmount> {
  override viewNode = { attr_name: child<UIText>(), attr_value: child<UIText>() };

  /**
   * The pair is not passed on to the base class.
   */
  override SetData({ type, add }: AttrAmount): void {
    UH.SetText(this.viewNode.attr_name, AttrListName[type]);
    UH.SetText(this.viewNode.attr_value, AttrHelper.Percent(type, add));
  }
}
