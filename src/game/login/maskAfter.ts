import { Login } from '#config/texts/login';
import { Timer } from '#framework/Timer';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';

/** What takes no longer needs no word. */
const quick = 1;

/** Shows the wait mask when something takes longer. The function that comes back ends it. */
export function maskAfter(seconds = quick): () => void {
  const show = () => PublicPopupCtrl.Inst().ShowWait(Login.WaitTips.tips1, end);
  const timer = Timer.Inst().AddRunTimer(show, seconds, 1, false);
  const end = () => {
    Timer.Inst().CancelTimer(timer);
    PublicPopupCtrl.Inst().HideWait(end);
  };
  return end;
}
