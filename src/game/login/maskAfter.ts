import { Login } from '#config/texts/login';
import { Timer } from '#framework/Timer';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { WaitView } from '#ui/popups/WaitView';
import { ViewManager } from '#ui/ViewManager';

/** What takes no longer needs no word. */
const quick = 1;

/** Shows the wait mask when something takes longer, unless another wait has it up. The function that comes back ends it. */
export function maskAfter(seconds = quick): () => void {
  let isShown = false;
  const show = () => {
    if (ViewManager.Inst().IsOpen(WaitView)) return;
    isShown = true;
    PublicPopupCtrl.Inst().ShowWait(Login.WaitTips.tips1);
  };
  const timer = Timer.Inst().AddRunTimer(show, seconds, 1, false);
  return () => {
    Timer.Inst().CancelTimer(timer);
    if (isShown) PublicPopupCtrl.Inst().HideWait();
    isShown = false;
  };
}
