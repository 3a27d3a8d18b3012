import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** A row of goods. */
export class ShopListCell extends BaseItem<readonly unknown[]> {
  override viewNode = { List: child<UIList>() };

  override SetData(goods: readonly unknown[]): void {
    this.viewNode.List.SetData(goods);
  }
}

/** The title above a group of goods. */
export class ShopTitleCell extends BaseItem<string> {
  override viewNode = { title: child<UIText>() };

  override SetData(title: string): void {
    UH.SetText(this.viewNode.title, title);
  }
}

/** Shows titles and rows of goods in one list. */
export function showLines(list: UIList, lines: readonly (string | readonly unknown[])[]): void {
  list.rowFor = (index) => (typeof lines[index] === 'string' ? 'ShopTitleCell' : 'ShopListCell');
  list.SetData(lines);
}
