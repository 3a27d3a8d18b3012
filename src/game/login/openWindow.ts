import { ViewManager } from '#ui/ViewManager';
import type { ViewClass } from '#ui/ViewRegistry';
import { maskAfter } from './maskAfter';

/** Opens a window that the login screen offers, once the packages are in that all but the login screen stand on. */
export function openWindow(view: ViewClass, param?: unknown): void {
  const views = ViewManager.Inst();
  const endMask = maskAfter();
  views.LoadCommonPack(() => {
    endMask();
    if (!views.IsOpen(view)) views.OpenView(view, param, true);
  });
}
