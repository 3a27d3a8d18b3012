import { Tip } from '#config/texts/shared';
import { environment } from '#platform/env/Environment';
import { afterClose } from '#ui/afterClose';
import { CommonTipData, CommonTipView } from '#ui/popups/CommonTipView';
import { ViewManager } from '#ui/ViewManager';
import { showScene } from './showScene';

/**
 * Tells the player what stops the game. No host has a dialog for it, so the client always shows its own.
 * The action follows however the dialog is closed.
 */
export function prompt(text: string, action?: () => void, title = Tip.tip): void {
  const views = ViewManager.Inst();
  views.LoadCommonPack(() => {
    showScene();
    if (views.IsOpen(CommonTipView)) {
      // The player reads one thing after the other.
      afterClose(CommonTipView, () => prompt(text, action, title));
      return;
    }
    views.OpenView(CommonTipView, new CommonTipData(title, text, null, 'center', false), true);
    if (action !== undefined) afterClose(CommonTipView, action);
  });
}

/** Starts the whole program again. */
export function restart(): void {
  environment().reload();
}
