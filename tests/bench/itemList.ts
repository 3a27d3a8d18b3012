import { Item } from '#game/bag/Item';
import { UIList } from '#platform/ui/UIList';
import { uiRoot } from '#platform/ui/UIRoot';

const ids = [40000, 40001, 55000, 60001, 70000, 1001, 1052, 13088, 57000, 57031, 59003, 68010];

/** A virtual list of item cells that fills the screen, and so many items for it. */
export function itemList(count: number): { list: UIList; items: Item[] } {
  const list = new UIList();
  list.packageName = 'CommonItem';
  list.setSize(uiRoot.width, uiRoot.height);
  list.setup({ is: 'list', item: 'ItemCell', gap: 10, virtual: true });
  uiRoot.addChild(list);
  const items = Array.from({ length: count }, (_, index) =>
    Item.Create({ item_id: ids[index % ids.length]!, num: index }, { is_num: true }),
  );
  return { list, items };
}
