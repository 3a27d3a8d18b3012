import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';

/** "Lv.5"; nothing for what has no level. */
export function levelText(level: number): string {
  return level > 0 ? Format(Language.Common.LevelShow, level) : '';
}
