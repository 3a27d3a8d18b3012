import { ViewKey } from '../ViewKey';
import { ViewManager } from '../ViewManager';

/** Opens the window that explains a feature; without a help text nothing happens. */
export function openHelp(help_key: number | null | undefined): void {
  if (help_key != null) ViewManager.Inst().OpenView(ViewKey.Help, help_key);
}
