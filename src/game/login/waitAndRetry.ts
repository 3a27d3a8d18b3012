import { Tip } from '#config/texts/shared';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { clock } from '#platform/clock';

const pause = 5000;

/** For what the game can't begin without: the wait mask tells why nothing happens, and the next try begins by itself. */
export function waitAndRetry(retry: () => void): void {
  PublicPopupCtrl.Inst().ShowWait(Tip.connectError, retry);
  clock.setTimeout(() => {
    PublicPopupCtrl.Inst().HideWait(retry);
    retry();
  }, pause);
}
