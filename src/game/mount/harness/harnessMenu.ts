import type { UIObject } from '#platform/ui/UIObject';
import { uiRoot } from '#platform/ui/UIRoot';
import { ViewManager } from '#ui/ViewManager';

/** Where the menu was opened. */
export enum HarnessMenu {
  Slot = 0,
  Bag = 1,
  Picker = 2,
}

export interface MenuParam {
  oper_type: HarnessMenu;
  /** A slot on the harness page, everywhere else a piece. */
  index: number;
  /** The corner at which the menu stands, on the screen. */
  pos: { x: number; y: number };
  /** To the right of the corner, or to its left. */
  show_type: boolean;
}

/** Opens the menu of a slot or piece beside its cell, on the side where there is more room. */
export function openHarnessMenu(oper_type: HarnessMenu, index: number, cell: UIObject): void {
  const show_type = cell.localToRoot({ x: cell.width / 2, y: 0 }).x < uiRoot.width / 2;
  const pos = cell.localToRoot({ x: show_type ? cell.width : 0, y: 0 });
  ViewManager.Inst().OpenView('MountEquipOpView', { oper_type, index, pos, show_type });
}
