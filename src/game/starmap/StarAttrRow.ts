/*
 * Fills rows of name and value texts from short lists of attributes. Both row types take their
 * list apart by position and hand each place to the same helper, so a list shorter than the row
 * still reaches the texts of its missing places.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { StarAttr } from './starPoints';

/**
 * A missing attribute passes undefined to both texts; the check before Percent keeps it from
 * reading a type that is not there.
 */
function showAttr(name: UIText, value: UIText, attr: StarAttr | undefined): void {
  UH.SetText(name, attr?.name);
  UH.SetText(value, attr && AttrHelper.Percent(attr.type, attr.value));
}

/** Two attributes of a constellation. */
export class StarTwiceAttr extends BaseItem<StarAttr[]> {
  override viewNode = {
    attr_1_name: child<UIText>(),
    attr_1_value: child<UIText>(),
    attr_2_name: child<UIText>(),
    attr_2_value: child<UIText>(),
  };

  /**
   * With one entry in the list, second is undefined and the second pair gets no words.
   */
  override SetData([first, second]: StarAttr[]): void {
    const { attr_1_name, attr_1_value, attr_2_name, attr_2_value } = this.viewNode;
    showAttr(attr_1_name, attr_1_value, first);
    showAttr(attr_2_name, attr_2_value, second);
  }
}

/** Three attributes of the whole star map. */
export class StarMapEnterAttr extends BaseItem<StarAttr[]> {
  override viewNode = {
    attr_name_1: child<UIText>(),
    attr_name_2: child<UIText>(),
    attr_name_3: child<UIText>(),
    attr_value_1: child<UIText>(),
    attr_value_2: child<UIText>(),
    attr_value_3: child<UIText>(),
  };

  override SetData([first, second, third]: StarAttr[]): void {
    const nodes = this.viewNode;
    showAttr(nodes.attr_name_1, nodes.attr_value_1, first);
    showAttr(nodes.attr_name_2, nodes.attr_value_2, second);
    showAttr(nodes.attr_name_3, nodes.attr_value_3, third);
  }
}
