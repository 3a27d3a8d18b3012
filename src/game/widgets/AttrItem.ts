/*
 * Lays out attributes in one list of two kinds of row. SetData sorts them by type, splits them at
 * SPEED and puts a title string between the halves; GetListItemResource then picks a row's
 * component from what stands at its index.
 */
import { Language } from '#config/Language';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import type { AttrRow } from './AttrItemCell';

/** A list of attributes: the base ones, then under a title all others. */
export class AttrItem extends BaseItem<readonly AttrRow[]> {
  override viewNode = {
    List: child<UIList>(),
    ImgEmpty: child<UIObject>(),
    TxtEmpty: child<UIObject>(),
    bg: child<UIObject>(),
  };
  private list_data: readonly (AttrRow | string)[] = [];

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.List.rowFor = (index) => this.GetListItemResource(index);
  }

  /** Mode 1 shows no background. */
  override SetData(list: readonly AttrRow[], mode?: number): void {
    super.SetData(list);
    // Sorts a copy, as the caller's array is readonly.
    const sorted = [...list].sort((a, b) => a.type - b.type);
    const others = sorted.filter(({ type }) => type > BATTLE_ATTR.SPEED);
    const title = others.length > 0 ? [Language.Common.add_attr] : [];
    // Two base attributes and one other give [base, base, title, other], so index 2 is the title
    // row. Without others there is no title either.
    this.list_data = [...sorted.filter(({ type }) => type <= BATTLE_ATTR.SPEED), ...title, ...others];
    const { List, ImgEmpty, TxtEmpty, bg } = this.viewNode;
    ImgEmpty.visible = list.length === 0;
    TxtEmpty.visible = list.length === 0;
    bg.visible = mode !== 1;
    List.SetData(this.list_data);
  }

  /** The component of a row. */
  GetListItemResource(index: number): string {
    const row = this.list_data[index];
    if (row === undefined || typeof row === 'string') return 'CommonItem/AttrTitleCell';
    return `CommonItem/${row.type > BATTLE_ATTR.SPEED ? 'AttrAddItemCell' : 'AttrItemCell'}`;
  }
}
