import { Language } from '#config/Language';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { UH } from '#ui/UH';

/** The first places have medals in place of numbers. */
const lastMedal = 3;

export const hasMedal = (rank: number): boolean => rank > 0 && rank <= lastMedal;

/** Shows a place in a ranking; who has none, 0, reads `none`. */
export function showRank(medal: UILoader, text: UIText, rank: number, none = Language.Arena.no_rank): void {
  medal.visible = hasMedal(rank);
  text.visible = !medal.visible;
  if (medal.visible) UH.SpriteName(medal, 'CommonAtlas', `ShiLianZhiTa${rank}`);
  else UH.SetText(text, rank || none);
}
