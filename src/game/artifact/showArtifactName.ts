/*
 * Writes an artifact's name in the colour of its quality and outlines it to match.
 */
import type { ShenQiTypeRow } from '#config/tables/collections';
import { COLORS } from '#framework/enums/COLORS';
import { QualityColor, QualityColorOL } from '#framework/enums/QualityColor';
import type { UIText } from '#platform/ui/UIText';
import { UH } from '#ui/UH';

/** An artifact's name in the colour of its quality. */
export function showArtifactName(field: UIText, { name, quality }: ShenQiTypeRow): void {
  UH.SetText(field, name, QualityColor[quality]);
  // A quality without an outline colour of its own gets a black one.
  field.outline = { color: QualityColorOL[quality] ?? COLORS.Black, width: 2 };
}
