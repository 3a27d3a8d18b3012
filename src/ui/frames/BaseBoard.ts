import { BaseItem } from '../BaseItem';
import type { BaseView, ViewFrame } from '../BaseView';

/** The base of the frames that a window declares in its `boardCfg`; the window sets them up. */
export abstract class BaseBoard extends BaseItem implements ViewFrame {
  parentView!: BaseView;

  SetParentView(view: BaseView): void {
    this.parentView = view;
    this.center();
  }

  override SetData(): void {}
  WindowSizeChange(): void {}
  /** Shows the tab of a module key. */
  SelectTabbar(_key: number): void {}
}
