import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { ModManger } from '#framework/mod/ModManger';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ViewManager } from '#ui/ViewManager';
import { getViewRegInfo } from '#ui/ViewRegistry';

/** Opens a window by its module key or its name. Where there is no such window, the player hears it like of a locked function. */
export function openFeature(target: number | string, param?: unknown): void {
  const exists = typeof target === 'string' ? getViewRegInfo(target) !== undefined : hasView(target);
  const { isOpen, reason } = hooks.isFunctionOpen(target);
  if (!exists) PublicPopupCtrl.Inst().Center(isOpen ? Language.Common.NotOpenTips : reason);
  else if (typeof target === 'string') ViewManager.Inst().OpenView(target, param);
  else ViewManager.Inst().OpenViewByKey(target, param);
}

function hasView(modKey: number): boolean {
  return ModManger.Inst().IsView(ModManger.Inst().ParseKey(modKey).key);
}
