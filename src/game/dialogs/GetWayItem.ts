import { BaseItemGB } from '#ui/BaseItem';
import { ViewManager } from '#ui/ViewManager';
import type { GetWay } from './GetWayData';

/** A way to get an item; a tap leads there. */
export class GetWayItem extends BaseItemGB<GetWay> {
  override SetData(way: GetWay): void {
    super.SetData(way);
    this.title = way.desc;
  }
}

/** What a tap on a way does, beside closing the window that lists it. */
export function followWay({ open_panel }: GetWay): void {
  if (open_panel !== 0) ViewManager.Inst().OpenViewByKey(open_panel);
}
