/*
 * Fills a row with the sprite of a colour and the text that attrLine makes of the same entry, and
 * exports the registration a view needs to use that row.
 */
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { attrLine, type ColorAttr } from './blockAttrs';

/** What the cells of one colour give. */
class BlockAttrItem extends BaseItem<ColorAttr> {
  override viewNode = { icon: child<UILoader>(), AttrShow: child<UIText>() };

  override SetData(attr: ColorAttr): void {
    super.SetData(attr);
    // The colour is part of the sprite's name: 2 gives Block2.
    UH.SpriteName(this.viewNode.icon, 'CommonAtlas', `Block${attr.color}`);
    UH.SetText(this.viewNode.AttrShow, attrLine(attr));
  }
}

export const attrComponent = { PkgName: 'Block', ResName: 'AttrItem', ExtendsClass: BlockAttrItem };
