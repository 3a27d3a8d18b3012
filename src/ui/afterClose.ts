import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import type { ViewClass } from './ViewRegistry';

/** Calls back once, when the open window is closed in whatever way. */
export function afterClose(view: ViewClass, callback: () => void): void {
  const heard = (_key: string, closed: ViewClass) => {
    if (closed !== view) return;
    EventCtrl.Inst().off(CommonEvent.VIEW_CLOSE, heard);
    callback();
  };
  EventCtrl.Inst().on(CommonEvent.VIEW_CLOSE, heard);
}
