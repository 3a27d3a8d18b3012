import { Tip } from '#config/texts/shared';
import { environment } from '#platform/env/Environment';
import { afterClose } from '#ui/afterClose';
import { CommonTipData, CommonTipView } from '#ui/popups/CommonTipView';
import { ViewManager } from '#ui/ViewManager';
import { showScene } from './showScene';

/**
 * Tells the player what stops the game. No host has a dialog for it, so the client always shows its own.
 * The action follows however the dialog is closed, unless the function that comes back has withdrawn it before.
 */
export function prompt(text: string, action = () => {}, title = Tip.tip): () => void {
  const views = ViewManager.Inst();
  let state: 'waits' | 'shows' | 'over' = 'waits';
  const show = () => {
    if (state === 'over') return;
    showScene();
    if (views.IsOpen(CommonTipView)) {
      // The player reads one thing after the other.
      afterClose(CommonTipView, show);
      return;
    }
    state = 'shows';
    views.OpenView(CommonTipView, new CommonTipData(title, text, null, 'center', false), true);
    afterClose(CommonTipView, () => {
      if (state === 'shows') action();
      state = 'over';
    });
  };
  views.LoadCommonPack(show);
  return () => {
    const wasShown = state === 'shows';
    state = 'over';
    if (wasShown) views.CloseView(CommonTipView);
  };
}

/** Starts the whole program again. */
export function restart(): void {
  environment().reload();
}
