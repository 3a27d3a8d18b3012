import { registerClass } from '#platform/scene/classNames';
import type { BaseView } from './BaseView';

export type ViewClass = new () => BaseView;

/** What the program knows of a window class. */
export interface ViewRegInfo {
  viewClass: ViewClass;
  /** The window key: the name of the class. */
  key: string;
  /** Whether the window keeps its instance and component between opens. */
  isNew: boolean;
  /** The parameter of the latest open request. */
  param: unknown;
  view: BaseView | null;
}

/** All window classes by key; the first registration of a key wins. */
export const viewRegistry = new Map<string, ViewRegInfo>();

export function RegisterView(viewClass: ViewClass, isNew = false): void {
  const key = viewClass.name;
  registerClass(key, viewClass);
  if (!viewRegistry.has(key)) viewRegistry.set(key, { viewClass, key, isNew, param: undefined, view: null });
}

/** Class decorator of an ordinary window: built anew at each open. */
export function registView(viewClass: ViewClass): void {
  RegisterView(viewClass);
}

/** Class decorator of a window that keeps its instance and component between opens. */
export function regNewView(viewClass: ViewClass): void {
  RegisterView(viewClass, true);
}

/** A window by its class, an instance or its key. */
export type ViewRef = ViewClass | BaseView | string;

export function getViewRegInfo(view: ViewRef): ViewRegInfo | undefined {
  const key =
    typeof view === 'string' ? view : typeof view === 'function' ? view.name : view.constructor.name;
  return viewRegistry.get(key);
}
