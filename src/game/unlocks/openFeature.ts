import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ViewManager } from '#ui/ViewManager';
import { getViewRegInfo } from '#ui/ViewRegistry';

/** Opens a window by its module key or its name. Where there is no such window, the player hears it like of a locked function. */
export function openFeature(target: number | string, param?: unknown): void {
  if (typeof target === 'number') ViewManager.Inst().OpenViewByKey(target, param);
  else if (getViewRegInfo(target) !== undefined) ViewManager.Inst().OpenView(target, param);
  else {
    const { isOpen, reason } = hooks.isFunctionOpen(target);
    PublicPopupCtrl.Inst().Center(isOpen ? Language.Common.NotOpenTips : reason);
  }
}
