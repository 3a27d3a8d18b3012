import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ViewManager } from '#ui/ViewManager';
import { CoreCrisisData } from './CoreCrisisData';
import type { CoreCrisisType } from './CoreCrisisType';

/** Whether a system has to wait for its core before it rises to a level; the player is then led to the core. */
export function isHeldByCore(
  kind: CoreCrisisType,
  level: number,
  text = Language.CoreCrisis.CoreLimitTips,
): boolean {
  if (!CoreCrisisData.Inst().CheckIsCoreLimiting(kind, level)) return false;
  PublicPopupCtrl.Inst().Center(Format(text, Language.CoreCrisis.CoreName[kind]));
  ViewManager.Inst().OpenView('CoreCrisisView', { mark_type: kind });
  return true;
}
