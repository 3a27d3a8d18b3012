import { askChange } from './askOnce';
import { Glance } from './Glance';

const glance = new Glance();

/**
 * `askChange` for what takes the thing on show away and puts another one under the same button: a double tap would take
 * that one away, too, before the player has seen it.
 */
export function askAnother(...[name, data, mark, send, done]: Parameters<typeof askChange>): boolean {
  if (glance.isOn) return false;
  return askChange(name, data, mark, send, (isChanged) => {
    if (isChanged) glance.begin();
    done?.(isChanged);
  });
}
